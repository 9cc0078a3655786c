import { host, type Point, type Position } from './host'

/** Returns the current position in the GCJ-02 datum. Rejects if the user or the phone refuses. */
export const locate = async (): Promise<Position> => host().locate?.() ?? locateByBrowser()

/** Returns the address of a GCJ-02 point, or an empty text if the map service knows none. */
export async function addressOf(point: Point): Promise<string> {
  const answer = host().addressOf?.(point)
  if (!answer) throw new Error('No map service')
  return answer
}

async function locateByBrowser(): Promise<Position> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, { enableHighAccuracy: true }))
  const { default: gcoord } = await import('gcoord')
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02) as [number, number]
  return { latitude, longitude, accuracy: coords.accuracy, altitude: coords.altitude }
}

const TIMEOUT = 20_000

/** Rejects after 20 seconds: not every phone says that it can't determine its position. */
export function withTimeout<T>(answer: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('locate:fail timeout')), TIMEOUT)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
