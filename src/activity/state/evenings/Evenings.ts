import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready, is_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { state_changed } from '#core/views/changed'
import { clock } from '#engine/clock'
import { type ActyTimeItem, lasting } from '../entry'
import { is_loaded } from '../loaded'
import {
  DAYS,
  DOTS,
  EVENINGS,
  type EveningCounts,
  type EveningDeeds,
  evening_counts,
  evening_points,
  evening_standing,
  evening_tasks,
  kinds_of,
  story_mark,
} from './rules'

export const PROGRESS = { t: OZ_NETS.CS_HUYAO_JINDU, skip: true }

/** ms after which the server is asked what she has done since. */
const SOON = 2000
const DAY = OZ_COMMON.TIMESTAMP_DAY

/** Seven evenings with the maker of lamps, each with tasks of its own. `huyao` of GameProxy says which it is. */
export class Evenings {
  huyao_lq: number[] = []
  huyao_box: number[] = []
  /** When the last evening ends, in server seconds. */
  yhu_res = 0
  #deeds: EveningDeeds = {}
  #asks_soon = false

  /** Her row of the list, with the end that no schedule tells. */
  get evenings(): ActyTimeItem {
    const endTime = retrv('GameProxy').huyao > DAYS ? 0 : this.yhu_res
    return lasting({ id: EVENINGS, act_id: EVENINGS, endTime })
  }

  /** How far she has come, by kind of task. */
  get jindu(): EveningCounts {
    return evening_counts(this.#deeds, retrv('GameProxy').user_lv, retrv('HeroProxy').hero_arr)
  }

  get huyao_jindu(): number {
    return evening_points(this.huyao_lq)
  }

  init_huyao_act({ res, lq, jindu_lq }: Told<'SC_HUYAO_MAIN'>): void {
    if (!lq) return
    this.huyao_lq = lq.flat().map(Number)
    this.huyao_box = (jindu_lq ?? []).flat().map(Number)
    if (res) {
      this.yhu_res = server_clock.s_time + (res > DAY ? res - DAY : res)
      this.#await_day(server_clock.s_time + (res % DAY || DAY))
    }
    this.huyao_red()
  }

  /** An evening is over. The last one is followed by a day on which she can still see all of it. */
  auto_cb(): void {
    const player = retrv('GameProxy')
    player.huyao = player.huyao > DAYS ? 0 : player.huyao + 1
    if (player.huyao) this.#await_day(server_clock.s_time + DAY)
    this.huyao_red()
    state_changed()
  }

  #await_day(time: number): void {
    timers.add_auto_r([{ type: auto_type.huyao, time }])
  }

  init_hyao_red({ data }: Told<'SC_HUYAO_JINDU'>): void {
    if (!data) return
    this.#deeds = data
    this.huyao_red()
  }

  /** She has done something that tasks count: many such notices make one question. */
  ask_huyao_soon(): void {
    if (this.#asks_soon || !this.#is_open) return
    this.#asks_soon = true
    clock.after(SOON, () => {
      this.#asks_soon = false
      fronts.cs_data(PROGRESS)
    })
  }

  huyao_day_data(day: number): void {
    if (!day) return
    store.check_user_locals(story_mark(day))
    fronts.pop_view('JCFYView', day)
  }

  huyao_day_award({ act_id }: Replies['SC_HUYAO_DAY_AWARD']): void {
    if (!act_id) return
    this.huyao_lq.push(act_id)
    this.huyao_red()
  }

  huyao_box_award({ type }: Replies['SC_HUYAO_BOX_AWARD']): void {
    if (!type) return
    this.huyao_box.push(type)
    this.huyao_red()
  }

  standings_of(kind: number) {
    const { jindu } = this
    return evening_tasks(kind).map((task) => evening_standing(task, jindu, this.huyao_lq))
  }

  get #is_open(): boolean {
    const { huyao } = retrv('GameProxy')
    return huyao > 0 && huyao <= DAYS
  }

  /** The dots of all evenings so far, and of the boxes. */
  huyao_red(): void {
    if (!is_loaded('ACTHUYAOTASK')) return
    const { huyao_jindu, huyao_box } = this
    const open = this.#is_open
    for (let day = 1; day <= DAYS; day++)
      for (const { id } of kinds_of(day))
        light(`${DOTS}_${day}_${id}`, open && day <= retrv('GameProxy').huyao && this.standings_of(id).some(is_ready))
    const boxes = ApiTool.getAPI('ACTHUYAOAWARD').map(({ id, jindu }) => ({
      now: huyao_jindu,
      need: jindu,
      done: huyao_box.includes(id),
    }))
    light(`${DOTS}_box`, open && any_ready(boxes))
  }
}
