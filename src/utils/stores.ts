import { reactive } from 'vue'
import type { DepotRights } from './rights'

/** What the screens of one mini-app share while it runs. They read the fields and set them. */

export interface Team {
  teamId: number | string
  teamName: string
  /** Chosen in the team picker. */
  isActive?: boolean
}

/** Where and when a depot user works. */
export const depotStore = reactive({
  /** The depot; in the passenger section's mini-app the bound train set. */
  station: null as string | null,
  /** The team; in the passenger section's mini-app the bound train. */
  team: null as string | null,
  /** Every team that a user who may see several has fetched. */
  teamList: [] as Team[],
  currentDate: new Date(),
  /** 1 day shift, 2 night shift. */
  duty: 2 as 1 | 2
})

/** Shows where the user works. Who may see several teams chooses one. */
export function showWorkplace({ depotName = '', deptName = '', permissions = [] }: DepotRights): void {
  depotStore.station = depotName
  if (!permissions.includes('big:team:list')) depotStore.team = deptName
}

/** The user of the supervision mini-apps, as their home page has built it. */
export interface Inspector {
  userId: number | string
  userName: string
  phonenumber: string
  inspectors: string
  accompanyInspectorName: string
  sectionId: number | string
  sectionName: string
  sectionProblemType: string
  trainName: string
  stationId: number | string
  problemTypeId: number | string
  toiletNumber: string
}

const menuOf = { 'assistant:passenger_monitor:pending_problem': 'wait', 'assistant:passenger_monitor:my_problem': 'self' } as const
type MenuEntry = (typeof menuOf)[keyof typeof menuOf]

export const supervisionStore = reactive({
  userInfo: {} as Partial<Inspector>,
  permissions: [] as string[],
  roleKey: '',
  /** The lists that the keys open: the pending problems, the user's own. */
  menuList: [] as MenuEntry[],
  setPermissions(roleKey: string, permissions: string[] = []): void {
    this.permissions = permissions
    this.roleKey = roleKey
    this.menuList = permissions.includes('*:*:*')
      ? ['wait', 'self']
      : permissions.flatMap(key => menuOf[key as keyof typeof menuOf] ?? [])
  }
})

/** The login of the device warehouse: its account is the warehouse itself. */
export const warehouseStore = reactive({
  hasLogin: false,
  /** The warehouse has signed in by itself, not the staff app for it: so it can sign out. */
  byItself: false,
  data: {} as { id?: number | string; code?: number | string; name?: number | string; token?: string },
  version: '',
  /** The environment in force when the mini-app started. */
  versionName: ''
})
