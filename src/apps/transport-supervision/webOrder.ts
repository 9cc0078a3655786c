function readAddress(text: string): URL | undefined {
  try {
    return new URL(text, window.location.href)
  } catch {
    return undefined
  }
}

/**
 * The address with the login, which goes to the operator's own host alone: that of the services. Nothing where the text
 * is no address of a web page.
 */
export function withLogin(text: string, token: string | undefined, services: string): string | undefined {
  const address = readAddress(text)
  if (!address || !/^https?:$/.test(address.protocol)) return undefined
  if (token && address.origin === readAddress(services)?.origin) address.searchParams.append('wftoken', token)
  return address.href
}
