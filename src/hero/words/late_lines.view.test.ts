/*
 * Plays through heir skills, mayflies, the nine words and lamps against the development server.
 * The usual path is to prepare the player, tap through the screens, then compare power, item
 * counts and the fighter built for battle. Several cases reload the game as well, to show that the
 * result was kept and not just displayed. The last cases send requests directly and expect that
 * nothing changes.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { team_of } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, heroes as owned } from '#dev/server/handlers/heroes'
import { heirlooms } from '#dev/server/heirlooms'
import { heir_skills, mayflies } from '#dev/server/heirs'
import { player_of } from '#dev/server/others'
import { new_mayfly } from '#hero/state/awakening/records'
import { own_team } from '#stage/state/battle_setup/sides'

/**
 * A function rather than a stored value, so each use asks for the proxy again, also after a
 * reload.
 */
const heroes = () => retrv('HeroProxy')
const power = () => heroes().teamzl
/**
 * Only the keys matter here. Number-like keys come in ascending order, so the counts do too,
 * however the object was written.
 */
const counts = (things: object) => Object.keys(things).map((id) => get_item_num(id))
/** The first hero of the main lineup. */
const leader = () => heroes().heroes[heroes().get_team(1)[0] ?? 0]
/**
 * The leader as she would enter a battle, which shows whether a change reaches the fight and not
 * just her record.
 */
const fighter = () => Object.values(own_team(battle_mode.fuben).heroes).find(({ mid }) => mid === leader()?.mid)

/** With these things, and a level of each of the first heirlooms. */
const with_things =
  (things: Record<number, number>, taught = 0) =>
  ({ player }: Visit) => {
    Object.assign(bag(player), things)
    // Replaces the content in place, so the player's own list is the one that changes. Without a
    // taught level it ends up empty.
    heirlooms(player).splice(0, 99, ...(taught ? [1, 3, 5].map((hl_id) => ({ hl_id, level: taught })) : []))
  }

test('she equips heir skills, buys a slot, raises one and takes all off again', async () => {
  const THINGS = { 81407: 6, 81408: 2, 81409: 1 }
  const game = await enter('m1', { prepare: with_things(THINGS, 3) })
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 3 })
  // Collects the power at the start, after equipping and after raising, for the comparison further
  // down.
  const powers = [power()]
  // Any lock opens the next slot, at that slot's price.
  await game.tap('slot_list.6.lock_b', 'AlertView.ok_b')
  await game.settle(6000)
  // The single 81409 was the price of the slot.
  expect([heroes().unlock_ccs_cfg[leader()?.mid ?? 0], get_item_num(81409)]).toEqual([5, 0])
  await game.tap('slot_list.0.unlock_g', 'all_b')
  powers.push(power())
  // With the skills equipped, the hint that one could still be put on has to be gone.
  expect(heroes().has_ccskill).toBe(false)
  await game.tap('skill_list.0.detail_g', 'step.ok_b')
  await game.pass(2000)
  await game.settle()
  await game.tap('CCSkillUpAlert.ok_b', 'tab_ui > 进阶', 'step.ok_b')
  await game.pass(1200)
  powers.push(power())
  // Over the whole course two of the six 81407 are spent, both 81408 and the one 81409.
  expect(counts(THINGS)).toEqual([4, 0, 0])
  // Demands a strict rise: the Set drops equal values, so 10, 12, 12 would be compared with 10, 12
  // and fail.
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b))
  expect(fighter()?.heirloom_skill).toMatchObject([{ shine: 1, advance: 2 }])
  await game.reload()
  expect(power()).toBe(powers.at(-1))
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 3 })
  await game.tap('slot_list.3.unlock_g', 'off_b')
  // Skills that belong to no hero are filed under mid 0. All three are back there, and power is at
  // its first value although a skill was raised.
  expect([heroes().get_ccskill_by_mid(0).length, power()]).toEqual([3, powers[0]])
})

test('an heirloom teaches its skill, and a better one raises it', async () => {
  const game = await enter('m1', { prepare: with_things({ 49803: 1 }) })
  // Read through a function because the hint is expected to change from 0 to 1.
  const dot = () => fronts.get_tishi(`bbu_battle_${leader()?.id}_skill_cc`)
  expect([heroes().heir_skill_arr, dot()]).toEqual([[], 0])
  // Sends the use of the item directly, without going through a screen.
  cs_data({ t: OZ_NETS.CS_PACK_CHUANCHENG_USE, item_id: 49803, num: 1 })
  await game.settle()
  const [skill] = heroes().heir_skill_arr
  // The new skill is still bound to nobody, hence mid 0, and its arrival lights the hint.
  expect([skill, dot()]).toMatchObject([{ type: 2, mid: 0, shine: 0, advance: 1 }, 1])
  expect(heroes().ccskill_change_info).toEqual({ type: 2, level_old: 0, level_new: skill?.level })
  await game.reload()
  expect(heroes().heir_skill_arr).toEqual([skill])
})

test('a skill that has risen is not celebrated as another one that is open by then', async () => {
  const game = await enter('m1', { prepare: with_things({ 81407: 6 }, 3) })
  const [risen = 0, open = 0] = heroes().heir_skill_arr.map(({ type }) => type)
  await game.open('CCSkillXQView', { type: risen })
  // The late reply leaves time to close the first skill's view and open the second before the rise
  // is known.
  game.server.faults.add(OZ_NETS.CS_CCSKILL_STAR, 'late')
  await game.touch('step.ok_b')
  fronts.close_pop('CCSkillXQView')
  await game.open('CCSkillXQView', { type: open })
  await game.settle(3000)
  // The first skill did rise, yet the last view shown is still the one opened by hand, so no
  // celebration came on top of it.
  expect([heroes().heir_skill[risen]?.shine, game.shown.at(-1)]).toEqual([1, 'CCSkillXQView'])
})

test('a mayfly is unlocked, bound and raised; it strengthens its hero and fights beside her', async () => {
  const game = await enter('m1', { prepare: with_things({ 81011: 12, 81010: 8 }) })
  await game.open('HeroMayflyScreen', { mid: leader()?.mid ?? 0 })
  // Power is taken before unlocking, after binding and after raising, so each gain can be told
  // apart.
  const before = power()
  await game.tap('step.ok_b')
  await game.settle(6000)
  await game.tap('MayflyUnlockAlert.ok_b', 'build_b')
  const bound = power()
  await game.tap('step.yj_b')
  await game.settle(6000)
  await game.tap('tab_ui > 进阶', 'step.ok_b')
  const own = heroes().get_mayfly_by_mid(104)
  // The amounts prepared are just enough: level 3 and advance 1 leave none of either item.
  expect([own, counts({ 81010: 0, 81011: 0 })]).toEqual([
    { mayfly_mid: 104, mid: leader()?.mid, level: 3, advance: 1 },
    [0, 0],
  ])
  expect([bound > before, power() > bound]).toEqual([true, true])
  expect(fighter()?.mayfly).toMatchObject({ mayfly_mid: 104, level: 3, tllv: 3 })
  await game.reload()
  await game.open('HeroMayflyScreen', { mid: leader()?.mid ?? 0 })
  await game.tap('cancel_b')
  // Unbinding takes back the whole gain, including what the raised levels had added.
  expect(power()).toBe(before)
})

test('a word opens and rises, one key does the rest, and the next stage begins', async () => {
  const prepare = (visit: Visit) => {
    with_things({ 81410: 5, 81411: 3 })(visit)
    // Quality and star are set on hero 104 so that her first word can be opened; a missing hero
    // would leave this without effect.
    Object.assign(hero_of(visit.player, { mid: 104 }) ?? {}, { quality: 6, star: 4 })
  }
  const game = await enter('m1', { prepare })
  const hero = () => heroes().get_hero_by_mid(104)
  await game.open('HeroTrainScreen', { id: hero()?.id ?? 0, tab_inx: 5 })
  await game.tap('tab_list.0', 'jh_b')
  // Opening brings level 1 and uses no 81411, so all three remain.
  expect([hero()?.nine_word[0], get_item_num(81411)]).toEqual([1, 3])
  await game.tap('tp_b')
  // The step from level 1 to 2 takes one 81411.
  expect([hero()?.nine_word[0], get_item_num(81411)]).toEqual([2, 2])
  await game.tap('yj_b', 'TeamZhenYanYJAlert.tp_b')
  // The plan spends the last two on level 3 and has nothing left for the second word, which stays
  // closed.
  expect([hero()?.nine_word.slice(0, 2), get_item_num(81411)]).toEqual([[3, 0], 0])
  await game.tap('HeroJZTP2View.ok_b')
  await game.tap('jiuzi_g', 'TeamZhenYanTPAlert.tp_b')
  // Her words are not complete, so the stage stays 0 and a message floats instead.
  expect([hero()?.jiuzi_advance, game.page.floats().at(-1)]).toEqual([0, Lang.jiuzu26])
})

test('with all words complete a hero reaches the next stage, and her power is told', async () => {
  const complete = (visit: Visit) => {
    with_things({ 81410: 90, 81411: 900 })(visit)
    // Each hero gets an array of her own, so a later change to one does not reach the others.
    for (const hero of owned(visit.player)) hero.nine_word = Array(9).fill(6)
  }
  const game = await enter('top1', { prepare: complete })
  const before = power()
  const stage = Number(leader()?.jiuzi_advance)
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 5 })
  await game.tap('jiuzi_g', 'TeamZhenYanTPAlert.tp_b')
  // The stage goes up by exactly one, and the reported team_zl agrees with the power computed
  // here.
  expect([leader()?.jiuzi_advance, power() > before, heroes().team_zl]).toEqual([stage + 1, true, power()])
})

test('lamps are lit, raised, ordered and reset, and go into the battle in their order', async () => {
  const game = await enter('top1', { prepare: with_things({ 81401: 30, 81402: 5 }) })
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 5 })
  const before = power()
  await game.tap('心灯', '照水灯 > js_b', '守夜灯 > js_b')
  const lit = power()
  await game.tap('守夜灯 > yjsj_b')
  await game.pass(600)
  // The lamps stand in reverse order of their ids here; their levels 1 and 26 make the total of 27
  // checked next.
  expect(leader()?.rapt.map(({ rapt_id, level }) => [rapt_id, Number(level)])).toEqual([
    [2, 1],
    [1, 26],
  ])
  expect([lit > before, power() > lit, heroes().rapt_total]).toEqual([true, true, 27])
  await game.tap('px_b', 'lamp_list.1.btn2', 'qr_b')
  // After reordering, lamp 1 comes first, and the fighter carries the lamps in that same order.
  expect(fighter()?.rapt).toMatchObject([{ rapt_id: 1 }, { rapt_id: 2 }])
  await game.tap('ty_b', '海棠')
  expect(heroes().teyin).toBe(2)
  await game.reload()
  expect([heroes().teyin, heroes().rapt_total]).toEqual([2, 27])
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 5 })
  await game.tap('心灯', 'deng_list.4.skill_p', 'cz_b', 'AlertView2.ok_b', 'PRewardAlert.ok_b')
  // The reset returns all thirty 81401 and takes 26 levels away, which leaves 1 of the 27.
  expect([counts({ 81401: 0 }), heroes().rapt_total]).toEqual([[30], 1])
})

test('the next hero shows her own lamps, even while one of the former still shines', async () => {
  const game = await enter('top1', { prepare: with_things({ 81401: 30 }) })
  await game.open('HeroTrainScreen', { id: leader()?.id ?? 0, tab_inx: 5 })
  await game.tap('心灯', '守夜灯 > js_b')
  await game.touch('守夜灯 > sj_b')
  await game.pass(400)
  // The change of hero comes 400 ms after the raise was touched, while its effect may still be
  // running.
  await game.touch('right_p')
  await game.settle()
  expect(game.text('deng_list')).not.toContain(Lang.xy00024)
})

test("an opponent's heir skills, mayfly and lamps fight against her, until one side has fallen", async () => {
  const game = await enter('m1')
  await game.open('JJCNewMainScreen')
  const [offered] = retrv('JingJiProxy').classic.opponents
  // If the offered opponent is not a known player, the visitor's own record stands in, so the
  // preparation below still has a team.
  const rival = player_of(game.visit.world, offered?.user_id) ?? game.visit.player
  const [hero] = team_of(rival)
  const mid = hero?.mid ?? 0
  // The rival's first hero gets a lamp, a skill and a mayfly, all tied to her mid, so one fighter
  // can be checked for the three.
  Object.assign(hero ?? {}, { rapt: [{ rapt_id: 1, level: 30, talent: 4 }] })
  heirlooms(rival).push({ hl_id: 1, level: 3 })
  Object.assign(heir_skills(rival).heir_skill[0] ?? {}, { mid, pos: 1, shine: 3 })
  mayflies(rival).mayfly_heros.push({ ...new_mayfly(), mayfly_mid: 104, mid, level: 20 })
  await game.tap('挑战', 'JJCQueAlert > 挑战')
  // Reads what the battle was launched with; side 2 holds the enemies.
  const { hero_data } = retrv('FubenProxy').loadinfo as LaunchRecord
  const enemy = Object.values(hero_data[2]).find((role) => role.mid === mid)
  expect(enemy).toMatchObject({ rapt: [{ level: 30 }], heirloom_skill: [{ shine: 3 }], mayfly: { level: 20 } })
  // Gives the fight up to 60 steps of 5000 ms and stops early once the result appears. The check
  // after it fails if that never happens.
  for (let left = 60; left && !game.shown.includes('FightResult2View'); left--) await game.pass(5000)
  expect(game.shown).toContain('FightResult2View')
})

test.each([
  ['a locked slot', { t: OZ_NETS.CS_CCSKILL_ZP, mid: 104, type: 0, skill: 9, pos: 8 }],
  ['a level beyond the top of a mayfly', { t: OZ_NETS.CS_MAYFLY_LEVELUP, mayfly_mid: 104, level: 99 }],
  [
    'words that no plan reaches',
    { t: OZ_NETS.CS_HERO_JZYJ, h_id: 2, jiuzi_advance: 9, nine_word: '[6,6,6,6,6,6,6,6,6]' },
  ],
  ['a lamp before her time', { t: OZ_NETS.CS_510_JIE, mid: 104, rapt_id: 1 }],
])('the server refuses %s', async (_, request) => {
  const game = await enter('m1', { prepare: with_things({ 81401: 99, 81411: 99 }, 2) })
  // Power, items and skills become one text, so a change in any of them shows in a single
  // comparison.
  const now = () => JSON.stringify([power(), counts({ 81401: 0, 81411: 0 }), heroes().heir_skill])
  const before = now()
  cs_data(request)
  // The reload comes before comparing, so what counts is the state the server kept.
  await game.reload()
  expect(now()).toBe(before)
})
