import { Combat } from '#core/battle/Combat'
import { still_here } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import type { Row } from '#core/names/messages/fields'
import type { Dress } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { AnyView } from '#core/views/names'
import type { school_role } from '#social/state/schools'
import { look_up, signature } from './outcomes'

/** What the server tells of a player who is looked up. */
export interface PlayerInfo {
  user_id: number
  name: string
  sid: number
  /** Where she is, as the law asks. */
  city_name?: string
  /** With its frame. */
  avatar: Id | readonly Id[]
  level: number
  vip: number
  /** All experience since the first level. */
  exp?: number
  clothes?: Dress
  pet?: unknown
  /** Her signature. */
  qianming?: string
  /** Her first name, if it was another one, and all that came before this one. */
  chushi_name?: { name: string } | undefined
  old_names?: { name: string }[]
  gh_name?: string
  /** What she is to who asks. */
  relation_flag?: school_role
  /** Her rank in the temple. */
  xian_level?: number
  zhanli?: number
  scene?: number
  [look: string]: unknown
}

/** A hall of fame that is open asks for its players' looks: by the flag that it sets, where it keeps them, and who shows them. */
interface Hall {
  readonly flag: 'ldxr_mrt' | 'hzyc_mrt' | 'wjgz_mrt' | 'jjc_mrt'
  readonly value: number
  lists(): readonly (readonly Row[])[] | undefined
  readonly views: string
}

/** The first one whose flag is set gets the answer. */
const HALLS: readonly Hall[] = [
  { flag: 'ldxr_mrt', value: 3, views: 'LDXRMRTAlert', lists: () => Object.values(retrv('HeroProxy').ldmingrent) },
  { flag: 'hzyc_mrt', value: 5, views: 'HZYCMRTAlert', lists: () => Object.values(retrv('HeroProxy').hzycmingrent) },
  { flag: 'wjgz_mrt', value: 4, views: 'WJGZMRTAlert', lists: () => [retrv('HeroProxy').wjgzmingrent] },
  { flag: 'jjc_mrt', value: 6, views: 'JJCMRTAlert WSFMRTUI', lists: () => [retrv('HeroProxy').wjgzmingrent] },
]

/** Scenes of events that show other players themselves. */
const EVENTS = ['Acty533Screen', 'Acty540Screen', 'Acty543Screen']

function show_in(hall: Hall, info: PlayerInfo): void {
  for (const entry of hall.lists()?.flat() ?? []) if (Number(entry.user_id) === info.user_id) Object.assign(entry, info)
  for (const view of hall.views.split(' ')) fronts.fresh_view(undefined, view as AnyView)
}

/** Players who were looked up, the user herself among them. */
export class Lookup {
  /** The last one. */
  info: PlayerInfo | undefined = undefined
  /** Her own record: no other answer replaces it. */
  own_info: PlayerInfo | undefined = undefined

  ldxr_mrt: number | undefined = undefined
  wjgz_mrt: number | undefined = undefined
  hzyc_mrt: number | undefined = undefined
  jjc_mrt: number | undefined = undefined
  /** By player: what takes the answer in place of her own page. */
  readonly #lookups = new Map<number, (info: PlayerInfo) => void>()
  /** 1: after a merge she has to choose another name, before anything else is shown. */
  coop_rename = 0
  /** Somebody on a card that turns by itself: looked up, she is only the next battle's enemy. */
  no_jump: Id = 0
  /** Where the way back from another player's page leads. */
  pre_other_scene = ''

  /** Asks for a player's profile, on whichever server she plays. */
  look_up(user_id: number, take: (info: PlayerInfo) => void): void {
    this.#lookups.set(user_id, take)
    fronts.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id, all_in: 1 })
  }

  player_info_cb = answer<'SC_PLAYER_INFO'>({
    [look_up.done]: ({ info }, { request }) => {
      if (info?.user_id) this.#take(info, !!request.all_in)
    },
    [look_up.elsewhere]: 'hefu04',
    [look_up.hidden]: 'hefu09',
  })

  qianming_cb = answer<'SC_QIANMING'>({
    [signature.bad_words]: 'p0159',
    [signature.too_often]: () => fronts.pop_view('AlertView', { param: Lang.u0006, btn_n: 1 }),
    [signature.muted]: 'lt019',
    other: ({ qianming }) => {
      if (!this.own_info || typeof qianming !== 'string') return
      this.own_info.qianming = qianming
      fronts.fresh_view('qianming', 'MyInfoView')
    },
  })

  /** Whoever asked for a profile to keep it gets it wherever she is by then. What a tap asks for opens where she asked. */
  #take(info: PlayerInfo, kept: boolean): void {
    const take = kept && this.#lookups.get(info.user_id)
    if (take) this.#lookups.delete(info.user_id)
    if (take) take(info)
    else if (still_here()) this.#show(info, kept)
  }

  #show(info: PlayerInfo, kept: boolean): void {
    this.info = info
    // A tap in the ranking that lies over a hall opens that player's page.
    const hall = kept && HALLS.find(({ flag, value }) => this[flag] === value)
    const scene = AppConfig.CURR_SCENE_ID
    const { coop_rename } = retrv('GameProxy')
    if (hall) show_in(hall, info)
    else if (EVENTS.includes(scene)) retrv('Acty533Proxy').cur_other_info = info
    else if (coop_rename) fronts.pop_view('XGSRenamePop')
    else if (info.user_id === Number(Main.USER_ID)) {
      this.own_info = info
      fronts.pop_view('MyInfoView')
    } else if (this.no_jump) {
      const { name, avatar, level, vip, clothes: dress } = info
      Combat.save_enemy_info({ name, avatar, level, vip, value: 0, dress })
    } else {
      if (scene !== 'OtherScreen') this.pre_other_scene = scene
      fronts.scene_change('OtherScreen')
    }
  }
}
