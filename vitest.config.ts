import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { logPlaces } from './build/log-places.ts'
import { alias, root } from './build/paths.ts'

export default defineConfig({
  plugins: [logPlaces(root), vue()],
  resolve: { alias },
  test: {
    // Generous, since `npm test` runs other checks at the same time.
    testTimeout: 30_000,
    // Creating a new page and loading all modules for each file would take most of the time.
    isolate: false,
    pool: 'threads',
    projects: [
      { extends: true, test: { name: 'program', environment: 'happy-dom', setupFiles: 'tests/fresh.ts', include: ['src/**/*.test.ts'] } },
      { extends: true, test: { name: 'simulator', environment: 'node', setupFiles: 'tests/fresh-clock.ts', include: ['{simulator,build}/**/*.test.ts'] } }
    ]
  }
})
