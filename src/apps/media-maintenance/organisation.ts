import type { Id } from './orders'

/** Units, their departments and stations, and the people in them: what forms choose from. */

/** A business unit, or a business department of one. */
export interface Department {
  deptId: Id
  deptName: string
}

export interface Station {
  id: Id
  name: string
}

export interface Person {
  id: Id
  name: string
  /** The contract under which a person of a maintenance firm would come. */
  contractInfoResultVO?: Contract
}

export interface Contract {
  id: Id
  contractName: string
  contractNo: string
  customerName: string
}

/** A department, firm or contract with its people, or one person, as the service lists them. */
export interface Branch {
  id: Id
  label: string
  children?: Branch[] | null
  contractInfoResultVO?: Contract
}

export interface Officer {
  userId?: Id
  userName?: string
}

/** A position of the user's unit and who holds it; further fields go back as they came. */
export interface Position {
  id: Id
  position: string
  userId: Id | null
  userName: string | null
}
