import type { ScannerOptions, ScannerSession } from '@/platform/host'
import { draw } from './drawing'
import { queueTask } from './queueTask'

/** Codes waiting to be read. null closes the scanner. */
const codes: (string | null)[] = []
let running: { options: ScannerOptions; paused: boolean; erase(): void } | undefined

export function feed(text: string | null): void {
  codes.push(text)
  readNext()
}

export function openScanner(options: ScannerOptions): ScannerSession {
  end()
  const session = { options, paused: false, erase: drawCodes(options.area) }
  running = session
  readNext()
  return {
    pause() {
      session.paused = true
    },
    resume() {
      session.paused = false
      readNext()
    },
    torch() {},
    close: () => void (running === session && end())
  }
}

function end(): void {
  running?.erase()
  running = undefined
}

/** Reads one code per task, so that a scanner that closes after its first code reads no more. */
function readNext(): void {
  queueTask(() => {
    if (!running || running.paused || !codes.length) return
    const { options } = running
    const text = codes.shift()!
    if (text === null) {
      end()
      options.onCancel?.()
    } else {
      options.onRead(text)
    }
    readNext()
  })
}

/** Draws the codes to choose from where a staff app shows its camera picture: above everything in the page. */
function drawCodes(area: ScannerOptions['area']): () => void {
  const { root, erase } = draw(`
    <form class="codes">
      <ul></ul>
      <div><input aria-label="码的内容" placeholder="输入码的内容" /><button>读取</button></div>
    </form>`)
  const { left = 0, top = 0, width = innerWidth, height = innerHeight } = area ?? {}
  Object.assign(root.querySelector('form')!.style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` })
  const input = root.querySelector('input')!
  for (const { label, text } of window.phoneSettings.codes) {
    const button = document.createElement('button')
    button.type = 'button'
    button.textContent = label
    button.onclick = () => feed(text)
    root.querySelector('ul')!.appendChild(document.createElement('li')).append(button)
  }
  root.querySelector('form')!.onsubmit = event => {
    event.preventDefault()
    if (input.value) feed(input.value)
  }
  return erase
}
