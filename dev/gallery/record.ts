/** Stands in the place of `sweep.ts` while `npm run changes` runs: writes down what each state of a file shows. */
import { afterAll, expect, test } from 'vitest'
import { commands, server } from 'vitest/browser'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Button } from '#engine/kit/Button'
import { Picture } from '#engine/pictures/Picture'
import type { StatesFile } from '#engine/skin/States'
import { Label } from '#engine/text/Label'
import { within } from '../member/screen'
import { path } from './flaws'
import { stage_state } from './stage_state'

/**
 * An empty string means that the node gets no line. The colour is padded to six digits: 255
 * becomes `#0000ff`.
 */
function look_of(node: DisplayNode): string {
  if (node instanceof Label && node.text) return `"${node.text}" #${node.textColor.toString(16).padStart(6, '0')}`
  if (node instanceof Picture && node.source) return String(node.source)
  return node instanceof Button && node.dimmed ? 'dimmed' : ''
}

export function sweep({ states }: StatesFile): void {
  // Keeps what follows the last `/src/`, so the lines for `/a/src/mail/Mail.states.ts` go to
  // `seen/mail/Mail.states.ts`.
  const file = (expect.getState().testPath ?? '').replace(/.*\/src\//, '')
  const seen: string[] = []
  test.each(Object.entries(states))('%s', async (name, state) => {
    const staged = await stage_state(state)
    try {
      for (const node of staged.own(() => within(app.stage)))
        if (look_of(node)) seen.push(`${name}: ${path(node)} ${look_of(node)}`)
    } finally {
      // Done after a failure too, so that the next state does not begin with this one still open.
      await staged.close()
      staged.end()
    }
  })
  // Written once, after the last state, since `seen` gathers the lines of them all; the tests run
  // in a browser, so the file goes through a command of the server.
  afterAll(() => commands.writeFile(`${server.config.root}/seen/${file}`, `${seen.join('\n')}\n`))
}
