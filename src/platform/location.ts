import { host, type Point, type Position } from './host'

/** The address service and a fix together take no longer than this. */
const PATIENCE = 20_000

/** One position fix in the GCJ-02 datum. Rejects when it is refused or takes longer than 20 seconds. */
export const locate = (): Promise<Position> => inTime(host().locate?.() ?? locateByBrowser())

/** The address text of the position; empty where the map service knows none. */
export const locateAddress = (): Promise<string> =>
  inTime((host().locate?.() ?? locateByBrowser()).then(addressOf))

async function addressOf(point: Point): Promise<string> {
  const look = host().addressOf
  if (!look) throw new Error('No map service')
  return look(point)
}

async function locateByBrowser(): Promise<Position> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, { enableHighAccuracy: true }))
  const { default: gcoord } = await import('gcoord')
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02) as [number, number]
  return { latitude, longitude, accuracy: coords.accuracy, altitude: coords.altitude }
}

/** Callers cover the screen while they wait, so it must end. */
function inTime<T>(answer: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('locate:fail timeout')), PATIENCE)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
