import { draw } from './drawing'

/** The address of each saved file, by its path on the phone. */
const saved = new Map<string, string>()

/** Also downloads the file in the browser, where the user can find it. */
export async function saveFile(name: string, file: Blob): Promise<string> {
  const path = `/下载/${name}`
  const address = URL.createObjectURL(file)
  saved.set(path, address)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  return path
}

/** Shows the phone's document viewer over the mini-app until it is closed. */
export async function openFile(path: string): Promise<void> {
  const address = saved.get(path)
  if (!address) throw new Error(`No file ${path}`)
  const { root, erase } = draw(`
    <div class="viewer">
      <div><strong></strong><button>完成</button></div>
      <iframe title="文件"></iframe>
    </div>`)
  root.querySelector('strong')!.textContent = path.split('/').at(-1)!
  root.querySelector('iframe')!.src = address
  root.querySelector('button')!.onclick = erase
}
