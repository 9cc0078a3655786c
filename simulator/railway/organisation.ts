/** The passenger sections, which provide the train crews. */
export interface Section {
  sectionId: number
  sectionName: string
  teams: string[]
}

export const sections: Section[] = [
  ['云州客运段', '高铁一队 高铁二队 高铁三队 云青车队'],
  ['临江客运段', '动车一队 动车二队 临望车队'],
  ['望海客运段', '高铁四队 高铁五队'],
  ['青岚客运段', '高铁六队 综合车队']
].map(([sectionName, teams], index) => ({ sectionId: 601 + index, sectionName: sectionName!, teams: teams!.split(' ') }))

/** The depots that service the train sets at night, and the station next to each. */
export const depots = [
  { depotName: '临江动车所', stationName: '临江南站' },
  { depotName: '望海动车所', stationName: '望海西站' },
  { depotName: '青岚动车运用所', stationName: '青岚站' }
]
