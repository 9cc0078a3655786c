import { isIP } from 'node:net'
import type { MiddlewareHandler } from 'hono'

/**
 * Lets nobody in who calls this machine by a name of his own: his pages would count as the simulator's. An address in
 * digits is no name that anybody could lead here.
 */
export const ownHost = (host: string): MiddlewareHandler => async (context, next) => {
  const { hostname } = new URL(context.req.url)
  if (['localhost', host].includes(hostname) || isIP(hostname.replace(/^\[|\]$/g, ''))) return next()
  return context.text(`${hostname} is not the simulator's name`, 403)
}

/** Lets no page from elsewhere ask or prepare anything. */
export const ownPages: MiddlewareHandler = async (context, next) => {
  const origin = context.req.header('Origin')
  if (!origin || origin === new URL(context.req.url).origin) return next()
  return context.text(`${origin} is not the simulator`, 403)
}
