import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { logPlaces } from './build/log-places.ts'
import { rooms, root } from './build/rooms.ts'

export default defineConfig({
  plugins: [logPlaces(root), vue()],
  resolve: { alias: rooms },
  test: {
    // Generous, since the verdict runs them beside other work.
    testTimeout: 30_000,
    // Most of the time would go into a page and the modules anew for each file.
    isolate: false,
    pool: 'threads',
    projects: [
      { extends: true, test: { name: 'program', environment: 'happy-dom', setupFiles: 'tests/fresh.ts', include: ['src/**/*.test.ts'] } },
      { extends: true, test: { name: 'simulator', environment: 'node', setupFiles: 'tests/fresh-clock.ts', include: ['{simulator,build}/**/*.test.ts'] } }
    ]
  }
})
