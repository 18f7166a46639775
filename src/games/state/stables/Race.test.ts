/*
 * Plays the races against a server whose replies are set by hand, then reads what the proxies hold
 * afterwards. Where a rider matters, the palace is asked for first, because a race keeps just a
 * type and an id and looks the person up by them. The first test needs no replies and drives a
 * race directly.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ask, play } from '#dev/server/playing'
import { Race } from './Race'
import { WORLD_RACE } from './rules'

test('without a rider she would stand for ever, so such a race does not begin', () => {
  const page = play()
  const race = new Race()
  // The count of 2 is still taken over, but a new race has address type 0 and so no rider: begun
  // floats the text and returns before it sets a course.
  race.begun({ race_seq: 1, runner: [{ user_id: 1, name: '云初', rank: 0, is_friend: 0, racer: {} }] }, 2)
  expect([race.course, page.floats()]).toEqual([undefined, [Lang.racing08[1]]])
})

test('her rider and the race stand in records of their own; riders of the game itself have horses of their own', () => {
  const runner = (fields: object) => ({ name: '云初', rank: 0, is_friend: 0, speed: 200, finish_time: 160, ...fields })
  const { server } = play('old1')
  ask({ t: OZ_NETS.CS_HZS_DATA })
  const [child] = retrv('PalaceProxy').hzs_list1
  const others = [runner({ user_id: 0, avatar: 'xdz' }), runner({ user_id: 7, avatar: 34, racer: { avatar: 51_102 } })]
  server.by_hand({
    CS_RACING_MAIN: { state: 0, is_race_open: 1, racer_info: { racer_id: child?.id, racer_type: 1 } },
    CS_RACING_BEGIN: {
      state: 0,
      start_info: { remain_num: 4, race_seq: 9, runner: [...others, runner({ user_id: 1 })] },
    },
  })
  ask({ t: OZ_NETS.CS_RACING_MAIN }, { t: OZ_NETS.CS_RACING_BEGIN })
  const { rider, left, course } = retrv('RacingProxy').home
  expect([rider?.id, left, course?.seq]).toEqual([child?.id, 4, 9])
  // User 0 with the picture xdz gets the horse found through the table, user 7 keeps the racer
  // that was sent, and the last runner was sent none, so her racer is an empty object.
  expect(course?.runners.map(({ racer }) => racer.avatar)).toEqual(['51194', 51_102, undefined])
})

test('whom she has chosen has left the palace: who rode before still rides', () => {
  const { server } = play('old1')
  ask({ t: OZ_NETS.CS_HZS_DATA })
  const [rider, chosen] = retrv('PalaceProxy').hzs_list1.map(({ id }) => Number(id))
  server.by_hand({
    CS_RACING_MAIN: { state: 0, is_race_open: 1, racer_info: { racer_id: rider, racer_type: 1 } },
    CS_RACING_SELECT: { state: 3 },
  })
  // The reply holds nothing but state 3, so the handler learns from the request who is gone; the
  // racer_id here must be the chosen one.
  ask({ t: OZ_NETS.CS_RACING_MAIN }, { t: OZ_NETS.CS_RACING_SELECT, racer_id: chosen ?? 0, racer_type: 1 })
  const left = retrv('PalaceProxy').hzs_list1.map(({ id }) => Number(id))
  expect([Number(retrv('RacingProxy').home.rider?.id), left.includes(rider ?? 0), left.includes(chosen ?? 0)]).toEqual([
    rider,
    true,
    false,
  ])
})

test('the race between servers tells its step, who leads, and what she has left of it', () => {
  const leader = {
    user_id: 9,
    name: '沈青',
    sid_name: '春風',
    avatar: 5,
    frame_id: 0,
    rank: 1,
    finish_time: 97.5,
    like_num: 4,
  }
  play('act281', undefined, {
    CS_RACING_WGMS_MAIN: {
      state: 4,
      activityStatus: 4,
      is_can: 1,
      step: 2,
      step_end_time: 1_900_000_000,
      person_data: { best_finish_time: 101.2 },
      num_data: { num: 3, buy_num: 1 },
      skill_add: {},
      war_list: ['春風', '秋月'],
      rank_data: [leader],
      likeNum: { 1: { num: 3 }, 2: { num: 2 } },
      self_like_num: 250,
      ex_data: [{ ex_id: 28_101, num: 2 }],
    },
  })
  ask({ t: OZ_NETS.CS_RACING_WGMS_MAIN })
  const { world, step, may_ride, servers, best, may_like } = retrv('RacingProxy')
  // The 250 likes count because step 2 is past the first, and they are rounded down to 2 metres a
  // second.
  expect([world.left, world.bought, world.best_time, world.extra.at(-1)]).toEqual([3, 1, 101.2, 2])
  expect(retrv('JingJiProxy').exchanged(WORLD_RACE)).toEqual({ 28101: 2 })
  // Likes given are read under step 2, where 2 of the 3 are used, so one more is allowed; the 3
  // under step 1 no longer matter.
  expect([step, may_ride, servers, best[0]?.like_num, may_like]).toEqual([2, true, ['春風', '秋月'], 4, true])
})
