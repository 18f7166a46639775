import { expect, test } from 'vitest'
import { ViewTool } from '#core/views/ViewTool'
import { app } from '#engine/app'
import { findLeaks } from '#engine/leaks'
import type { StatesFile } from '#engine/skin/States'
import { flaws } from './flaws'
import { restless } from './redraw'
import { slips } from './slips'
import { stage_state } from './stage_state'

const ROUNDS = 3

/** A test for each state of the file: it is drawn without a flaw, twice alike, takes no tap amiss, and leaves nothing behind. */
export function sweep({ states, intended }: StatesFile): void {
  test.each(Object.entries(states))('%s', async (_name, state) => {
    const staged = await stage_state(state)
    try {
      const found = staged.own(() => flaws(app.stage, intended))
      const changed = staged.own(restless)
      const slipped = staged.own(() => slips(intended))
      await staged.close()
      const leaks = await findLeaks(() => staged.open().then(staged.close), ROUNDS)
      expect(found, 'flaws').toEqual([])
      expect(changed, 'drawn again, with nothing changed').toEqual([])
      expect(slipped, 'answered while a finger is down').toEqual([])
      expect({ ...leaks, strays: ViewTool.strays().map((view) => view.name) }, 'left behind').toEqual({ strays: [] })
    } finally {
      staged.end()
    }
  })
}
