/// <reference types="vite/client" />

/** The mini-app that is being built. */
declare module 'mini-app' {
  const miniApp: import('@/frame/start').RunnableMiniApp
  export default miniApp
}
