import { vi } from 'vitest'

/* The unit test files that a worker runs share one page, which is made once. Each finds it, and every module, as new. */
vi.resetModules()
vi.restoreAllMocks()
vi.useRealTimers()
localStorage.clear()
document.body.innerHTML = ''
delete window.host
