import { title_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import type { PodiumEntry } from '#ui/ranks/PodiumPlaceUI'
import { arena_act } from '../state/arena_acts'
import { lists_of, type SeasonList } from '../state/season_lists'
import { type OwnPlace, season } from '../state/seasons'

/** A player or a guild in the ranking of a season. */
export interface SeasonEntry extends PodiumEntry, Pick<RankRowData, 'rank' | 'point' | 'sid'> {
  /** The player's server. */
  sid_name?: string | undefined
  /** Of the entry itself, where likes name that. */
  id?: Id | undefined
}

export interface SeasonTab {
  /** Its caption. */
  txt: string
  list: readonly SeasonEntry[]
  guilds: boolean
  /** What its places are given for, where that is no score. */
  heads?: string | undefined
  /** Its place among the lists, from 1 on, by which likes name it. */
  kind: number
  /** Nothing of a guild that she has not got. */
  own: SeasonEntry | undefined
}

/** By list: where the player's own line has her place and her score. */
const OWN = {
  user_rank: ['rank', 'my_num'],
  gh_rank: ['gh_rank', 'gh_num'],
  damage_rank: ['damage_rank', 'max_damage'],
  pve_rank: ['pve_rank', 'pve_num'],
  kfjjc_jhrank: ['jh_rank', 'num'],
} as const satisfies Record<SeasonList, readonly [rank: string, score: string]>

const captions = (act: number): readonly string[] =>
  ({
    [arena_act.palaces]: Lang.kfjjcsl05,
    [arena_act.day_and_night]: Lang.kfjjc371,
    [arena_act.raids]: Lang.jjckf4hs02,
    [arena_act.duels]: Lang.duel_lists,
    [arena_act.patrols]: Lang.xbssm01,
  })[act] ?? Lang.xscb11

function own_entry(own: OwnPlace, list: SeasonList): SeasonEntry | undefined {
  const [rank, score] = OWN[list]
  const { name, gh_name, avatar, frame_id, vip, logo } = own
  const place = { rank: Number(own[rank]) || 0, point: own[score], gh_name }
  if (list !== 'gh_rank') return { ...place, name, avatar: [avatar, frame_id], vip, level: retrv('GameProxy').user_lv }
  return gh_name ? { ...place, gh_logo: logo } : undefined
}

/** The places of their ladders are won in duels, and there is no score. */
const LADDERS: readonly number[] = [arena_act.duels, arena_act.patrols]
const has_score = (act: number, list: SeasonList): boolean => !LADDERS.includes(act) || list !== 'user_rank'
const without_score = <T extends SeasonEntry>(entry: T): T => ({ ...entry, point: undefined })

/** Without a name among the seasons it is called as in the list of events. */
export function season_name(act: number): string {
  const run = retrv('Acty2Proxy').get_acty(act)
  return Lang.xlph05[act] ?? (run ? title_of(run) : Lang.huodong)
}

/** The rankings of that season, as her client knows them. */
export function season_tabs(act: number): SeasonTab[] {
  const now = season(act)
  return lists_of(act).map((list, at) => {
    const tab = {
      txt: captions(act)[at] ?? '',
      list: now[list],
      guilds: list === 'gh_rank',
      heads: list === 'damage_rank' ? Lang.kfjjc507[0] : undefined,
      kind: at + 1,
      own: own_entry(now.own_rank_info, list),
    }
    if (has_score(act, list)) return tab
    return { ...tab, list: tab.list.map(without_score), heads: '', own: tab.own && without_score(tab.own) }
  })
}

/** For which guild a player fights, and on which server. */
export const origin = ({ gh_name, sid_name }: Pick<SeasonEntry, 'gh_name' | 'sid_name'>): string =>
  [gh_name, sid_name].filter(Boolean).join(' · ')

/** A row of its list. */
export const row_look = (entry: SeasonEntry): RankRowData =>
  entry.gh_logo === undefined
    ? { name: entry.name, note: origin(entry) }
    : { name: entry.gh_name, badge: entry.gh_logo, note: entry.gh_sid_name }
