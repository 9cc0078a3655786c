/**
 * Lists the sample stations with their coordinates. Ids are given by position in the table,
 * counting from 41001, so the third entry gets 41003; inserting or reordering entries changes the
 * ids of those after them, and other code refers to ids by number.
 */
export interface Station {
  stationId: number
  stationName: string
  /** In the GCJ-02 datum of the maps. */
  latitude: number
  longitude: number
}

const places: [stationName: string, latitude: number, longitude: number][] = [
  ['云州南站', 30.41248, 114.31572],
  ['云州西站', 30.61915, 114.20633],
  ['云州站', 30.52871, 114.31654],
  ['澜江站', 30.40126, 114.88215],
  ['青屏西站', 31.02774, 112.19862],
  ['宁原北站', 30.90255, 113.98147],
  ['云州北站', 30.78816, 114.25391],
  ['云州东站', 30.60661, 114.42437],
  ['临江南站', 30.33847, 112.24013],
  ['望海西站', 31.18562, 121.32274],
  ['青岚站', 29.61183, 115.99246],
  ['云溪东站', 28.19237, 113.06418],
  ['双桥北站', 34.75826, 113.77155]
]

export const stations: Station[] = places.map(([stationName, latitude, longitude], index) =>
  ({ stationId: 41_001 + index, stationName, latitude, longitude }))
