/**
 * Plays the staff app and its phone in a mini-app's page: `window.host` for the mini-app, `window.simulator` for tests
 * and the host page.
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
  /** The launch text. A new value applies to the next read, and is kept over a reload. */
  launchText: string | undefined
  /** Answers the running scan or the next one; null cancels it. Several calls queue up. */
  scan(text: string | null): void
  /** Whether the mini-app has been left. */
  readonly left: boolean
  /** Whether the phone is in landscape. */
  readonly turned: boolean
  /** Makes the next attempt to leave fail. */
  failNextQuit(): void
  /** Calls to host plugins, and everything else the phone was asked to do, such as an installation or a number to dial. */
  readonly plugins: PluginCall[]
  /** Ends the running payment or the next one; "leave" returns to the mini-app without a result. Several calls queue up. */
  pay(result: PaymentResult): void
  /** The phone's position; null if the user denies access. */
  position: Position | null
  /** Every toast and dialog shown, in order. */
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

// Phones overlay their scroll bars.
document.head.append(Object.assign(document.createElement('style'), { textContent: '* { scrollbar-width: none }' }))

const { miniApp } = window.phoneSettings
const plugins: PluginCall[] = []
const messages: RaisedMessage[] = []
let left = false
let turned = false
let quitFails = false
let position: Position | null = { latitude: 30.60661, longitude: 114.42437, accuracy: 15, altitude: 24, address: '云州市洪山区白云路 云州东站' }

/** Tells the host page around the frame to read `window.simulator` again. */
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
    // The browser may refuse; the call is on the list anyway.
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
