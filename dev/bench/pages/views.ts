/** Every state of the gallery. */
import type { Staged, StatesFile } from '#engine/skin/States'
import { openStage, painted } from '#engine/testing'
import { open_grid } from '#ui/cells/bench'
import { open_content } from '#ui/testing'
import { stage_state } from '../../gallery/stage_state'

/**
 * Loaders by path: the paths are known at once, but a file is loaded only when its loader is
 * called.
 */
const files = import.meta.glob<StatesFile>('/src/**/*.states.ts')

export const paths = (): string[] => Object.keys(files)
/**
 * An unknown path gives an empty list, while `begin` throws for it.
 */
export const states_of = async (path: string): Promise<string[]> => Object.keys((await files[path]?.())?.states ?? {})

let staged: Staged

/** In place of a state: 200 item cells. */
export async function begin_grid(): Promise<void> {
  await openStage()
  await open_content()
  // The first one loads its pictures.
  let grid = open_grid()
  await painted()
  grid.removeSelf()
  // The grid takes the same handles as a staged state, so `open`, `close` and `end` work on
  // either.
  staged = {
    own: (look) => look(),
    async open() {
      grid = open_grid()
    },
    async close() {
      grid.removeSelf()
    },
    end() {},
  }
}

export async function begin(path: string, name: string): Promise<void> {
  const state = (await files[path]?.())?.states[name]
  if (!state) throw new Error(`${path} has no state ${name}`)
  staged = await stage_state(state)
  // Staged and closed again, so that the next `open` starts from a closed state, as it does with
  // the grid.
  await staged.close()
}

/**
 * These three need `begin` or `begin_grid` first, which sets `staged`.
 */
export const open = (): Promise<void> => staged.open()
export const close = (): Promise<void> => staged.close()
export const end = (): void => staged.end()
