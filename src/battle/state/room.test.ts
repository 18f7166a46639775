/*
 * Feeds chat messages to a Room and checks which choices it takes from other members and when it
 * counts a round as over. Messages are built by small helpers, and time passes by stepping the
 * clock, since both the moment a word was told and the time to choose matter. The last part runs
 * several simulated pages, each with its own Room, over slow or broken lines, and compares what
 * they have fought round by round. All pages must end with the same choices, or the members would
 * see different battles.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import type { Input, LaunchRecord } from '#core/battle/record'
import { generator } from '#core/chance'
import { senders } from '#core/chat/send'
import { chat_socket } from '#core/chat/socket'
import { retrv } from '#core/facade/proxies'
import { server_clock } from '#core/tools/server_clock'
import { begin_room_fight, residents_choose } from '#dev/server/handlers/room_fights'
import { residents } from '#dev/server/others'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { PATIENCE, Room } from './room'
import { seal_for, word_for } from './seal'

const BEGUN = 1_700_000_000
/**
 * The three users sit in seats 1 to 3 in the order of player_infos, and a message names the seat
 * as player_id. startTime tells this battle from another in the same room.
 */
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
/**
 * Steps count from 0, so the first argument holds the choices of round 1.
 */
const played = (...choices: object[]) => choices.map((each, step): Input => ({ step, kind: 'skills', choices: each }))

const SECOND = 1000
/** So long every page shows each round. */
const SHOW = 4 * SECOND

let page: ReturnType<typeof play>
let room: Room
beforeEach(() => {
  page = play('m1')
  room = new Room(record, 101)
})

/**
 * Turning this round into a number or a text throws, because its toString cannot be called. The
 * room has to survive such a message and still read the others.
 */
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
  // Neither of these counts: user 102 has already chosen skill 10 for round 3, and the other
  // message belongs to a battle that began a minute earlier. Before them, 102 spoke for a seat
  // that is not hers, and 999 has no seat at all.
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
  // The room is built after both words came, so it reads them from the chat's store. Without a
  // startTime the moment of hearing decides: round 5 was heard ten seconds before this battle
  // began, round 1 just as it began.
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

describe('where the chat passes on what anybody writes', () => {
  const seal = seal_for('room', BEGUN - 60)
  const player_infos = [{ user_id: 101 }, { user_id: 102, seal }]
  // Only user 102 has a seal here. Her word is made from that seal, the round and the start of the
  // battle, so it fits one round of one battle.
  const sealed_room = (startTime = BEGUN) =>
    new Room({ ...record, startTime, zdinfo: { 1: { player_infos } } } as LaunchRecord, 101)
  const mei = (type: string, round: number, skill_id = 0, word?: string, startTime = BEGUN) => ({
    other: { ...said(102, 2, round, strike(skill_id), startTime).other, type, word },
  })
  const enters = (begun = BEGUN) => mei('gone_on', 0, 0, word_for(seal, { round: 0, begun }), begun)
  const word = word_for(seal, { round: 2, begun: BEGUN })

  test('nobody chooses for another', () => {
    const fight = sealed_room()
    // The bare choice stands before her entrance in the list and is dropped all the same: once she
    // has shown a word that fits, what comes in her name without one does not count.
    fight.on_cmfight_info([mei('select_skill', 1, 66), enters()])
    fight.on_cmfight_info([mei('select_skill', 2, 66), mei('select_skill', 2, 66, seal.split('.')[1])])
    expect([1, 2].map((round) => fight.choices(round))).toEqual([{}, {}])
    fight.on_cmfight_info([mei('select_skill', 2, 10, word)])
    // Who has heard her word repeats it, and makes that of the round before.
    const older = word_for(seal, { round: 1, begun: BEGUN })
    // Round 2 keeps skill 10, and round 1 stays empty although its word fits, since the word of a
    // later round is already out.
    fight.on_cmfight_info([mei('select_skill', 2, 66, word), mei('select_skill', 1, 66, older)])
    expect([1, 2].map((round) => fight.choices(round))).toEqual([{}, { 2: strike(10) }])
  })

  test('nor for a member who has yet to enter, once anybody has; a member with an older page goes on choosing', () => {
    const own = seal_for('room of lan', BEGUN - 60)
    const members = [{ user_id: 101, seal: own }, { user_id: 102, seal }, { user_id: 103 }]
    const fight = new Room({ ...record, zdinfo: { 1: { player_infos: members } } } as LaunchRecord, 101)
    const entrance = { ...said(101, 1, 0).other, type: 'gone_on', word: word_for(own, { round: 0, begun: BEGUN }) }
    // User 101 enters with a word that fits, which is enough to refuse bare choices for 102, who
    // has a seal too. User 103 has no seal, so her bare choices go on counting.
    fight.on_cmfight_info([mei('select_skill', 1, 66), said(103, 3, 1), { other: entrance }])
    fight.on_cmfight_info([mei('select_skill', 1, 66), mei('select_skill', 2, 66), said(103, 3, 2)])
    expect([1, 2].map((round) => fight.choices(round))).toEqual([{ 3: strike(10) }, { 3: strike(10) }])
    fight.on_cmfight_info([mei('select_skill', 2, 10, word)])
    expect(fight.choices(2)).toEqual({ 2: strike(10), 3: strike(10) })
  })

  test('the words of one battle do not help in the next', () => {
    const next = sealed_room(BEGUN + 30)
    const again = [1, 2].map((round) => mei('select_skill', round, 66, word, BEGUN + 30))
    // The seal is the same in both battles and the entrance is made for the new one, so only the
    // start time inside the word can make these choices fail.
    next.on_cmfight_info([enters(BEGUN + 30), ...again])
    expect([1, 2].map((round) => next.has_chosen(round, 2))).toEqual([false, false])
  })

  test('a member whose words get lost on the way chooses all the same', () => {
    const fight = sealed_room()
    // No word that fits has been heard from anybody here, so the bare choice is taken. Refusing it
    // would shut out a member whose entrance was merely lost.
    fight.on_cmfight_info([mei('gone_on', 0), mei('select_skill', 1, 10)])
    expect(fight.choices(1)).toEqual({ 2: strike(10) })
  })
})

test('what she says herself proves that it is hers', () => {
  const seal = seal_for('room', BEGUN - 60)
  const fight = new Room({ ...record, zdinfo: { 1: { player_infos: [{ user_id: 101, seal }] } } } as LaunchRecord, 101)
  const tell = vi.spyOn(senders, 'web_zdtz')
  fight.go_on(0)
  // The spy's last call holds what she has just said. Handing it back as a chat message puts it
  // through the same check as the words of others.
  fight.on_cmfight_info([tell.mock.lastCall?.[1]])
  // The jump from 2 to 150 shows that her word still fits when many rounds between were left out.
  for (const round of [1, 2, 150]) {
    fight.choose(round, strike(round), 0)
    fight.on_cmfight_info([tell.mock.lastCall?.[1]])
    expect(fight.has_told(round, 1)).toBe(true)
  }
})

/**
 * The default for told_after is worked out at each call, so a message carries the moment at which
 * it was built, even if it is handed over later.
 */
const goes_on = (uid: number, player_id: number, round: number, told_after = clock.epoch()) => ({
  ...said(uid, player_id, round),
  other: { ...said(uid, player_id, round).other, type: 'gone_on' },
  told_after,
})

test('a choice that comes late changes a round that was fought without it; what the fallen feel does not', () => {
  room.choose(1, strike(10), 0)
  const inputs = played({ 1: strike(10) })
  // Neither word touches what was fought: the first is of type 'bq' and no choice of a skill, the
  // second is for round 2, while the inputs end with round 1.
  room.on_cmfight_info([said(103, 3, 1, { type: 'bq', skill_id: 2, target: null }), said(102, 2, 2)])
  expect(room.has_strayed(inputs)).toBe(false)
  room.on_cmfight_info([said(102, 2, 1)])
  expect(room.has_strayed(inputs)).toBe(true)
})

test('once a member fights a round, nobody can choose for it any longer', () => {
  room.go_on(0)
  clock.step(SECOND * (fconfig.zdtime + PATIENCE))
  // The order within the list matters. The choice of 102 comes before she says that she fights
  // round 1 and counts; that of 103 comes after it and is too late, but round 2 is still open to
  // her.
  room.on_cmfight_info([said(102, 2, 1), goes_on(102, 2, 1), said(103, 3, 1), said(103, 3, 2)])
  expect([room.choices(1), room.choices(2)]).toEqual([{ 2: strike(10) }, { 3: strike(10) }])
})

test('nobody closes a round for another by saying that she fights it, or one that is further', () => {
  const duel = (user_id: number) => ({ player_info: { user_id } })
  const zdinfo = { 1: duel(101), 2: duel(102) }
  const fight = new Room({ ...record, mode: battle_mode.cmpvp, zdinfo } as LaunchRecord, 101)
  for (let round = 1; round < 4; round++) {
    // Her own step into the round before starts the time of this one, so each pass gets the full
    // zdtime and PATIENCE again.
    fight.go_on(round - 1)
    for (let second = 0; second < fconfig.zdtime + PATIENCE; second++) {
      fight.on_cmfight_info([goes_on(102, -1, round), goes_on(102, -1, 150)])
      expect([round, second, fight.is_over(round)]).toEqual([round, second, false])
      clock.step(SECOND)
    }
    // With the time used up the same claim does count, but it closes just the current round,
    // although it names round 150.
    fight.on_cmfight_info([goes_on(102, -1, 150)])
    expect([fight.is_over(round), fight.is_over(round + 1)]).toEqual([true, false])
  }
})

test('two who say together that they are further take no time to choose from the third', () => {
  const lies = [goes_on(102, 2, 150), goes_on(103, 3, 150)]
  room.go_on(0)
  room.on_cmfight_info(lies)
  clock.step(SECOND * (fconfig.zdtime - 1))
  // The same two messages come again one second before zdtime has passed. Even with both others
  // agreeing, the round has to stay open.
  room.on_cmfight_info(lies)
  expect(room.is_over(1)).toBe(false)
})

test('whose page comes late believes what the others have fought without her', () => {
  const begun = clock.epoch()
  clock.step(60 * SECOND)
  const late = new Room(record, 101)
  // The three words arrive together, but their told_after lies 0, 26 and 52 seconds after begun,
  // as if she had heard them round by round. Nobody speaks of round 3, so it stays open.
  late.on_cmfight_info([0, 1, 2].map((round) => goes_on(102, 2, round, begun + round * 26 * SECOND)))
  late.go_on(0)
  expect([2, 3].map((round) => late.is_over(round))).toEqual([true, false])
})

test('residents have chosen for all rounds as soon as she chooses', () => {
  const { world } = page.server
  const resident = residents(world)[0]?.user_id ?? 0
  const with_resident = { ...record, zdinfo: { 1: { player_infos: [{ user_id: 101 }, { user_id: resident }] } } }
  begin_room_fight(world, 7, { 1: 101, 2: resident })
  const fight = new Room(with_resident, 101)
  fight.on_cmfight_info(residents_choose(world, 101, said(101, 1, 2).other))
  // The residents answer her choice for round 2, so they have chosen from that round on, and round
  // 1 stays without a choice.
  expect([1, 2, 9].map((round) => fight.has_chosen(round, 2))).toEqual([false, true, true])
})

const ROUNDS = 12

/** One member's page: it opens rounds, chooses or lets the time pass, and shows each round for a while. */
class Page {
  readonly room: Room
  round = 0
  /** What the chat server has told her, with when it arrives; and what she has for it, which waits while her line is broken. */
  readonly inbox: { said: object; at: number }[] = []
  readonly outbox: object[] = []
  broken_until = 0
  /** So long a word takes to her. */
  readonly delay: number
  /** When she has asked the chat server for the answer that came last. */
  answered = clock.epoch()
  /**
   * It goes from 'loads' to 'shows' and 'open', and then back to 'shows' for each further round.
   * 'closed' comes between if her time to choose runs out; she then chooses no more, but still
   * waits for the others.
   */
  private state: 'loads' | 'shows' | 'open' | 'closed' = 'loads'
  /** When it has loaded, when the round has been shown, or when the time to choose began. */
  private since: number
  /** She would choose after so long. */
  private thinks = 0

  constructor(
    readonly user_id: number,
    private readonly members: readonly number[],
    private readonly next: () => number,
  ) {
    const player_infos = members.map((user_id) => ({ user_id }))
    this.room = new Room({ ...record, zdinfo: { 1: { player_infos } } } as LaunchRecord, user_id)
    // This lies in the future while the page loads, as it does while a round is shown; step does
    // nothing until it is reached.
    this.since = clock.now() + next() * 5 * SECOND
    this.delay = next() * SECOND
  }

  hear(): void {
    const arrived = this.inbox.filter(({ at }) => at <= clock.now())
    // Removing as many from the front as have arrived works because the inbox is in order of
    // arrival: words are pushed as the clock runs, each with this page's one delay.
    for (const { said } of this.inbox.splice(0, arrived.length)) {
      this.room.on_cmfight_info([{ ...said, told_after: this.answered }])
      this.look()
    }
    // This moves only after the words were handed over, so they carry the time of the request
    // before and not a later one. The maximum keeps it from running back.
    this.answered = Math.max(this.answered, clock.epoch() - this.delay)
  }

  step(): void {
    const { room, round } = this
    const passed = clock.now() - this.since
    if (passed < 0) return
    if (this.state === 'loads') {
      this.go_on()
      return
    }
    if (this.state === 'shows') {
      // The time to choose begins here. If she would think for longer than zdtime, the round
      // closes first and passes without a choice of hers.
      Object.assign(this, { state: 'open', round: round + 1, since: clock.now(), thinks: this.next() * 20 * SECOND })
    } else if (this.state === 'open' && passed >= fconfig.zdtime * SECOND) this.state = 'closed'
    else if (this.state === 'open' && passed > this.thinks && !room.has_chosen(round, room.player_id))
      room.choose(round, strike(round), 0)
    this.look()
  }

  /** Can the round be fought? */
  private look(): void {
    const { room, round, since } = this
    if (this.state !== 'open' && this.state !== 'closed') return
    const is_complete = this.members.every((_, seat) => room.has_told(round, seat + 1))
    const is_late = clock.now() > since + (fconfig.zdtime + PATIENCE) * SECOND
    // A round is fought when the others have closed it, when every seat has spoken, or when her
    // own patience has run out, so one silent member cannot hold the page for good.
    if (room.is_over(round) || is_complete || is_late) this.go_on()
  }

  private go_on(): void {
    this.room.go_on(this.round)
    this.state = 'shows'
    // A page that has fallen behind skips the showing if the next round is already over, and so
    // catches up.
    this.since = clock.now() + (this.room.is_over(this.round + 1) ? 0 : SHOW)
  }
}

/** What each honest member's page fights. One may say all the time that she fights a round that is so far ahead. */
function fight_together(seed: number, members: readonly number[], ahead?: number): object[][] {
  // No page has user 0, so without a liar all are honest. Lines break only in those runs.
  const liar = ahead === undefined ? 0 : 101
  const next = generator(seed)
  const pages = members.map((user_id) => new Page(user_id, members, next))
  vi.spyOn(senders, 'web_zdtz').mockImplementation((_, { other } = {}) => {
    const said = other as { player_id: number; round: number }
    // All pages share one spy, so the seat in the message tells whose page has spoken. The uid is
    // then set here, as a chat server would, and not taken from the message.
    const sender = pages.find(({ room }) => room.player_id === said.player_id)
    if (!sender) return
    sender.outbox.push({ other: { ...said, uid: sender.user_id } })
  })
  // There is one chat_socket for all pages, so its told_after has to be set to a page's own value
  // before that page hears or steps.
  const told_after = vi.spyOn(chat_socket, 'told_after', 'get')
  const talk = (): void => {
    for (const page of pages) {
      // While a line is broken, her words wait in the outbox; the inbox still fills, but is not
      // read until later.
      if (clock.now() < page.broken_until) continue
      if (page.user_id === liar) page.outbox.push(goes_on(liar, page.room.player_id, page.round + Number(ahead)))
      for (const said of page.outbox.splice(0))
        for (const { inbox, delay } of pages) inbox.push({ said, at: clock.now() + delay })
    }
    for (const page of pages) {
      told_after.mockReturnValue(page.answered)
      if (clock.now() >= page.broken_until) page.hear()
    }
  }
  while (pages.some(({ round }) => round <= ROUNDS)) {
    for (const page of pages) {
      told_after.mockReturnValue(page.answered)
      if (!liar && next() < 0.001) page.broken_until = clock.now() + next() * 30 * SECOND
      page.step()
    }
    talk()
    clock.step(SECOND / 4)
  }
  // This outlasts the longest break and any delay, so what already lies in the inboxes is heard
  // before the battles are compared.
  clock.step(90 * SECOND)
  talk()
  // What the liar sees is her own business.
  const honest = pages.filter(({ user_id }) => user_id !== liar)
  return honest.map(({ room }) => Array.from({ length: ROUNDS }, (_, round) => room.choices(round + 1)))
}

test.each([
  ['two, whose lines break', [101, 102]],
  ['three, whose lines break', [101, 102, 103]],
  ['three, of whom one says all the time that she fights the round', [101, 102, 103], 0],
  ['three, of whom one says all the time that she is two rounds further', [101, 102, 103], 2],
])('all pages fight the same battle: %s', (_, members, ahead?: number) => {
  // The seed settles every draw, so a run that fails can be repeated by its number.
  for (let seed = 1; seed <= 20; seed++) {
    const [one = [], ...others] = fight_together(seed, members, ahead)
    expect(others).toEqual(others.map(() => one))
    // More than 4 of the 12 rounds must hold a choice, for pages on which nobody ever chose would
    // agree as well.
    expect(one.filter((choices) => Object.keys(choices).length).length).toBeGreaterThan(ROUNDS / 3)
  }
})
