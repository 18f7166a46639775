/*
 * Plays the keepsake views against the dev server and checks what is shown as well as what is
 * stored. Each visit is prepared by with_keepsakes, which sets the bag, the lineup and the records
 * before the game is entered. Taps go by skin names and visible labels, while some tests send
 * requests or notices directly to reach cases that the screens do not offer. Where a test reloads,
 * it checks that the state comes back from the server and did not live in the client alone.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { heroes, lineups } from '#dev/server/handlers/heroes'
import { keepsakes } from '#dev/server/keepsakes'
import { by_rules, rows } from '#dev/server/rows'
import { fed } from '#hero/state/awakening/keepsake_rules'
import { new_keepsake } from '#hero/state/awakening/records'
import { own_team } from '#stage/state/battle_setup/sides'
import { XinWuMainScreen } from './XinWuMainScreen'
import { talent_step } from './XinWuSXUI'

const HERO = 128
const own = (mid = HERO) => retrv('XinWuProxy').get_hero_xinwu_info(mid)
const power = () => retrv('HeroProxy').teamzl

/** With these things, and only these keepsakes: their fields by the row of KEEPSAKE. Her hero fights alone. */
const with_keepsakes =
  (things: Record<number, number>, records: Record<number, object> = {}) =>
  ({ player }: Visit) => {
    // Sets the named counts and leaves the rest of the bag alone, so a test must name a thing with
    // 0 to be sure that it is lacking.
    Object.assign(bag(player), things)
    // Other heroes yield an empty list, which flatMap drops. The power of the team then moves with
    // this hero alone.
    lineups(player)[1] = heroes(player).flatMap(({ id, mid }) => (mid === HERO ? id : []))
    // Record ids count from 1. Keys that are whole numbers come in rising order, so { 1: ..., 2:
    // ... } makes record 1 of kind 1 and record 2 of kind 2.
    const made = Object.entries(records).map(([id, fields], place) => {
      // Level and exp both come from `fed`, so that they agree with each other as the server's
      // rules want.
      const level = by_rules(() => fed({ exp: 9000, star: 2 }, 0))
      const hero_id = rows('KEEPSAKE').find((row) => row.id === Number(id))?.hero ?? 0
      const add_pro = { 1: { HP: 300 } }
      const ids = { id: place + 1, keepsake_id: Number(id), hero_id }
      // Later spreads win: the fields of the test replace the star, the level and the seat given
      // here, and {} keeps them all.
      return { ...new_keepsake(), ...ids, star: 2, ...level, add_pro, ...fields }
    })
    // Empties and refills the array in place, because the server goes on using that same array.
    keepsakes(player).splice(0, Infinity, ...made)
  }

test('a keepsake is crafted, fed to its first seat and given a star; each step raises her power', async () => {
  // The 27 pieces are just enough: crafting takes 7 and leaves 20, which the second star uses up.
  const game = await enter('m1', { prepare: with_keepsakes({ 44001: 27, 931: 0, 932: 0, 933: 11, 934: 0 }) })
  await game.open('HeroTrainScreen', retrv('HeroProxy').get_hero_by_mid(HERO)?.id)
  const powers = [power()]
  // Waits before it notes the power, so that the replies to the taps have been taken in.
  const step = async (...taps: string[]) => {
    await game.tap(...taps)
    await game.settle(3000)
    powers.push(power())
  }
  await step('信物', 'XinWuHCheng.ok_b')
  await game.tap('PRewardAlert.ok_b')
  expect([game.shown.at(-1), own()?.star, get_item_num(44001)]).toEqual(['XinWuMainScreen', 1, 20])
  await step('ok1_b', 'XinWuSJConfirmAlert.plus', 'XinWuSJConfirmAlert.ok_b')
  await step('ok_b')
  // Level 10 is high enough for the first seat, which appears under the key 1.
  expect([own()?.level, Object.keys(own()?.add_pro ?? {})]).toEqual([10, ['1']])
  await step('tab_ui > 升星', 'step.ok_b')
  expect([own()?.star, get_item_num(44001)]).toEqual([2, 0])
  // The Set drops repeats, so a step that changes nothing fails as well as one that lowers the
  // power: [5, 7, 7] would be held against [5, 7].
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b))
  const told = [own(), power()]
  await game.reload()
  expect([own(), power()]).toEqual(told)
  // The team built for battle must carry the same keepsake as the record, its seats included.
  const [fighter] = Object.values(own_team(battle_mode.fuben).heroes)
  expect(fighter?.keepsake).toMatchObject({ star: 2, level: 10, add_pro: own()?.add_pro })
})

test('a roll that was left open is offered again, and only her choice ends it', async () => {
  const game = await enter('m1', { prepare: with_keepsakes({ 1037: 5, 1038: 9 }, { 1: {} }) })
  retrv('XinWuProxy').open_xinwu_view2(HERO)
  await game.settle()
  await game.tap('tab_ui > 淬炼', 'roll_b')
  const [roll] = retrv('XinWuProxy').linshi_shuxing_info
  // One roll costs 2 of item 1037, so 5 become 3. The roll waits in the proxy and is not on the
  // seat yet.
  expect([roll?.seat, get_item_num(1037)]).toEqual([1, 3])
  // She has chosen nothing so far; after the reload the offer must come back by itself once the
  // tab of the seats is open.
  await game.reload()
  retrv('XinWuProxy').open_xinwu_view2(HERO)
  await game.settle()
  await game.tap('tab_ui > 淬炼', 'XinWuXZAlert.keep_b')
  // Keeping moves the rolled attributes to the seat and empties the list of waiting rolls.
  expect([own()?.add_pro[1], retrv('XinWuProxy').linshi_shuxing_info]).toEqual([roll?.pro_v, []])
  await game.tap('roll_b', 'XinWuXZAlert.discard_b')
  // The second roll was discarded, so the seat still holds the first.
  expect(own()?.add_pro[1]).toEqual(roll?.pro_v)
  await game.tap('tab_ui > 精炼', 'step.ok_b', 'XinWuJLConfirmAlert.plus', 'XinWuJLConfirmAlert.ok_b')
  // The dialog was raised by one, so the refining ends at 2, for 6 of the 9 pieces of item 1038.
  expect([own()?.refining, get_item_num(1038)]).toEqual([2, 3])
})

test('two keepsakes exchange their progress, and the roll that waits goes along', async () => {
  // The second keepsake gets no seat and level 1, so that each value tells clearly which side it
  // came from.
  const records = { 1: { level: 12, exp: 15_600 }, 2: { level: 1, exp: 0, add_pro: {} } }
  const game = await enter('m1', { prepare: with_keepsakes({ 1016: 3, 1037: 2 }, records) })
  // The roll is left unanswered on record 1, so that it is still waiting when the exchange comes.
  cs_data({ t: OZ_NETS.CS_XINWU_CL, id: 1 })
  await game.settle()
  cs_data({ t: OZ_NETS.CS_XINWU_ZS, id: 1, to_id: 2 })
  await game.settle()
  const now = () => [own()?.level, own(129)?.level, retrv('XinWuProxy').linshi_shuxing_info.map(({ k_id }) => k_id)]
  // The levels 12 and 1 have changed sides, and the roll now names record 2. The exchange took all
  // 3 of item 1016.
  expect([now(), get_item_num(1016)]).toEqual([[1, 12, [2]], 0])
  await game.reload()
  expect(now()).toEqual([1, 12, [2]])
})

test.each([
  ['a second keepsake for a hero', { t: OZ_NETS.CS_XINWU_KQ, keepsake_id: 1 }],
  ['letters that are none', { t: OZ_NETS.CS_XINWU_SJ, id: 1, use_id: '{"901":1}' }],
  ['fewer than no letters', { t: OZ_NETS.CS_XINWU_SJ, id: 1, use_id: '{"931":-5}' }],
  ['a lock on the only seat', { t: OZ_NETS.CS_XINWU_CL_LOCK, id: 1, seat: 1, type: 2 }],
  ['a lower refining level', { t: OZ_NETS.CS_XINWU_JL, id: 1, refining: -1 }],
  ['a talent star for a common hero', { t: OZ_NETS.CS_XINWU_TFSX, keepsake_id: 1 }],
  ['an exchange with itself', { t: OZ_NETS.CS_XINWU_ZS, id: 1, to_id: 1 }],
])('the server refuses %s', async (_, request) => {
  // The bag is well filled, so that a request that went through by mistake could show in the
  // counts.
  const game = await enter('m1', {
    prepare: with_keepsakes({ 44001: 99, 931: 9, 1038: 9, 1016: 9, 81211: 99 }, { 1: {} }),
  })
  // Record and counts go into one text, so a change in either breaks the comparison.
  const now = () => JSON.stringify([own(), [44001, 931, 1038, 1016, 81211].map((id) => get_item_num(id))])
  const before = now()
  cs_data(request)
  // The reload fetches the state anew; without it the test would see no more than what the client
  // believes.
  await game.reload()
  expect(now()).toBe(before)
})

test('what is said of a keepsake that she does not have changes nothing', async () => {
  await enter('m1', { prepare: with_keepsakes({}, { 1: {} }) })
  // Kept as text, since a change inside the same object would go unseen if the object were
  // compared with itself.
  const before = JSON.stringify(retrv('XinWuProxy').xinwu_d)
  notice(OZ_NETS.SC_XINWU_SX, { state: 1, keepsake_id: 5, star: 7 })
  notice(OZ_NETS.SC_XINWU_CL, { state: 1, id: 99, seat: 1, pro_v: '{"AD":3}' })
  // Record 1 does exist, but no roll waits for it, so there is nothing that the choice could put
  // on the seat.
  notice(OZ_NETS.SC_XINWU_CL_XZ, { state: 1, id: 1, seat: 1, type: 1 })
  notice(OZ_NETS.SC_XINWU_JL, { state: 4, id: '99', refining: '5', item_num: 0 })
  expect(JSON.stringify(retrv('XinWuProxy').xinwu_d)).toBe(before)
})

test('from the seats she goes to break pieces down, comes back to them, and then to the hero', async () => {
  const game = await enter('m1', { prepare: with_keepsakes({}, { 1: {} }) })
  retrv('XinWuProxy').open_xinwu_view2(HERO)
  await game.settle()
  const seen: (string | undefined)[] = []
  // Each round is one move, after which the screen on top is noted: down to the pieces, back to
  // the seats, back to the hero.
  for (const taps of [['tab_ui > 淬炼', 'beside_b'], ['title_ui.back_b'], ['back_ui.back_b']]) {
    await game.tap(...taps)
    seen.push(game.shown.at(-1))
  }
  expect(seen).toEqual(['XinWuCHunScreen', 'XinWuMainScreen', 'HeroTrainScreen'])
})

test('from the hero she comes back to the hero, though another scene has once waited for her', async () => {
  const game = await enter('m1', { prepare: with_keepsakes({}, { 1: {} }) })
  // Plays the part of a name left over from an earlier visit; entering from the hero has to clear
  // it.
  XinWuMainScreen.P_NAME = 'PackJXScreen'
  await game.open('HeroTrainScreen', retrv('HeroProxy').get_hero_by_mid(HERO)?.id)
  await game.tap('信物', 'back_ui.back_b')
  expect(game.shown).toEqual(['HeroTrainScreen'])
})

test('a chest with pieces of a keepsake lights the way to its sources', async () => {
  // She has none of the pieces of 44001 themselves, so the dot has to come from the one 3303 in
  // the bag.
  const game = await enter('m1', { prepare: with_keepsakes({ 3303: 1, 44001: 0 }, { 1: {} }) })
  retrv('XinWuProxy').open_xinwu_view2(HERO)
  await game.settle()
  // Read before the tap, because the tab's own dot is one half of the check and the dot on the way
  // button the other.
  const lit = game.sees('tab_ui.red_dot')
  await game.tap('tab_ui > 升星')
  expect([lit, game.sees('getway_b.red_dot')]).toEqual([true, true])
})

test('only of a hero who has a form to awaken is more promised after the awakening', async () => {
  const game = await enter('m1', { prepare: with_keepsakes({}, { 1: {} }) })
  retrv('XinWuProxy').open_xinwu_view2(HERO)
  await game.settle()
  // Made by hand and never stored: talent_step takes the record as an argument and looks up just
  // the hero's state.
  const own = { ...new_keepsake(), hero_id: 136, star: 7, talent_star: 14 }
  const promised = talent_step(own).top
  // With SKIN empty the hero has no forms left, so the same record now gets the plain text at the
  // top.
  set_table('SKIN', [])
  expect([promised, talent_step(own).top]).toEqual([Lang.xinwu0201, Lang.xinwu020])
})
