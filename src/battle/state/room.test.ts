import { beforeEach, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord } from '#core/battle/record'
import type { Visit } from '#dev/server/define'
import { begin_room_fight, handlers } from '#dev/server/handlers/room_fights'
import { residents } from '#dev/server/others'
import { play } from '#dev/server/playing'
import type { Player, World } from '#dev/server/World'
import { Room } from './room'

const record = {
  mode: battle_mode.zdcm,
  hero_data: { 1: {}, 2: {} },
  stage_data: { room_id: 7, act_id: 529, fangzhu: 101 },
  zdinfo: { 1: { player_infos: [{ user_id: 101 }, { user_id: 102 }, { user_id: 103 }] } },
} as LaunchRecord
const strike = (skill_id: number) => ({ type: 'skill' as const, skill_id, target: null })
const said = (uid: number, player_id: number, round: number, select_skill: unknown = strike(10)) => ({
  other: { lttype: 'cmfight', type: 'select_skill', uid, player_id, round, select_skill },
})

let world: World
const ask = (user_id: number, fields: object) =>
  handlers.CS_ZDTZ_FIGHT_SKILL?.(
    { room_id: 7, room_user_id: 101, act_id: 529, round: 0, roumd: 0, hero_id: 0, skill: null, ...fields },
    { world, player: { user_id } as Player } as Visit,
  )
const choose = (user_id: number, hero_id: number, round: number, skill: unknown = strike(10)) =>
  ask(user_id, { hero_id, round, roumd: round, skill: JSON.stringify(skill) })

beforeEach(() => {
  world = play('m1').server.world
  begin_room_fight(world, 7, { 1: 101, 2: 102 })
})

test('a message for a later round is kept until that round comes, and a sender speaks for her own role only', () => {
  const room = new Room(record, 101)
  expect(room.player_id).toBe(1)
  room.on_cmfight_info([said(102, 2, 3), said(102, 3, 3), said(999, 2, 4), said(103, 3, 1e9), { other: null }, 'x'])
  expect(room.choices(3)).toEqual({ 2: strike(10) })
  expect([room.max_round, room.has_chosen(3, 2), room.has_chosen(3, 3)]).toEqual([3, true, false])
  room.on_cmfight_info([said(102, 2, 3, strike(12))])
  expect(room.choices(3)).toEqual({ 2: strike(10) })
  room.on_cmfight_info(undefined)
})

test('the server takes the first choice of whoever commands the role, in the round that is open', () => {
  expect(choose(101, 1, 1, strike(201))).toMatchObject({ state: 1, rounds: [], ready: [1] })
  choose(101, 1, 1, strike(202))
  choose(101, 2, 1, strike(202))
  choose(102, 2, 2, strike(202))
  ask(102, { hero_id: 2, round: 1, skill: '{"type":"skill"' })
  expect(choose(999, 2, 1)).toEqual({ state: 0 })
  expect(ask(101, { room_id: '__proto__' })).toEqual({ state: 0 })
  expect(ask(102, { roumd: 1 })).toMatchObject({ rounds: [{ 1: strike(201) }] })
})

test('two members who close the same round close one, and both get the same choices', () => {
  choose(101, 1, 1, strike(201))
  choose(102, 2, 1, strike(10))
  const answers = [101, 102].map((user_id) => ask(user_id, { roumd: 1 }))
  expect(answers[0]).toEqual(answers[1])
  expect(answers[0]?.rounds).toEqual([{ 1: strike(201), 2: strike(10) }])
})

test('residents choose at once', () => {
  const [resident] = residents(world) as [Player]
  begin_room_fight(world, 8, { 1: 101, 2: resident.user_id })
  expect(ask(101, { room_id: 8 })?.ready).toEqual([2])
})

test('her choice is told to the others when the server has it', () => {
  const room = new Room(record, 101)
  room.choose(1, strike(201))
  expect(room.has_chosen(1, 1)).toBe(false)
  room.on_rounds({ state: 1, room_id: 8, rounds: [], ready: [1] })
  expect(room.has_chosen(1, 1)).toBe(false)
  room.on_rounds({ state: 1, room_id: 7, rounds: [], ready: [1] })
  expect(room.has_chosen(1, 1)).toBe(true)
  room.on_rounds({ state: 1, room_id: 7, rounds: [{ 1: strike(201) }], ready: [] })
  expect([room.closed.length, room.has_chosen(2, 1)]).toEqual([1, false])
})
