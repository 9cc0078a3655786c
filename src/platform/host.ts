/**
 * The bridge to the native staff app that shows the mini-app in its web view.
 * Every member is optional: without it, the browser does what it can. Functions are called as members of it.
 * docs/host-bridge.md tells the native side of it.
 */
export interface Host {
  /** The launch text, as handed over; absent when the mini-app was started without one. */
  launchText?: string
  /** "ios", "android", or the platform's own name. */
  platform?: string
  /** Ends the mini-app and returns to the staff app. Rejects when that fails. */
  quit?(): Promise<void>
  /** The phone's code reader in place of the web camera. */
  openScanner?(options: ScannerOptions): ScannerSession
  /** A store that the phone encrypts and binds to the device. */
  secrets?: SecretStore
  /** One position fix in the GCJ-02 datum. Rejects when the user or the phone refuses. */
  locate?(): Promise<Position>
  /** The address text of a GCJ-02 point; empty when the map service knows none. */
  addressOf?(point: Point): Promise<string>
  /** Calls a native plugin of the staff app, such as the keeper of the boarding record. */
  plugin?(name: string, method: string, ...values: unknown[]): Promise<unknown>
  /** Hands a prepared order to a payment provider. Rejects when it was not paid. */
  pay?(provider: 'wxpay' | 'alipay', order: unknown): Promise<void>
  /** Verifies the signature of a downloaded package and installs it. */
  install?(file: Blob): Promise<void>
  lockOrientation?(orientation: 'portrait' | 'landscape'): Promise<void>
  /** Keeps a file on the phone where the user finds it again, pictures and videos in the album; may answer its path. */
  saveFile?(name: string, file: Blob): Promise<string | void>
  /** Shows a saved file in the phone's document viewer. */
  openFile?(path: string): Promise<void>
  /** Puts a text on the clipboard. */
  copy?(text: string): Promise<void>
  /** Opens the dialler with a number. */
  dial?(number: string): void
  /** The staff app's own HTTP client in place of the browser's. */
  send?(call: HttpCall): Promise<HttpReply>
  /** Told of every toast and dialog that the mini-app raises. */
  onMessage?(message: RaisedMessage): void
}

export interface Point {
  latitude: number
  longitude: number
}

export interface Position extends Point {
  address?: string
  accuracy?: number
  altitude?: number | null
}

export interface SecretStore {
  get(name: string): Promise<string | null>
  set(name: string, value: string): Promise<void>
  remove(name: string): Promise<void>
}

export interface ScannerOptions {
  /** Kinds of code looked for, by their names in the barcode detection standard; all when absent. */
  formats?: string[]
  /** Where the host may lay its picture: the mini-app's controls stand around it. In CSS pixels. */
  area?: { left: number; top: number; width: number; height: number }
  onRead(text: string, format?: string): void
  /** The user closed the host's own scanner. */
  onCancel?(): void
  onError?(error: unknown): void
}

export interface ScannerSession {
  pause(): void
  resume(): void
  torch(on: boolean): void
  close(): void
}

export interface HttpCall {
  method: string
  url: string
  header: Record<string, string>
  /** The encoded body; absent for none. */
  body?: string
  timeout: number
  /** False: no cookie goes out, and none is kept. */
  cookies: boolean
}

export interface HttpReply {
  statusCode: number
  /** The parsed value where the body is JSON text, else the text. */
  data: unknown
  header: Record<string, string>
}

export interface RaisedMessage {
  kind: 'toast' | 'dialog'
  title: string
  text: string
}

declare global {
  interface Window {
    host?: Host
  }
}

export const host = (): Host => window.host ?? {}

/** "ios", "android", or what the host calls itself; guessed from the browser when there is no host. */
export function platformName(): string {
  const named = host().platform
  if (named) return named
  if (/android/i.test(navigator.userAgent)) return 'android'
  return /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'ios' : 'web'
}
