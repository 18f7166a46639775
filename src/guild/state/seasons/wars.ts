/** The events in which guilds of several servers fight each other: what differs between them, for client and server alike. */
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import { get_hero } from '#core/battle/lookup'
import { lingyao_team } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { type Rival, type RivalRules, rivals_config } from '#pvp/state/rivals'

/** By the mode of their duels. */
export enum guild_war {
  hysz = 206,
  gxsz = 208,
  sszf = 229,
  jzjj = 237,
  xzjj = 255,
}

/** Lists of opponents, as requests name them by `is_develop`. */
export enum war_list {
  open = 0,
  /** These count many times. In some events they hide who they are. */
  masked = 1,
  /** Who beats these by day teaches the guild's beast. */
  raising = 2,
}

/** Hours of the server's day: from the first until the second. Where the first is the later one, the night lies between. */
export type Hours = readonly [from: number, until: number]

/** Columns of VIP that say how often something can be done each day. */
type Limit = keyof Row<'VIP'> & `${'hysz' | 'gxsz' | 'sszf' | 'empire'}_${string}`

interface WarRivals extends RivalRules {
  /** Lists of the same hours count together. */
  hours: Hours
  /** By default the duel of the event. */
  duel?: battle_mode
  /** Battles a day. Without it they have no end. */
  fights?: Limit
  /** Battles against one list, won or lost, where a day has no limit. Then others come for nothing, and none before. */
  tries?: number
  /** So often a day other opponents come for nothing. */
  free?: Limit
  /** The row of HYSZCONFIG with what they cost then. */
  price?: number
  /** Nobody learns who they are, in the list, in the battle or afterwards. */
  nameless?: boolean
  /** The list begins with who has least of this; by default it goes by how often each counts. `place` is that in which she was sent. */
  order?(rival: Rival, place: number): number
}

interface WarBoss {
  mode: battle_mode
  team: lingyao_team
  /** What a battle against it reads. */
  table: string
  hours: Hours
  /** Battles a day; by default one, once her seats are full. */
  fights?: Limit
}

export interface GuildWar {
  act: guild_war
  /** The hero whose awakening helps all members, and the `type` of what it gives in KFJJCCSJJ. */
  hero: number
  support: number
  /** The heroes for whom that one stands in, as long as none of them has come to this game. */
  heroes?: readonly number[]
  /** The `type` there of what the stars of her own add to what she wins. */
  stars?: number
  /** Whose stars these are, where other heroes help the members. */
  winners?: readonly number[]
  team: lingyao_team
  duel: battle_mode
  rivals: { readonly [list in war_list]?: WarRivals }
  boss?: WarBoss
  /** The levels of what the guild raises. */
  levels?: 'HYSZGUAIDIAN' | 'GXSZGUAIDIAN' | 'SSZFGUAIDIAN'
}

const DAY: Hours = [7, 18]
const NIGHT: Hours = [18, 7]
const EVENING: Hours = [18, 24]
const ALWAYS: Hours = [0, 24]

const OPEN = { multipliers: [1, 2, 3], battles: 3 }
const STRONG = { multipliers: [4, 8, 16], battles: 3 }
const MASKED = { ...STRONG, nameless: true }
const RAISING = {
  hours: DAY,
  duel: battle_mode.hysz3,
  fights: 'hysz_battle_limit2',
  free: 'hysz_free_limit2',
  price: 9,
} as const
const GENERALS = { hours: DAY, fights: 'gxsz_battle_pvp_limit', free: 'gxsz_free_pvp_limit', price: 23 } as const
const SAINTS = { hours: DAY, fights: 'sszf_battle_pvp_limit', free: 'sszf_free_pvp_limit', price: 23 } as const

const { hysz, gxsz, sszf, jzjj } = fconfig.season_heroes

const ROWS: readonly GuildWar[] = [
  {
    act: guild_war.hysz,
    hero: 510,
    heroes: hysz,
    support: 2,
    stars: 19,
    winners: sszf,
    team: lingyao_team.union_pvp,
    duel: battle_mode.hysz,
    levels: 'HYSZGUAIDIAN',
    rivals: {
      [war_list.open]: {
        multipliers: [1, 3, 6],
        battles: 3,
        hours: EVENING,
        fights: 'hysz_battle_limit',
        free: 'hysz_free_limit',
        price: 8,
      },
      [war_list.masked]: { ...MASKED, ...RAISING, order: ({ zhanli }) => zhanli },
      [war_list.raising]: { ...OPEN, ...RAISING },
    },
  },
  {
    act: guild_war.gxsz,
    hero: 183,
    heroes: [gxsz],
    support: 3,
    stars: 16,
    team: lingyao_team.union_pvp2,
    duel: battle_mode.gxsz,
    levels: 'GXSZGUAIDIAN',
    rivals: {
      [war_list.open]: { ...OPEN, ...GENERALS },
      [war_list.masked]: { ...MASKED, ...GENERALS, order: ({ bx_level }) => bx_level },
    },
    boss: {
      mode: battle_mode.gxsz2,
      table: 'GXSZGUAIDIAN',
      team: lingyao_team.union_pvp2,
      hours: NIGHT,
      fights: 'gxsz_battle_pve_limit',
    },
  },
  {
    act: guild_war.sszf,
    hero: 318,
    heroes: sszf,
    support: 4,
    stars: 19,
    team: lingyao_team.union_pvp3,
    duel: battle_mode.sszf,
    levels: 'SSZFGUAIDIAN',
    rivals: {
      [war_list.open]: { ...OPEN, ...SAINTS },
      [war_list.masked]: { ...STRONG, ...SAINTS, order: (_, place) => place },
    },
    boss: {
      mode: battle_mode.sszf2,
      table: 'SSZFGUAIDIAN',
      team: lingyao_team.union_pvp3,
      hours: NIGHT,
      fights: 'sszf_battle_pve_limit',
    },
  },
  {
    act: guild_war.jzjj,
    hero: 136,
    heroes: jzjj,
    support: 26,
    team: lingyao_team.jzjj,
    duel: battle_mode.jzjj,
    rivals: {
      [war_list.open]: {
        multipliers: [1, 2, 3, 4, 5, 6],
        battles: 6,
        tries: 3,
        open_up_to: 3,
        hours: [7, 24],
        // Those who hide come first: they are sent as the last three.
        order: (_, place) => (place + 3) % 6,
      },
    },
  },
  {
    act: guild_war.xzjj,
    hero: 564,
    support: 18,
    stars: 18,
    team: lingyao_team.union_pvp4,
    duel: battle_mode.xzjj,
    rivals: { [war_list.open]: { ...OPEN, hours: ALWAYS, free: 'empire_pvp_refresh_limit', price: 35 } },
    boss: {
      mode: battle_mode.xzjjpve,
      team: lingyao_team.union_pve4,
      table: 'GHJJCPOPEDPSBATTLE',
      hours: ALWAYS,
    },
  },
]

export const GUILD_WARS: ReadonlyMap<number, GuildWar> = new Map(ROWS.map((row) => [row.act, row]))

function known(heroes: readonly number[] | undefined, stand_in: number): readonly number[] {
  const here = heroes?.filter((hero) => get_hero(hero)) ?? []
  return here.length ? here : [stand_in]
}

/** Whose awakening helps all members. */
export const helpers_of = ({ heroes, hero }: GuildWar): readonly number[] => known(heroes, hero)

/** Whose stars add to what she wins: those of all of them count together. */
export const winners_of = ({ winners, heroes, hero }: GuildWar): readonly number[] => known(winners ?? heroes, hero)

/** The seasons of the guild, one at a time; the contest runs beside them. */
export const SEASONS: readonly guild_war[] = [guild_war.hysz, guild_war.gxsz, guild_war.sszf, guild_war.xzjj]

/** A season is lit until she has been there. */
export const SEASON_DOT = 'jiazu_pvp_first'

/**
 * The list that a request means. One that names none means the open one, or by day that of the beast's lessons. `hour` is that
 * of the server's day.
 */
export const list_meant = ({ rivals }: GuildWar, { is_develop }: { is_develop?: Num }, hour: number): war_list => {
  const by_day = rivals[war_list.raising]
  return Number(is_develop) || (by_day && is_within(by_day.hours, hour) ? war_list.raising : war_list.open)
}

/** `hour` is that of the server's day. */
export const is_within = ([from, until]: Hours, hour: number): boolean =>
  from < until ? from <= hour && hour < until : from <= hour || hour < until

/** What other opponents cost after so many renewals of the day, of which the first are free. */
export const renewal_price = ({ price }: WarRivals, renewed: number, free: number): number =>
  price && renewed >= free ? rivals_config(price) * (renewed - free + 1) : 0

/** Rows of HYSZCONFIG: experience for what the beast eats, and for a win; points for a win. */
const MEAL = 2
const LESSON = 14
const WIN = 24

export const meal_exp = (): number => rivals_config(MEAL)
export const win_points = (): number => rivals_config(WIN)
export const LOSS_POINTS = 10

/** Does what the guild raises learn from wins against that list? */
export const teaches = ({ act, levels }: GuildWar, list: war_list): boolean =>
  act === guild_war.hysz ? list !== war_list.open : !!levels

/** What the guild's beast learns from a win against such an opponent. */
export const lesson_exp = (act: guild_war, bx_level: number): number =>
  ApiTool.getAPINode('GXSZAWARDADD', { act_id: act, num: bx_level })?.exp ?? rivals_config(LESSON) * bx_level

/** What a win adds to what the guild raises; in the contest its seals. */
export function gain_of(war: GuildWar, list: war_list, bx_level: number): number {
  if (war.act === guild_war.jzjj) return bx_level
  return teaches(war, list) ? lesson_exp(war.act, bx_level) : 0
}

/** What the beast eats. */
export const FOOD = 9914

/** What a win brings, for each time that the opponent counts. */
const SPOILS: Readonly<Record<guild_war, string>> = {
  [guild_war.hysz]: '4#10137#12|4#9914#1',
  [guild_war.gxsz]: '4#9965#10|4#617#1',
  [guild_war.sszf]: '4#10375#10|4#10374#1',
  [guild_war.jzjj]: '4#617#3',
  [guild_war.xzjj]: '4#1085#10|4#617#1',
}
/** By day opponents leave what the guild's exchange takes. */
const LEFT_BY_DAY = '4#1111#1|4#1112#1|4#1113#1|4#1114#1'

export const spoils_of = (act: guild_war, list: war_list): AwardEntry[] =>
  awards.get_award(act === guild_war.hysz && list !== war_list.open ? LEFT_BY_DAY : SPOILS[act])

/** What so much damage is worth in that event; where no row fits, the first one counts. */
export function damage_row(act: number, damage: number): Row<'SSZFPVEAWARD'> | undefined {
  const rows = ApiTool.getAPINodes('SSZFPVEAWARD', { act_id: act }) ?? []
  return rows.findLast(({ dps_min, dps_max }) => dps_min <= damage && damage < dps_max) ?? rows[0]
}

/** The screen has room for so many captives. */
export const MOST_SEATS = 20

/** Seats for the captured, by the stars of the event's hero. */
export const seats_of = (stars: number): number =>
  ApiTool.getAPI('EMPIRESOUL').findLast((row) => row.stars <= stars)?.jijie_num ?? 0

/** Percent that those stars add to her blows against the boss there. */
export const soul_effect = (stars: number): number =>
  ApiTool.getAPI('EMPIRESOUL').findLast((row) => row.stars <= stars)?.effect ?? 0

/** Who is so many times as strong as an opponent need not fight, if she has the stars for it. */
const SUPERIOR = 20

/** Does she win that duel without a battle? */
export const wins_at_once = (
  act: guild_war,
  power: number,
  stars: number,
  { zhanli, heroAwakeStar = Number.POSITIVE_INFINITY }: Rival,
): boolean => act === guild_war.xzjj && power >= SUPERIOR * zhanli && stars >= heroAwakeStar

/** What somebody leaves who is set free: one of the awards that the guild's supports have opened. */
export function ransom(supports: number, { to_id, bx_level }: Pick<Rival, 'to_id' | 'bx_level'>): AwardEntry[] {
  const open = ApiTool.getAPI('EMPIRERELEASE').filter(({ num_need }) => num_need <= supports)
  const all = open.flatMap((row) => awards.get_award(row.awards))
  return all
    .slice(to_id % all.length)
    .slice(0, 1)
    .map((award) => ({ ...award, num: award.num * bx_level }))
}

/** What the server says to who asks how she and her guild stand. */
export enum war_state {
  bad = 0,
  closed = 1,
  over = 2,
  open = 3,
}

/** What the server says when the guild signs up. */
export enum sign_up {
  bad = 0,
  closed = 1,
  over = 2,
  no_member = 3,
  unfit = 4,
  too_few = 5,
  no_right = 6,
  twice = 7,
  done = 8,
  begun = 9,
}

/** To whoever wants to fight, or to see her next opponents. */
export enum war_entry {
  bad = 0,
  over = 1,
  soon = 2,
  no_member = 3,
  /** Her guild does not take part, or she has joined it today. */
  not_listed = 4,
  /** It is not fought at this hour: there are only rankings to see. */
  resting = 5,
  open = 6,
}

export enum war_meal {
  resting = 0,
  bad = 1,
  not_listed = 2,
  failed = 3,
  too_few = 4,
  done = 5,
  enough = 6,
  closed = 7,
  joined_today = 8,
}

export enum war_renewal {
  over = 0,
  done = 1,
  closed = 2,
  no_more = 3,
  too_poor = 4,
  not_listed = 5,
  /** Not at this hour; in the contest they have to be fought first. */
  too_early = 6,
}

export enum war_duel {
  over = 0,
  done = 1,
  closed = 2,
  gone = 3,
  /** The server is busy with another battle. */
  busy = 4,
}

export enum war_release {
  bad = 0,
  done = 1,
  /** Nobody sits there any more. */
  nobody = 2,
  /** The boss is fought first. */
  too_early = 3,
}

export enum war_result {
  bad = 0,
  gone = 1,
  closed = 2,
  beaten = 3,
  no_tries = 4,
  done = 5,
  fought = 6,
  not_now = 7,
  captured = 8,
  full = 9,
  /** Others stand in her list by now, or that one is too strong to be beaten without a battle. */
  changed = 10,
  not_ready = 11,
}

/** To a like in the rankings or in the hall of fame. */
export enum war_like {
  closed = 0,
  soon = 1,
  over = 2,
  nobody = 3,
  used_up = 4,
  done = 5,
  not_listed = 6,
  joined_today = 8,
}

/** Besides the lists of the rankings a like may name the hall of fame. */
export const HALL = 4

/** To who asks for the rankings. */
export enum war_ranking {
  bad = 0,
  soon = 1,
  over = 2,
  told = 3,
  not_listed = 4,
}

/** Whose battles are told. */
export enum war_log {
  own = 1,
  guild = 2,
}
