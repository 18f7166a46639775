/** Runs before each file of the view tests, and makes one of every `*.states.ts`: workers share them, words narrow them. */
import { expect, vi } from 'vitest'
import { fresh_page } from '#core/testing'
import { views } from '#core/views/registry'
import { running } from '#engine/motion/tween'

// The files share their modules: none shall meet the tables, stand-ins and spies of the one before, nor what it left moving.
vi.restoreAllMocks()
fresh_page()
views.only({})
running.clear()

const path = expect.getState().testPath ?? ''
if (path.endsWith('.states.ts')) {
  const file = import(/* @vite-ignore */ path.slice(path.lastIndexOf('/src/')))
  ;(await import('./sweep')).sweep(await file)
}
