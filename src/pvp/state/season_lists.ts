/** The rankings of the seasons of arenas and guilds, for client and server alike. */
import { guild_war } from '#guild/state/seasons/wars'
import { BOSS_CONTEST } from '#stage/state/bosses/contest_rules'
import { arena_act } from './arena_acts'

export type SeasonList = 'user_rank' | 'gh_rank' | 'damage_rank' | 'pve_rank' | 'kfjjc_jhrank'

/** Brawls, sieges and beasts have these. */
const PLAYERS_AND_GUILDS: readonly SeasonList[] = ['user_rank', 'gh_rank']

/** In the order of their tabs. A like names its list by the place here, from 1 on. */
const LISTS: Readonly<Record<number, readonly SeasonList[]>> = {
  [arena_act.palaces]: ['user_rank', 'gh_rank', 'pve_rank', 'kfjjc_jhrank'],
  [arena_act.asura]: ['user_rank', 'gh_rank', 'damage_rank'],
  [arena_act.day_and_night]: ['user_rank', 'gh_rank', 'damage_rank'],
  [arena_act.raids]: ['user_rank', 'gh_rank'],
  [arena_act.duels]: ['user_rank', 'pve_rank', 'damage_rank'],
  [arena_act.patrols]: ['user_rank', 'pve_rank'],
  [BOSS_CONTEST]: ['user_rank'],
  [guild_war.hysz]: ['user_rank', 'gh_rank', 'damage_rank'],
  [guild_war.gxsz]: ['user_rank', 'gh_rank', 'damage_rank'],
  [guild_war.sszf]: ['user_rank', 'gh_rank', 'damage_rank'],
  [guild_war.jzjj]: ['user_rank', 'gh_rank'],
  [guild_war.xzjj]: ['user_rank', 'gh_rank', 'damage_rank'],
}

export const lists_of = (act: number): readonly SeasonList[] => LISTS[act] ?? PLAYERS_AND_GUILDS

/** What the server says to a like on a podium. */
export enum season_like {
  over = 0,
  nobody = 1,
  used_up = 2,
  done = 3,
  closed = 4,
}
