import type { Hono } from 'hono'

/** Somebody whom the simulator can sign in: the launch text carries the token. */
export interface SampleUser {
  token: string
  /** What the host page says beside the name, such as "质检员". */
  role: string
  /** The mini-apps for which the host page offers this user; the first user named for a mini-app is its default. */
  miniApps: string[]
  /** The user record, as the user centre gives it. */
  user: {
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
  permissions: string[]
  /** Further fields of the launch text, such as `vipRoomId`. */
  launch?: Record<string, unknown>
}

/** A code that a person can hold before the camera. */
export interface SampleCode {
  /** What it is, such as "座椅扶手码 03车12A". */
  label: string
  text: string
  /** The mini-apps that scan it. */
  miniApps: string[]
}

/** What the stand-in back end lends to its services. */
export interface BackEnd {
  /** The user behind an `Authorization` header or a plain token; undefined when unknown. */
  userOf(token: string | undefined): SampleUser | undefined
  /** Every sample user of every service. */
  users: SampleUser[]
  /** Keeps an uploaded file and gives the address under which it is served, also followed by "_200" for a small form. */
  keepFile(file: File): Promise<string>
  /** The address of a drawn sample picture with this caption. */
  samplePicture(caption: string): string
}

/** One back-end service with its sample data. */
export interface Service {
  users: SampleUser[]
  codes?: SampleCode[]
  /** Its routes below every base, with data fresh from the samples; called again on each reset. */
  create(backEnd: BackEnd): Hono
}
