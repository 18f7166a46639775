import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready, is_ready } from '#core/tools/claims'
import { clock as server } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { clock } from '#engine/clock'
import { has_begun, is_over } from '../entry'
import { is_loaded } from '../loaded'
import {
  DAYS,
  DOTS,
  EVENINGS,
  type EveningCounts,
  evening_points,
  evening_standing,
  evening_tasks,
  kinds_of,
  story_mark,
} from './rules'

export const PROGRESS = { t: OZ_NETS.CS_HUYAO_JINDU, skip: true }

/** ms after which the server is asked what she has done since. */
const SOON = 2000

/** Seven evenings with the maker of lamps, each with tasks of its own. */
export class Evenings {
  huyao_lq: number[] = []
  huyao_box: number[] = []
  jindu: EveningCounts = {}
  #asks_soon = false

  /** The evening that it is, from 1; 0 before the first, 8 after the last. */
  get huyao(): number {
    const run = retrv('Acty2Proxy').get_acty(EVENINGS)
    if (!run || !has_begun(run)) return 0
    return is_over(run) ? DAYS + 1 : 1 + Math.floor((server.s_time - run.startTime) / OZ_COMMON.TIMESTAMP_DAY)
  }

  get huyao_jindu(): number {
    return evening_points(this.huyao_lq)
  }

  init_huyao_act({ lq, jindu_lq }: Partial<Replies['SC_HUYAO_MAIN']>): void {
    if (!lq) return
    this.huyao_lq = lq.map(Number)
    this.huyao_box = (jindu_lq ?? []).map(Number)
    this.huyao_red()
  }

  init_hyao_red({ data }: Partial<Replies['SC_HUYAO_JINDU']>): void {
    if (!data) return
    this.jindu = data
    this.huyao_red()
  }

  /** She has done something that tasks count: many such notices make one question. */
  ask_huyao_soon(): void {
    const { huyao } = this
    if (this.#asks_soon || !huyao || huyao > DAYS) return
    this.#asks_soon = true
    clock.after(SOON, () => {
      this.#asks_soon = false
      fronts.cs_data(PROGRESS)
    })
  }

  huyao_day_data(day: number): void {
    if (!day) return
    store.check_user_locals(story_mark(day))
    fronts.pop_asked('JCFYView', day)
  }

  huyao_day_award({ act_id }: Replies['SC_HUYAO_DAY_AWARD']): void {
    if (!act_id) return
    this.huyao_lq.push(Number(act_id))
    this.huyao_red()
  }

  huyao_box_award({ type }: Replies['SC_HUYAO_BOX_AWARD']): void {
    if (!type) return
    this.huyao_box.push(Number(type))
    this.huyao_red()
  }

  standings_of(kind: number) {
    return evening_tasks(kind).map((task) => evening_standing(task, this.jindu, this.huyao_lq))
  }

  /** The dots of all evenings so far, and of the boxes. */
  huyao_red(): void {
    if (!is_loaded('ACTHUYAOTASK')) return
    const { huyao, huyao_jindu, huyao_box } = this
    const open = huyao <= DAYS
    for (let day = 1; day <= DAYS; day++)
      for (const { id } of kinds_of(day))
        light(`${DOTS}_${day}_${id}`, open && day <= huyao && this.standings_of(id).some(is_ready))
    const boxes = ApiTool.getAPI('ACTHUYAOAWARD').map(({ id, jindu }) => ({
      now: huyao_jindu,
      need: jindu,
      done: huyao_box.includes(id),
    }))
    light(`${DOTS}_box`, open && any_ready(boxes))
  }
}
