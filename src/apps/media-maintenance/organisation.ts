import type { Id } from './orders'

/** Units, departments, stations and people, which the pickers list. */

/** A business unit or one of its business departments. */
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
  /** Only for people of a maintenance firm: the contract with that firm. */
  contractInfoResultVO?: Contract
}

export interface Contract {
  id: Id
  contractName: string
  contractNo: string
  customerName: string
}

/** A node of the service's people lists: a department, firm or contract with its people, or one person. */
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

/** A position in the user's unit and the person who holds it. Fields that aren't listed here are sent back unchanged. */
export interface Position {
  id: Id
  position: string
  userId: Id | null
  userName: string | null
}
