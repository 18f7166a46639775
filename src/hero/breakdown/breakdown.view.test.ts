/*
 * Plays the breakdown screens through against the development server and compares the owned
 * amounts before and after. The first test goes through the taps, the second sends requests past
 * the screen.
 */
import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'

const counts = (...ids: number[]): number[] => ids.map((id) => get_item_num(id))

test.each([
  // Both fragments of quality 5 give 3 souls each; rarer ones are asked about.
  ['ZhenFaZHunScreen', ['quick_b', 'quick_list.1', 'ok_b'], 81002, OZ_ITEM.zhenhun, (66 + 45) * 3],
  // Of the hero with the least quality.
  ['XinWuCHunScreen', ['quick_b', 'quick_list.0', 'ok_b'], 44017, OZ_ITEM.cuihun, 90 + 41],
  ['XinWuJHunScreen', ['quick_b', 'quick_list.0', 'ok_b'], 44020, OZ_ITEM.jinghun, 73 + 8],
  ['MayFJScreen', ['quick_b', 'quick_list.2', 'ok_b', 'AlertView.ok_b'], 81015, OZ_ITEM.mayfly_soul, 14 * 3 + 2 * 8],
] as const)('%s: a quick pick becomes souls for good', async (screen, taps, piece, soul, gained) => {
  const game = await enter('old1')
  // Read before anything is tapped, so the test checks the gain and not a fixed total: fragments
  // add (66 + 45) * 3 = 333 souls, mayflies 14 * 3 + 2 * 8 = 58.
  const [before = 0] = counts(soul)
  await game.open(screen)
  await game.tap(...taps)
  expect(counts(piece, soul)).toEqual([0, before + gained])
  // The same amounts after a reload show that the change was kept and was not only drawn.
  await game.reload()
  expect(counts(piece, soul)).toEqual([0, before + gained])
})

// The amount 67 is one more than the 66 counted above; the others are negative, broken, zero, for
// another item, or no whole JSON.
test.each(['{"81002":67}', '{"81002":-1}', '{"81002":0.5}', '{"901":1}', '{"81001":0}', '{'])(
  'the server breaks nothing down for %s',
  async (equip) => {
    const game = await enter('old1')
    const before = counts(81001, 81002, 901, OZ_ITEM.zhenhun)
    cs_data({ t: OZ_NETS.CS_ZHENFA_SUIPIAN_FENJIE, equip })
    // Without this wait the amounts could be read before the server has answered, and the test
    // would pass for nothing.
    await game.settle()
    expect(counts(81001, 81002, 901, OZ_ITEM.zhenhun)).toEqual(before)
  },
)
