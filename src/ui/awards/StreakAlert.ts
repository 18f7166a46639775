import { Lang } from '#core/tables/Lang'
import { type ClaimState, claim_of } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Claimable } from './ClaimRender'
import skin from './StreakAlert.skin.xml'
import { StreakDayRender } from './StreakDayRender'

/** Places in `Lang.tylistbtn1`. */
const LABELS: Record<ClaimState, number> = { ready: 0, open: 1, done: 2, waiting: 4 }

const has_come = (day: Claimable): boolean => ['ready', 'done'].includes(claim_of(day))

/** Gifts for six or seven days. A subclass gives its title and days; each FRESH_VIEW asks for them again. */
export abstract class StreakAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** Where it opens, counted from 0; by default at the last day that has come, which is today's. */
  protected readonly first_day: number | undefined = undefined

  private chosen = 0

  /** The `text` of each is its caption, such as "第3天". */
  protected abstract days(): Claimable[]

  override init_view_by_type(): void {
    const days = this.days()
    this.alert_title_t.text = this.title
    this.list.renderer = StreakDayRender
    Object.assign(this.list.layout ?? {}, { columns: days.length || 1 })
    const today = this.first_day ?? days.findLastIndex(has_come)
    this.chosen = Math.max(0, Math.min(today, days.length - 1))
    this.oz_evter(this.claim_b, 'touchTap', this.claim)
    this.fresh_cview()
  }

  override fresh_cview(_body?: unknown): void {
    const days = this.days()
    const day = days[this.chosen]
    this.list.data = days.map((each, place) => ({
      ...each,
      chosen: place === this.chosen,
      choose: () => this.choose(place),
    }))
    if (!day) return
    const state = claim_of(day)
    this.day_t.textFlow = day.text
    this.things.set_data(day.award, { has_get: state === 'done' })
    this.claim_b.label = day.label ?? Lang.tylistbtn1[LABELS[state]]
    this.claim_b.dimmed = state !== 'ready'
    set_tishi(this.claim_b, state === 'ready')
  }

  private choose(place: number): void {
    this.chosen = place
    this.fresh_cview()
  }

  private claim(): void {
    const day = this.days()[this.chosen]
    if (!day) return
    const state = claim_of(day)
    if (state === 'ready') act(day.claim)
    else Tools.float(state === 'done' ? Lang.elfcy012 : (day.too_early ?? Lang.acty_ty010))
  }
}
