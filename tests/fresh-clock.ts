import { vi } from 'vitest'

/* Test files in the same worker share one clock. Restore the real one before each file. */
vi.useRealTimers()
