import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { SeasonPlace } from '#core/names/messages/arena'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { apply_like, may_like } from '#core/tools/likes'
import { hero_dots } from './dots'
import { HALL_ACTS } from './famous'
import { guild_hall_look, seekers_hall_look, tea_hall_look } from './outcomes'

/** What a profile adds to somebody in a hall, as soon as it has been asked for. */
export interface Profile {
  xian_level?: number
  city_name?: string
  chushi_name?: { name: string }
}

/** Somebody in a hall, with her profile. */
export interface Famous extends Row, Profile {
  id: number
  user_id: number
  like_num: number
}

/** A place in the ranking behind a hall. */
export type HallPlace = Omit<SeasonPlace, 'gonghui_name'>

/** Somebody in a hall as the server sends her. */
export interface SentFamous extends HallPlace {
  id: number
  like_num: number
}

/** How often the player has liked somebody of a list. */
type Given = { num?: number }

/** A hall as the server sends it: its lists by their keys. */
export interface HallLists {
  rankList?: Record<string, SentFamous[]>
  likeNum?: Record<string, Given>
  /** Names of the servers that take part. */
  war_list?: string[]
}

/** The ranking behind a hall, list by list. */
export interface HallRanking {
  lists?: { list: HallPlace[]; own: HallPlace }[]
}

type Flag = 'ldxr_mrt' | 'hzyc_mrt' | 'wjgz_mrt'

/** Who enters a hall sees the profile of its first player; one that is closed sends her home. */
function enter_hall(flag: Flag, open: boolean, lists: readonly Famous[][]): void {
  const game = retrv('GameProxy')
  if (!game[flag]) return
  const first = lists.find(({ length }) => length)?.[0]
  if (first) fronts.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: first.user_id, all_in: 1 })
  if (open) return
  game[flag] = undefined
  fronts.scene_change('MainScreen')
}

const is_listed = (acts: readonly number[]): boolean => !!retrv('Acty2Proxy').current_act(acts)

/** Three halls of fame of all servers: the best of an event, each of whose lists she may give one like. */
export class Halls {
  ldmingrent = keyed<Famous[]>()
  ld_mrt_like_num = keyed<Given>()
  ldxr_serverList: readonly string[] = []

  hzycmingrent = keyed<Famous[]>()
  hzyc_mrt_like_num = keyed<Given>()
  hzyc_serverList: readonly string[] = []

  /** Also the best of some arenas. */
  wjgzmingrent: Famous[] = []
  wjgz_mrt_like_num: Given = {}
  wjgz_serverList: readonly string[] = []

  ldxr_mrt_main({ state, rankList, likeNum, war_list = [] }: Replies['SC_LDXR_MRT_MAIN']): void {
    const open = state === seekers_hall_look.told
    this.ldmingrent = keyed(open ? rankList : {})
    this.ld_mrt_like_num = keyed(open ? likeNum : {})
    this.ldxr_serverList = war_list
    this.check_ldxr_dzan_hd()
    enter_hall('ldxr_mrt', open, Object.values(this.ldmingrent))
  }

  hzyc_mrt_main({ state, rankList, likeNum, war_list = [] }: Replies['SC_HZYC_MRT_MAIN']): void {
    const open = state === tea_hall_look.told
    this.hzycmingrent = keyed(open ? rankList : {})
    this.hzyc_mrt_like_num = keyed(open ? likeNum : {})
    this.hzyc_serverList = war_list
    this.check_hzyc_dzan_hd()
    enter_hall('hzyc_mrt', open, Object.values(this.hzycmingrent))
  }

  wjgz_mrt_main({ state, userRankList, likeNum, war_list = [] }: Replies['SC_WJGZ_MRT_MAIN']): void {
    const open = state === guild_hall_look.told
    this.wjgzmingrent = (open && userRankList) || []
    this.wjgz_mrt_like_num = (open && likeNum) || {}
    this.wjgz_serverList = war_list
    this.check_wjgz_dzan_hd()
    enter_hall('wjgz_mrt', open, [this.wjgzmingrent])
  }

  ldxr_mrt_zan(reply: Replies['SC_LDXR_MRT_ZAN']): void {
    const { mid, num } = reply
    if (!mid) return
    this.ldmingrent[mid] = apply_like(this.ldmingrent[mid] ?? [], 'user_id', reply)
    this.ld_mrt_like_num[mid] = { num }
    this.check_ldxr_dzan_hd()
  }

  hzyc_mrt_zan(reply: Replies['SC_HZYC_MRT_ZAN']): void {
    const { type, num } = reply
    if (!type) return
    this.hzycmingrent[type] = apply_like(this.hzycmingrent[type] ?? [], 'id', reply)
    this.hzyc_mrt_like_num[type] = { num }
    this.check_hzyc_dzan_hd()
  }

  wjgz_mrt_zan(reply: Replies['SC_WJGZ_MRT_ZAN']): void {
    if (!reply.target_id) return
    this.wjgzmingrent = apply_like(this.wjgzmingrent, 'user_id', reply)
    this.wjgz_mrt_like_num = { num: reply.num }
    this.check_wjgz_dzan_hd()
  }

  /** The schedule has changed: a hall may have closed. */
  check_halls(): void {
    this.check_ldxr_dzan_hd()
    this.check_hzyc_dzan_hd()
    this.check_wjgz_dzan_hd()
  }

  check_ldxr_dzan_hd(): void {
    const listed = is_listed(HALL_ACTS.ldxr)
    for (const key of Lang.ldxr02 as string[]) {
      const given = this.ld_mrt_like_num[key]
      light(hero_dots.fame(key), listed && !!given && may_like(given) && !!this.ldmingrent[key]?.length)
    }
  }

  check_hzyc_dzan_hd(): void {
    const listed = is_listed(HALL_ACTS.hzyc)
    for (const [key, given] of Object.entries(this.hzyc_mrt_like_num))
      light(`hzyc_${key}`, listed && may_like(given) && !!this.hzycmingrent[key]?.length)
  }

  check_wjgz_dzan_hd(): void {
    const { wjgz_mrt_like_num: given, wjgzmingrent } = this
    light('wjgzong_zan', is_listed(HALL_ACTS.wjgz) && may_like(given) && wjgzmingrent.length > 0)
  }
}
