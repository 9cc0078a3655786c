import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { logPlaces } from './build/log-places.ts'

export default defineConfig({
  plugins: [logPlaces(dirname(fileURLToPath(import.meta.url))), vue()],
  test: {
    environment: 'happy-dom',
    include: ['{src,simulator,build}/**/*.test.ts']
  }
})
