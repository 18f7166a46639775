/*
 * Plays the realm through the screens against the development server and compares what is shown
 * with the state in UnionProxy. The first test follows one boss from opening to reload, the second
 * the red dot over the change of day, the third the shop across a visit to another page. Each test
 * enters with a member of its own, and its taps build on those before them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const union = () => retrv('UnionProxy')
const keys = (): number => get_item_num(OZ_ITEM.mjys)

test('the leader opens a boss, fights it, repeats her best fight and finds all that after a reload', async () => {
  const game = await enter('act155_h14', {
    prepare: ({ player }) => void Object.assign(bag(player), { [OZ_ITEM.mjys]: 5 }),
  })
  await game.tap('家族', 'realm_b')
  expect(game.shown).toEqual(['UnionMJScreen'])
  await game.tap('fight_b', '普通 > 开启', 'AlertView.ok_b')
  const boss = () => union().curmj_boss
  expect(boss()?.boss_id).toBe(101)
  const full = boss()?.hp ?? 0

  await game.tap('fight_b', 'quere_b')
  expect(game.shown.at(-1)).toBe('FightView')
  // The result is sent directly instead of playing the battle to its end; settle then lets the
  // answer arrive before the result window is tapped.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id: 101, damage: 50_000 })
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const after = boss()?.hp ?? 0
  // Of the 5 keys one is gone after the fight, and the repeat below takes another, leaving 3.
  expect([after < full, keys()]).toEqual([true, 4])
  await game.tap('sweep_b', 'one_b', 'UnionMJSDAlert', 'ok_b')
  expect([(boss()?.hp ?? 0) < after, keys()]).toEqual([true, 3])
  const left = boss()?.hp ?? 0
  await game.reload()
  await game.tap('家族', 'realm_b')
  // The other members have gone on meanwhile.
  expect(boss()?.hp).toBeGreaterThan(0)
  // The life may have fallen further but must not have risen. If it is missing, full stands in,
  // which is above left, so the check fails.
  expect([(boss()?.hp ?? full) <= left, keys()]).toEqual([true, 3])
})

test('the court shows a dot for the realm until she has taken what waits there, and again with the next day', async () => {
  const lit = () => !!Tools.get_tishi('jiazu_jzmj')
  const game = await enter('act155_h5', {
    prepare: ({ account }) => {
      // The day begins in a minute and a half.
      account.ahead = (account.ahead ?? 0) - 90
    },
  })
  await game.tap('家族')
  expect(lit()).toBe(true)
  // Two things wait, the award of the tasks and the gifts, and the dot goes out only after both
  // are taken.
  await game.tap('realm_b', 'tasks_b', '领取', 'PRewardAlert.ok_b', 'UnionTaskAlert.close_b')
  await game.tap('沉星', 'gifts_b', '收礼', '一键领取', 'PRewardAlert.ok_b')
  expect(lit()).toBe(false)
  // 125 seconds pass while the day begins in 90, so the new day is some 35 seconds old when the
  // dot is checked.
  await game.pass(125_000)
  expect(union().daily_award).toBe(true)
  expect(lit()).toBe(true)
})

test('back from a member’s page, the shop beside the members has the things of the boss from which she came', async () => {
  const game = await enter('act155_h14')
  await game.tap('家族', 'realm_b', '赤曜', 'gifts_b')
  // The text is remembered before she leaves, for the special boss that is not the first, so
  // falling back to the first shelf would be noticed.
  const wares = game.text('shop')
  await game.tap('排行', '苏合眠 > tx_ui', 'back_b', '兑换')
  expect(game.text('shop')).toBe(wares)
})
