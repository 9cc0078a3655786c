import { platformName } from './host'

/** Describes the phone and the space it gives the mini-app. Sizes are in CSS pixels. */
export const systemInfo = () => ({
  platform: platformName(),
  system: navigator.userAgent,
  language: navigator.language,
  pixelRatio: window.devicePixelRatio,
  screenWidth: window.screen.width,
  screenHeight: window.screen.height,
  windowWidth: window.innerWidth,
  windowHeight: window.innerHeight
})
