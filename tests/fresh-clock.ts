import { vi } from 'vitest'

/* The test files that a worker runs share one clock. None finds it as another has set it. */
vi.useRealTimers()
