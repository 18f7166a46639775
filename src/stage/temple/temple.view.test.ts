/*
 * Plays through the temple by taps and checks the texts shown as well as the state in the proxies.
 * Each test enters as a certain member, some with a changed profile, added items or a replaced
 * answer. Several reload the game, which shows that a result was kept and not merely displayed.
 * The helpers above the tests share the steps of a battle and read silver and rank at the moment
 * of the call, so that values before and after can be compared.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { profile } from '#dev/server/profile'

const silver = (): number => get_item_num(0, itemtype.YINBI)
const rank = (): number => retrv('GameProxy').user_xlv

/** The battle that she has begun is over, and she has seen its result. */
async function see_result(game: Game): Promise<void> {
  // The count of turns is bounded, so a battle that never ends makes the test fail later instead
  // of running forever.
  for (let turn = 0; turn < 120 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(2000)
  await game.settle(500)
  // Another result may stand there after a tap, hence a loop and not a single tap.
  while (game.sees('FightResult2View.ok_b')) await game.tap('FightResult2View.ok_b')
}

async function take_exam(game: Game): Promise<void> {
  await game.tap('step_b')
  for (let taps = 0; taps < 10 && game.shown.includes('AVGView'); taps++) await game.tap('AVGView')
  await see_result(game)
}

test('she passes an exam, has paid for it once, and keeps the rank', async () => {
  const game = await enter('m1')
  const before = silver()
  // The exam is asked for and then dropped by the reload. The one taken afterwards must not cost a
  // second time.
  fronts.cs_data({ t: OZ_NETS.CS_GET_TEMPLE_FIGHT })
  await game.settle()
  await game.reload()
  await game.tap('京城', 'pssbtm', '官阶')
  await take_exam(game)
  expect(game.text('XianUpAlert')).toContain('守灯人')
  await game.tap('XianUpAlert.ok_b')
  // Her rank is now 6, while name_t already shows the one after it, because the ladder turns to
  // the next rank.
  expect([rank(), before - silver(), game.text('name_t')]).toEqual([6, 36_000, '执礼人'])
  await game.reload()
  expect(rank()).toBe(6)
})

test('a lost exam is told on the ladder, where she keeps her rank and may try again', async () => {
  // The replaced answer makes the exam a lost one, however the battle went.
  const game = await enter('m1', { answers: { CS_TEMPLE_FIGHT_JS: { state: 2 } } })
  await game.tap('京城', 'pssbtm', '官阶')
  await take_exam(game)
  expect(game.text('AlertView')).toContain('正七品仙官')
  await game.tap('AlertView.ok_b')
  expect([rank(), game.shown, game.sees('step_b')]).toEqual([5, ['TempleListScreen'], true])
})

test('who has taken her first rank worships on the same day', async () => {
  const prepare = ({ player }: Visit) => Object.assign(profile(player), { user_xlv: 0 })
  const game = await enter('m1', { prepare })
  await game.tap('京城', 'pssbtm', '官阶')
  await take_exam(game)
  await game.tap('XianUpAlert.ok_b', 'back_b', '祭拜', 'TempleJBaiPop.ok_b')
  expect([rank(), game.shown.includes('PRewardAlert')]).toEqual([1, true])
})

test('a trial whose rank she has, but not its level, lights no dot', async () => {
  const prepare = ({ player }: Visit) => Object.assign(profile(player), { user_xlv: 1, user_lv: 21 })
  await enter('m1', { prepare })
  // Trial 1 is the counterpart: with the same rank and level its dot is lit.
  expect([1, 2].map((trial) => Tools.get_tishi(`risk_tm_fb${trial}`))).toEqual([1, 0])
})

test('who has come down climbs back without an exam, one rank at a time', async () => {
  const game = await enter('old1')
  await game.tap('京城', 'pssblduo', 'bhl_b', 'AlertView.ok_b', 'bgsg_b', 'AlertView.ok_b')
  expect(rank()).toBe(8)
  await game.open('TempleListScreen')
  // The way back goes from 8 over 9 to 10. Only the first step has a question to confirm, and
  // after the second the button offers an exam again.
  await game.tap('恢复', 'AlertView.ok_b', 'XianUpAlert.ok_b', '恢复', 'XianUpAlert.ok_b')
  expect([rank(), retrv('GameProxy').user_avatar, game.text('step_b')]).toEqual([10, '1', '考核'])
})

test('a win in a trial takes a try, leaves its stars and opens the next difficulty', async () => {
  const game = await enter('old1')
  await game.tap('京城', 'pssbtm', '碑林迷路', '二重天', 'tzhan_b')
  await see_result(game)
  // One win of the three allowed today is used up.
  expect(game.text('trial_list')).toContain('剩余次数：2/3')
  await game.tap('碑林迷路')
  expect(retrv('TempleProxy').fuben_data[2]?.stage).toHaveLength(3)
  await game.reload()
  await game.open('TempleYJSLAlert')
  await game.tap('sweep_b')
  expect(game.text('SaoDangPop')).toContain('狮门夜哨')
})

test('she worships once a day; the beast of worship brings one more, and its pools', async () => {
  const prepare = (visit: Visit) => void give(visit, item(43_007, 100))
  const game = await enter('m1', { prepare })
  await game.tap('京城', 'pssbtm', '祭拜', 'TempleJBaiPop.ok_b', 'PRewardAlert.ok_b', '祭拜', 'TempleJBaiPop.ok_b')
  // The second worship of the day is refused with a text, and no request is needed for that.
  expect(game.page.floats()).toEqual(['今日已祭拜'])
  await game.tap('TempleJBaiPop.close_b', 'guard_b', 'color_list.1', '解锁', 'back_b', '祭拜', 'worship_b')
  // The pools are there now, but nothing has been chosen in them, so the worship waits for a
  // choice.
  expect(game.page.floats().at(-1)).toBe('请先选择祭拜奖励')
  await game.tap('pool_list.0', '守护灵果', 'PoolSel.pick_b', 'worship_b')
  expect(game.text('PRewardAlert')).toContain('守护灵果')
  await game.reload()
  // After the reload the worship is still used up, and the choice for pool 1 is still stored.
  expect([retrv('TempleProxy').can_jibai, retrv('TempleProxy').jbAwards]).toEqual([false, { 1: '4#968#5' }])
})

test('an award for a hero whom she lacks stands last and cannot be chosen', async () => {
  const game = await enter('top1')
  // No hero is found from here on, so every award tied to a hero is locked. The spy must be in
  // place before PoolSel builds its options.
  vi.spyOn(retrv('HeroProxy'), 'get_hero_by_mid').mockReturnValue(undefined)
  await game.open('TempleJBScreen')
  await game.tap('pool_list.4', 'PoolSel > 尚未拥有', 'PoolSel.pick_b')
  // The window is still on top and asks for a choice: the tap on the locked award selected
  // nothing.
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual(['请选择奖励', 'PoolSel'])
})
