/*
 * Lets her mark growth values by key and shows the price of a roll with that many locks. It
 * receives the entries and the spirit from the reroll screen and hands the marked keys back
 * through fresh_view. Nothing is sent to the server here, and the screen's own locks change only
 * on ok_b.
 */
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { ElfRecord } from '#spirit/state/record'
import { can_lock, type GrowthEntry, rolling_price } from '#spirit/state/rerolling'
import { popup } from '#ui/base/view'
import skin from './LYaoCLLockAlert.skin.xml'
import { LYaoClAttrRender } from './LYaoClAttrRender'

/** She chooses what a roll leaves as it is. */
export class LYaoCLLockAlert extends popup(skin)<readonly [entries: readonly GrowthEntry[], spirit: ElfRecord]> {
  /**
   * Field order matters: choice below reads entries while it is being built, and adata must
   * already be set by then.
   */
  private readonly entries = this.adata[0].filter(({ key }) => can_lock(key))
  /**
   * The choice has no upper limit. Locking everything is possible here, and it is the screen's
   * roll that refuses it.
   */
  private readonly choice = new Choice<string>(
    Infinity,
    this.entries.flatMap(({ key, lock }) => (lock ? key : [])),
  )

  override init_view_by_type(): void {
    this.list.renderer = LYaoClAttrRender
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<GrowthEntry>) => {
      if (item) this.choice.toggle(item.key)
      this.draw()
    })
    this.draw()
  }

  override btn_click(event: TouchEvent): void {
    const { choice, entries } = this
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (!choice.size) Tools.float(Lang.elfcl04)
    else {
      // Walking through the entries gives the keys in list order and not in the order of her taps:
      // with HP listed before AD, tapping AD first still gives HP, AD.
      const keys = entries.flatMap(({ key }) => (choice.has(key) ? key : []))
      Tools.float(Lang.elfcl05)
      this.close_self()
      Tools.fresh_view([this.adata[1].id, keys], 'LYaoCLScreen')
    }
  }

  private draw(): void {
    const { choice, entries } = this
    this.list.data = entries.map((entry) => ({ ...entry, lock: choice.has(entry.key) }))
    // The price depends on the number of marks, so it is worked out again after each tap. Without
    // a price the picture stays as it was and the text reads ×0.
    const [price] = rolling_price(this.adata[1].mid, choice.size)
    if (price) this.item_p.source = Tools.get_item_res(price.type, price.id)
    this.num_t.text = `×${price?.num ?? 0}`
  }
}
