/*
 * Plays whole exchanges with the server of the domain: `play` starts a page with the answers it is
 * to get, `ask` sends requests, and the expectations then read HYProxy or the messages that
 * floated up. An answer is a plain object or a function of the request. CS_HY_MAIN has to be asked
 * before other requests of the domain, since its reply lays the ground that they change. The
 * tables are not written here, so limits and lives are looked up where they matter.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { as_consort } from '#palace/state/records'
import { district_row, may_serve, PRODUCE } from './district_rules'

const domain = () => retrv('HYProxy')

/** What a beginner is told: maps without entries come as lists. */
const BEGUN = {
  mygy: 500,
  ds_num: 90,
  gj_info: [],
  battle_pass: [],
  has_battle: 0,
  avg_lq: [],
  stage_info: [],
  extra_pos: [],
  huangyu_ship: { ship_id: 1, state: 0, awards: '4#901#1' },
}

const district = { stage: 1, rate: 1, time: 0, outnum: 0, outtime: 0, human_num: 2 }

test('a beginner opens a district, recruits, sends the ship and clears the road, and each of them can be refused', () => {
  const page = play('old1', undefined, {
    CS_HY_MAIN: BEGUN,
    // The answer repeats the stage that was asked for, as the real reply names the district it
    // opens.
    CS_HY_UNLOCK_STAGE: ({ stage }) => ({ state: 3, stage }),
    CS_HY_RECRUIT: { state: 4, stage: 1, cost_gy: 20, data: district },
    CS_HY_USE_FD: { state: 3, item_num: 6, data: [{ ...district, outnum: 300 }] },
    CS_HY_JY: { state: 3, type: 1, cost: [{ id: OZ_ITEM.dsui, shuliang: 30 }] },
    CS_HY_FIGHT: ({ stage, type }) => ({ state: 6, stage, type, cost_gy: 10.2, res_hp: 0, awards: [] }),
  })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_HY_MAIN })
  expect([domain().next?.row.id, domain().max_labor > 0]).toEqual([10_001, true])
  // The empty list sent as gj_info has to end up as these starting values and not as missing
  // fields.
  expect(domain().gj_info).toEqual({ gj_level: 1, morale_lv: 1, evil: 0 })

  const road = [
    { t: OZ_NETS.CS_HY_UNLOCK_STAGE, stage: 1 },
    { t: OZ_NETS.CS_HY_RECRUIT, stage: 1, type: 2 },
    { t: OZ_NETS.CS_HY_USE_FD },
    { t: OZ_NETS.CS_HY_JY, type: 1 },
    { t: OZ_NETS.CS_HY_FIGHT, stage: 10_001, type: 0 },
  ] as const
  ask(...road)
  // A function, because the same facts are read once after the successes and again after the
  // refusals.
  const known = () => [
    domain().all_stage[1],
    get_item_num(PRODUCE),
    [domain().gy_num, domain().ds_num],
    domain().huangyu_ship?.state,
    domain().next?.row.id,
  ]
  // Recruiting takes 20 of the 500 and the fight 10.2, which is charged as 11. The 30 paid for the
  // ship leave 60 of 90, and its state 2 is voyage.laden.
  const reached = [{ ...district, outnum: 300 }, 6, [500 - 20 - 11, 60], 2, 10_002]
  expect(known()).toEqual(reached)

  // 0 is `bad` in the outcomes of all five requests, so one object refuses them all.
  const refused = { state: 0 }
  page.server.by_hand({
    CS_HY_UNLOCK_STAGE: refused,
    CS_HY_RECRUIT: refused,
    CS_HY_USE_FD: refused,
    CS_HY_JY: refused,
    CS_HY_FIGHT: refused,
  })
  // Comes before the second round, so that the messages counted below are those of the refusals:
  // one for each request.
  page.hush()
  ask(...road)
  expect([known(), page.floats().length]).toEqual([reached, road.length])
})

test('a district of which no rate is told yields as without officers', () => {
  // Taking the rate out leaves an object without that key, which is how a district without
  // officers may be sent.
  const { rate: _, ...bare } = district
  const yield_of = (sent: object): number => {
    play('old1', undefined, { CS_HY_MAIN: { ...BEGUN, stage_info: [sent] } })
    ask({ t: OZ_NETS.CS_HY_MAIN })
    return domain().calculate_gy(1).outnum
  }
  const usual = yield_of(district)
  // Checked first, because three yields of 0 would be equal as well.
  expect(usual).toBeGreaterThan(0)
  // Both a missing rate and a rate of 0 count as 1.
  expect([yield_of(bare), yield_of({ ...bare, rate: 0 })]).toEqual([usual, usual])
})

test('where nothing is said of the rate, the officers of a district go on raising its yield', () => {
  const { rate: _, stage, ...bare } = district
  play('old1', undefined, {
    CS_HY_MAIN: { ...BEGUN, stage_info: [{ ...district, rate: 1.3 }] },
    CS_HY_RECRUIT: { state: 4, stage, cost_gy: 20, data: { ...bare, human_num: 3 } },
    CS_HY_LQ_GY: {
      state: 1,
      gy_add: 10.7,
      lq: { [stage]: { outnum: 10, outtime: 1 } },
      data: [{ stage, ...bare, human_num: 3 }],
    },
  })
  ask({ t: OZ_NETS.CS_HY_MAIN }, { t: OZ_NETS.CS_HY_RECRUIT, stage, type: 2 })
  // The 1.3 comes from the main reply alone. Neither the recruiting nor the collecting names a
  // rate, and neither may put it back to 1.
  const grown = { ...district, rate: 1.3, human_num: 3 }
  expect(domain().all_stage).toEqual({ [stage]: grown })
  ask({ t: OZ_NETS.CS_HY_LQ_GY })
  // The gain of 10.7 is credited as 10: gains are rounded down, while the cost of a fight above is
  // rounded up.
  expect([domain().all_stage, domain().gy_num]).toEqual([{ [stage]: grown }, 500 - 20 + 10])
  // The reply maps stages to amounts; the list carries the stage inside each entry instead.
  expect(domain().lq_gy_list).toEqual([{ stage, outnum: 10, outtime: 1 }])
})

test('who serves in a district afterwards is known by the answer, whoever was there before', () => {
  const page = play('old1')
  ask(
    { t: OZ_NETS.CS_PACK_TYPE_ITEM },
    { t: OZ_NETS.CS_YXD_DATA },
    { t: OZ_NETS.CS_HZS_DATA },
    { t: OZ_NETS.CS_HY_MAIN },
  )
  const [child] = retrv('PalaceProxy').hzs_list1
  // Only a mid above 1000 will do, since the answer below names consorts by their mid less 1000.
  const consort = Object.values(retrv('PalaceProxy').mn_d).find(({ mid }) => mid > 1000)
  // Type 1 names a child by its id, type 2 a consort by the shortened mid; both have to be found
  // again as people of the palace.
  const bind = [
    { zinv_id: child?.id, type: 1, rate: 0.1 },
    { zinv_id: Number(consort?.mid) - 1000, type: 2, rate: 0.2 },
  ]
  const assign = { t: OZ_NETS.CS_HY_ASSIGN, stage: 1, zinv_id: '' } as const
  const serving = () =>
    domain()
      .get_bind_zn_byid(1)
      .map(({ id }) => id)
  page.server.by_hand({ CS_HY_ASSIGN: { state: 1, bind, rate: 1.3, stage_info: [district] } })
  ask({ ...assign, type: 2 })
  // The district in the answer says rate 1, but the 1.3 beside it is what counts.
  expect([serving(), domain().all_stage[1]?.rate]).toEqual([[child?.id, consort?.id], 1.3])
  const { rate: _, ...left } = district
  page.server.by_hand({ CS_HY_ASSIGN: { state: 1, stage_info: [left] } })
  ask({ ...assign, type: 4 })
  // This answer names neither officers nor a rate, so the list is emptied and the rate falls to 1.
  // After recruiting, a missing rate keeps the old one instead.
  expect([serving(), domain().all_stage[1]?.rate]).toEqual([[], 1])
})

test('a district without room for more workers says what would make room, if anything does', () => {
  const refused = (battle_pass: object, human_num: number) => {
    const page = play('old1', undefined, {
      CS_HY_MAIN: { ...BEGUN, battle_pass, stage_info: [{ ...district, human_num }] },
      CS_HY_RECRUIT: { state: 1 },
    })
    ask({ t: OZ_NETS.CS_HY_MAIN }, { t: OZ_NETS.CS_HY_RECRUIT, stage: 1, type: 1 })
    return page.floats().at(-1)
  }
  // The server answers 1, `full`, both times. The text depends on the workers and the road known
  // here: 6 fill the district, 4 do not.
  expect([refused([], 6), refused([], 4)]).toEqual([Lang.hyassign14, Lang.hyassign21])
  const last = ApiTool.getAPI('HY_BATTLE').at(-1)
  const progress = { stage: last?.id, hp: 0 }
  // Behind the last battle no further one allows more workers, so a full district gets another
  // text than at the beginning.
  expect([refused(progress, last?.manpower_limit ?? 0), refused(progress, 1)]).toEqual([
    Lang.hyassign13,
    Lang.hyassign21,
  ])
})

test('several battles with a boss at once count as one of the day, and tell what her best one takes of its life', () => {
  const stage = 10_003
  const life = Number(ApiTool.getAPINode('HY_BATTLE', { id: stage })?.hp)
  const page = play('old1', undefined, {
    CS_HY_MAIN: { ...BEGUN, battle_pass: { stage, hp: life }, max_damage: { damage: life / 8 } },
    CS_HY_FIGHT: { state: 6, stage, type: 2, cishu: 10, cost_gy: 100, res_hp: life / 2, awards: [] },
  })
  ask({ t: OZ_NETS.CS_HY_MAIN }, { t: OZ_NETS.CS_HY_FIGHT, stage, type: 2 })
  // The ten fights together took half of the life, yet the window shows the best single one: an
  // eighth, 12.5%.
  expect(page.bodies('POP_VIEW')).toMatchObject([{ name: 'HYKSRESAlert', param: { cishu: 10, losehp: '12.5%' } }])
  // The day's count rises from 0 to 1, not to 10.
  expect([domain().has_battle, domain().max_damage]).toEqual([1, life / 8])
})

test('whom the tales of the domain bring home finds marrow', () => {
  play('old1')
  const row = district_row(101) ?? expect.fail()
  // Takes the number behind a leading `36#` as a mid; other awards yield an empty list, which
  // flatMap drops. The two results expected below also fix how many such awards there are.
  const won = ApiTool.getAPI('HY_AVG').flatMap(({ award }) => /^36#(\d+)/.exec(String(award))?.[1] ?? [])
  expect(won.map((mid) => may_serve(as_consort({ mid: Number(mid) }), row))).toEqual([true, true])
})
