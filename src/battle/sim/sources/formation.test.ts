/*
 * Tests formations by running short fights on small tables of its own and reading the attributes
 * at the end. It also covers reserve teams that take over and the refusal of malformed `way_data`.
 * The expected numbers rest on the rows set up in `beforeAll`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { get_hero_type } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { loadContent, table } from '../../testing/content'
import { fight, role, team } from '../../testing/fight'
import { attributeOf } from '../roles/attributes'

const { fuben, jjc } = battle_mode
/**
 * Searches the loaded content, so it may only be called inside tests, after `beforeAll`; it gives
 * 0 when no hero has the type.
 */
const of_type = (type: number) => ApiTool.getAPI('HERO').find(({ id }) => get_hero_type(id) === type)?.id ?? 0

const relief = (sign: 1 | -1) => team([{ HP: 1e9, AD: 0, mid: of_type(1) }], sign)

beforeAll(() => {
  loadContent()
  Object.assign(Lang, { zhenfaj19: { AD_Armor: 'AD_Armor#buff#3#noclean|{0}|0|0|0|99|0' } })
  const header = ['id', 'quality1', 'herotype1', 'herotype2', 'herotype3', 'PVP_PCT_att']
  // At level 3 formation 1 gives its type 100 + 3 * 10 = 130 attack, and between players 17 + 3 *
  // 1 = 20 armour to all.
  table('WAR_LAYOUT', header, [1, 4, '2|100|10', '0', '0', '3|17|1'], [2, 2, '0', '0', '0', '0'])
  // Five layers of 7 make the 35 attack expected of the second secret. Formation 1 has quality 4,
  // so a 900 in the results would mean that the row of quality 5 was wrongly used.
  table('WAR_JUE_SKILL', ['quality', 'skill'], [3, '2#5#0@2#7#0|3#1#0'], [5, '2#900#0'])
})
afterAll(() => ApiTool.clear())

// Her two heroes begin with no attack and 100 armour; only the first is of the formation's type.
test.each<[string, battle_mode, object, number, number[]]>([
  ['the aura of a type', fuben, { way_id: 1, level: 3 }, 1, [130, 0, 100]],
  ['a share for all between players', jjc, { way_id: 1, level: 3 }, 1, [130, 0, 120]],
  ['the first secret, a layer a round', fuben, { way_id: 1, level: 0, zhenjue_level: 99 }, 3, [110, 10, 100]],
  ['the second replaces it; five layers', fuben, { way_id: 1, level: 0, zhenjue_level: 100 }, 9, [135, 35, 106]],
  ['no secrets below their quality', fuben, { way_id: 2, level: 3, zhenjue_level: 100 }, 3, [0, 0, 100]],
  ['an unknown formation', fuben, { way_id: 7, level: 3 }, 3, [0, 0, 100]],
])('%s', (_, mode, way_data, until, expected) => {
  const ours = [1, 2].map((type) => ({ mid: of_type(type), AD: 0 }))
  const b = fight(ours, [{ AD: 0, HP: 1e6 }], { mode, until, record: { zdinfo: { 1: { way_data } } } })
  const of = (id: number, key: string) => attributeOf(b, role(b, id), key)
  expect([of(1, 'AD'), of(2, 'AD'), of(2, 'AD_Armor')]).toEqual(expected)
  expect([of(-1, 'AD'), of(-1, 'AD_Armor')]).toEqual([0, 100])
})

test('a formation also serves the team that takes over when nobody is left', () => {
  // The first enemy has 10 HP and falls to the first blow, so by round 2 the reserve hero of type
  // 1 stands there as -2.
  const theirs = { way_data: { way_id: 1, level: 3 }, tb_info: [{ assist_team_id: 1, level: 0, herodata: relief(-1) }] }
  const b = fight([{ AD: 1e5, HP: 1e9 }], [{ HP: 10, mid: of_type(2) }], {
    mode: jjc,
    until: 2,
    record: { zdinfo: { 2: theirs } },
  })
  // Her first team had nobody of its type.
  expect([attributeOf(b, role(b, -2), 'AD'), attributeOf(b, role(b, -2), 'AD_Armor')]).toEqual([130, 120])
})

test('when both sides fall at once the player’s next team goes on', () => {
  // Our faster hero strikes first, and the `diebao` of the fallen enemy takes her 10 HP in return.
  // Only side 1 has a reserve team, so it must win.
  const avenged = { HP: 10, given: 'diebao#state#1#tar:random|30|0|0|0|999|0' }
  const tb_info = [{ assist_team_id: 1, level: 1, herodata: team([{ HP: 1e6, AD: 5e3 }], 1) }]
  const b = fight([{ HP: 10, AD: 1e5, AttactSpeed: 200 }], [avenged], {
    mode: jjc,
    record: { zdinfo: { 1: { tb_info } } },
  })
  expect(b.fight_result).toBe(1)
})

test.each([[{ way_id: 1, level: '1|0$die' }], ['雁行阵']])('a stranger’s formation %j is refused', (way_data) => {
  const hero_data = { 1: team([{}], 1), 2: team([{}], -1) }
  // The bad value sits on side 2, so the refusal has to name that side's path.
  expect(why_refused({ mode: jjc, hero_data, zdinfo: { 2: { way_data } } })).toMatch(/zdinfo\.2/)
})
