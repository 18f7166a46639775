/*
 * Measures what the download of `boot/pack.ts` consists of, by file names and by size, without
 * opening a browser.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { downloads } from '../downloads'
import { isViews } from '../layers'

/** Compressed, in kB: what is fetched behind the start screen before she can enter. */
const MOST = 500

test('the game pack holds the state that the home screen reads, none of what follows it and no views, and stays small', async () => {
  // The stub must precede `downloads()`, and is taken back even when an expectation fails, so that
  // later tests keep their environment.
  vi.stubEnv('NODE_ENV', 'production')
  onTestFinished(() => void vi.unstubAllEnvs())
  const { files, size } = (await downloads())('boot/pack.ts')
  expect(files).toEqual(expect.arrayContaining(['boot/found.ts', 'player/state/data.feature.ts']))
  const after = ['stage/state/stages.feature.ts', 'player/state/data/stamina.feature.ts']
  expect(files.filter((file) => after.includes(file))).toEqual([])
  expect(files.filter(isViews)).toEqual([])
  expect(size).toBeLessThan(MOST)
})
