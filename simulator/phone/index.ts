/**
 * Stands for the staff app and its phone in a mini-app's page: `window.host` for the mini-app,
 * `window.simulator` for whoever drives the phone.
 */
import type { Host, Position, RaisedMessage } from '@/platform/host'
import type { PhoneSettings } from '../samples'
import { openFile, saveFile } from './files'
import { keepBoarding, launchText } from './launch-text'
import { drawLeft } from './left'
import { notify } from './notice'
import { pay, settle, type PaymentResult } from './payment'
import { feed, openScanner } from './scanner'
import { secrets } from './secrets'

export interface Simulator {
  /** What the mini-app was started with. A new text counts at once for whoever reads it again, and after a reload. */
  launchText: string | undefined
  /** Answers the running scan or the next one; null cancels it. Several wait in line. */
  scan(text: string | null): void
  /** The mini-app has been left. */
  readonly left: boolean
  /** The phone lies on its side. */
  readonly turned: boolean
  /** The next try to leave ends in an error. */
  failNextQuit(): void
  /** Calls to host plugins; what else the phone was asked to do is told here too, such as an installation or a number to dial. */
  readonly plugins: PluginCall[]
  /** Answers the running payment or the next one; "leave" goes back without an outcome. Several wait in line. */
  pay(result: PaymentResult): void
  /** Where the phone is; null when the user refuses to tell. */
  position: Position | null
  /** Every toast and dialog raised, in order. */
  readonly messages: RaisedMessage[]
}

export interface PluginCall {
  name: string
  method: string
  values: unknown[]
}

declare global {
  interface Window {
    simulator: Simulator
    phoneSettings: PhoneSettings
  }
}

// A phone's scroll bars take no room.
document.head.append(Object.assign(document.createElement('style'), { textContent: '* { scrollbar-width: none }' }))

const { miniApp } = window.phoneSettings
const plugins: PluginCall[] = []
const messages: RaisedMessage[] = []
let left = false
let turned = false
let quitFails = false
let position: Position | null = { latitude: 30.60661, longitude: 114.42437, accuracy: 15, altitude: 24, address: '云州市洪山区白云路 云州东站' }

/** Tells the host page around the frame, which then reads `window.simulator`. */
const changed = () => window.parent.dispatchEvent(new Event('phone'))

async function plugin(name: string, method: string, ...values: unknown[]): Promise<unknown> {
  plugins.push({ name, method, values })
  if (method === 'saveTrainMasterBoarding') keepBoarding((values[0] as { data: string }).data)
  changed()
  return { code: 200 }
}

const host: Host = {
  get launchText() {
    return launchText.get()
  },
  platform: new URLSearchParams(location.search).get('platform') ?? 'android',
  async quit() {
    if (quitFails) {
      quitFails = false
      throw new Error('quit failed')
    }
    left = true
    turned = false
    drawLeft()
    changed()
  },
  openScanner,
  secrets: secrets(miniApp),
  async locate() {
    if (!position) throw new Error('position refused')
    return { ...position }
  },
  addressOf: async () => position?.address ?? '',
  plugin,
  pay,
  async install(file) {
    await plugin('installer', 'install', file.size)
    notify('系统：安装包已校验并安装')
  },
  async lockOrientation(orientation) {
    turned = orientation === 'landscape'
    await plugin('screen', 'lockOrientation', orientation)
  },
  async copy(text) {
    await plugin('clipboard', 'copy', text)
    // A browser that refuses has it in the list of calls all the same.
    await navigator.clipboard?.writeText(text).catch(() => {})
  },
  dial(number) {
    void plugin('phone', 'dial', number)
    notify(`电话：已拨出 ${number}`)
  },
  async saveFile(name, file) {
    await plugin('files', 'save', name, file.size)
    return saveFile(name, file)
  },
  async openFile(path) {
    await plugin('files', 'open', path)
    return openFile(path)
  },
  onMessage(message) {
    messages.push(message)
    changed()
  }
}

window.host = host
window.simulator = {
  get launchText() {
    return launchText.get()
  },
  set launchText(text) {
    launchText.set(text)
  },
  scan: feed,
  get left() {
    return left
  },
  get turned() {
    return turned
  },
  failNextQuit() {
    quitFails = true
  },
  plugins,
  pay: settle,
  get position() {
    return position
  },
  set position(value) {
    position = value
  },
  messages
}
