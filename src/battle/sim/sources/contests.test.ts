/*
 * Checks who wins the comparisons between two sides, which effects this grants and what is shown
 * of it. The tables laid below give each prize an effect name of its own, so the names found on a
 * hero tell which rows were granted. Most cases only play up to an early round; the later ones
 * walk the road step by step and collect the orders.
 */
import { afterAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import type { SideInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent, table } from '../../testing/content'
import { effectsOn, fight, team } from '../../testing/fight'
import type { Order } from '../orders'
import { step } from '../road'
import { newBattle } from '../save'
import { takeOrders } from '../show'

/**
 * Builds an effect that does no harm by itself here and is recognised by its name.
 */
const mark = (name: string, target = 4): string => `${name}#debuff#${target}#noattr|-1|0|0|0|99|0`

loadContent()
table(
  'SKILLNEW',
  ['id', 'action_s', 'affectcamp', 'aoenum', 'target', 'EffectParam'],
  [90, 'atk', -1, 1, 'random', mark('Dodge', 0)],
)
table('CLOTH_SUIT_CONFIG', ['id', 'suit_id', 'skill_id'], [1, 1, '90'])
table('CLOTH', ['id', 'skill'], [7001, 'LUCKY#buff#3|1|0|0|0|99|0'])
// Levels 1 and 2 leave marks, while the row for level 3 fells the enemies and serves the test in
// which the army no longer marches.
table(
  'FCHAO_SKILL',
  ['type', 'level', 'skill'],
  [1, 1, mark('Accuracy')],
  [1, 3, 'zhansha#effect#4#type:1|0|0|100|0|0|0'],
  [2, 2, mark('Suck')],
)
table(
  'TRAINOFFICERS',
  ['id', 'level_max', 'effect', 'figure'],
  [1, 9, mark('Trigger'), 1102],
  [2, 99, mark('AD_Prc'), 1102],
)
table('TRAIN_MORALE', ['level', 'effect'], [1, 'AD#debuff#2#noattr&ceng9|-1|0|0|0|99|0'])
table('DANQINGLEVEL', ['level', 'skill'], [1, mark('AD_CRT')], [2, `CRT_Eff#passive#4|1|0|0|0|9|0`])
afterAll(() => ApiTool.clear())

const { fuben, jjc, towerjj } = battle_mode
/**
 * With AD of 0 nobody falls to blows, so both heroes are still there to be asked for their
 * effects.
 */
const harmless = { AD: 0 }
/**
 * The limit of 1 leaves an array with just the name of the effect, which is the form the expected
 * lists have.
 */
const star = fconfig.vszs.split('#', 1)

// Effects of most prizes land on the loser. For the equal armies, 9 against 9 is a draw, then
// power 1 against 2 decides for side 2, and so 'Trigger' is found on side 1.
test.each<[string, battle_mode, SideInfo, SideInfo, string[], string[]]>([
  [
    'a suit, and its mask',
    jjc,
    { battleCloth: { suit_id: 1, level: 2, mask_id: 7001 } },
    { battleCloth: { level: 1 } },
    ['LUCKY'],
    ['Dodge'],
  ],
  ['the suit of a monster', fuben, {}, { battleCloth: { suit_id: 1, level: 2 } }, ['Dodge'], []],
  ['a hive', jjc, { fchao_sklv: 1 }, { fchao_sklv: 2, fchao_star: 2 }, ['Accuracy', 'Suck'], []],
  ['a monster has no hive', fuben, { fchao_sklv: 1 }, { fchao_sklv: 2 }, [], ['Accuracy']],
  [
    'equal armies, by power',
    jjc,
    { gj_info: { gj_level: 9 }, zl: 1 },
    { gj_info: { gj_level: 9 }, zl: 2 },
    ['Trigger'],
    [],
  ],
  ['an army of the second grade', jjc, { gj_info: { gj_level: 10 } }, {}, [], ['Trigger', 'AD_Prc']],
  ['paintings, but not their passive part', jjc, { dqlv: 2 }, { dqlv: 1 }, [], ['AD_CRT']],
  ['equal paintings', jjc, { dqlv: 2 }, { dqlv: 2 }, [], []],
  ['stars in their tower', towerjj, { star_map_practice_level: 2 }, { star_map_practice_level: 1 }, [], star],
  ['stars elsewhere', jjc, { star_map_practice_level: 2 }, {}, [], []],
])('%s', (_, mode, ours, theirs, on_ours, on_theirs) => {
  const b = fight([harmless], [harmless], { mode, until: 2, record: { zdinfo: { 1: ours, 2: theirs } } })
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([on_ours, on_theirs])
})

test('the winner’s army drums at the end of two rounds', () => {
  const record = { zdinfo: { 1: { gj_info: { gj_level: 1, morale_lv: 1 } } } }
  const layers = [2, 3, 4].map((until) => {
    const b = fight([harmless], [harmless], { mode: fuben, record, until })
    return b.buffs.find(({ skillInfo }) => skillInfo.skill_id === 1102)?.ceng
  })
  // One layer after the first round, a second after the next, and no third.
  expect(layers).toEqual([1, 2, 2])
})

test('a keepsake tells how many of its seats are refined', () => {
  const keepsake = { keepsake_id: 1, star: 1, level: 25 }
  const b = newBattle({ mode: jjc, hero_data: { 1: team([{ keepsake }], 1), 2: team([{}], -1) } })
  const orders: Order[] = []
  // Orders are taken before each step, and once more after the loop for those that the last step
  // left.
  for (; b.at !== 'boss'; step(b)) orders.push(...takeOrders(b))
  orders.push(...takeOrders(b))
  expect(orders.filter(({ kind }) => kind === 'banner')).toMatchObject([{ banner: { hero_id: 1, count: 2 } }])
})

test('an army does not march against those whom the hive has beaten', () => {
  const zdinfo = { 1: { fchao_sklv: 3, gj_info: { gj_level: 1 } } }
  const b = newBattle({ mode: fuben, hero_data: { 1: team([{}], 1), 2: team([{}], -1) }, zdinfo })
  const orders: Order[] = []
  for (; b.at !== 'result'; step(b)) orders.push(...takeOrders(b))
  expect(orders.flatMap((order) => (order.kind === 'contest' ? order.contest.name : []))).toEqual(['fchao'])
  // The battle is won in round 0. With a result already set, the contest of armies returns before
  // it shows anything, so 'fchao' is the only name.
  expect([b.fight_result, b.round_num]).toEqual([1, 0])
})

// A draw is shown as a contest with winner 0. A suit without an opponent is shown as a cut-in
// instead.
test.each<[SideInfo, SideInfo, object]>([
  [{ dqlv: 2 }, { dqlv: 2 }, { kind: 'contest', contest: { name: 'wgdq1', winner: 0 } }],
  [
    {},
    { battleCloth: { suit_id: 1, level: 2 } },
    { kind: 'cutin', cutin: { view: 'FightClothBig', hero_id: -1, skill_id: 1 } },
  ],
])('%j against %j shows %j', (ours, theirs, shown) => {
  const b = newBattle({ mode: jjc, hero_data: { 1: team([{}], 1), 2: team([{}], -1) }, zdinfo: { 1: ours, 2: theirs } })
  const orders: Order[] = []
  while (b.at !== 'order') {
    orders.push(...takeOrders(b))
    step(b)
  }
  expect(orders).toContainEqual(expect.objectContaining({ kind: (shown as Order).kind }))
  expect(orders.find(({ kind }) => kind === 'contest' || kind === 'cutin')).toMatchObject(shown)
})
