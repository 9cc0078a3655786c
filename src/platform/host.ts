/**
 * The bridge to the native staff app that shows the mini-app in its web view.
 * Every member is optional: the browser replaces missing ones as far as it can. Functions are called as methods.
 * docs/host-bridge.md describes the native side.
 */
export interface Host {
  /** Absent if the mini-app was started without one. */
  launchText?: string
  /** "ios", "android", or the platform's own name. */
  platform?: string
  /** Closes the mini-app and returns to the staff app. Rejects if that fails. */
  quit?(): Promise<void>
  /** Opens the phone's own code scanner, used instead of the web camera. */
  openScanner?(options: ScannerOptions): ScannerSession
  /** A store that the phone encrypts and binds to the device. */
  secrets?: SecretStore
  /** Returns the current position in the GCJ-02 datum. Rejects if the user or the phone refuses. */
  locate?(): Promise<Position>
  /** Returns the address of a GCJ-02 point, or an empty text if the map service knows none. */
  addressOf?(point: Point): Promise<string>
  /** Calls a native plugin of the staff app, such as the one that stores the boarding record. */
  plugin?(name: string, method: string, ...values: unknown[]): Promise<unknown>
  /** Passes a prepared order to a payment provider. Rejects only if it certainly was not paid. */
  pay?(provider: 'wxpay' | 'alipay', order: unknown): Promise<void>
  /** Verifies the signature of a downloaded package and installs it. */
  install?(file: Blob): Promise<void>
  lockOrientation?(orientation: 'portrait' | 'landscape'): Promise<void>
  /** Saves a file where the user can find it, pictures and videos in the album. May return its path. */
  saveFile?(name: string, file: Blob): Promise<string | void>
  /** Opens a saved file in the phone's document viewer. */
  openFile?(path: string): Promise<void>
  /** Copies a text to the clipboard. */
  copy?(text: string): Promise<void>
  /** Opens the dialler with a number. */
  dial?(number: string): void
  /** Sends a request with the staff app's own HTTP client, used instead of the browser's. */
  send?(call: HttpCall): Promise<HttpReply>
  /** Called for every toast and dialog that the mini-app shows. */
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
  /** Code formats to look for, named as in the browser's barcode detection API. Default: all. */
  formats?: string[]
  /** Where the host may show the camera picture, in CSS pixels. The mini-app's controls are around it. */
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
  /** Already encoded. */
  body?: string
  timeout: number
  /** False: cookies are neither sent nor stored. */
  cookies: boolean
}

export interface HttpReply {
  statusCode: number
  /** The parsed value if the body is JSON, otherwise the text. */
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

/** "ios", "android", or the host's own name for its platform. Without a host, guessed from the browser. */
export function platformName(): string {
  const { platform } = host()
  if (platform) return platform
  if (/android/i.test(navigator.userAgent)) return 'android'
  return /iphone|ipad|ipod/i.test(navigator.userAgent) ? 'ios' : 'web'
}
