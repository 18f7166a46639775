/*
 * Plays whole stories in an entered game and checks the pace of reading, skill banners, endings
 * and the spirit's choice. Each test enters anew as m1, opens AVGView with its own parameters, and
 * lets time pass between taps. Progress is judged by the shown texts and by how many lines the
 * AVGProxy still holds.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_skill } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

/**
 * Each callback floats its own word, so the floats tell which ending was followed.
 */
const told = { success: () => Tools.float('ok'), cancel: () => Tools.float('exit') }
const stage = { type: OZ_AVG.FB, id: 1, ...told }
const left = (): number => retrv('AVGProxy').avg_jqs.length

test('the automatic mode waits while she reads back, stops at a choice, and is kept for the next story', async () => {
  const game = await enter('m1')
  await game.open('AVGView', stage)
  await game.pass(2000)
  // Two taps on the speed button lead to x3, which the reopened story must still show. The
  // automatic mode is then switched on and the review opened over it.
  await game.tap('bs_b', 'bs_b', 'zd_b', 'review_b')
  const before = left()
  await game.pass(5000)
  // An equal count after 5000 ms shows that nothing was read on while the review was open.
  expect([left(), game.text()]).toEqual([before, expect.stringContaining('登基第三日')])
  await game.tap('AVGHuiGuView.close_b')
  await game.pass(15_000)
  await game.tap('剩下那半片呢？')
  await game.pass(15_000)
  await game.tap('juanzhou_g')
  await game.pass(2000)
  await game.tap('on_r')
  expect(game.shown).not.toContain('AVGView')

  await game.open('AVGView', stage)
  expect([game.text('bs_t'), game.text('zd_t')]).toEqual(['x3', Lang.avg6[1]])
})

test('the automatic mode waits for the banner of a skill, and ends the story by itself', async () => {
  const game = await enter('m1')
  await game.open('AVGView', stage)
  // This first story only switches the automatic mode on; the setting is kept and applies to the
  // next one.
  await game.tap('zd_b', 'AVGView.close_b')
  await game.open('AVGView', { type: OZ_AVG.TX_RES, cd: { mid: 302, name: 'Mei' }, result: 4 })
  expect([game.sees('jnname_t'), left()]).toEqual([true, 1])
  await game.pass(15_000)
  expect(game.shown).not.toContain('AVGView')
})

test.each([
  ['ok_b', 'ok'],
  ['close_b', 'exit'],
])('%s does only what follows it, and a dialogue that waited follows', async (button, notice) => {
  const game = await enter('m1')
  await game.open('AVGView', stage)
  await game.pass(2000)
  // The second dialogue is asked for while the first is still open, so it has to wait for that one
  // to end.
  Tools.pop_view('AVGView', { type: OZ_AVG.TP, cd: 1 })
  await game.tap(`AVGView.${button}`)
  // A single float proves that the other callback was not run as well.
  expect([game.page.floats(), game.text('speaker_t')]).toEqual([[notice], Lang.tm028])
})

test('silver that a skill brought is hers although she skips its banner', async () => {
  const game = await enter('m1')
  const before = get_item_num(0, itemtype.YINBI)
  // The result is stored under the skill's own id, next to `id`.
  const skill = [{ id: fz_skill.bjz, [fz_skill.bjz]: { theValue: 500 } }]
  await game.open('AVGView', { type: OZ_AVG.SHQ, cd: { mid: 302, name: 'Mei' }, skill })
  await game.tap('AVGView.ok_b')
  expect(get_item_num(0, itemtype.YINBI)).toBe(before + 500)
})

test('a spirit that she cannot pay for leaves the choice open, and its outcome takes the place of the script', async () => {
  const game = await enter('m1')
  const spirit = { type: OZ_AVG.ZY, id: 1, elf_id: 60001, uname: 'Ink' }
  // The price is one more than she owns, the smallest that `pay` refuses.
  await game.open('AVGView', { ...spirit, state: 'init', diamond: get_item_num(0, itemtype.YBAO) + 1 })
  await game.pass(2000)
  // Counted from 0, this is the third way, paying. That `opt_list.3` is still seen afterwards
  // shows that the choice was not closed.
  await game.tap('opt_list.2')
  expect([game.page.floats(), game.sees('opt_list.3')]).toEqual([[Lang.zhuoyao21], true])
  Tools.notice(OZ_NOTICE.AVG_FRESH, { ...spirit, state: 'succ' }, OZ_AVG.AVG_ZY_FRESH)
  await game.pass(2000)
  await game.tap('tap_r')
  await game.pass(2000)
  expect(game.text()).toContain('它跟来了')
})

test("taps do nothing while a skill's banner stands", async () => {
  const game = await enter('m1')
  await game.open('AVGView', { type: OZ_AVG.TX_RES, cd: { mid: 302, name: 'Mei' }, result: 4 })
  // Two taps, because a single one might merely have completed a line without moving on.
  for (const _ of [1, 2]) await game.touch('tap_r')
  expect([game.sees('jnname_t'), left()]).toEqual([true, 1])
  // Once the banner has had its time, the same tap works again and uses up the last line.
  await game.pass(2500)
  await game.touch('tap_r')
  expect([game.sees('jnname_t'), left()]).toEqual([false, 0])
})
