import { expect, test } from 'vitest'
import { ViewTool } from '#core/views/ViewTool'
import { app } from '#engine/app'
import { findLeaks } from '#engine/leaks'
import type { StatesFile } from '#engine/skin/States'
import { flaws } from './flaws'
import { restless } from './redraw'
import { slips } from './slips'
import { stage_state } from './stage_state'

declare module 'vitest' {
  interface TaskMeta {
    /** The scene that a state has led to. */
    scene?: string | undefined
  }
}

const ROUNDS = 3

/**
 * A test for each state of the file: it is drawn without a flaw, twice alike, takes no tap amiss, is found again as she left it,
 * and leaves nothing behind.
 */
export function sweep({ states, intended }: StatesFile): void {
  test.for(Object.entries(states))('%s', async ([, state], { task }) => {
    const staged = await stage_state(state)
    try {
      const found = staged.own(() => flaws(app.stage, intended))
      const changed = staged.own(restless)
      const slipped = staged.own(() => slips(intended))
      const back = await staged.come_back?.()
      task.meta.scene = back?.left.view
      await staged.close()
      const leaks = await findLeaks(() => staged.open().then(staged.close), ROUNDS)
      expect(found, 'flaws').toEqual([])
      expect(changed, 'drawn again, with nothing changed').toEqual([])
      expect(slipped, 'answered while a finger is down').toEqual([])
      expect(back?.found, 'back from elsewhere').toEqual(back?.left)
      expect(back?.said ?? [], 'said on the way back').toEqual([])
      expect({ ...leaks, strays: ViewTool.strays().map((view) => view.name) }, 'left behind').toEqual({ strays: [] })
    } finally {
      staged.end()
    }
  })
}
