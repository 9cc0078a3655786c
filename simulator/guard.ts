import { isIP } from 'node:net'
import type { MiddlewareHandler } from 'hono'

/**
 * Refuses requests that use a foreign host name: an attacker could point a domain at this machine, and its pages would
 * count as the simulator's own. IP addresses are safe.
 */
export const ownHost = (host: string): MiddlewareHandler => async (context, next) => {
  const { hostname } = new URL(context.req.url)
  if (['localhost', host].includes(hostname) || isIP(hostname.replace(/^\[|\]$/g, ''))) return next()
  return context.text(`${hostname} is not the simulator's name`, 403)
}

/** Refuses requests from pages of other origins, including those sent without `Origin`, such as for a picture. */
export const ownPages: MiddlewareHandler = async (context, next) => {
  const { origin } = new URL(context.req.url)
  const from = context.req.header('Origin') ?? origin
  const site = context.req.header('Sec-Fetch-Site') ?? 'none'
  if (from === origin && ['same-origin', 'none'].includes(site)) return next()
  return context.text('This page is not the simulator\'s', 403)
}
