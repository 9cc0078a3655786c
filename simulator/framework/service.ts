import type { CodeRegister } from '../railway/trainCodes'
import type { Route, Wording } from './routes'

/** A user the simulator can sign in. The launch text carries the token. */
export interface SampleUser {
  token: string
  /** Shown beside the name on the host page, such as "质检员". */
  role: string
  /** What can be tried as this user, shown on the host page: "排班、开工、完工". */
  does?: string
  /** The mini-apps that offer this user. The first user listed for a mini-app is its default. */
  miniApps: string[]
  /** The user record of the user centre. */
  user: UserRecord
  permissions: string[]
  /** More fields of the launch text, such as `vipRoomId`. */
  launch?: Record<string, unknown>
}

export interface UserRecord {
  userId: number
  userName: string
  nickName?: string
  employeeId?: string
  postName?: string
  phonenumber?: string
  userAccount?: string
  dept?: { deptId?: number; deptName: string; parentName?: string }
  roles?: { roleKey: string; roleName: string }[]
}

/** A code to scan in the simulator. */
export interface SampleCode {
  /** Its name in the scanner, such as "座椅扶手码 03车12A". */
  label: string
  /** A function creates a new text for each scan. */
  text: string | (() => string)
  /** The mini-apps that offer it. */
  miniApps: string[]
}

/** Without `miniApps`, a sample belongs to the mini-app that the service's folder is named after. */
type Named<Sample extends { miniApps: string[] }> = Omit<Sample, 'miniApps'> & Partial<Pick<Sample, 'miniApps'>>

/** What the simulator provides to all services. */
export interface BackEnd {
  /** Every sample user of every service. */
  users: SampleUser[]
  /** All codes in the trains, and where they are attached. */
  trainCodes: CodeRegister
  /** Stores an uploaded file and returns its address. For a picture, the address followed by "_200" serves a thumbnail. */
  keepFile(file: File): string
  /** Deletes an uploaded file by its address or the end of it. Returns false if there is none. */
  removeFile(address: string): boolean
  /** Returns the address of a sample picture that fits the caption. */
  samplePicture(caption: string): string
  /** Returns the address of a one-page PDF with this title. */
  sampleDocument(title: string): string
  /** Returns the address of a JPEG with the text as a QR code. */
  sampleCode(text: string): string
}

/**
 * A back-end service with its sample data: the default export of `services/<name>/index.ts`, loaded by its folder name.
 * Stations, trains and people that several services share are in `simulator/railway`.
 */
export interface Service {
  users?: Named<SampleUser>[]
  codes?: Named<SampleCode>[]
  /** Prefix for the path of every route, such as "/quorlet-server". */
  path?: string
  /** Builds the body of its replies. Default: `usualWording`. */
  wording?: Wording
  /** Creates the routes with fresh sample data. Called on the first request, and again after each reset. */
  routes(backEnd: BackEnd): Route[]
}
