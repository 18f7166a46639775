/** Runs before each file of the node tests, and makes one of every `*.feature.ts`: workers share them, words narrow them. */
import { expect } from 'vitest'

const path = expect.getState().testPath ?? ''
if (path.endsWith('.feature.ts')) {
  const { test_feature } = await import('./answers')
  test_feature(path.slice(path.lastIndexOf('/src/') + 1), await import(/* @vite-ignore */ path))
}
