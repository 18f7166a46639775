/*
 * Plays the assessment and its sister ladder against scripted answers and checks the state that is
 * left, the texts shown and the red dots. A battle is always prepared by naming the current enemy
 * before its report, as no real fight takes place. Rules that need no server, such as the opening
 * hour of the list for points, are called directly. Cases that hold for both ladders run once for
 * each act.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { may_like } from '#core/tools/likes'
import { ask, play } from '#dev/server/playing'
import { own_row } from '#ui/ranks/places'
import { season_tabs } from '../common/season_tabs'
import { arena_act } from './arena_acts'
import { patrol_contest_refusal } from './contest_rules'
import { season } from './seasons'

const act_id = arena_act.patrols
const rival = { id: 3, to_id: 9003, type: 2, bx_level: 6, state: 0, name: '乌兰朵' }
const best = { user_id: 9001, name: '萧折枝', rank: 1, total_num: 900 }

test('the assessment shows its rivals and its hall of fame, and goes on after battles and likes', () => {
  // Changed halfway through, so the same report is first accepted and later refused.
  let end: object = { state: 4, self: { num: 280 }, pvp_id: 3, sl: 'succ', awards: [] }
  const page = play('act273', undefined, {
    CS_XBS_SMKH_MAIN: {
      state: 4,
      personData: { num: 100 },
      today_pvp_challenge_num: 1,
      pvp_inf: [rival],
      userRankList: [{ ...best, likeTotal: 5 }],
      likeNum: { 1: { num: 1 } },
    },
    CS_XBS_SMKH_FIGHT: { state: 4 },
    // A function, so that `end` is read with each request; the bare object would fix the first
    // answer for the whole test.
    CS_XBS_SMKH_FIGHT_OVER: () => end,
    CS_XBS_MRT: {
      state: 3,
      warList: [{ sid: 1 }],
      lastRankList: [{ ...best, hall_likeTotal: 7 }],
      lastRankTwoList: [{ ...best, hall_likeTotal: 2 }],
      likeNum: { num: 1 },
      likeNumTwo: { num: 1 },
    },
    CS_XBS_SMKH_ZAN: ({ to_id }) => ({ state: 5, act_id, type: 2, to_id, num: 0, like_num: 3 }),
    CS_KFJJC5_ZAN: ({ to_id }) => ({ state: 5, act_id, type: 4, to_id, num: 0, like_num: 8 }),
  })
  const arena = retrv('JingJiProxy')
  ask({ t: OZ_NETS.CS_XBS_SMKH_MAIN, act_id })
  expect(arena.contest(act_id)).toMatchObject({ points: 100, fought: 1, rivals: [rival] })
  expect(season(act_id).pve_rank).toMatchObject([{ user_id: 9001, point: 900, like_num: 5 }])

  // The report names only an id, and the enemy set here is what the answer is matched with.
  arena.cur_enemy = { ...rival, combatData: { query: {} } }
  const report = { t: OZ_NETS.CS_XBS_SMKH_FIGHT_OVER, act_id, pvp_id: 3, sl: 'succ', detail: '' } as const
  ask(report)
  expect(arena.contest(act_id)).toMatchObject({ points: 280, rivals: [{ state: 1 }] })
  // A refusal shows the text at the place of its state, 3, and leaves the 280 points alone.
  end = { state: 3 }
  ask(report)
  expect([page.floats().at(-1), arena.contest(act_id).points]).toEqual([Lang.xbssm10[3], 280])

  ask({ t: OZ_NETS.CS_XBS_MRT, act_id })
  // Whether the server counts the likes that she has given or those that are left: she may like somebody.
  expect(
    [season(act_id).likes[2], ...season(act_id).fame.map(({ given }) => given)].map((each) => may_like(each)),
  ).toEqual([true, true, true])
  // Two different requests serve the two halls. The one of the assessment lifts the second hall
  // from 2 to 3, the other lifts the first from 7 to 8.
  ask({ t: OZ_NETS.CS_XBS_SMKH_ZAN, act_id, to_id: 9001 }, { t: OZ_NETS.CS_KFJJC5_ZAN, act_id, to_id: 9001 })
  expect(season(act_id).fame).toMatchObject([
    { entries: [{ like_num: 8 }], given: { num: 1 } },
    { entries: [{ like_num: 3 }], given: { num: 1 } },
  ])
  expect(page.floats().at(-1)).toBe(Lang.kfjjc560[5])
})

test('its list for points opens at five on the second day, also when the season has begun at noon', () => {
  // The season starts at noon, UTC+8. Seventeen hours later it is five in the morning of the next
  // day; one second less is still too early. The 50 points are the same both times, so the hour
  // alone decides.
  const noon = Date.UTC(2026, 2, 4, 4) / 1000
  const refusals = [17 * 3600 - 1, 17 * 3600].map((later) => patrol_contest_refusal(noon, 50, noon + later))
  expect(refusals).toEqual(['early', undefined])
})

test.each([
  ['act273', act_id],
  ['act249', arena_act.duels],
])('her place on a ladder counts, although no score belongs to it: %s', (who, act) => {
  play(who)
  // The place is the second argument, 12. The large my_num is no score and must not be shown as
  // one, so the point stays undefined while the place is kept.
  season(act).kfjjc_rank({ user_rank: [], own: { my_num: 455_665 } }, 12)
  const [ladder] = season_tabs(act)
  expect(ladder?.own?.point).toBeUndefined()
  expect(own_row({ rows: [], own: ladder?.own })?.rank).toBe(12)
})

test.each([
  ['act273', act_id, 'risk_xbskh_dz'],
  ['act249', arena_act.duels, 'risk_kfjjc5_dz'],
])('the ranking is lit while she may like one of the best: %s', (who, act, dot) => {
  play(who)
  const lit = () => retrv('DataProxy').get_tishi(dot)
  ask({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id: act })
  const before = lit()
  const [best] = retrv('JingJiProxy').season_ladder(act).leaders
  const heart = { t: OZ_NETS.CS_KFJJC5_ZAN, act_id: act, to_id: best?.user_id ?? 0 } as const
  // Two hearts leave the dot lit and the third puts it out, so it follows the likes that remain
  // and not the first one given.
  ask(heart, heart)
  const between = lit()
  ask(heart)
  expect([before, between, lit()]).toEqual([1, 1, 0])
})

test('the assessment counts the stars of its own hero as soon as she has come to the game', () => {
  const page = play('act273', undefined, {
    CS_XBS_SMKH_MAIN: { state: 4, personData: { num: 100 }, pvp_inf: [rival] },
    CS_XBS_SMKH_FIGHT_OVER: { state: 4, self: { num: 280 }, pvp_id: 3, sl: 'succ', awards: [] },
  })
  // Her heroes must be known first, because one of them serves as the pattern for the added hero.
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const own = retrv('HeroProxy')
  const [any] = own.hero_arr
  const rows = ApiTool.getAPI('HERO')
  // The old rows are kept, as her other heroes still need theirs; the new row copies the first and
  // changes only the id.
  set_table('HERO', [...rows, { ...rows[0], id: 100 }])
  set_table('KFJJCCSJJ', [{ type: 29, star: 40, point: 7 }])
  // The hero joins before the assessment is asked for, with 40 stars to match the single support
  // row above.
  if (any) own.add_hero({ ...any, id: 9100, mid: 100, csjx: { 1: { id: 1, form: 1, status: 1, star: 40 } } })
  ask({ t: OZ_NETS.CS_XBS_SMKH_MAIN, act_id })
  retrv('JingJiProxy').cur_enemy = { ...rival, combatData: { query: {} } }
  ask({ t: OZ_NETS.CS_XBS_SMKH_FIGHT_OVER, act_id, pvp_id: 3, sl: 'succ', detail: '' })
  const { param } = page.bodies('POP_VIEW').at(-1) as { param: { showarr: object[] } }
  expect(param.showarr).toContainEqual({ info: `${Lang.xbssm12}：`, val: 42 })
})
