/*
 * Lays the seven days along a road and opens the details of the day that is tapped. The days come
 * from seven_days, and each is joined with its place in STOPS. A spirit passed to fresh_cview is
 * held back until NEXT_AWARD arrives, then shown and forgotten.
 */
import type { Mediator } from '#core/facade/facade'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { OZNoLayout } from '#ui/layouts/OZNoLayout'
import { colors } from '#ui/theme/colors'
import { seven_days } from '../state/newcomers/days'
import skin from './Acty7DaysAlert.skin.xml'
import { Acty7DaysRender } from './Acty7DaysRender'

/** Where the days stand along the river. */
const STOPS = [
  [40, 450],
  [210, 478],
  [390, 440],
  [300, 270],
  [90, 240],
  [200, 60],
  [420, 90],
] as const

/** Seven days of gifts for a new player. */
export class Acty7DaysAlert extends popup(skin)<{ id?: Id } | undefined> implements Mediator {
  static override readonly oz_support = () => ['api.ACTWELFARE']

  /** A spirit among the things that she has just claimed. */
  private spirit: Id | undefined

  override init_view_by_type(): void {
    const { width, height } = this.road_g
    // Cuts off whatever reaches beyond the road's own size.
    this.road_g.clip = { x: 0, y: 0, width, height }
    this.list.renderer = Acty7DaysRender
    // The renderers place themselves by x and y, so the list must not arrange them.
    this.list.layout = new OZNoLayout()
    this.hint_t.textFlow = Tools.setKeywordColor2(Lang.hd149, [colors.gold])
    Tools.check_user_locals(OZ_COMMON.ACTY_7DAYS, { date: true })
    this.oz_mediator(this)
    this.fresh_cview()
  }

  override fresh_cview(spirit?: Id): void {
    // A refresh without a spirit keeps the one that still waits; otherwise a redraw in between
    // would lose it.
    this.spirit = spirit ?? this.spirit
    this.list.data = seven_days(this.adata?.id).map((step, place) => {
      // STOPS goes by position, so the third day stands at 390, 440. A day beyond the seventh
      // would land at 0, 0.
      const [x = 0, y = 0] = STOPS[place] ?? []
      return { ...step, x, y, enter: () => Tools.pop_view('Acty7DaysDetailAlert', step) }
    })
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.NEXT_AWARD]
  }

  /**
   * NEXT_AWARD is the one notice listened to, so its name needs no check.
   */
  handleNotification(): void {
    this.check_elf()
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  /** Shows the spirit, once what came with it has been seen. */
  private check_elf(): void {
    if (this.spirit === undefined) return
    Tools.pop_view('LingYaoNew', { id: this.spirit })
    // Cleared so that the next notice does not show the same spirit again.
    this.spirit = undefined
  }
}
