import { host, type Point, type Position } from './host'

/** One position fix in the GCJ-02 datum. Rejects when it is refused. */
export const locate = async (): Promise<Position> => host().locate?.() ?? locateByBrowser()

/** The address text of a GCJ-02 point; empty where the map service knows none. */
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

const PATIENCE = 20_000

/** Rejects after 20 seconds: callers cover the screen while the phone looks for itself, so that must end. */
export function inTime<T>(answer: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('locate:fail timeout')), PATIENCE)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
