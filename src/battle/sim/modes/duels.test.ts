/*
 * Plays duels whose sides are changed before or between their parts: by season heroes, by a trial
 * of asura heroes or guild challengers, or by a beast that follows the guild's team. Each test
 * fields teams that are either strong or harmless, so that the rule alone decides who is left, and
 * then reads the survivors, the effects on a side and the outcome kept by `trialOf`.
 */
import { afterAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { hero_or_stand_in } from '#core/battle/stand_ins'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { loadContent, table } from '../../testing/content'
import { effectsOn, fight, type Member, role, team } from '../../testing/fight'
import type { Order } from '../orders'
import { step } from '../road'
import { attributeOf } from '../roles/attributes'
import { hero_arr } from '../roles/table'
import { newBattle } from '../save'
import { takeOrders } from '../show'
import type { Battle } from '../state'
import { trialOf } from './trial'

afterAll(() => ApiTool.clear())

const { asurapvp, gxsz, hysz, hysz2, jzjj, kfjjc_jht, kfjjc_jht2, sszf, jjc } = battle_mode
const strong: Member = { AD: 5000, HP: 1e5 }
const calm: Member = { AD: 0, HP: 1e9 }
const awakened = (mid: number, star: number): Member => ({ ...calm, mid, csjx: { 1: { form: 1, star, status: 1 } } })
const { season_heroes } = fconfig
const [present = 0, also_present = 0] = season_heroes.jzjj.map(hero_or_stand_in)
const general = hero_or_stand_in(season_heroes.gxsz)
const ids = (b: Battle): number[] => hero_arr(b).map(({ hero_id }) => hero_id)

test.each<[string, battle_mode, Member[], Member[], number[], string[]]>([
  ['who alone has the heroes is stronger', jzjj, [{ ...calm, mid: present }], [calm], [1, -1], ['AD', 'AttactSpeed']],
  ['both have one', jzjj, [{ ...calm, mid: present }], [{ ...calm, mid: also_present }], [1, -1], []],
  [
    'each hero with more stars fells one',
    sszf,
    season_heroes.sszf.map((mid) => awakened(hero_or_stand_in(mid), 2)),
    [calm, calm, calm],
    [1, 2, -3],
    [],
  ],
  ['stars elsewhere', jjc, [awakened(501, 2)], [calm], [1, -1], []],
])('%s', (_, mode, ours, theirs, left, on_ours) => {
  const b = fight(ours, theirs, { mode, until: 1, seed: 3 })
  // Of `left` just the length is compared, so its ids merely show who might remain.
  expect([ids(b).length, effectsOn(b, 1)]).toEqual([left.length, on_ours])
})

// The same hero stands on both sides, so only the stars, 6 against 1, make the difference.
test('a lead in stars weakens the other side by all it is worth', () => {
  const b = fight([awakened(general, 6)], [awakened(general, 1)], { mode: gxsz, until: 1 })
  expect(effectsOn(b, -1)).toEqual(['AD_Armor', 'AD'])
})

test('the asura heroes fight first; the losers miss the battle, and the winner’s surplus fells as many', () => {
  const ours = [318, 311, 678].map((mid) => ({ ...strong, mid, pos_id: 3 }))
  const theirs = [{ mid: 318 }, calm, calm, calm]
  const b = fight(ours, theirs, { mode: asurapvp, until: 2 })
  expect(trialOf(b)).toEqual({ result: 1, lead: 2 })
  // Three asura heroes against one give a lead of 2. Of the four foes 318 misses the battle as a
  // loser and the lead fells two more, which leaves 1. `b.order` still counts all 3 + 4, and 12
  // rounds replace the trial's 10.
  expect([ids(b).filter((id) => id < 0).length, b.order.length, b.round_max]).toEqual([1, 7, 12])
  // All three of ours come with `pos_id` 3; it is dropped after the trial, as they would otherwise
  // share one place.
  expect(new Set(ids(b).map((id) => role(b, id).hero_info.pos_id)).size).toBe(3)
})

test('the army of a side stays for the main battle, not for the trial before it', () => {
  const ours = [{ ...calm, mid: 318 }]
  const record = { zdinfo: { 1: { gj_info: { gj_level: 40, morale_lv: 8 } } } }
  const b = fight(ours, [{ ...calm, mid: 318 }, calm], { mode: asurapvp, record, until: 1 })
  const armies = () => hero_arr(b).filter(({ roletype }) => roletype === role_type.jtuan).length
  expect([trialOf(b)?.result, armies()]).toEqual([-1, 0])
  // The trial runs with `morale_lv` 0. Once it is decided, the sides are taken from the record
  // again, which brings back the 8 and with it the army.
  while (trialOf(b)?.result === -1 || b.at !== 'round') step(b)
  expect(armies()).toBe(1)
})

// In the first row no trial is fought, so the battle is not fielded anew and keeps its 15 rounds;
// the lead of -1 fells one of our two. In the second nobody can fall within the trial's ten
// rounds, so the greater damage wins, and the losing 318 is missing from the 12 rounds after it.
test.each<[string, Member[], Member[], object, number, number]>([
  [
    'nobody fights where only one side has such heroes',
    [calm, calm],
    [{ ...calm, mid: 678 }],
    { result: 2, lead: -1 },
    15,
    2,
  ],
  [
    'damage decides a trial',
    [{ ...calm, mid: 318, AD: 500 }],
    [{ ...calm, mid: 318 }, calm],
    { result: 1, lead: 0 },
    12,
    2,
  ],
])('%s', (_, ours, theirs, trial, rounds, left) => {
  const b = fight(ours, theirs, { mode: asurapvp })
  expect([trialOf(b), b.round_num, ids(b).length]).toEqual([trial, rounds, left])
})

test('challengers fight for their guilds with their own strength, and the winner’s side is stronger', () => {
  table('GHJJCPOPEDPSBATTLE', ['level', 'add', 'add_sum'], [1, '1#10', '1#1000|2#100|8#100|25#100'])
  table('GHJJCPOPEDPSBUFF', ['type', 'level', 'num'], [1, 1, 50], [3, 1, 1000], [6, 1, 5000])
  // Each kind at level 1 finds its row in the table above: kind 1 adds 50 % of attack, kind 3
  // gives 1000 energy at the start, and kind 6 raises the great blow from 150 % to 5000 %.
  const zdinfo = { 1: { jht_data: { level: 1, skill: { 1: 1, 3: 1, 6: 1 } } }, 2: { jht_data: { level: 1, hp: 900 } } }
  const b = fight([calm], [calm], { mode: kfjjc_jht, until: 2, record: { zdinfo } })
  expect([b.mode, trialOf(b)?.result]).toEqual([kfjjc_jht2, 1])
  // The health is that of `calm` again: nothing of the challenger's attributes stays, only the
  // winner's bonus.
  expect([attributeOf(b, role(b, 1), 'HP'), effectsOn(b, 1)]).toEqual([1e9, ['AD']])
})

test('a challenger without health comes to her duel all the same, and falls', () => {
  // Health 0 is not the same as none given, which would mean full health: `hp_prc` becomes 0, not
  // 100.
  const zdinfo = { 1: { jht_data: { level: 1 } }, 2: { jht_data: { level: 1, hp: 0 } } }
  const b = newBattle({ mode: kfjjc_jht, hero_data: { 1: team([calm], 1), 2: team([calm], -1) }, zdinfo })
  const orders: Order[] = []
  // Orders are taken before each step, so those of the step that changes the mode are left out,
  // and with them the entry of the main battle's heroes.
  for (; b.mode === kfjjc_jht; step(b)) orders.push(...takeOrders(b))
  expect(orders.flatMap((order) => ('id' in order && order.id === -1 ? order.kind : []))).toEqual(['enter', 'die'])
  expect([trialOf(b)?.result, b.round_num]).toEqual([1, 0])
})

test('who beats the guild goes on against its beast with the wounds she has', () => {
  // These three are only the record's line-up for the beast; their `hp_prc` is overwritten with
  // what each had left against the guild, 0 for the fallen. The beast has no attack, so nobody is
  // lost to it.
  const hero_data = { 1: team([strong, strong, strong], 1), 2: team([calm], -1) }
  const ours = [strong, { HP: 1, AD: 0, AttactSpeed: 1 }, { ...strong, AttactSpeed: 1 }]
  const theirs = [{ AD: 3000, AttactSpeed: 900, HP: 5000 }]
  const b = fight(ours, theirs, { mode: hysz, record: { waves_info: [{ hero_data }] } })
  expect([b.mode, b.fight_result, b.round_num, b.log_info.length]).toEqual([hysz2, 1, 6, 2])
  const shares = Object.values(b.sets[1]).map(({ hp_prc }) => Math.round(Number(hp_prc)))
  expect(shares.some((share) => share < 100)).toBe(true)
  // Whoever fell against the guild has share 0 and must not appear against the beast.
  expect(ids(b).filter((id) => id > 0)).toHaveLength(shares.filter(Boolean).length)
})

test('the hero of a season counts as soon as she has come to the game', () => {
  loadContent()
  const mid = 375
  const heroes = ApiTool.getAPI('HERO')
  // The new hero is a copy of the table's first row, so the content has to be loaded before, and
  // the row must be there before the battle is made.
  set_table('HERO', [...heroes, { ...heroes[0], id: mid }])
  const b = fight([awakened(mid, 6)], [awakened(mid, 1)], { mode: gxsz, until: 1 })
  expect(effectsOn(b, -1)).toEqual(['AD_Armor', 'AD'])
})
