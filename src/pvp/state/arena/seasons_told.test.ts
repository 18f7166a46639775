/** What the answers of several seasons have in common, as the game's own server writes it. */
import { expect, test, vi } from 'vitest'
import { chat_socket } from '#core/chat/socket'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_name } from '#core/tools/servers'
import type { ByHand } from '#dev/server/by_hand'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { season_tabs } from '../../common/season_tabs'
import { arena_act } from '../arena_acts'
import { CONTEST } from '../contest_rules'
import { season_asks } from '../season_asks'
import { season } from '../seasons'

const NOON = Date.UTC(2026, 2, 4, 4)
const { asura, day_and_night, palaces } = arena_act

/**
 * Clothes come in two shapes, a bare id or an object that adds the colour.
 */
const clothes = [5070, { cloth_id: 4012, use_colorid: 2 }]
const face = { user_id: 9007, name: '云初', avatar: 100_003, frame_id: 3401, clothes }
/**
 * The server says total_num where a row of the ranking says point, so 950 has to turn up there
 * under the other name.
 */
const leader = { ...face, sid_name: '七灯渡', rank: 1, total_num: 950, like_num: 4 }
const guild = { rank: 1, gh_id: 7, gh_name: '听雨楼', gh_logo: 2, gh_sid_name: '七灯渡', total_num: 90, like_num: 1 }

test('a ranking shows the heads and the clothes of players, and the servers of guilds; a heart goes to the list that it names', () => {
  play('act177', NOON, {
    CS_ASURA_PH: { info: { user_rank: [leader], gh_rank: [guild], own: {} } },
    // The answer repeats whom the heart was for and in which list, since the new total of 8 can be
    // placed only by both.
    CS_ASURA_DIANZAN: ({ target_id, type }) => ({ state: 3, target_id, type, num: 1, like_num: 8 }),
  })
  ask({ t: OZ_NETS.CS_ASURA_PH, act_id: asura })
  // A function and not a value, because the rows are compared once before the hearts and once
  // after them.
  const shown = () => season_tabs(asura).map(({ list }) => list[0])
  expect(shown().slice(0, 2)).toMatchObject([
    { ...face, point: 950 },
    { gh_sid_name: '七灯渡', point: 90 },
  ])
  const heart = { t: OZ_NETS.CS_ASURA_DIANZAN, act_id: asura } as const
  // Type 1 means the players and type 4 the guilds. Both totals begin below 8 (4 and 1), so each
  // list must have taken its own answer.
  ask({ ...heart, target_id: 9007, id: 9007, type: 1 }, { ...heart, target_id: 7, id: 7, type: 4 })
  expect(shown().slice(0, 2)).toMatchObject([{ like_num: 8 }, { like_num: 8 }])
})

test('news of the arenas go to the servers that the season names', () => {
  // The servers of a season are the keys of this map, and the news must carry them as numbers:
  // [12, 15].
  const list = { 12: 1, 15: 1 }
  // Four wins before the duel and five after it. Five is a mark in NEWS of the asura rules, which
  // gives content type 35; a step from 5 to 6 would tell nobody.
  const self_pvp = { success_num: 4, fail_num: 0, total_success: 4 }
  const won = { position: 1, has_occupation: 0 }
  play('act148-177', NOON, {
    CS_ASURA_MAIN: { state: 4, list, serverList: [{ sid_name: '七灯渡' }], self_pve: { num: 0 }, self_pvp, lq: {} },
    CS_ASURA_PVP_JS: { state: 1, sl: 'succ', self: { success_num: 5, total_success: 5 }, awards: [] },
    CS_KFJJC_MAIN: { state: 0, info: { is_open: 1, list, server_list: [] } },
    CS_KFJJC_FIGHT_JS: { state: 0, info: won },
  })
  // A spy without an implementation of its own still lets the real method run and merely records
  // the frames.
  const sent = vi.spyOn(chat_socket, 'send')
  ask({ t: OZ_NETS.CS_ASURA_MAIN }, { t: OZ_NETS.CS_ASURA_PVP_JS, to_id: 9007, sl: 'succ' })
  const seat = { palace_id: 1, position: 1, type: 1, to_id: 1 }
  // The main page goes first because its answer brings the servers to which the news of the fight
  // is sent.
  ask({ t: OZ_NETS.CS_KFJJC_MAIN }, { t: OZ_NETS.CS_KFJJC_FIGHT_JS, ...seat, sl: 'succ' })
  expect(sent.mock.calls.map(([frame]) => frame)).toMatchObject([
    { servers: [12, 15], content: { type: 35 } },
    { servers: [12, 15], content: { type: 27, palace_name: expect.any(String), palace_cor: expect.anything() } },
  ])
})

// Both seasons share one request for healing, and the act in it decides whose texts are used.
// State 1 picks the text at place 1.
test.each<[who: string, act_id: number, texts: 'nwsjjc28' | 'nwsjjc31']>([
  ['a god', day_and_night, 'nwsjjc31'],
  ['a challenger', palaces, 'nwsjjc28'],
])('%s who is healthy is not healed', (_, act_id, texts) => {
  const page = play('act181', NOON, { CS_KFJJC_JHT_REHP: { state: 1 } })
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id })
  expect(page.floats()).toEqual([Lang[texts][1]])
})

test('the hall between servers opens also while nobody is in it, and knows the servers by their names', () => {
  // No list of persons comes with this answer, as happens while the hall is empty. The popup must
  // open all the same, and the list of heroes must end up empty, not undefined.
  const page = play('act515', NOON, { CS_JJCKF_RANK: { warZoneList: { 3: '晴都春市', 8: '七灯渡' } } })
  fronts.enter_by({ t: OZ_NETS.CS_JJCKF_RANK })
  clock.step(1000)
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'JJCMRTAlert' })
  // The season keeps ids, and the names are found through them: 3 and 8 lead to the two names of
  // the answer, in that order.
  expect(season(CONTEST).servers.map(server_name)).toEqual(['晴都春市', '七灯渡'])
  expect(retrv('HeroProxy').wjgzmingrent).toEqual([])
})

test('opponents by night are met in the order of their boxes, however they are numbered', () => {
  // Box levels run against the ids on purpose: 61 has 2, 62 has 0 and 63 has 1. Sorting by box
  // gives 62, 63, 61, while sorting by id would leave the order as it came.
  const rival = (id: number, bx_level: number) => ({ id, to_id: 9000 + id, bx_level, state: 0, name: '云初' })
  play('act181', NOON, {
    CS_KFJJC3_PVP_SX: { state: 1, data: [rival(61, 2), rival(62, 0), rival(63, 1)], type: 0, step: 0, round_num: 1 },
  })
  ask({ t: OZ_NETS.CS_KFJJC3_PVP_SX, type: 0 })
  expect(retrv('JingJiProxy').kfjjc3.rivals.map(({ id }) => id)).toEqual([62, 63, 61])
})

// With no separate line for her in the answer, the row marked is_own has to serve, for players and
// guilds alike.
test('a ranking without a line of her own has it in its rows', () => {
  const { user_id } = face
  play('act181', NOON, {
    CS_KFJJC3_MAIN: {
      state: 4,
      list: { 12: 1, 15: 1 },
      self_point: 80,
      self_pve: { boss_hp: '[50]' },
      god_data: { god_info: [] },
      user_rank: [leader, { ...face, user_id: Main.USER_ID, is_own: 1, rank: 2, total_num: 80 }],
      gh_rank: [{ ...guild, is_own: 1 }],
    },
  })
  ask({ t: OZ_NETS.CS_KFJJC3_MAIN })
  const [players, guilds] = season_tabs(day_and_night)
  expect([players?.own, guilds?.own]).toMatchObject([
    { rank: 2, point: 80 },
    { rank: 1, point: 90, gh_name: '听雨楼' },
  ])
  // Being found in the rows does not move her to the top: the leader is still first.
  expect(players?.list[0]).toMatchObject({ user_id, sid_name: '七灯渡' })
})

test('the tasks of the day count the battles on the two ladders, and none of the seasons', () => {
  // The type of an empty tuple keeps the literal fitting for each of the answers that use it.
  const awards: [] = []
  const page = play('act148-177', NOON, {
    CS_JJC_FIGHT_CHECK: { state: 3, awards },
    CS_ASURA_PVP_JS: { state: 1, sl: 'succ', self: { success_num: 1 }, awards },
    CS_KFJJC_FIGHT_JS: { state: 2, info: { awards } },
  })
  const counted = () => page.bodies('DAYTASK_FINISH').length
  // One season is won and the other lost, so neither result may count for the day; the fight on
  // the ladder afterwards proves that the notice can be seen at all.
  ask({ t: OZ_NETS.CS_ASURA_PVP_JS, to_id: 9007, sl: 'succ' })
  ask({ t: OZ_NETS.CS_KFJJC_FIGHT_JS, palace_id: 1, position: 1, type: 1, to_id: 1, sl: 'fail' })
  expect(counted()).toBe(0)
  ask({ t: OZ_NETS.CS_JJC_FIGHT_CHECK, to_id: 9007, sl: 'succ' })
  expect(counted()).toBe(1)
})

// Each row pairs an account with its season and with the answers that the server gives once that
// season is over. Duels need two of them, as the brawl is asked about there too.
test.each<[who: string, act_id: number, closed: ByHand]>([
  ['act148', palaces, { CS_KFJJC_MAIN: { state: 1 } }],
  ['act177', asura, { CS_ASURA_MAIN: { state: 0 } }],
  ['act181', day_and_night, { CS_KFJJC3_MAIN: { state: 0 } }],
  ['act189', arena_act.raids, { CS_KFJJC4_MAIN: { state: 0 } }],
  ['act249', arena_act.duels, { CS_KFJJC5_MAIN: { state: 0 }, CS_DX_MAIN: { state: 2 } }],
  ['act500', 500, { CS_DX_MAIN: { state: 2 } }],
])('whoever was there yesterday (%s) hears nothing of a season that has ended since', (who, act_id, closed) => {
  // The season has to be opened with the usual answers first, since only a state that remembers it
  // would try to renew it.
  const page = play(who, NOON)
  const arenas = retrv('JingJiProxy')
  ask(season_asks(act_id).standing, { t: OZ_NETS.CS_DX_MAIN, act_id })
  const run = retrv('Acty2Proxy').get_acty(act_id)
  // The end is kept in seconds and the clock runs in milliseconds; one second ago is enough to be
  // over.
  if (run) run.endTime = clock.now() / 1000 - 1
  page.server.by_hand(closed)
  // Comes before the renewals, so that texts from the opening do not count against the expectation
  // below.
  page.hush()
  arenas.renew_seasons()
  arenas.renew_duels()
  arenas.renew_brawl()
  // Renewals may wait for timers or answers, so silence means something only after time has
  // passed.
  clock.step(3000)
  expect(page.floats()).toEqual([])
})
