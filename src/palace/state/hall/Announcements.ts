import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Row } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import type { Person } from '../records'
import type { codex_kind, codex_news } from './codex'

/** A part of the codex that has grown. */
export interface TuJianTipRecord {
  stype: codex_kind | codex_news
  /** In percent; of bonds the rows that were unlocked. */
  old?: number | Row
  now?: number | Row
  id?: Id
  name?: string
  level?: number
  /** The parent of a newborn, and the parent's name. */
  mn?: Person
  mom_name?: string
}

const PAUSE = 1000
/** These guides bring a child, and tell of it themselves. */
const GUIDES = [7, 8]
const PLACE = { left: 0, bottom: 447 }

/** Tells what has grown in the codex, one thing after the other. */
export class Announcements {
  tujian_jindu_change: { [key: string | number]: TuJianTipRecord } = {}

  #timer = 0
  #held_in: string | undefined

  /** Somebody is being announced: hold back until that is over, or until she is elsewhere. */
  get tujian_tip_flag(): boolean {
    return this.#held_in !== undefined && this.#held_in === AppConfig.CURR_SCENE_ID
  }

  set tujian_tip_flag(held: boolean) {
    this.#held_in = held ? AppConfig.CURR_SCENE_ID : undefined
    this.check_tujian_jindu()
  }

  tell(key: string | number, record: TuJianTipRecord): void {
    this.tujian_jindu_change[key] = record
    this.check_tujian_jindu()
  }

  /** Waits for the end of a burst of changes. */
  check_tujian_jindu(): void {
    clock.cancel(this.#timer)
    this.#timer = 0
    if (Object.keys(this.tujian_jindu_change).length && !this.tujian_tip_flag)
      this.#timer = clock.after(PAUSE, this.open_tujian_jindu, this)
  }

  open_tujian_jindu(): void {
    clock.cancel(this.#timer)
    this.#timer = 0
    const [key] = Object.keys(this.tujian_jindu_change)
    const record = key === undefined ? undefined : this.tujian_jindu_change[key]
    if (key === undefined || !record) return
    delete this.tujian_jindu_change[key]
    if (!GUIDES.includes(Number(retrv('GuideProxy').guide_id)))
      fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { ...record, type: 'tujian', pos: PLACE })
  }
}
