/*
 * Plays against the development server and checks that each growth step takes the right things and
 * silver and leaves the right records on the client. `own` writes half-grown gear into the
 * server's world and has the client load it; the tests then send requests and compare what she
 * owns before and after. The first test walks through the lines one by one, and the other two
 * check that an awakening takes the stones named in the reply and that an answer reaches the hero
 * it was asked for.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { armouries } from '#dev/server/armouries'
import { collections } from '#dev/server/collections'
import { casket } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'
import { heroes } from '#dev/server/handlers/heroes'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { new_artifact, new_fruit } from './collecting'
import { new_joint_piece } from './team_gear'
import { new_piece } from './wearing'

/** One of each line; the gem is of the fifth quality. */
const PIECE = 5
const JOINT = 2
const FRUIT = 3
const ARTIFACT = 2
const GEM = 5
const GLUE = 7721
const FOLIO = 7722
const BOW = 45005
const FORMATION = 45205
const GEAR_STONE = 49701
const ART_STONE = 49704
const OAR = 45102
const SALT = 80541
const JOINT_STONE = 80542
const CLOUD = 49703
const PIT = 49503
const DEW = 80501
const JADE = 80511
const EDGE = 80512
const FLAME = 80513
const ASHES = 50
/**
 * An item's id, not the element ICE of collecting.ts, which isn't imported here.
 */
const ICE = 3080
const WATCH_SAND = 7731
const SHADOW_SAND = 7733
const TITLE_PEARL = 1034
const SAND = 1033
const EMBER = 7737
const HOLY_STONE = 3084
const THIRD_STONE = 3082
const FROST_STONE = 3374
const TITLE_MARK = 7736
/**
 * Not looked up as an item: `amount` sees this value and counts silver by its type.
 */
const SILVER = 0

/**
 * Shared by the contraption, the art and the joint piece. The first test expects each to end at
 * level 22, star 4 and talent star 3.
 */
const GROWN = { level: 18, star: 3, talent_star: 2 }

/** She owns one thing of each line, grown so far that another row pays than at its first step. */
function own() {
  const { server } = play('old1')
  const [player] = server.world.players
  if (!player) throw new Error('Nobody plays')
  const things = [GLUE, FOLIO, BOW, FORMATION, GEAR_STONE, ART_STONE, OAR, SALT, JOINT_STONE, CLOUD, PIT, DEW, JADE]
  const feeds = [EDGE, FLAME, ASHES, ICE, WATCH_SAND, SHADOW_SAND, TITLE_PEARL, SAND, EMBER, HOLY_STONE]
  const for_gates = [THIRD_STONE, FROST_STONE, TITLE_MARK]
  // The three lists differ only for the reader; everything gets the same 5000. That is far more
  // than any step takes, so no step can fail for want of things.
  Object.assign(bag(player), Object.fromEntries([...things, ...feeds, ...for_gates].map((id) => [id, 5000])))
  const [hero, titled] = heroes(player)
  const { jq, zf } = armouries(player)
  for (const line of [jq, zf]) line.infos[PIECE] = { ...new_piece({ id: PIECE, quality: 6 }), ...GROWN }
  // If the casket had no such gem, this would fill a throwaway object, and the mistake would show
  // only when the refining step is checked.
  Object.assign(casket(player).gems.find(({ id }) => id === GEM) ?? {}, { refine_level: 2, refine_exp: 21 })
  const { hj_infos, fruit_info, artifact_info } = collections(player)
  hj_infos[JOINT] = { ...new_joint_piece({ id: JOINT, quality: 5 }), ...GROWN, yunling: 9 }
  fruit_info[FRUIT] = { ...new_fruit(FRUIT), fruit_level: 3, refining: 1 }
  artifact_info[ARTIFACT] = { ...new_artifact(ARTIFACT), level: 18, ds_level: 2, element_advance: { 1: 2, 2: 0 } }
  // The texts hold level, progress and awakening, split by bars; the seals of ice and the holy
  // ones hold the same as fields. Seal 1 starts at level 10 and seal 2 at level 3, so that their
  // feeding is priced on either side of a gate.
  Object.assign(hero ?? {}, {
    battle_soul: { 1: '10|1350|1', 2: '3|108|0', 3: '30|0|2' },
    soul_beast: { 1: '41|3690|0' },
    soul_ice_frost: { 1: { level: 41, jindu: 3690, juexing: 0 }, 2: { level: 100, jindu: 20_800, juexing: 0 } },
    soul_holy: { 1: { level: 41, jindu: 3690, juexing: 0 } },
    sw_level: 5,
    sw_exp: 1500,
    ay_level: 2,
    ay_exp: 300,
    gem_title: { level: 99, exp: 1980, jinjie: 3 },
  })
  // A second hero is needed because the first one's title is fed from level 99, while this one
  // must stand at 150, ready for its advance.
  Object.assign(titled ?? {}, { gem_title: { level: 150, exp: 4500, jinjie: 3 } })
  const { CS_HERO_INFO, CS_ZF_INFO, CS_GEM_INFO, CS_PACK_TYPE_ITEM } = OZ_NETS
  // The records above were written straight into the server's world, so the client has to ask for
  // them before it can price anything from them.
  for (const t of [CS_HERO_INFO, CS_ZF_INFO, CS_GEM_INFO, CS_PACK_TYPE_ITEM]) ask({ t })
  return { server, mid: hero?.mid ?? 0, titled: titled?.mid ?? 0 }
}

const amount = (id: number): number => (id === SILVER ? get_item_num(0, itemtype.YINBI) : get_item_num(id))
/**
 * The server takes a meal as JSON text, a list with one entry for each kind of food.
 */
const meal = (item_id: number, num: number): string => JSON.stringify([{ item_id, num }])

test('what each line takes from the middle of its way', () => {
  const { mid, titled } = own()
  const { CS_JQ_SJ, CS_ZF_SJ, CS_JQ_SX, CS_ZF_SX, CS_JQ_TFSX, CS_ZF_TFSX } = OZ_NETS
  const { CS_HJ_SJ, CS_HJ_SX, CS_HJ_TFSX, CS_HJ_YLSJ, CS_FRUIT_LVUP, CS_FRUIT_JLUP } = OZ_NETS
  const { CS_ARTIFACT_LVUP, CS_ARTIFACT_DSLVUP, CS_ARTIFACT_YSJJ } = OZ_NETS
  const { CS_CHERO_FYUP, CS_ICE_QH, CS_FLQH, CS_GEM_TITLE_SJ, CS_GEM_JL } = OZ_NETS
  const { CS_CHERO_HSUP, CS_HOLY_QH, CS_CHERO_FYJX, CS_ICE_JX, CS_GEM_TITLE_JJ } = OZ_NETS
  const jiqi = { jiqi_id: PIECE }
  const zhanfa = { zhanfa_id: PIECE }
  const heji = { heji_id: JOINT }
  const fruit = { fruit_id: FRUIT }
  const soul = { t: CS_CHERO_FYUP, type: 2, mid } as const
  // Silver shows how much experience was fed: at FL_PRICE 100, the 60,000 for WATCH_SAND are 600
  // points, 10 for each of 60. At TITLE_PRICE 1000, the 60,000 for TITLE_PEARL are 60 points,
  // again 10 apiece.
  const steps: [Request, thing: number, count: number, silver: number][] = [
    // Two levels at 2, two at 4.
    [{ t: CS_JQ_SJ, ...jiqi, up_level: 22 }, GLUE, 12, 0],
    [{ t: CS_ZF_SJ, ...zhanfa, up_level: 22 }, FOLIO, 12, 0],
    [{ t: CS_JQ_SX, ...jiqi }, BOW, 12, 0],
    [{ t: CS_ZF_SX, ...zhanfa }, FORMATION, 15, 0],
    [{ t: CS_JQ_TFSX, ...jiqi }, GEAR_STONE, 6, 30_000],
    [{ t: CS_ZF_TFSX, ...zhanfa }, ART_STONE, 9, 0],
    [{ t: CS_HJ_SJ, ...heji, level: 22, num: 4 }, SALT, 6, 0],
    [{ t: CS_HJ_SX, ...heji }, OAR, 12, 0],
    [{ t: CS_HJ_TFSX, ...heji }, JOINT_STONE, 6, 60_000],
    [{ t: CS_HJ_YLSJ, ...heji, level: 11 }, CLOUD, 6, 0],
    [{ t: CS_FRUIT_LVUP, ...fruit, type: 2, level: 5 }, PIT, 5, 35_000],
    // The difference of two totals, half as much again for its quality.
    [{ t: CS_FRUIT_JLUP, ...fruit, type: 2, level: 3 }, DEW, 15, 30_000],
    [{ t: CS_ARTIFACT_LVUP, id: ARTIFACT, level: 21 }, JADE, 7, 21_000],
    [{ t: CS_ARTIFACT_DSLVUP, id: ARTIFACT }, EDGE, 30, 120_000],
    [{ t: CS_ARTIFACT_YSJJ, artifact_id: ARTIFACT, type: 1 }, FLAME, 24, 0],
    // A point of experience costs 600 beyond the first gate and 500 before it.
    [{ ...soul, id: 1, soul_id: 1, items: meal(ASHES, 33) }, ASHES, 33, 198_000],
    [{ ...soul, id: 2, soul_id: 2, items: meal(ASHES, 11) }, ASHES, 11, 55_000],
    [{ t: CS_ICE_QH, soul_ice_frost_id: 1, items: meal(ICE, 18), mid }, ICE, 18, 18_000],
    [{ t: CS_CHERO_HSUP, soul_beast_id: 1, items: meal(EMBER, 18), mid }, EMBER, 18, 18_000],
    [{ t: CS_HOLY_QH, soul_holy_id: 1, items: meal(HOLY_STONE, 18), mid }, HOLY_STONE, 18, 18_000],
    [{ t: CS_CHERO_FYJX, soul_id: 3, mid }, THIRD_STONE, 8, 120_000],
    [{ t: CS_ICE_JX, soul_ice_frost_id: 2, mid }, FROST_STONE, 10, 0],
    [{ t: CS_GEM_TITLE_JJ, mid: titled }, TITLE_MARK, 12, 0],
    [{ t: CS_FLQH, type: 1, cost: meal(WATCH_SAND, 60), mid }, WATCH_SAND, 60, 60_000],
    [{ t: CS_FLQH, type: 2, cost: meal(SHADOW_SAND, 30), mid }, SHADOW_SAND, 30, 30_000],
    [{ t: CS_GEM_TITLE_SJ, items: meal(TITLE_PEARL, 6), mid }, TITLE_PEARL, 6, 60_000],
    [{ t: CS_GEM_JL, gem_id: GEM, equip_data: JSON.stringify({ [SAND]: 3 }) }, SAND, 3, 30_000],
  ]
  for (const [request, thing, count, silver] of steps) {
    // Counted afresh for each step, since the steps share one purse and some share a thing: ASHES
    // pay for two seals. Things come first and silver second, the same order as in the expected
    // pair.
    const before = [thing, SILVER].map(amount)
    ask(request)
    const paid = [thing, SILVER].map((id, place) => (before[place] ?? 0) - amount(id))
    // The request's code is the message, so a failure tells which of the steps went wrong.
    expect(paid, String(request.t)).toEqual([count, silver])
  }

  // Right prices alone wouldn't show that the client also moved its records, so these are compared
  // once all steps are through.
  const { jq_gear, zf_gear, hj_infos, fruit_info, artifact_info, gem_info } = retrv('HeroProxy')
  const grown = { level: 22, star: 4, talent_star: 3 }
  expect([jq_gear.infos[PIECE], zf_gear.infos[PIECE]]).toMatchObject([grown, grown])
  expect(hj_infos[JOINT]).toMatchObject({ ...grown, yunling: 11 })
  // Refining keeps its experience as a running total: 21 and 30 from three SAND make 51, and
  // passing two levels takes nothing off.
  expect(gem_info[GEM]).toMatchObject({ refine_level: 4, refine_exp: 51 })
  expect(fruit_info[FRUIT]).toMatchObject({ fruit_level: 5, refining: 3 })
  // Only the keys named here are compared, so the untouched element 2 may stay out.
  expect(artifact_info[ARTIFACT]).toMatchObject({ level: 21, ds_level: 3, element_advance: { 1: 3 } })
  expect(retrv('HeroProxy').get_hero_by_mid(mid)).toMatchObject({
    fy_skill: { 1: { level: 11 }, 2: { level: 4 } },
    soul_ice_frost: { 1: { level: 42 } },
    sw_level: 6,
    ay_level: 3,
    gem_title: { level: 101 },
  })
})

test('a soul seal awakens with the stones that the server has taken', () => {
  const { server, mid } = own()
  // The reply names HOLY_STONE, though the first test pays for the same awakening with
  // THIRD_STONE. If the client took its own price for granted, the wrong pile would shrink.
  server.by_hand({ CS_CHERO_FYJX: { state: 0, soul_id: 3, soul: '30|0|3', item_id: HOLY_STONE } })
  ask({ t: OZ_NETS.CS_CHERO_FYJX, soul_id: 3, mid })
  // Eight are gone from the pile that the reply names, 5000 to 4992, and the other is whole.
  expect([THIRD_STONE, HOLY_STONE].map(amount)).toEqual([5000, 4992])
})

test('an answer goes to the hero for whom it was asked', () => {
  const { mid } = own()
  const heroes = retrv('HeroProxy')
  const other = heroes.hero_arr.find((hero) => hero.mid !== mid)
  if (!other) throw new Error('She has one hero only')
  // A copy, because a change made in place would also change a mere reference, and the comparison
  // below could never fail.
  const before = structuredClone(other.fy_skill)
  const feeding = { t: OZ_NETS.CS_CHERO_FYUP, id: 1, soul_id: 1, type: 2, mid, items: meal(ASHES, 33) } as const
  // Sent without `ask`, so that the chosen hero can change while the answer is still on its way.
  // Only the step of the clock lets it arrive.
  fronts.cs_data(feeding)
  heroes.set_chid(other)
  clock.step(1000)
  // The 33 ASHES lift seal 1 of the hero named in the request from level 10 to 11, while the hero
  // chosen in the meantime keeps her seals as they were.
  expect([heroes.get_hero_by_mid(mid)?.fy_skill[1]?.level, other.fy_skill]).toEqual([11, before])
})
