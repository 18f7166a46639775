/*
 * Takes lessons by tapping through the game, then compares the client's proxies with what the
 * server holds. The seed is set before a lesson is drawn, so its outcome is the same in each run.
 * An outcome waits in need_save and xuexi_attr until save_b keeps it, and the cases follow it
 * through keeping, dropping, a lost answer and a reload.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { combat, power } from '#dev/server/faces'
import { give } from '#dev/server/give'
import { study } from '#dev/server/study'
import { enemy_team, own_team } from '#stage/state/battle_setup/sides'

const INK = 1030
const SEED = 3
/** Whatever is drawn before it, a lesson raises every attribute. */
const GOOD_LESSON = 81_873

/** Her power as her client reckons it, and as an opponent's does. */
const powers = ({ player }: Visit) => [retrv('HeroProxy').teamzl, power(player)] as const

/** Her heroes' armour in a fight of hers, and in one against her. */
const armour = ({ player }: Visit) =>
  [own_team(battle_mode.jjc), enemy_team(combat(player, lingyao_team.jjc), battle_mode.jjc)].map(({ heroes }) =>
    Object.values(heroes).reduce((sum, { AD_Armor }) => sum + Number(AD_Armor), 0),
  )

test('a lesson that she keeps makes all her heroes stronger, for her and for opponents, also after a reload', async () => {
  // Filled by prepare while enter runs, so that powers and armour can reach the player afterwards.
  const visit = {} as Visit
  const game = await enter('m1', { prepare: (own) => Object.assign(visit, own) })
  await game.tap('后宫', '南书房', '礼乐', '开启科目')
  const [before] = powers(visit)
  const ink = Tools.get_item_num(INK)
  const [unarmed] = armour(visit)
  // Seeded after the taps that lead here, so that draws made on the way cannot shift those of the
  // lesson.
  chance.seed(GOOD_LESSON)
  await game.tap('请教大学士', 'one_b')
  // The 3 ink are gone as soon as the lesson is taken, though its outcome still waits to be kept.
  expect([retrv('NSFProxy').need_save, Tools.get_item_num(INK)]).toEqual([true, ink - 3])
  await game.tap('save_b')
  const [now, seen] = powers(visit)
  // Both reckonings have to give the very same number, not merely a higher one.
  expect([now > before, seen]).toEqual([true, now])
  // A copy, so that later changes to the proxy's object cannot reach what is compared after the
  // reload.
  const learned = { ...retrv('NSFProxy').liuyi_d[3] }
  const armed = armour(visit)
  expect([Number(armed[0]) > Number(unarmed), armed[1]]).toEqual([true, armed[0]])
  await game.reload()
  expect(armour(visit)).toEqual(armed)
  await game.open('NSFangScreen')
  expect([retrv('NSFProxy').liuyi_d[3], retrv('HeroProxy').teamzl]).toEqual([learned, now])
})

test('the outcome of a lesson holds her until she keeps it, drops it or gives it up', async () => {
  const game = await enter('m1')
  chance.seed(SEED)
  await game.open('NSFangScreen')
  // The last tap asks for another subject while an outcome waits: the alert comes up and subject 1
  // stays chosen.
  await game.tap('one_b', '御灵', '骑射')
  expect([retrv('NSFProxy').curr_xz_kemu_id, game.shown.at(-1)]).toEqual([1, 'AlertView'])
  await game.tap('AlertView.ok_b')
  expect([retrv('NSFProxy').curr_xz_kemu_id, retrv('NSFProxy').need_save]).toEqual([2, false])
  await game.tap('one_b')
  // Going to another screen and back leaves the outcome waiting; back_b is what asks about it.
  await game.open('PackageScreen')
  await game.open('NSFangScreen')
  expect([retrv('NSFProxy').curr_xz_kemu_id, retrv('NSFProxy').need_save]).toEqual([2, true])
  await game.tap('back_b', 'AlertView.ok_b')
  expect(game.shown.at(-1)).toBe('PalaceScreen')
})

test('an answer that was lost can be asked for again, and nothing is learned twice', async () => {
  const visit = {} as Visit
  const game = await enter('m1', { prepare: (own) => Object.assign(visit, own) })
  chance.seed(SEED)
  await game.open('NSFangScreen')
  await game.tap('请教大学士', 'one_b')
  // Taken before the save, to be put back further down.
  const { xuexi_attr } = retrv('NSFProxy')
  await game.tap('save_b')
  // Cloned, because a second save that changed the server's record in place would otherwise change
  // the expected value with it.
  const kept = structuredClone(study(visit.player).subjects[1])
  // Puts the client back to where the outcome still waits, as if the answer to the first save had
  // not come. The next save_b then asks for the same thing again.
  retrv('NSFProxy').xuexi_attr = xuexi_attr
  Tools.notice('CHANGE_NSF_KEMU', 1)
  await game.tap('save_b')
  expect([retrv('NSFProxy').need_save, retrv('NSFProxy').liuyi_d[1]]).toEqual([false, kept])
})

test('what she studies with buys other things, ninety-nine times at once', async () => {
  // The purchase below costs 3 ink and she is given 3000, so the 99 on show is a limit of its own
  // and not what her ink can pay.
  const game = await enter('m1', { prepare: (visit) => give(visit, item(INK, 3000)) })
  await game.open('NSFangScreen')
  const ink = Tools.get_item_num(INK)
  await game.tap('exchange_b', 'shop.list.0.buy_b')
  expect(game.sees('最多：99')).toBe(true)
  await game.tap('PackUseItemView.ok_b', 'PRewardAlert.ok_b')
  expect([Tools.get_item_num(INK), game.shown.at(-1)]).toEqual([ink - 3, 'NSFDHuanView'])
})
