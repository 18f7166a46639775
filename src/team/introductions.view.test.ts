/*
 * Checks for four events that the introduction appears on the first visit of a run, stays away on
 * the second, and returns with the next run.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { set_phase } from '#dev/server/calendar'

test.each([
  [242, 'ActyTeamServer'],
  [516, 'FishServer'],
  [533, 'Acty533Server'],
  [538, 'Acty533Server'],
] as const)('each run of %i introduces its servers once, also under the same id', async (act, introduction) => {
  const game = await enter(`act${act}`)
  const id = () => retrv('Acty2Proxy').get_acty(act)?.id
  async function is_introduced(): Promise<boolean> {
    Tools.jump_acty(act)
    await game.settle()
    const introduced = game.shown.includes(introduction)
    await game.go_home()
    return introduced
  }
  const first = id()
  const introduced = [await is_introduced(), await is_introduced()]
  const { player, now } = game.visit
  // The new phase starts another run while the id stays the same, as the last expectation
  // confirms. An introduction remembered by id alone would give false as the third value.
  set_phase(player, act, 'day2', now)
  await game.reload()
  introduced.push(await is_introduced())
  expect([introduced, id()]).toEqual([[true, false, true], first])
})
