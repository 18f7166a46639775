import { in_stock } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import type { GameButton } from '#ui/buttons/GameButton'
import { colors } from '#ui/theme/colors'
import { tell_lack } from '#ui/trade/words'
import skin from './DrawBarUI.skin.xml'

export interface Draws {
  /** Of one draw; or of so many, where that is not the multiple. */
  cost: AwardEntry | ((count: number) => AwardEntry)
  /** The cost is only shown, and the server says whether she has enough. */
  judge?: 'server' | undefined
  /** One to three, rising. */
  counts: readonly number[]
  /** From this server time on a single draw is free: 0 for now. */
  free?: number | undefined
  /** The sure prize comes within `left` draws, of `every`. The number stands in place of the text's "{0}". */
  pity?: { left: number; every: number; text?: string } | undefined
  /** Its buttons look switched off; a tap still asks `draw`. */
  closed?: boolean
  draw(count: number, free: boolean): Action
  /** In place of the toast: it is told what she lacks. */
  short?(lack: AwardEntry, count: number): void
}

/** The buttons of a draw. They follow her purse and bag. */
export class DrawBarUI extends widget(skin) {
  private draws: Draws | undefined

  override pre_init(): void {
    this.oz_mediator(new ItemNumMediator(this))
    for (const button of this.buttons) this.oz_evter(button, 'touchTap', () => this.draw_click(button))
  }

  set_data(draws: Draws): void {
    this.draws = draws
    this.when_ready(() => this.fresh_cview())
  }

  fresh_cview(): void {
    const { draws, time_t } = this
    if (!draws) return
    for (const button of this.buttons) this.draw_button(button, draws)
    const { free = 0, pity } = draws
    time_t.present = free > Tools.s_time
    time_t.set_data({ until: free, text: Lang.draw_free_in, done: () => this.fresh_cview() })
    this.pity_g.present = !!pity
    if (!pity) return
    const [before = '', after = ''] = (pity.text ?? Lang.draw_pity).split('{0}')
    const number = { text: String(pity.left), style: { textColor: colors.gold, bold: true } }
    this.pity_t.textFlow = [{ text: before }, number, { text: after }]
    this.bar.max = pity.every
    this.bar.value = pity.every - pity.left
  }

  private get buttons(): GameButton[] {
    return [this.first_b, this.main_b, this.last_b]
  }

  /** The vermilion button has the second count, or the only one. */
  private count_of(button: GameButton, { counts }: Draws): number | undefined {
    return counts[this.buttons.indexOf(button) - Number(counts.length === 1)]
  }

  private draw_button(button: GameButton, draws: Draws): void {
    const count = this.count_of(button, draws)
    button.present = !!count
    if (!count) return
    const price = price_of(draws, count)
    button.label = price ? (Lang.draw_counts[count] ?? Tools.format(Lang.draw_times, count)) : Lang.draw_free
    button.set_cost(price && { type: price.type, id: price.id, xh: price.num })
    button.set_tsres(!price)
    button.dimmed = !!draws.closed
  }

  private draw_click(button: GameButton): void {
    const { draws } = this
    const count = draws && this.count_of(button, draws)
    if (!count) return
    const price = price_of(draws, count)
    const lack = price && { ...price, num: price.num - in_stock(price) }
    if (lack && lack.num > 0 && !draws.closed && !draws.judge) (draws.short ?? tell_lack)(lack, count)
    else act(draws.draw(count, !price))
  }
}

/** Nothing for the free draw. */
function price_of({ cost, free = Infinity }: Draws, count: number): AwardEntry | undefined {
  if (count === 1 && free <= Tools.s_time) return undefined
  return typeof cost === 'function' ? cost(count) : { ...cost, num: cost.num * count }
}
