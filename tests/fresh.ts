import { vi } from 'vitest'

/* Unit test files in the same worker share one page. Reset the page and all modules before each file. */
vi.resetModules()
vi.restoreAllMocks()
vi.useRealTimers()
localStorage.clear()
document.body.innerHTML = ''
delete window.host
