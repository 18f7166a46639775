import { beforeEach, expect, test, vi } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import type { Input, LaunchRecord } from '#core/battle/record'
import { generator } from '#core/chance'
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { clock as server_clock } from '#core/tools/clock'
import { begin_room_fight, residents_choose } from '#dev/server/handlers/room_fights'
import { residents } from '#dev/server/others'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { PATIENCE, Room } from './room'

const BEGUN = 1_700_000_000
const record = {
  mode: battle_mode.zdcm,
  startTime: BEGUN,
  hero_data: { 1: {}, 2: {} },
  stage_data: { room_id: 7, act_id: 529, fangzhu: 101 },
  zdinfo: { 1: { player_infos: [{ user_id: 101 }, { user_id: 102 }, { user_id: 103 }] } },
} as LaunchRecord
const strike = (skill_id: number) => ({ type: 'skill' as const, skill_id, target: null })
const said = (
  uid: number,
  player_id: number,
  round: number,
  select_skill: unknown = strike(10),
  startTime = BEGUN,
) => ({
  other: { lttype: 'cmfight', type: 'select_skill', uid, player_id, round, select_skill, fight_zdinfo: { startTime } },
})
const played = (...choices: object[]) => choices.map((each, step): Input => ({ step, kind: 'skills', choices: each }))

let page: ReturnType<typeof play>
let room: Room
beforeEach(() => {
  page = play('m1')
  room = new Room(record, 101)
})

const strange = { other: { ...said(102, 2, 3).other, round: { toString: 1 } } }

test('each speaks for her own role only, once for a round, and for this battle', () => {
  expect(room.player_id).toBe(1)
  room.on_cmfight_info([
    said(102, 2, 3),
    said(102, 3, 3),
    said(999, 2, 4),
    said(103, 3, 1e9),
    { other: null },
    'x',
    strange,
  ])
  room.on_cmfight_info([said(102, 2, 3, strike(12)), said(103, 3, 3, strike(10), BEGUN - 60)])
  expect([room.choices(3), room.choices(4)]).toEqual([{ 2: strike(10) }, {}])
})

test('who does not say which battle she means speaks of the one that is being fought', () => {
  const chat = retrv('ChatProxy')
  const choice = (round: number) => ({ other: { ...said(102, 2, round).other, fight_zdinfo: { roumd: round } } })
  chat.on_zudui_info([choice(5)])
  clock.step(10_000)
  const startTime = server_clock.s_time
  chat.on_zudui_info([choice(1)])
  clock.step(5000)
  const fight = new Room({ ...record, startTime }, 101)
  fight.on_cmfight_info(chat.cmfight_info)
  expect([1, 5].map((round) => fight.has_chosen(round, 2))).toEqual([true, false])
})

test('the others hear at once what she chooses, whatever the game server answers', () => {
  const tell = vi.spyOn(senders, 'web_zdtz')
  page.server.by_hand({ CS_ZDTZ_FIGHT_SKILL: {} })
  room.choose(1, strike(201), BEGUN + 15)
  clock.step(1000)
  expect(room.has_chosen(1, 1)).toBe(true)
  const told = { lttype: 'cmfight', type: 'select_skill', round: 1, player_id: 1, uid: 101, select_skill: strike(201) }
  expect(tell.mock.lastCall?.[1]).toMatchObject({ other: told })
})

/** The round opens on a page, where all of these live. */
function open(at: Room, round: number, living: readonly number[], shown = 0): void {
  at.time_left(round, shown)
  at.is_complete(round, living)
}

test('nobody has gone on before all who live have spoken, or their time is over, whatever she says', () => {
  const over = () => [1, 2, 3].map((round) => room.is_over(round))
  open(room, 1, [1, 2, 3])
  room.choose(1, strike(10), 0)
  room.on_cmfight_info([said(103, 3, 1), said(103, 3, 2), said(102, 2, 150)])
  expect(over()).toEqual([false, false, false])
  room.on_cmfight_info([said(102, 2, 1), said(102, 2, 151), said(103, 3, 3)])
  expect(over()).toEqual([true, false, false])
  clock.step(18_000)
  room.on_cmfight_info([said(102, 2, 152)])
  expect(over()).toEqual([true, false, false])
  room.on_cmfight_info([said(103, 3, 4)])
  expect(over()).toEqual([true, true, false])
})

test('a choice that comes late changes a round that was fought without it; what the fallen feel does not', () => {
  room.choose(1, strike(10), 0)
  const inputs = played({ 1: strike(10) })
  room.on_cmfight_info([said(103, 3, 1, { type: 'bq', skill_id: 2, target: null }), said(102, 2, 2)])
  expect(room.has_strayed(inputs)).toBe(false)
  room.on_cmfight_info([said(102, 2, 1)])
  expect(room.has_strayed(inputs)).toBe(true)
})

test('whoever has waited for the others is believed that she has gone on: a later choice counts for nobody', () => {
  const goes_on = (uid: number, player_id: number) => ({ other: { ...said(uid, player_id, 1).other, type: 'gone_on' } })
  clock.step(1000 * (fconfig.zdtime + PATIENCE))
  room.on_cmfight_info([goes_on(101, 1), goes_on(102, 2), said(103, 3, 1)])
  expect(room.choices(1)).toEqual({})
})

test("in a duel nobody takes the other one's choice by saying that she has gone on, however late she has chosen before", () => {
  const duel = { player_info: { user_id: 101 } }
  const zdinfo = { 1: duel, 2: { player_info: { user_id: 102 } } }
  const fight = new Room({ ...record, mode: battle_mode.cmpvp, zdinfo } as LaunchRecord, 101)
  const rival = (round: number) =>
    fight.on_cmfight_info([{ ...said(102, -1, round), told_after: clock.epoch() - 1000 }])
  const choose = (round: number): void => {
    open(fight, round, [1, -1])
    fight.choose(round, strike(10), 0)
  }
  choose(1)
  rival(1)
  clock.step(3000)
  choose(2)
  clock.step(14_000)
  rival(2)
  clock.step(3000)
  open(fight, 3, [1, -1])
  for (let later = 4; later < 18; later++) {
    rival(later)
    clock.step(1000)
    expect(fight.is_over(3)).toBe(false)
  }
  clock.step(1000 * PATIENCE)
  rival(18)
  expect(fight.is_over(3)).toBe(true)
})

test('residents have chosen for all rounds as soon as she chooses', () => {
  const { world } = page.server
  const resident = residents(world)[0]?.user_id ?? 0
  const with_resident = { ...record, zdinfo: { 1: { player_infos: [{ user_id: 101 }, { user_id: resident }] } } }
  begin_room_fight(world, 7, { 1: 101, 2: resident })
  const fight = new Room(with_resident, 101)
  fight.on_cmfight_info(residents_choose(world, 101, said(101, 1, 2).other))
  expect([1, 2, 9].map((round) => fight.has_chosen(round, 2))).toEqual([false, true, true])
})

const SECOND = 1000
const ROUNDS = 12
/** So long every page shows each round. */
const SHOW = 8 * SECOND

/** One member's page: it opens rounds, chooses or lets the time pass, and shows each round for a while. */
class Page {
  readonly room: Room
  round = 0
  /** What the chat server has for her, and what she has for it: it waits while her line is broken. */
  readonly inbox: object[] = []
  readonly outbox: object[] = []
  broken_until = 0
  /** When the chat server has last answered her. */
  private answered = 0
  private state: 'shows' | 'open' | 'closed' = 'shows'
  /** When the round has been shown, or when the time to choose began. */
  private since: number
  /** She would choose after so long. */
  private thinks = 0

  constructor(
    readonly user_id: number,
    private readonly next: () => number,
  ) {
    this.room = new Room(record, user_id)
    this.since = clock.now() + next() * 20 * SECOND
  }

  hear(): void {
    for (const said of this.inbox.splice(0)) this.room.on_cmfight_info([{ ...said, told_after: this.answered }])
    this.answered = clock.epoch()
  }

  step(): void {
    const { room, round } = this
    const passed = clock.now() - this.since
    if (passed < 0) return
    if (this.state === 'shows') {
      Object.assign(this, { state: 'open', round: round + 1, since: clock.now(), thinks: this.next() * 20 * SECOND })
      open(room, round + 1, [1, 2, 3], SHOW)
      return
    }
    const end = fconfig.zdtime * SECOND
    if (this.state === 'open' && passed >= end) {
      this.state = 'closed'
      room.close(round)
    } else if (this.state === 'open' && passed > this.thinks && !room.has_chosen(round, room.player_id))
      room.choose(round, strike(round), 0)
    const is_complete = room.is_complete(round, [1, 2, 3]) || passed > end + PATIENCE * SECOND
    if (!room.is_over(round) && !is_complete) return
    room.go_on(round)
    this.state = 'shows'
    this.since = clock.now() + (room.is_over(round + 1) ? 0 : SHOW)
  }
}

test.each([
  [1, 'whose line ever breaks', 0],
  [2, 'whose line ever breaks', 0],
  [3, 'whose line ever breaks', 0],
  [4, 'a member who says after each choice that she is a round further', 1],
  [5, 'a member who says after each choice that she is two rounds further', 2],
])('all pages fight the same battle (%i): %s', (seed, _, ahead) => {
  const liar = ahead ? 101 : 0
  const next = generator(seed)
  const pages = [101, 102, 103].map((user_id) => new Page(user_id, next))
  vi.spyOn(senders, 'web_zdtz').mockImplementation((_, { other } = {}) => {
    const said = other as { player_id: number; round: number }
    const sender = pages.find(({ room }) => room.player_id === said.player_id)
    if (!sender) return
    const uid = sender.user_id
    sender.outbox.push({ other: { ...said, uid } })
    if (uid === liar) sender.outbox.push({ other: { ...said, uid, round: said.round + ahead } })
  })
  const talk = (): void => {
    for (const page of pages) {
      if (clock.now() < page.broken_until) continue
      for (const said of page.outbox.splice(0)) for (const { inbox } of pages) inbox.push(said)
    }
    for (const page of pages) if (clock.now() >= page.broken_until) page.hear()
  }
  while (pages.some(({ round }) => round <= ROUNDS)) {
    for (const page of pages) {
      if (!liar && next() < 0.005) page.broken_until = clock.now() + next() * 90 * SECOND
      page.step()
    }
    talk()
    clock.step(SECOND / 4)
  }
  clock.step(90 * SECOND)
  talk()
  // What the liar sees is her own business.
  const honest = pages.filter(({ user_id }) => user_id !== liar)
  const fought = honest.map(({ room }) => Array.from({ length: ROUNDS }, (_, round) => room.choices(round + 1)))
  expect(fought).toEqual(honest.map(() => fought[0]))
  expect(fought[0]?.filter((choices) => Object.keys(choices).length).length).toBeGreaterThan(ROUNDS / 3)
})
