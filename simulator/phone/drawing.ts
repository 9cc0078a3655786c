import style from './drawing.css?inline'

export interface Drawing {
  root: ShadowRoot
  erase(): void
}

/** Lays something of the phone over the mini-app's page, out of reach of its styles. */
export function draw(html: string): Drawing {
  const place = document.createElement('div')
  const root = place.attachShadow({ mode: 'open' })
  root.innerHTML = `<style>${style}</style>${html}`
  document.documentElement.append(place)
  return { root, erase: () => place.remove() }
}

/** The same for what only a person needs: a program that drives the phone must find nothing over what it taps. */
export function drawing(html: string): Drawing {
  const drawn = draw(html)
  if (navigator.webdriver) drawn.erase()
  return drawn
}
