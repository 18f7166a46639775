import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { auto_type } from '#core/names/timers'
import { always } from '#core/net/dispatch'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { at_time } from '#core/time'
import { light } from '#core/tools/dots'
import { showing } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { lookup } from '#core/tools/lookup'
import { server_clock } from '#core/tools/server_clock'
import { palace_dots } from '../dots'
import { target_of } from '../hall/feats'
import {
  as_child,
  awaits_title,
  type ChildRecord,
  check_hz_sbing,
  child_fields,
  is_child,
  is_small,
  NO_DEAL,
  people_in,
} from '../records'
import { count_by_palace, PALACES } from '../seats'

/** Kinds of achievements. Those of a blood line lie above a base, which is another for the late lines. */
const BORN = 9
const GROWN_UP = 10
const line_achievement = (line: number): number => line + (line > 50 ? 1000 : 10)

/** What somebody so charming achieves, if it is not achieved yet. */
function report_charm({ meili }: ChildRecord): void {
  const done = find_proxy('CangJingGeProxy')?.chengjiu_info.filter(({ state }) => state) ?? []
  for (const { id, target } of ApiTool.getAPINodes('CHENGJIU', { type: GROWN_UP }) ?? [])
    if (meili >= target_of({ target })[1] && !done.some((entry) => entry.id === id))
      fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { id })
}

/** Its own page is opened with its record, the one where it is trained with that as `c_mn`. */
function is_page_of({ id }: ChildRecord, scene: string, param: unknown): boolean {
  const who = scene === 'HzHudongScreen' ? param : scene === 'HZhiTrainScreen' && Object(param).c_mn
  return !!who && is_child(who) && who.id === id
}

/** The player's own children, of all palaces. */
export class Children {
  hzs_list1: ChildRecord[] = []
  /** Ids of those born since the page was opened, the newest first. */
  hzs_list1_copy: string[] = []
  /** How many she has ever had. */
  hz_total_num = 0
  #known = new Set<number>()
  #call_off = () => {}
  #held_tip: ChildRecord | undefined = undefined

  /** Has she never had any? Nobody can tell before her own palace has answered. */
  get is_childless(): boolean {
    return this.#known.has(PALACES[0]) && !this.hz_total_num
  }

  get hzs_total1_all(): number[] {
    return count_by_palace(this.hzs_list1)
  }

  /** Takes one palace's children, whose times come as seconds left. Later on some have left, or come home. */
  init_own_children({ palace_id: palace, type, zinv_num, info1, all_id }: Replies['SC_HZS_DATA']): void {
    const is_known = this.#known.has(palace)
    if (!type) {
      // Later births have been counted one by one.
      if (!is_known) this.hz_total_num += zinv_num || 0
      this.#known.add(palace)
    }
    const loaded = people_in(info1).map((sent) => as_child({ ...sent, palace_id: palace }))
    for (const child of loaded) this.#set_times(child)
    const ids = new Set(loaded.map(({ id }) => id))
    const gone = this.hzs_list1.filter((child) => child.palace_id === palace && !ids.has(child.id))
    for (const { id } of gone) this.remove_hz_by_id(id)
    const back = is_known ? loaded.filter(({ id }) => !this.get_hz1_by_id(id)) : []
    retrv('PalaceProxy').free_places(palace, -back.length)
    for (const { id } of back) delete retrv('PalaceProxy').shuhui_res[id]
    this.hzs_list1 = [...this.hzs_list1.filter(({ id }) => !ids.has(id)), ...loaded]
    for (const [id, fields] of Object.entries(all_id ?? {})) this.up_hz_data({ ...fields, id })
    this.check_hzs_tishi()
    retrv('PalaceProxy').count_children()
    for (const child of loaded) if (child.adult && child.zhuangtai === hz_zt.adult) this.cover_tip(child)
  }

  #set_times(child: ChildRecord): void {
    const deal = (['res', 'hei_res', 'heishi_appoint_res'] as const).find((field) => child[field])
    if (deal) child[deal] = Math.trunc(child[deal]) + server_clock.s_time
    const market = retrv('HeiShiProxy')
    if (!child.hei_res && !child.heishi_appoint_res) market.end_sale(child.id)
    market.end_proposal(child.id)
    if (child.res) market.hs_sell_arr2.push(structuredClone(child))
    if (!child.name || !child.res_time) return
    child.res_time = server_clock.s_time + (is_guided() ? OZ_COMMON.TIME_QN2CN : child.res_time)
    timers.add_auto_r([{ id: child.id, time: child.res_time, type: auto_type.qn2cn }])
  }

  /** Waits for the next appointed deal to run out, and has the server settle it. */
  pre_start_jy_timer(): void {
    this.#call_off()
    const running = this.hzs_list1.filter(({ heishi_appoint_res }) => heishi_appoint_res > server_clock.s_time)
    const [next] = running.sort((a, b) => a.heishi_appoint_res - b.heishi_appoint_res)
    if (!next) return
    this.#call_off = at_time(next.heishi_appoint_res, () => {
      if (this.get_hz1_by_id(next.id)?.heishi_appoint_res)
        fronts.cs_data({ t: OZ_NETS.CS_COUNTDOWN_HS, id: Main.USER_ID ?? 0, unasked: true })
      this.pre_start_jy_timer()
    })
  }

  deals_ended({ ended = [] }: Replies['SC_COUNTDOWN_HS']): void {
    for (const id of ended) this.up_hz_data({ id, ...NO_DEAL })
  }

  get_hz1_by_id(id: Id): ChildRecord | undefined {
    return this.hzs_list1.find((child) => child.id === String(id))
  }

  remove_hz_by_id(id: Id): ChildRecord | undefined {
    const palace = retrv('PalaceProxy')
    const child = this.get_hz1_by_id(id)
    if (!child) return undefined
    this.hzs_list1 = this.hzs_list1.filter((other) => other !== child)
    this.hzs_list1_copy = this.hzs_list1_copy.filter((other) => other !== child.id)
    retrv('HeiShiProxy').forget_child(child.id)
    palace._fresh_hzs2 = true
    palace.free_places(child.palace_id, 1)
    palace.count_children()
    showing.close_ways((scene, param) => is_page_of(child, scene, param))
    // Its page leads her on, whatever has told that it is gone.
    always(() => fronts.notice(OZ_NOTICE.UPDATE_HZS, child.id))
    retrv('HeroProxy').check_paiqian()
    return child
  }

  /** A change of `palace_id` moves it: the free places of both palaces follow. */
  up_hz_data({ id, ...fields }: Row & { id: Id }): ChildRecord | undefined {
    const palace = retrv('PalaceProxy')
    const child = this.get_hz1_by_id(id)
    if (!child) return undefined
    palace.free_places(child.palace_id, 1)
    Object.assign(child, child_fields(fields))
    palace.free_places(child.palace_id, -1)
    fronts.notice(OZ_NOTICE.HZ_UPDATE, child, Object.keys(fields).join('|'))
    return child
  }

  /** Copies of those with a title: all who are not ill, or only the unmarried and well. */
  get_zn_list(kind: 'adult' | 'onlyAdult', test = (_child: ChildRecord) => true): ChildRecord[] {
    const fits = (state: hz_zt): boolean => (kind === 'adult' ? !check_hz_sbing(state) : state === hz_zt.adult)
    return structuredClone(this.hzs_list1.filter((child) => child.fenghao && fits(child.zhuangtai) && test(child)))
  }

  /** Lights the quarters in which somebody waits for a name or a title. */
  check_hzs_tishi(): void {
    const waiting = count_by_palace(this.hzs_list1.filter((child) => !child.name || awaits_title(child)))
    for (const palace of PALACES) light(palace_dots.children(palace), waiting[palace])
  }

  /** `change` is "add" for a newborn, else the changed fields joined by "|". */
  hz_info_change(child: ChildRecord, change: string): void {
    if (change === 'add') {
      const line = lookup.get_fz_whq(child)
      for (const type of [BORN, line_achievement(line)]) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type, num: 1 })
      if (!is_guided()) this.cover_tip(child)
      return
    }
    if (change.split('|').includes('meili')) {
      retrv('PalaceProxy').count_children()
      if (!is_small(child)) report_charm(child)
    }
    if (change.split('|').includes('res_time') && child.res_time <= server_clock.s_time) {
      find_proxy('CangJingGeProxy')?.check_new_lihui(child.avatar)
      this.cover_tip(child)
    }
  }

  /** Tells, over whatever is on the screen, that it was born or has come of age. */
  cover_tip(child: ChildRecord): void {
    if (retrv('PalaceProxy').tips_delayed) this.#held_tip = child
    else fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'palace', data: child, pos: { top: 130, horizontalCenter: 0 } })
  }

  /** Holds such hints back, or lets the last of them show. */
  delay_show(delayed: boolean): void {
    const held = this.#held_tip
    retrv('PalaceProxy').tips_delayed = delayed
    this.#held_tip = undefined
    if (held) this.cover_tip(held)
  }
}
