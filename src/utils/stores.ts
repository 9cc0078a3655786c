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
export function showWorkplace({ depotName = '', deptName = '', permissions }: DepotRights): void {
  depotStore.station = depotName
  if (!permissions?.includes('big:team:list')) depotStore.team = deptName
}

/** The keys of the user of a supervision mini-app; none until its home page has fetched them. */
export const supervisionStore = reactive({ permissions: [] as string[] })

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
