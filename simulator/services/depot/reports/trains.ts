import type { Formation, Train } from '@/apps/depot-stats/report'

/** A train that work is reported for: the place, the passenger section and the type of work. */
interface ListedTrain extends Train {
  /** 0: in service, 1: out of service. */
  status: 0 | 1
}

const places = ['临江南站', '云溪东站', '青岚站', '望海西站', '双桥北站', '石门岭动车组存车场（含临时检修线）']
const sections = ['临江客运段', '望海客运段', '青岚客运段']
/** Minutes between the work and the train's departure; unset if the work follows no timetable. */
const workTypes: [name: string, minutesToStart?: number][] = [['折返保洁', 25], ['库内保洁', 480], ['上水吸污', 40], ['临时整备']]

/** As many trains as the picker loads at once, and a few that are out of service. */
const ranges: [letter: string, count: number][] = [['G', 6000], ['D', 2600], ['C', 900], ['K', 400], ['Z', 124], ['T', 20]]

export const trains: ListedTrain[] = ranges.flatMap(([letter, count]) =>
  Array.from({ length: count }, (_, index) => `${letter}${index + 1}`)
).map((trainNoDesc, index) => {
  const place = index % places.length
  const section = Math.floor(index / 7) % sections.length
  const type = Math.floor(index / 3) % workTypes.length
  return {
    id: 300_001 + index,
    trainNoDesc,
    workPlace: String(place + 1),
    workPlaceDesc: places[place]!,
    passengerInterval: String(section + 1),
    passengerIntervalDesc: sections[section]!,
    workType: String(type + 1),
    workTypeDesc: workTypes[type]![0],
    status: trainNoDesc.startsWith('T') ? 1 : 0
  }
})

export const minutesToStart = (workType: unknown): number | undefined => workTypes[Number(workType) - 1]?.[1]

export const formations: Formation[] = [
  ['8辆编组', '08'],
  ['16辆编组', '16'],
  ['17辆编组', '17'],
  ['8辆+8辆重联编组', '0808'],
  ['普速18辆编组', 'P18'],
  ['普速19辆编组（含行李车、发电车）', 'P19']
].map(([name, code], index) => ({ id: 41 + index, name: name!, code: code! }))
