import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
import { CHROMIUM_ARGS } from './dev/chromium'
import client from './vite.config'

/** A narrowed run has few files, and others run theirs beside it: each further worker would load the whole game again. */
const workers = (whole: number) => (process.env.NARROWED ? 1 : whole)

/** node: rules and state. view: everything drawn, in a real browser. e2e: the whole client against the local server. */
const config = mergeConfig(
  client,
  defineConfig({
    cacheDir: '.cache/vitest',
    test: {
      reporters: ['./dev/report.ts'],
      // On a busy machine a browser takes minutes to begin. Written into a project it would not count.
      browser: { connectTimeout: 600_000 },
      // Only what hangs shall meet a limit: on a busy machine everything takes ten times as long.
      testTimeout: 900_000,
      hookTimeout: 900_000,
      expect: { poll: { timeout: 300_000 } },
      projects: [
        {
          extends: true,
          test: {
            name: 'node',
            include: ['{src,dev,content}/**/*.test.ts', 'src/**/*.feature.ts'],
            setupFiles: ['dev/fresh.setup.ts', 'dev/server/answers.setup.ts'],
            exclude: ['**/*.{view,e2e}.test.ts'],
            pool: 'threads',
            maxWorkers: workers(6),
            isolate: false,
            sequence: { groupOrder: 0 },
          },
        },
        {
          extends: true,
          test: {
            name: 'view',
            include: ['{src,dev}/**/*.view.test.ts', 'src/**/*.states.ts'],
            setupFiles: ['dev/gallery/sweep.setup.ts'],
            isolate: false,
            maxWorkers: workers(4),
            sequence: { groupOrder: 1 },
            browser: {
              enabled: true,
              headless: true,
              ui: false,
              screenshotFailures: false,
              viewport: { width: 720, height: 1280 },
              provider: playwright({
                launchOptions: { executablePath: process.env.CHROMIUM || '/usr/bin/chromium', args: CHROMIUM_ARGS },
              }),
              instances: [{ browser: 'chromium' }],
            },
          },
        },
        {
          extends: true,
          test: {
            name: 'e2e',
            include: ['dev/e2e/**/*.e2e.test.ts'],
            maxWorkers: 2,
            sequence: { groupOrder: 2 },
          },
        },
      ],
    },
  }),
)

/** Nobody waits for a changed file. `mergeConfig` would pass over the null, and thousands of files would be watched. */
export default { ...config, server: { ...config.server, watch: null } }
