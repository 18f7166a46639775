/*
 * Offers the types that can be merged as rows to tick, all ticked at first, and shows what each
 * would become and what the ticked ones cost together. A tap on a row flips its tick and redraws
 * everything; the button sends the ticked types in one request.
 */
import { retrv } from '#core/facade/proxies'
import { shortage, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { qualities_in } from '#hero/state/gems/merging'
import { type_name } from '#hero/state/gems/treasure'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { MergeRender, type MergeRow } from './MergeRender'
import skin from './ZhenBaoHCAlert.skin.xml'

const SHORT = 1e5

/** The types of which she has two alike. */
export const mergeable_types = (): number[] => {
  // Several stacks may share a type, so the set keeps each type once before the merging is planned
  // for it.
  const types = new Set(Object.values(retrv('HeroProxy').zhenbao_info).map(({ type }) => type))
  return [...types]
    .filter((type) => qualities_in(retrv('HeroProxy').zhenbao_yjhc(type).made).length)
    .sort((a, b) => a - b)
}

/** Merges all treasures of the ticked types as far as it goes. */
export class ZhenBaoHCAlert extends popup(skin) {
  /**
   * Fixed while the alert is open, since a tapped row is turned back into its type by its index in
   * this list.
   */
  private readonly types = mergeable_types()
  private ticked: readonly number[] = this.types

  override init_view_by_type(): void {
    this.type_list.renderer = MergeRender
    this.oz_evter(this.type_list, 'itemTap', () => this.toggle(this.types[this.type_list.selectedIndex] ?? 0))
    this.draw()
  }

  /**
   * Takes over the confirm button only; other buttons keep the popup's own handling. Types 3 and 5
   * are sent as "3|5", and an empty choice gives a toast instead.
   */
  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (!this.ticked.length) Tools.float(Lang.zbaohc05)
    else Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_HC, type: this.ticked.join('|') })
  }

  private get price() {
    return sum(this.ticked.map((type) => retrv('HeroProxy').zhenbao_yjhc(type).price))
  }

  /**
   * Makes a new array each time. At the start ticked is the very array of the rows, so changing it
   * in place would remove rows as well.
   */
  private toggle(type: number): void {
    const { ticked } = this
    this.ticked = ticked.includes(type) ? ticked.filter((each) => each !== type) : [...ticked, type]
    this.draw()
  }

  private draw(): void {
    const { price, ticked } = this
    this.type_list.data = this.types.map((type): MergeRow => {
      return {
        type,
        name: type_name(type),
        plan: retrv('HeroProxy').zhenbao_yjhc(type),
        ticked: ticked.includes(type),
      }
    })
    // With nothing ticked the sum may have no entry, and the price then reads as 0.
    this.silver_t.text = amount_text(price[0]?.num ?? 0, SHORT)
    this.silver_t.textColor = shortage(price) ? colors.red : colors.ink
    this.ok_b.dimmed = !ticked.length
  }
}
