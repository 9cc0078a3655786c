import { reactive } from 'vue'
import type { DepotRights } from '@/utils/permissions'

export interface Team {
  teamId: number | string
  teamName: string
  /** Selected in the team picker. */
  isActive?: boolean
}

/** The place, the day and the shift that the user works with. All pages of a mini-app share them, and the headers show them. */
export const depotStore = reactive({
  /** The depot. In `depot-feedback`: the train set that the user is bound to. */
  station: null as string | null,
  /** The team. In `depot-feedback`: the train that the user is bound to. */
  team: null as string | null,
  /** All teams that the user can choose from, if they may see several. */
  teamList: [] as Team[],
  currentDate: new Date(),
  /** 1 day shift, 2 night shift. */
  duty: 2 as 1 | 2
})

/** Sets the depot and team of the user. Users who may see several teams choose them instead. */
export function showWorkplace({ depotName = '', deptName = '', permissions }: DepotRights): void {
  depotStore.station = depotName
  if (!permissions?.includes('big:team:list')) depotStore.team = deptName
}
