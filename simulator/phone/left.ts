import { draw } from './drawing'

/** Covers the mini-app with what the staff app shows after it has been left. */
export function drawLeft(): void {
  const { root } = draw(`
    <div class="left">
      <svg viewBox="0 0 24 24" aria-hidden="true"><path d="M14 8V5H5v14h9v-3M10 12h10M17 9l3 3-3 3" /></svg>
      <p>已离开小程序</p>
      <button>重新打开</button>
      ${window.parent === window ? '<a href="/">全部小程序</a>' : ''}
    </div>`)
  root.querySelector('button')!.onclick = () => location.reload()
}
