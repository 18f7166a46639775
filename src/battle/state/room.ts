import { battle_mode } from '#core/battle/battle_mode'
import type { Id, Input, LaunchRecord } from '#core/battle/record'
import { senders } from '#core/chat/send'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { commanded, type RoomChoice, type RoomChoices, targets_of } from '../sim/modes/room'
import { ready_skills } from '../sim/roles/career'
import { isDead } from '../sim/roles/table'
import type { Battle } from '../sim/state'

/** Nobody is so many rounds ahead. */
const MOST_ROUNDS = 200

/** What the fallen can show: anger, cheers, praise, tears. */
const EMOTES = ['thing-cracker_png', 'thing-drum_png', 'thing-gift_png', 'thing-umbrella_png']

type Fields = Record<string, unknown>
const fields_of = (value: unknown): Fields => Object(value) as Fields

/** What the record says of the members, by the roles that they command. */
function members_of({ mode, zdinfo = {} }: LaunchRecord): Record<Id, Fields> {
  if (mode === battle_mode.cmpvp)
    return { 1: fields_of(zdinfo[1]?.player_info), '-1': fields_of(zdinfo[2]?.player_info) }
  const members = Object.values(fields_of(zdinfo[1]?.player_infos))
  return Object.fromEntries(members.map((member, seat) => [seat + 1, fields_of(member)]))
}

export const member_of = (record: LaunchRecord, id: Id): Fields => members_of(record)[id] ?? {}

/** The choices of a team room's battle. The game server settles them; what members tell each other only shows who is ready. */
export class Room {
  /** The role that this player commands; 0 for whoever only watches. */
  readonly player_id: Id
  /** Settled choices, from the first round on. */
  closed: readonly RoomChoices[] = []
  /** Roles whose choice for the round after those has reached the server. */
  private ready: readonly Id[] = []
  /** The highest round that any member has spoken of. */
  max_round = 0
  /** Who commands each role. */
  private readonly users: Readonly<Record<Id, number>>
  /** By round, also those that this page has not reached. */
  private readonly told = new Map<number, RoomChoices>()
  /** The round of her choice that the others do not know yet. */
  private untold = 0

  constructor(
    private readonly record: LaunchRecord,
    user_id: number,
  ) {
    const members = Object.entries(members_of(record))
    this.users = Object.fromEntries(members.map(([id, { user_id: user }]) => [id, Number(user)]))
    this.player_id = Number(Object.keys(this.users).find((id) => this.users[Number(id)] === user_id) ?? 0)
  }

  /** Without a room she plays alone, and nobody else chooses. */
  get room_id(): unknown {
    return this.record.stage_data?.room_id
  }

  /** What is known of a round that is still open. */
  choices(round: number): RoomChoices {
    return this.told.get(round) ?? {}
  }

  /** Whether the role's choice is in. Her own counts once the server has it. */
  has_chosen(round: number, id: Id): boolean {
    const known = id !== this.player_id && this.choices(round)[id] !== undefined
    return known || (this.closed.length + 1 === round && this.ready.includes(id))
  }

  choose(round: number, choice: RoomChoice): void {
    this.keep(round, this.player_id, choice)
    if (this.room_id) this.report(round, round, choice)
  }

  /** Closes a round for everybody, and asks for all that are closed. */
  close(round: number): void {
    this.report(0, round, null)
  }

  /** Asks only, where others have come further than this page. */
  catch_up(round: number): void {
    if (this.max_round > round && this.closed.length < round) this.report(0, 0, null)
  }

  /** The server's answer, and whether it counts. A choice of hers that it has accepted is told to the others. */
  on_rounds({ state, room_id, rounds, ready }: Fields): boolean {
    if (Number(state) !== 1 || String(room_id) !== String(this.room_id) || !Array.isArray(rounds)) return false
    if (rounds.length < this.closed.length) return false
    this.closed = rounds
    this.ready = Array.isArray(ready) ? ready.map(Number) : []
    if (this.untold) this.tell(this.untold)
    this.untold = 0
    return true
  }

  /** Whether these inputs of her battle have other choices than the server's, or rounds that it has not closed. */
  has_strayed(inputs: readonly Input[]): boolean {
    const played = inputs.filter(({ kind }) => kind === 'skills')
    return played.some(({ choices }, place) => JSON.stringify(choices) !== JSON.stringify(this.closed[place]))
  }

  /** Messages of the members. A choice counts only for the role that its sender commands, and the first one stays. */
  on_cmfight_info(players: unknown): void {
    for (const player of Array.isArray(players) ? players : []) {
      const { type, round, player_id, select_skill, uid } = fields_of(fields_of(player).other)
      const turn = Number(round)
      const id = Number(player_id)
      if (type !== 'select_skill' || !Number.isInteger(turn) || turn < 1 || turn > MOST_ROUNDS) continue
      if (!Object.hasOwn(this.users, id) || this.users[id] !== Number(uid)) continue
      this.max_round = Math.max(this.max_round, turn)
      this.keep(turn, id, fields_of(select_skill) as unknown as RoomChoice)
    }
  }

  private keep(round: number, id: Id, choice: RoomChoice): void {
    this.told.set(round, { [id]: choice, ...this.told.get(round) })
  }

  private report(round: number, roumd: number, choice: RoomChoice | null): void {
    const { room_id, fangzhu, act_id = 0 } = this.record.stage_data ?? {}
    if (choice) this.untold = round
    fronts.cs_data({
      t: OZ_NETS.CS_ZDTZ_FIGHT_SKILL,
      room_id: room_id as Num,
      room_user_id: fangzhu as Num,
      act_id,
      round,
      roumd,
      hero_id: this.player_id,
      skill: choice && JSON.stringify(choice),
    })
  }

  private tell(round: number): void {
    const { mode } = this.record
    const { player_id } = this
    const select_skill = this.choices(round)[player_id]
    const other = { lttype: 'cmfight', type: 'select_skill', round, mode, player_id, select_skill }
    senders.web_zdtz(OZ_WEB_CONST.OZ_WEB_UPDATA_TEAMINFO, { other })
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
