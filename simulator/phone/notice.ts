import { draw } from './drawing'

/** Briefly shows what the phone does outside the mini-app. CSS draws the text, so that text searches in tests don't find it. */
export function notify(text: string): void {
  const { root, erase } = draw('<div class="notice"></div>')
  root.querySelector('div')!.dataset.text = text
  setTimeout(erase, 3000)
}
