import { host } from './host'

/** Keeps a file where the user finds it again: on the phone, or among the browser's downloads. Rejects when the phone refuses it. */
export async function saveFile(name: string, file: Blob): Promise<void> {
  const phone = host()
  if (phone.saveFile) return phone.saveFile(name, file)
  const address = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}
