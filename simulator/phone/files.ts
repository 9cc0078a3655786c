import { draw } from './drawing'

/** Where the files lie that mini-apps have saved, by their path on the phone. */
const saved = new Map<string, string>()

/** Whoever tries the mini-app out finds the file among the browser's downloads too. */
export async function saveFile(name: string, file: Blob): Promise<string> {
  const path = `/下载/${name}`
  const address = URL.createObjectURL(file)
  saved.set(path, address)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  return path
}

/** The phone's document viewer lies over the mini-app until it is closed. */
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
