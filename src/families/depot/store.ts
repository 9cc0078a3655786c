import { reactive } from 'vue'
import type { DepotRights } from '@/utils/permissions'

export interface Team {
  teamId: number | string
  teamName: string
  /** Chosen in the team picker. */
  isActive?: boolean
}

/** Where and when a depot user works. The screens of a mini-app share it while it runs. */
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
