/*
 * Lays out a panel on which attributes are rolled for a price. A subclass turns its subject into a
 * `Rolling`, and `fresh_pop` stores and draws it. The taps are wired once in `pre_init` and call
 * the actions of the stored `Rolling`, so they fit what was drawn last.
 */
import type { Cost } from '#core/growth/cost'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { type ShortTexts, tell_short } from '#ui/growth/short'
import { write_line } from '#ui/text/write_line'
import skin from './RollingUI.skin.xml'
import { type Seat, SeatRender } from './SeatRender'

export interface Rolling extends ShortTexts {
  title: string | TextRun[]
  seats: readonly Seat[]
  hint: string
  cost: Cost
  /** Without a roll there are only the attributes to look at. */
  roll?: { label: string; act(): void } | undefined
  beside?: { label: string; act(): void } | undefined
  /** What the tip beside the title is called, and the tip. */
  ranges: readonly [label: string, tip: object]
  tapped?(place: number): void
}

/** Attributes that are rolled for a price. */
export abstract class RollingUI<S> extends widget(skin) {
  private shown: Rolling | undefined

  protected abstract rolling(shown: S): Rolling

  override pre_init(): void {
    this.seat_list.renderer = SeatRender
    this.oz_evter(this.seat_list, 'itemTap', ({ itemIndex }: ListEvent) => this.shown?.tapped?.(itemIndex))
    this.oz_evter(this.beside_b, 'touchTap', () => this.shown?.beside?.act())
    this.oz_evter(this.roll_b, 'touchTap', () => {
      const { shown, cost } = this
      // The price is checked before the roll: if `tell_short` reports a shortage, using the texts
      // in `shown`, the action is not called.
      if (shown && !tell_short(cost.cost, shown)) shown.roll?.act()
    })
    this.oz_evter(this.tip_b, 'touchTap', () => Tools.show_tip(this.tip_b, this.shown?.ranges[1] ?? {}))
  }

  fresh_pop(of?: S): void {
    // Without a subject, the former content and its actions stay in place.
    if (!of) return
    const shown = this.rolling(of)
    const { title, seats, hint, cost, roll, beside, ranges } = shown
    this.shown = shown
    write_line(this.title_t, title)
    this.seat_list.data = seats
    this.hint_t.text = hint
    this.cost.set_data(cost)
    this.tip_b.label = ranges[0]
    // Leaving out `roll` or `beside` takes that button away, and its label is emptied so that no
    // former text remains.
    this.roll_b.present = !!roll
    this.roll_b.label = roll?.label ?? ''
    this.beside_b.present = !!beside
    this.beside_b.label = beside?.label ?? ''
  }
}
