function readAddress(text: string): URL | undefined {
  try {
    return new URL(text, window.location.href)
  } catch {
    return undefined
  }
}

/**
 * Adds the login to an address on the operator's own host, which is the host of the services. Other hosts must not get it.
 * Returns undefined if the text is not the address of a web page.
 */
export function withLogin(text: string, token: string | undefined, services: string): string | undefined {
  const address = readAddress(text)
  if (!address || !/^https?:$/.test(address.protocol)) return undefined
  if (token && address.origin === readAddress(services)?.origin) address.searchParams.append('wftoken', token)
  return address.href
}
