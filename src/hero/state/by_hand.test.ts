/** Heroes and their gems with answers as the game's own server writes them. */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import type { ByHand } from '#dev/server/by_hand'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { new_artifact } from './gear/collecting'

/** One who has awakened, and whom she trains while answers for others come. */
const AWAKENED = 183
/**
 * The id is the hero's kind followed by the number of the form, 183 and 4; the last test builds
 * 1281 in the same way.
 */
const FORM = 1834
/**
 * The hero on show during the tests. An answer that names no hero must still change the one in the
 * request, so several rows expect this one to stay as it was.
 */
const OTHER = 128

let page: Playing
const heroes = () => retrv('HeroProxy')
const hero = (mid = AWAKENED) => heroes().get_hero_by_mid(mid)
/**
 * Looked up anew at each call, so it shows the record as the last answer left it. Once the first
 * gem is gone, it means the next one.
 */
const gem = () => Object.values(heroes().gem_info)[0]

beforeEach(() => {
  page = play('old1')
  // The records must be loaded before the next lines change them. Were the hero missing,
  // `Object.assign` would fill a throwaway object without an error.
  ask({ t: CS_HERO_INFO }, { t: CS_GEM_INFO }, { t: CS_PACK_TYPE_ITEM })
  Object.assign(hero() ?? {}, { csjx: { 4: { id: FORM, form: 4, status: 1, star: 2, skill1: 5 } } })
  heroes().set_chid(hero(OTHER)?.id ?? 0)
})

const { CS_GEM_STAR, CS_GEM_SH, CS_GEM_STAMP_LVUP, CS_GEM_YJQH, CS_CSJX_LVRE, CS_HERO_UPPZ, CS_FLQH, CS_HERO_XYSJ } =
  OZ_NETS
const { CS_SUNVO_SJ, CS_SUNVO_CZ, CS_SKILL_JJ, CS_SAVE_QUEUE, CS_SAVE_SPEED, CS_HERO_ZHUZHAN, CS_HJ_UP } = OZ_NETS
const { CS_ARTIFACT_LVUP, CS_HERO_INFO, CS_GEM_INFO, CS_PACK_TYPE_ITEM } = OZ_NETS
const first_skill = () => Object.values(hero()?.skills ?? {})[0]

// Each row has a title, the request, the answers set by hand, what to read from the page, and what
// it should show. Requests and readings are functions because the page exists only once
// `beforeEach` has run. 'one fewer' and 'one more' are not values to find but changes to a count.
test.each<[what: string, () => Request, ByHand, shown: () => unknown, expected: unknown]>([
  [
    "a gem's star, paid with an item",
    () => ({ t: CS_GEM_STAR, id: gem()?.id ?? 0, cost: '', flag: 1 }),
    { CS_GEM_STAR: ({ id }) => ({ state: 5, id, cost: '', use_item: 7705, res_item_num: 3 }) },
    () => [gem()?.star, get_item_num(7705), page.sent(CS_GEM_STAR).length],
    [expect.any(Number), 3, 1],
  ],
  [
    'gems that have gone for a better one',
    () => ({ t: CS_GEM_SH, by_id: 7711, gem_arr: JSON.stringify([gem()?.id]) }),
    { CS_GEM_SH: ({ gem_arr, by_id }) => ({ state: 1, gem_arr: JSON.parse(String(gem_arr)), by_id }) },
    () => Object.keys(heroes().gem_info).length,
    'one fewer',
  ],
  [
    "a gem's stamp",
    () => ({ t: CS_GEM_STAMP_LVUP, gem_id: gem()?.id ?? 0, level: 9 }),
    { CS_GEM_STAMP_LVUP: { state: 6, newLevel: 9, cost_item_id: 7705, cost_item_num: 1 } },
    () => gem()?.stamp_level,
    9,
  ],
  [
    'a gem that one key has strengthened',
    () => ({ t: CS_GEM_YJQH, g_inc_id: gem()?.id ?? 0 }),
    { CS_GEM_YJQH: ({ g_inc_id }) => ({ state: 0, g_inc_id, to_level: 30 }) },
    () => [gem()?.level, gem()?.exp],
    [30, 29_050],
  ],
  [
    'an artifact',
    () => {
      // The artifact is put there at its first level, so the answer has a record to raise to level
      // 2.
      heroes().artifact_info[1] = new_artifact(1)
      return { t: CS_ARTIFACT_LVUP, id: 1, level: 2 }
    },
    { CS_ARTIFACT_LVUP: { state: 0, newLevel: 2, need: [] } },
    () => heroes().artifact_info[1]?.level,
    2,
  ],
  [
    'a companion',
    () => ({ t: CS_SUNVO_SJ, mid: AWAKENED, type: 1, level: 3 }),
    { CS_SUNVO_SJ: { state: 0, upgrade_info: { level: 3, exp: 9, award: [] } } },
    () => [hero()?.level_mount, hero(OTHER)?.level_mount],
    [3, 0],
  ],
  [
    "a form's skill that begins anew",
    () => ({ t: CS_CSJX_LVRE, id: FORM, skill: 1 }),
    { CS_CSJX_LVRE: { state: 2 } },
    () => hero()?.csjx[4]?.skill1,
    1,
  ],
  [
    'a quality',
    () => ({ t: CS_HERO_UPPZ, id: hero()?.id ?? 0 }),
    { CS_HERO_UPPZ: { state: 3, hero_info: { quality: 19, level: 120, exp: 7 }, equip: [], need: {} } },
    () => hero()?.quality,
    19,
  ],
  [
    'a line that is fed',
    () => ({ t: CS_FLQH, type: 1, cost: '[]', mid: AWAKENED }),
    { CS_FLQH: { state: 8, mid: AWAKENED, type: 1, level: 3, exp: 40 } },
    () => [hero()?.sw_level, hero()?.sw_exp],
    [3, 40],
  ],
  [
    'the glow of her stars',
    () => ({ t: CS_HERO_XYSJ, mid: AWAKENED, type: 1 }),
    { CS_HERO_XYSJ: { state: 0, upgrade_info: { level: 2, exp: 5, award: [] } } },
    () => [hero()?.shine_star, hero(OTHER)?.shine_star],
    [2, 0],
  ],
  [
    'a skill that advances',
    () => ({ t: CS_SKILL_JJ, mid: AWAKENED, skill_id: first_skill()?.skill_id ?? 0 }),
    { CS_SKILL_JJ: ({ skill_id }) => ({ state: 0, skill_id, skill_advance: 1 }) },
    () => first_skill()?.skill_advance,
    1,
  ],
  [
    'a companion that begins anew',
    () => {
      // Raised to 5 first, so that 0 afterwards is a change.
      Object.assign(hero() ?? {}, { level_mount: 5 })
      return { t: CS_SUNVO_CZ, mid: AWAKENED, type: 1 }
    },
    { CS_SUNVO_CZ: { state: 0 } },
    () => hero()?.level_mount ?? 0,
    0,
  ],
  [
    'a lineup, without the substitute whose hero has left it',
    () => {
      // Substitutes are listed by kind of hero, while the lineup below names heroes by the ids of
      // their records. Only the awakened hero is sent, so the entry with 130 has to go and the one
      // with 120 stays.
      heroes().set_team_dz(9, { [AWAKENED]: 120, [OTHER]: 130 })
      return { t: CS_SAVE_QUEUE, team_id: 9, team: `${hero()?.id}` }
    },
    { CS_SAVE_QUEUE: { state: 1 } },
    () => [heroes().get_team(9), { ...heroes().get_team_dz(9) }],
    [[expect.any(Number)], { [AWAKENED]: 120 }],
  ],
  [
    'how fast heroes of a lineup are',
    () => ({ t: CS_SAVE_SPEED, team_id: 9, team: '{"5":70}' }),
    { CS_SAVE_SPEED: { state: 1 } },
    () => ({ ...heroes().get_team_speed(9) }),
    { 5: 70 },
  ],
  [
    'who supports others',
    () => ({ t: CS_HERO_ZHUZHAN, mid: AWAKENED }),
    { CS_HERO_ZHUZHAN: { state: 1 } },
    () => heroes().support_mid,
    AWAKENED,
  ],
  [
    'a joint piece that is put into a place',
    () => ({ t: CS_HJ_UP, heji_id: Object.values(heroes().hj_infos).find(({ slot }) => !slot)?.id ?? 0 }),
    { CS_HJ_UP: { state: 2 } },
    () => heroes().hj_team.length,
    'one more',
  ],
])('%s is told without what the request has said', (_, request, answers, shown, expected) => {
  // The answers must be in place before `ask` sends the request.
  page.server.by_hand(answers)
  // Built before the first reading, as some requests also prepare records; otherwise that
  // preparation would pass for an effect of the answer.
  const asked = request()
  const before = shown()
  ask(asked)
  // Without this, a row whose expected value was there from the start would pass even if the page
  // ignored the answer.
  expect(shown()).not.toEqual(before)
  // Other expected values match neither key as text and give undefined. With 'one fewer', a count
  // of 5 before must be 4 afterwards.
  const change = { 'one fewer': -1, 'one more': 1 }[String(expected)]
  expect(shown()).toEqual(change ? Number(before) + change : expected)
})

test('where no table tells what the levels of a gem take, the page looks up what one key has spent', () => {
  const { id = 0, equip_gem } = gem() ?? {}
  // Drops `exp` from every row, so the 29,050 that the table gave in the row above can't be worked
  // out from level 30.
  set_table(
    'EQUIPGEMLEVEL',
    ApiTool.getAPI('EQUIPGEMLEVEL').map(({ exp: _, ...row }) => row),
  )
  // The first answer names only the level; the experience and the number of items left come from
  // the two lists that the page then has to ask for.
  page.server.by_hand({
    CS_GEM_YJQH: { state: 0, g_inc_id: id, to_level: 30 },
    CS_GEM_INFO: { data: { [id]: { id, equip_gem, level: 30, exp: 29_050 } } },
    CS_PACK_TYPE_ITEM: { data: [{ item_id: 7705, num: 3 }] },
  })
  // Sent directly rather than through `ask`, so that the loop below can look at the gem between
  // steps of the clock.
  fronts.cs_data({ t: CS_GEM_YJQH, g_inc_id: id })
  // A set keeps each value once, in the order of its first appearance, so any wrong value shown in
  // between would turn up in the comparison.
  const seen = new Set<number | undefined>()
  for (let step = 0; step < 100; step++) {
    clock.step(10)
    seen.add(gem()?.exp)
  }
  // The experience goes from 0 straight to 29,050, with nothing else on the way, and the pack ends
  // with the 3 items of its list.
  expect([...seen, get_item_num(7705)]).toEqual([0, 29_050, 3])
})

test('the joint gear has the places that the login lists; what the record of a piece leaves out is as on a new one', () => {
  page.server.by_hand({
    CS_HERO_INFO: {
      data: [],
      hj_infos: { 1: { id: 1, quality: 5 }, 3: { id: 3, quality: 5, level: 9 } },
      hj_team: [3, 1],
      jq: { infos: { 5: { id: 5, quality: 4 } } },
    },
  })
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const { hj_team, hj_infos, jq_gear } = heroes()
  // Piece 3 stands first in `hj_team`, hence its slot 1. Its level 9 from the record wins over the
  // default, while piece 5, sent without a level, gets 1.
  expect([hj_team, hj_infos[3], jq_gear.infos[5]]).toEqual([
    [3, 1],
    { id: 3, quality: 5, level: 9, star: 1, talent_star: 0, yunling: 0, slot: 1 },
    { id: 5, quality: 4, level: 1, star: 1, talent_star: 0, hole_num: 0, mid: 0 },
  ])
})

test('a hero comes with the nine words that it has learnt', () => {
  // Unequal levels, so words in a wrong order would show as well as lost ones.
  const nine_word = [6, 6, 5, 0, 0, 0, 0, 0, 0]
  page.server.by_hand({ CS_HERO_INFO: { data: [{ id: 1, mid: AWAKENED, nine_word }] } })
  ask({ t: OZ_NETS.CS_HERO_INFO })
  expect(hero()?.nine_word).toEqual(nine_word)
})

test('her strongest hero of those who have awakened is known', () => {
  // Read before the other hero gets a form, while only one has awakened. The second reading must
  // follow the change, and it names the other because she is the stronger in these records.
  const only = heroes().maxzl_mid
  Object.assign(hero(OTHER) ?? {}, { csjx: { 1: { id: 1281, form: 1, status: 1, star: 1 } } })
  expect([only, heroes().maxzl_mid]).toEqual([AWAKENED, OTHER])
})
