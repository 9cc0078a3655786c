import { host } from './host'

/** Names come from services and addresses too: none may lead to another folder, or be read from its end, where another type seems to stand. */
const bareName = (name: string): string => name.replace(/[/\\\p{Cc}\p{Bidi_Control}]/gu, '_').replace(/^\.+/, '') || '文件'

/**
 * Keeps a file where the user finds it again: on the phone, or among the browser's downloads. Gives the path or name
 * under which it lies there. Rejects when the phone refuses it.
 */
export async function saveFile(wanted: string, file: Blob): Promise<string> {
  const name = bareName(wanted)
  const phone = host()
  if (phone.saveFile) return (await phone.saveFile(name, file)) || name
  const address = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
  return name
}

/** Shows a saved file in the phone's document viewer; a browser shows what lies at its address. */
export async function openFile(path: string, address: string): Promise<void> {
  const phone = host()
  if (phone.openFile) return phone.openFile(path)
  window.open(address, '_blank', 'noopener')
}
