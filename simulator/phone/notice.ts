import { draw } from './drawing'

/** What the phone does elsewhere, told above the mini-app for a moment. Drawn by its style, so that no search for a text of the mini-app finds it. */
export function notify(text: string): void {
  const { root, erase } = draw('<div class="notice"></div>')
  root.querySelector('div')!.dataset.text = text
  setTimeout(erase, 3000)
}
