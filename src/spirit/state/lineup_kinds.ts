/** What the editor, the formation pick and the arenas' alert know of the lineup that they are opened for. */
import { find_proxy } from '#core/facade/proxies'
import { lingyao_team_type as kind, lingyao_team as team } from '#core/names/hero'
import type { Row } from '#core/names/messages/fields'

/** A kind is a `lingyao_team_type`, or else a lineup's id. Kind 1 is the plunder defence, not the main lineup. */
export interface LineupName {
  team_type: number
  team_id?: number | undefined
  act_id?: number | undefined
}

export interface LineupKind {
  lineup: number
  /** Its row of `Lang.jmwj011`; without one, each view takes its own usual row. */
  titles?: number
  /** Whose lineup stands opposite. */
  opponent?: 'arena' | 'sparring' | 'cross_server'
  /** The first of the three lineups that are set together. */
  first_of_three?: number
  auto_fill?: true
  shows_power?: true
  /** She is told so when it has been saved. */
  told?: 'pickstar029'
  /** The only type of hero that may stand in it. */
  hero_type?: number
  /** Who is to choose from, where that is not everybody. */
  among?(id: number): boolean
}

const TEAMS_OF_A_SET = 3
const ASSESSED = 2
const EVENT_TITLES = 14
/** The boss event whose lineup has titles of its own. */
const OLD_THINGS = { act_id: 89, titles: 7 }

/** Lineups of the events: their alert opens them by their id. */
const EVENTS = { [kind.jmwj]: team.jiumie, [kind.fwp]: team.fwp, [kind.wlm]: team.wlm }
const of_events = Object.entries(EVENTS).flatMap(([type, lineup]) =>
  [type, lineup].map((key) => [key, { lineup, titles: EVENT_TITLES, auto_fill: true }]),
)

const set_of = (first: number, more?: Partial<LineupKind>) =>
  Object.fromEntries(
    Array.from({ length: TEAMS_OF_A_SET }, (_, place) => [
      first + place,
      { lineup: first + place, titles: first, first_of_three: first, ...more },
    ]),
  )

const KINDS: Readonly<Record<number, Partial<LineupKind>>> = {
  [kind.ld_def]: { lineup: team.lueduo, titles: 2 },
  [kind.jjc_def]: { lineup: team.jjc, titles: 2 },
  [kind.jjckf_def]: { lineup: team.jjc, titles: 2 },
  [kind.jjc_att]: { lineup: team.default, titles: 3, opponent: 'arena' },
  [kind.jjckf_att]: { lineup: team.default, titles: 3, opponent: 'arena' },
  [kind.shitu]: { lineup: team.default, titles: 3, opponent: 'sparring' },
  [kind.union]: { lineup: team.shilian, titles: 5, auto_fill: true },
  [kind.zxl]: {
    lineup: team.zxl,
    titles: 6,
    shows_power: true,
    told: 'pickstar029',
    among: (id) => !!find_proxy('PickStarProxy')?.team_data[id]?.hp_prc,
  },
  ...Object.fromEntries(of_events),
  [kind.jgsl]: { auto_fill: true },
  [team.jgsl]: { auto_fill: true },
  [team.ghsecret]: { auto_fill: true },
  ...set_of(team.nhjjcg1, { opponent: 'arena' }),
  ...set_of(team.nhjjcs1),
  [team.kfjjc3]: { lineup: team.kfjjc2, opponent: 'cross_server' },
  [team.kfjjc5jg]: { opponent: 'arena' },
  [team.kfjjc5fy]: { titles: 2 },
  [team.xbskhjg]: { opponent: 'arena', hero_type: ASSESSED },
  [team.xbskhfy]: { titles: 2, hero_type: ASSESSED },
}

export function lineup_kind({ team_type, team_id = team_type, act_id }: LineupName): LineupKind {
  const row: LineupKind = { lineup: team_id, ...KINDS[team_type] }
  const old = act_id === OLD_THINGS.act_id && row.titles === EVENT_TITLES
  return old ? { ...row, titles: OLD_THINGS.titles } : row
}

/** The lineups that are set together, this one among them. */
export const set_together = ({
  lineup,
  first_of_three: first,
}: Pick<LineupKind, 'lineup' | 'first_of_three'>): number[] =>
  first ? Array.from({ length: TEAMS_OF_A_SET }, (_, place) => first + place) : [lineup]

/** Which lineup fights until she has set this one: the main one, but of three that fight together for the first alone. */
export function stand_in_of(lineup: number): number {
  const { first_of_three: first = lineup } = lineup_kind({ team_type: lineup })
  return first === lineup ? team.default : lineup
}

/** A lineup of somebody else, as the server sent it. */
export interface Opposed {
  heroes: Row[]
  spirits: Row[]
  way?: Row
  combat: Row
  zl?: number
  /** Her rank keeps this team a secret. */
  hide: boolean
}

/** The ranks up to which the first, second and third team of a set are hidden. */
const HIDDEN_UP_TO = [0, 10, 100]

/** Does her rank keep that team of three a secret? */
export const is_secret = (rank: number, place: number): boolean => rank > 0 && rank <= (HIDDEN_UP_TO[place] ?? 0)

const OPPONENTS = {
  arena: () => find_proxy('JingJiProxy')?.cur_enemy,
  cross_server: () => find_proxy('JingJiProxy')?.kfjjc_cur_enemy,
  sparring: () => find_proxy('ShiTuProxy')?.team_info,
}

/** Of a set of three, the team at `place`, from 0. */
export function opposed({ opponent, first_of_three }: LineupKind, place = 0): Opposed | undefined {
  if (!opponent) return undefined
  const sent: Row = OPPONENTS[opponent]() ?? {}
  const combat: Row = sent.combatData ?? sent
  const of_team = (all: Row | undefined): Row | undefined => (first_of_three ? all?.[place + 1] : all)
  return {
    heroes: Object.values(of_team(sent.query) ?? {}),
    spirits: Object.values(of_team(combat.goblin_info) ?? {}),
    way: of_team(combat.way_info),
    combat,
    zl: sent.zl,
    hide: !!first_of_three && is_secret(sent.rank, place),
  }
}
