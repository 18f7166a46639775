/*
 * Spreads the packs she holds over the things they offer and sends the whole division in one
 * request. The counts, kept in table order, are the shared state: a row asks for a change,
 * fresh_cview limits it to the packs still free and rebuilds the rows, the sum and the button from
 * the result.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { GiftAlertRender, type GiftChoice } from '#ui/alerts/GiftAlertRender'
import { popup } from '#ui/base/view'
import skin from './GiftAlert.skin.xml'

/** What is left of the stage's height beside the list. */
const AROUND = 520

/** Opens packs of which each gives one thing of her choice. `item_id` is the one that she came for. */
export class GiftAlert extends popup(skin)<Cell | { libao_id: Cell; item_id: Cell }> {
  static override readonly oz_support = () => ['api.ITEMAWARDS']

  /** Packs for each of the things. */
  private counts: number[] = []

  /**
   * A bare cell is the pack itself, with nothing she came for.
   */
  private get pack(): { libao_id: Cell; item_id?: Cell } {
    return typeof this.adata === 'object' ? this.adata : { libao_id: this.adata }
  }

  private get chosen(): number {
    return this.counts.reduce((sum, count) => sum + count, 0)
  }

  override init_view_by_type(): void {
    this.alert_title_t.text = Tools.get_item_name(itemtype.ITEM, this.pack.libao_id)
    this.list.renderer = GiftAlertRender
    this.sco.maxHeight = this.height - AROUND
    this.oz_evter(this.open_b, 'touchTap', this.open)
    this.fresh_cview()
  }

  /** A row asks for another count. */
  override fresh_cview(change?: { id?: Cell | undefined; add?: number; value?: number }): void {
    const { libao_id, item_id } = this.pack
    const things = ApiTool.getAPINodes('ITEMAWARDS', { item: libao_id }) ?? []
    const packs = Tools.get_item_num(libao_id)
    // Reckoned from the counts before the change, which the limit and the hint below rely on.
    const free = packs - this.chosen
    // With 10 packs and counts 2 and 3, 5 are free. Adding 10 to the first gives 7 and not 12, and
    // a value below 0 gives 0. Without a change the counts stay, and they start at 0.
    this.counts = things.map((_, place) => {
      const count = this.counts[place] ?? 0
      return place === change?.id
        ? Math.max(0, Math.min(count + free, change.value ?? count + (change.add ?? 0)))
        : count
    })
    if (change?.add === 1 && !free) Tools.float(Lang.p0017)
    // The position in the table goes along as id0, because the rows are sorted afterwards and a
    // change must still find its count.
    const choices = things.map(({ a_type: type, a_id: id, num }, id0): GiftChoice => {
      // A hero is owned once or not at all, so this is 1 or 0.
      const owned =
        type === itemtype.HERO ? Number(!!retrv('HeroProxy').get_hero_by_mid(id)) : Tools.get_item_num(id, type)
      const info = Tools.get_item_info(type, id)
      return {
        id0,
        type,
        id,
        num,
        owned,
        show_num: this.counts[id0],
        dragon: id === Number(item_id),
        ...(info && { info }),
      }
    })
    // Moves what she came for to the top; the sort is stable and leaves the others in table order.
    this.list.data = choices.sort((a, b) => Number(b.dragon) - Number(a.dragon))
    this.chosen_t.text = Tools.format(Lang.gift_chosen, this.chosen, packs)
    this.open_b.dimmed = !this.chosen
  }

  /**
   * Counts of 2, 0 and 1 go out as num 3 and choice 2|0|1. The dimmed button still answers, with a
   * hint.
   */
  private open(): void {
    if (!this.chosen) Tools.float(Lang.gift_hint)
    else
      Tools.cs_data({
        t: OZ_NETS.CS_PACK_LIBAO_USE,
        item_id: this.pack.libao_id,
        num: this.chosen,
        choice: this.counts.join('|'),
      })
  }
}
