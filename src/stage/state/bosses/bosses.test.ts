/*
 * Runs the boss stages and their contest against canned server replies. `play` sets the replies by
 * the name of the request, `ask` sends requests in the order given, and the checks then read what
 * reached WSFProxy, the contest's rows or the floating texts. Order matters, since a later reply
 * has to find the state that an earlier one left. Where a reply must change midway, `by_hand`
 * replaces it before the next request.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { season_tabs } from '#pvp/common/season_tabs'
import { BOSS_SUPPORT, boss_ask, boss_sweep } from './boss_rules'
import { BOSS_CONTEST } from './contest_rules'

test('whoever of her guild has awakened several forms of the hero supports her with each of them', () => {
  const room = { stage: 1, data: [{ stage: 1, res_num: 2, cold_time: 0 }], has_pass: [], type: 1 }
  const supports = (totalAwakeStar: object): number => {
    play('old1', undefined, { CS_WSF_FRESH: { ...room, totalAwakeStar } })
    ask({ t: OZ_NETS.CS_WSF_FRESH, type: boss_ask.refresh })
    return support_count(retrv('WSFProxy').awakenings, BOSS_SUPPORT)
  }
  // One form, sent as a bare string, sets the measure. Two forms under one hero, one as text and
  // one as a number, must then give exactly twice as much.
  const alone = supports({ 7: '7' })
  expect(alone).toBeGreaterThan(0)
  expect(supports({ 7: { 1: '7', 2: 7 } })).toBe(2 * alone)
})

test('an answer about the quiz that says nothing of the bosses leaves them and those who support her', () => {
  // `boss_num` is here, but neither `data` nor `stage`: a handler that took missing fields as
  // empty would wipe the raids.
  const quiz = { guessData: { type: 1, answered_num: 2, buff_add: [] }, today_num: 1, week_num: 1, boss_num: 0 }
  const data = [{ stage: 1, res_num: 2, cold_time: 0 }]
  play('old1', undefined, {
    CS_WSF_FRESH: { stage: 1, data, has_pass: [], type: 1, totalAwakeStar: { 7: '7' } },
    CS_WSF_MAIN: quiz,
  })
  ask({ t: OZ_NETS.CS_WSF_FRESH, type: boss_ask.refresh }, { t: OZ_NETS.CS_WSF_MAIN })
  const { awakenings, wsf_info } = retrv('WSFProxy')
  expect([support_count(awakenings, BOSS_SUPPORT) > 0, wsf_info.raids]).toEqual([true, data])
})

// Without `my_num` the points fall back on the `max_damage` of 9000 told on entering; with it,
// 9500 wins. Both come as text and must end up as numbers.
test.each([
  ['only her place', { rank: '120' }, 9000],
  ['her score, too', { rank: '120', my_num: '9500' }, 9500],
])('below the ranking of the contest stands her own line, where it tells %s', (_what, own, point) => {
  play('act525', undefined, {
    CS_WSF_QS_MAIN: { state: 0, personData: { max_damage: '9000' }, war_list: [], skillData: [] },
    CS_WSF_QS_PH: { state: 0, warZoneList: [], personalListMsg: [], own },
  })
  // Entering comes first, since that reply carries the damage that the first row falls back on.
  ask({ t: OZ_NETS.CS_WSF_QS_MAIN }, { t: OZ_NETS.CS_WSF_QS_PH, act_id: BOSS_CONTEST })
  expect(season_tabs(BOSS_CONTEST)[0]?.own).toMatchObject({ rank: 120, point })
})

test('whoever has never been in the contest claims her first fights there', () => {
  // An empty array stands where a record is expected. Its fields read as undefined and become 0,
  // so the 3 fights added make `claimed` and `left` 3 each.
  play('act525', undefined, {
    CS_WSF_QS_MAIN: { state: 0, personData: [], war_list: [], skillData: [] },
    CS_WSF_QS_LQ: { state: 0, add_num: 3 },
  })
  ask({ t: OZ_NETS.CS_WSF_QS_MAIN }, { t: OZ_NETS.CS_WSF_QS_LQ })
  expect(retrv('WSFProxy').qs_info).toMatchObject({ claimed: 3, left: 3, max_damage: 0, talent_num: 0 })
})

test.each([
  ['more with a higher VIP level', 0, 'kfjjc438'],
  ['no more', 99, 'kfjjc439'],
] as const)('whoever has fought as often as she may today hears that there are %s', (_what, vip, text) => {
  const page = play('old1', undefined, { CS_WSF_BATTLE: { state: 6 }, CS_WSF_YJSD: { state: 6 } })
  retrv('GameProxy').user_vip = vip
  const sweep = { t: OZ_NETS.CS_WSF_YJSD, stage: 1, num: 10 } as const
  ask({ t: OZ_NETS.CS_WSF_BATTLE, stage: 1 }, sweep)
  // The same state with `type` 2 has a text of its own, which the VIP level does not alter: hence
  // kfjjc458 in both rows.
  page.server.by_hand({ CS_WSF_YJSD: { state: 6, type: 2 } })
  ask(sweep)
  expect(page.floats()).toEqual([Lang[text], Lang[text], Lang.kfjjc458])
})

test('bosses that she has felled count for her fund, also when she enters again and is told of no victories', () => {
  const data = [{ stage: 1, res_num: 5, cold_time: 0 }]
  play('old1', undefined, {
    CS_WSF_MAIN: { stage: 1, data, has_pass: { 1: 1 }, today_num: 0, week_num: 0 },
    CS_WSF_YJSD: { state: boss_sweep.done, battle_num: 2, is_kill: 1, item_num: 1 },
  })
  const enter = { t: OZ_NETS.CS_WSF_MAIN } as const
  // The sweep adds 2 victories to none. The second entry gets the first reply again, which has no
  // count of victories, and must not undo the 2.
  ask(enter, { t: OZ_NETS.CS_WSF_YJSD, stage: 1, num: 2 }, enter)
  expect(retrv('WSFProxy').get_boss_num()).toBe(2)
})

test('a boss that falls once more without a battle is settled by the request that settles battles, too', () => {
  const room = { stage: 1, data: [{ stage: 1, res_num: 5, cold_time: 0 }], has_pass: { stage: 1 } }
  const page = play('old1', undefined, {
    CS_WSF_MAIN: { ...room, today_num: 0, week_num: 0 },
    CS_WSF_FRESH: { ...room, type: boss_ask.refresh },
    // The reply depends on the request: only `type` 1 gets a kill, so a sweep sent with another
    // type would fail the count below.
    CS_WSF_BATTLE: ({ type }) => (Number(type) === 1 ? { state: 9, is_kill: 1, item_num: 13 } : { state: 2 }),
  })
  ask({ t: OZ_NETS.CS_WSF_MAIN })
  const bosses = retrv('WSFProxy')
  bosses.sweep_boss(1, 1)
  clock.step(1000)
  expect([bosses.get_boss_num(), bosses.lives_of(1)]).toEqual([1, 5])
  expect(page.bodies('POP_VIEW')).toMatchObject([{ name: 'JJCKuaFu4KSRESAlert', param: { num: 1 } }])
  // Now the request is refused. That has to float one text, and the success before it none, as a
  // single entry is expected.
  page.server.by_hand({ CS_WSF_BATTLE: { state: 6 } })
  bosses.sweep_boss(1, 1)
  clock.step(1000)
  expect(page.floats()).toEqual([Lang.kfjjc435])
})
