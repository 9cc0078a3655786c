import type { CodeRegister } from '../railway/trainCodes'
import type { Route, Wording } from './routes'

/** Somebody whom the simulator can sign in: the launch text carries the token. */
export interface SampleUser {
  token: string
  /** What the host page says beside the name, such as "质检员". */
  role: string
  /** What there is to try as this user, for the host page: "排班、开工、完工". */
  does?: string
  /** The mini-apps for which the host page offers this user; the first user named for a mini-app is its default. */
  miniApps: string[]
  /** The user record, as the user centre gives it. */
  user: UserRecord
  permissions: string[]
  /** Further fields of the launch text, such as `vipRoomId`. */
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

/** A code that a person can hold before the camera. */
export interface SampleCode {
  /** What it is, such as "座椅扶手码 03车12A". */
  label: string
  /** A function for one that is made anew each time somebody holds it there. */
  text: string | (() => string)
  /** The mini-apps that scan it. */
  miniApps: string[]
}

/** Without a list of its own, it belongs to the mini-app after which the service's folder is named. */
type Named<Sample extends { miniApps: string[] }> = Omit<Sample, 'miniApps'> & Partial<Pick<Sample, 'miniApps'>>

/** What the stand-in back end lends to its services. */
export interface BackEnd {
  /** Every sample user of every service. */
  users: SampleUser[]
  /** All codes fixed in the trains, and where they stick. */
  trainCodes: CodeRegister
  /** Keeps an uploaded file and gives its address. The address followed by "_200" serves a small form of a picture. */
  keepFile(file: File): string
  /** Deletes a kept file by its address or the end of it; false when there is none. */
  removeFile(address: string): boolean
  /** The address of a drawn sample picture that suits this caption. */
  samplePicture(caption: string): string
  /** The address of a PDF of one page with this title. */
  sampleDocument(title: string): string
  /** The address of a QR code of this text, as a JPEG. */
  sampleCode(text: string): string
}

/**
 * One back-end service with its sample data: the default export of `services/<name>/index.ts`, which is found by its
 * folder. Routes and wording come from this kit; what several services talk about comes from `simulator/railway`.
 */
export interface Service {
  users?: Named<SampleUser>[]
  codes?: Named<SampleCode>[]
  /** Stands before the path of every route, such as "/quorlet-server". */
  path?: string
  /** How it words its replies; `usualWording` unless set. */
  wording?: Wording
  /** What it answers, with data fresh from the samples: called again after each reset, when it is first asked. */
  routes(backEnd: BackEnd): Route[]
}
