import { host } from './host'

/**
 * Names can come from services and addresses. Removes characters that lead to another folder, or that reverse the reading
 * direction, which can disguise the file type.
 */
const safeName = (name: string): string => name.replace(/[/\\\p{Cc}\p{Bidi_Control}]/gu, '_').replace(/^\.+/, '') || '文件'

/**
 * Saves a file where the user can find it: on the phone, or in the browser's downloads. Returns its path or name there.
 * Rejects if the phone refuses.
 */
export async function saveFile(wanted: string, file: Blob): Promise<string> {
  const name = safeName(wanted)
  const phone = host()
  if (phone.saveFile) return (await phone.saveFile(name, file)) || name
  const address = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  // The browser reads the file after the click.
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
  return name
}

/** Opens a saved file in the phone's document viewer. Without one, the browser opens `address`. */
export async function openFile(path: string, address: string): Promise<void> {
  const phone = host()
  if (phone.openFile) return phone.openFile(path)
  window.open(address, '_blank', 'noopener')
}
