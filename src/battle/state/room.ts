import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import type { Id, Input, LaunchRecord } from '#core/battle/record'
import { senders } from '#core/chat/send'
import { chat_socket } from '#core/chat/socket'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { clock as device } from '#engine/clock'
import { commanded, type RoomChoice, type RoomChoices, targets_of } from '../sim/modes/room'
import { ready_skills } from '../sim/roles/career'
import { isDead } from '../sim/roles/table'
import type { Battle } from '../sim/state'
import { MOST_ROUNDS, proves, word_for } from './seal'

/** Seconds that a choice may be on its way after the time to choose is over. */
export const PATIENCE = 3

/** Nobody's page shows a battle so many seconds later than others. */
const LATEST = 60

/**
 * What a member says of a round: what she has chosen, or that her page fights it and waits for no choice any longer. Round 0 is
 * the entrance.
 */
const CHOICE = 'select_skill'
const GONE_ON = 'gone_on'

/** What the fallen can show: anger, cheers, praise, tears. */
const EMOTES = ['thing-cracker_png', 'thing-drum_png', 'thing-gift_png', 'thing-umbrella_png']

type Fields = Record<string, unknown>
const fields_of = (value: unknown): Fields => Object(value) as Fields

/** Of what a peer has sent: a record is no number, whatever it makes of itself. */
const number_in = (value: unknown): number => (typeof value === 'object' ? Number.NaN : Number(value))

/** What decides a battle: the fallen only show what they feel. */
const deeds = (choices: unknown): string =>
  JSON.stringify(Object.entries(fields_of(choices)).filter(([, choice]) => fields_of(choice).type !== 'bq'))

/** What the record says of the members, by the roles that they command. */
function members_of({ mode, zdinfo = {} }: LaunchRecord): Record<Id, Fields> {
  if (mode === battle_mode.cmpvp)
    return { 1: fields_of(zdinfo[1]?.player_info), '-1': fields_of(zdinfo[2]?.player_info) }
  const members = Object.values(fields_of(zdinfo[1]?.player_infos))
  return Object.fromEntries(members.map((member, seat) => [seat + 1, fields_of(member)]))
}

export const member_of = (record: LaunchRecord, id: Id): Fields => members_of(record)[id] ?? {}

/** What a member has said of a round. Without a choice: that she fights it. */
interface Word {
  round: number
  id: Id
  choice?: RoomChoice
  /** The chat server has not told it before, by the device's clock. */
  told_after: number
}

/**
 * The choices of a team room's battle, which its members tell each other. Each chooses once for a round, for her own role. A page
 * fights the round when all have chosen, when the time is over, or when another member says that she fights it. Whoever says so
 * before she can is not believed: every page waits for this player, too. So a lie ends no round sooner than the fastest page would.
 *
 * It is too late to choose once two members have said that they fight the round. The chat server tells everybody everything in the
 * same order, so a choice is too late on every page or on none, and all of them fight the same battle. One member's word would not
 * do: pages differ by a second in when they believe it, and a choice in that second would count on some of them only.
 */
export class Room {
  /** The role that this player commands; 0 for whoever only watches. */
  readonly player_id: Id
  /** Who commands each role. */
  private readonly users: Readonly<Record<Id, number>>
  /** The seals with which they have come. Older pages have none, and a server may leave them out. */
  private readonly seals: Readonly<Record<Id, string>>
  /** By role, the last round for which its member has proved that she speaks herself. */
  private readonly proved = new Map<Id, number>()
  /** What has been chosen in time, by round and role; also for rounds that this page has not reached. */
  private readonly heard = new Map<number, RoomChoices>()
  /** What she has chosen herself, by round. It counts before the chat server tells it. */
  private readonly own = new Map<number, RoomChoice>()
  /** Does the chat server tell her what she has said herself? */
  private echoes = false
  /** By role, the last round that its member has said to fight. */
  private readonly told = new Map<Id, number>()
  /** The last round that anybody fights, as far as she is believed. */
  private fought = 0
  /** The round that is fought next, and a moment before which nobody could choose for it, by the device's clock. */
  private next = { round: 0, since: device.epoch() }
  /** By round, when its time to choose ends here, by the device's clock. */
  private readonly ends = new Map<number, number>()
  /** When the battle began, in server seconds, as far as that is known. */
  private readonly begun: number

  constructor(
    private readonly record: LaunchRecord,
    user_id: number,
  ) {
    const members = Object.entries(members_of(record))
    this.users = Object.fromEntries(members.map(([id, { user_id: user }]) => [id, Number(user)]))
    this.seals = Object.fromEntries(members.map(([id, { seal }]) => [id, typeof seal === 'string' ? seal : '']))
    this.player_id = Number(Object.keys(this.users).find((id) => this.users[Number(id)] === user_id) ?? 0)
    const now = server_clock.s_time
    this.begun = Math.min(now, Math.max(record.startTime ?? now, now - LATEST))
  }

  /** Without a room she plays alone, and nobody else chooses. */
  get room_id(): unknown {
    return this.record.stage_data?.room_id
  }

  /** What counts in a round, as far as it is known. */
  choices(round: number): RoomChoices {
    const own = this.own.get(round)
    const is_lost = this.echoes && this.is_late(round)
    return { ...(own && !is_lost && { [this.player_id]: own }), ...this.heard.get(round) }
  }

  has_chosen(round: number, id: Id): boolean {
    return this.choices(round)[id] !== undefined
  }

  /** Has she chosen, and do the others know it? This player's choice may still wait for a line. */
  has_told(round: number, id: Id): boolean {
    return this.has_chosen(round, id) && (id !== this.player_id || !this.echoes || !!this.heard.get(round)?.[id])
  }

  /** She chooses before `select_time`, and the others hear of it at once. */
  choose(round: number, choice: RoomChoice, select_time: number): void {
    this.own.set(round, choice)
    if (!this.room_id) return
    this.report(round, choice)
    this.tell(CHOICE, round, { select_time, select_skill: choice, word: this.word_of(round) })
  }

  private moment(round: number) {
    return { round, begun: this.record.startTime ?? 0 }
  }

  /** Proves that it is she who speaks of that round. */
  private word_of(round: number): string | undefined {
    return word_for(this.seals[this.player_id] ?? '', this.moment(round))
  }

  /** Milliseconds that are left to choose. They do not begin anew with the battle. */
  time_left(round: number): number {
    const end = this.ends.get(round) ?? device.epoch() + 1000 * fconfig.zdtime
    this.ends.set(round, end)
    return Math.max(0, end - device.epoch())
  }

  /** The game server hears that the time to choose is over. */
  close(): void {
    this.report(0, null)
  }

  /** Her page fights the round, and the others hear it. */
  go_on(round: number): void {
    this.pass(round, chat_socket.told_after)
    // All hear the word of the entrance before anybody can choose.
    if (this.room_id) this.tell(GONE_ON, round, { word: this.word_of(0) })
  }

  /** Does anybody fight it? */
  is_over(round: number): boolean {
    return round <= this.fought
  }

  /** Were these inputs of her battle made before she had heard what somebody had chosen? */
  has_strayed(inputs: readonly Input[]): boolean {
    const played = inputs.filter(({ kind }) => kind === 'skills')
    return played.some(({ choices }, place) => deeds(choices) !== deeds(this.choices(place + 1)))
  }

  /** Messages of the members. */
  on_cmfight_info(players: readonly unknown[]): void {
    for (const player of players) {
      const word = this.read(player)
      if (word) this.hear(word)
    }
  }

  /** Whoever sends a message writes what she likes into it. She speaks only for the role that she commands. */
  private read(player: unknown): Word | undefined {
    const { other, heard_at, told_after } = fields_of(player)
    const { type, round: turn, player_id, select_skill, fight_zdinfo, uid, word: proof } = fields_of(other)
    const round = number_in(turn)
    const id = number_in(player_id)
    if (!Number.isInteger(round) || round < 0 || round > MOST_ROUNDS) return undefined
    if (!Object.hasOwn(this.users, id) || this.users[id] !== number_in(uid)) return undefined
    if (!this.is_of_this_battle(fight_zdinfo, heard_at)) return undefined
    const word = { round, id, told_after: Number(told_after ?? 0) }
    if (type === GONE_ON) {
      this.prove(id, 0, proof)
      return word
    }
    if (type !== CHOICE || !this.is_hers(word, proof)) return undefined
    return { ...word, choice: fields_of(select_skill) as unknown as RoomChoice }
  }

  /**
   * Has the member chosen that herself? The chat server vouches for whoever has no seal, because her page is older, and for all as
   * long as nobody's word has come, for it may leave them out. All pages judge alike, for they hear everything in the same order.
   */
  private is_hers({ round, id }: Word, proof: unknown): boolean {
    return this.prove(id, round, proof) || !this.seals[id] || !this.proved.size
  }

  /**
   * Is that her word for the round? Whoever repeats it comes behind her, and learns from it only those of rounds for which she
   * does not choose any more.
   */
  private prove(id: Id, round: number, proof: unknown): boolean {
    const seal = this.seals[id]
    if (!seal || round < (this.proved.get(id) ?? 0) || !proves(proof, seal, this.moment(round))) return false
    if (!this.proved.size) this.forget_unproved()
    this.proved.set(id, round)
    return true
  }

  /** Words do come here, so what has been said without them in the name of whoever has a seal may be anybody's. */
  private forget_unproved(): void {
    for (const [round, choices] of this.heard)
      this.heard.set(round, Object.fromEntries(Object.entries(choices).filter(([id]) => !this.seals[Number(id)])))
  }

  /** Not every client says which battle it means: then it is the one that was being fought when the message came. */
  private is_of_this_battle(fight_zdinfo: unknown, heard_at: unknown): boolean {
    const { startTime } = fields_of(fight_zdinfo)
    if (startTime === undefined) return Number(heard_at ?? server_clock.s_time) >= this.begun
    return number_in(startTime) === this.record.startTime
  }

  private hear({ round, id, choice, told_after }: Word): void {
    if (id === this.player_id) this.echoes = true
    if (choice) {
      const choices = this.heard.get(round)
      if (!choices?.[id] && !this.is_late(round)) this.heard.set(round, { ...choices, [id]: choice })
      return
    }
    this.told.set(id, Math.max(round, this.told.get(id) ?? 0))
    // Two who agree are believed a little sooner: one of them may only have believed the other.
    const sooner = this.count_fighting(round) > 1 ? PATIENCE : 0
    const last = id === this.player_id ? round : Math.min(round, this.furthest(sooner))
    this.fought = Math.max(this.fought, last)
    this.pass(last, told_after)
  }

  /** How many members have said that they fight that round, or a later one. */
  private count_fighting(round: number): number {
    return [...this.told.values()].filter((last) => last >= round).length
  }

  /** Is it too late to choose for it? */
  private is_late(round: number): boolean {
    if (round !== this.fought) return round < this.fought
    // Where no third member has come as far, there may be nobody to agree.
    const needed = this.count_fighting(round - 1) > 2 ? 2 : 1
    return this.count_fighting(round) >= needed
  }

  /** That round is fought, and was not before that moment. */
  private pass(round: number, since: number): void {
    if (round >= this.next.round) this.next = { round: round + 1, since }
  }

  /** The last round that anybody can have fought without this player's choice, so many seconds from now. */
  private furthest(seconds = 0): number {
    const { round, since } = this.next
    const waits = ((device.epoch() - since) / 1000 + seconds) / (fconfig.zdtime + PATIENCE)
    return Math.max(0, round - 1, round - 1 + Math.floor(waits))
  }

  private tell(type: string, round: number, more: object = {}): void {
    const { mode, startTime } = this.record
    const { player_id } = this
    if (!player_id) return
    const other = {
      lttype: 'cmfight',
      type,
      round,
      mode,
      player_id,
      // A chat server may pass on what it hears as it is.
      uid: this.users[player_id],
      fight_zdinfo: { roumd: round, startTime },
      ...more,
    }
    senders.web_zdtz(OZ_WEB_CONST.OZ_WEB_UPDATA_TEAMINFO, { other })
  }

  private report(round: number, choice: RoomChoice | null): void {
    const { room_id = 0, fangzhu = 0, act_id = 0 } = this.record.stage_data ?? {}
    fronts.cs_data({
      t: OZ_NETS.CS_ZDTZ_FIGHT_SKILL,
      room_id,
      room_user_id: fangzhu,
      act_id,
      round,
      hero_id: this.player_id,
      skill: choice && JSON.stringify(choice),
      unasked: true,
    })
  }
}

/** A button of a player who chooses. */
export interface Offer extends Pick<RoomChoice, 'type' | 'skill_id'> {
  name: string
  icon: string
  cost: number
  /** Rounds until it is ready, and their share of its whole rest. */
  nowcd: number
  rest: number
  locked: boolean
  /** Whom she may choose to strike. */
  targets: Id[]
}

/** The pictures of all that can be offered. */
export const offer_icons = (): string[] => [
  ...ApiTool.getAPI('CMWDTYPE').flatMap(({ skill_icon }) => (skill_icon ? `${skill_icon}_png` : [])),
  ...EMOTES,
]

/** What a role can be told to do: its skills, or emotes once it has fallen. */
export function offers_of(b: Battle, id: Id): Offer[] {
  const role = commanded(b).find(({ hero_id }) => hero_id === id)
  if (!role) return []
  const free = { cost: 0, nowcd: 0, rest: 0, locked: false, targets: [] }
  if (isDead(role))
    return Lang.zdcm02.map((name: string, place: number) => ({
      type: 'bq',
      skill_id: place + 1,
      name,
      icon: EMOTES[place] ?? '',
      ...free,
    }))
  const ready = ready_skills(role)
  return role.skills.map((skill) => {
    const { skill_id, nowcd, CD, costmp: cost = 0 } = skill
    const { skill_name: name = '', skill_icon = '' } = ApiTool.getAPINode('CMWDTYPE', { id: skill_id }) ?? {}
    const state = { cost, nowcd, rest: nowcd / (CD + 1), locked: !ready.includes(skill) }
    return { type: 'skill', skill_id, name, icon: `${skill_icon}_png`, ...state, targets: targets_of(b, skill) }
  })
}
