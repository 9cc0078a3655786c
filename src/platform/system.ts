import { platformName } from './host'

/** What is known of the phone and of the room that it gives the mini-app. Sizes in CSS pixels. */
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
