/*
 * Compares a view that pops up by itself with the same view opened by the player: only the second
 * may show the refusal.
 */
import { expect, test } from 'vitest'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'

test('what greets her at home is refused in silence; the same view speaks where she has opened it', async () => {
  const game = await enter('act537_over', { answers: { CS_TOWER_JJ_MAIN: { state: 1 } } })
  const greeted = game.page.bodies(OZ_NOTICE.POP_VIEW).map(({ name }) => name)
  // Both halves count: without the first, silence could mean that the view never came.
  expect([greeted, game.page.floats()]).toEqual([expect.arrayContaining(['PickStarJingJiDLAlert']), []])
  await game.open('PickStarJingJiDLAlert')
  expect(game.page.floats()).toEqual([Lang.uniontrail127])
})
