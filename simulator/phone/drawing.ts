import style from './drawing.css?inline'

export interface Drawing {
  root: ShadowRoot
  erase(): void
}

/** Draws something of the phone over the mini-app or a part of it, isolated from the mini-app's styles. */
export function draw(html: string, over: Element = document.documentElement): Drawing {
  const place = document.createElement('div')
  const root = place.attachShadow({ mode: 'open' })
  root.innerHTML = `<style>${style}</style>${html}`
  over.append(place)
  return { root, erase: () => place.remove() }
}
