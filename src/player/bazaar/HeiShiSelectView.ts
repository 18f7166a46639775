/*
 * Sets up the common card picker for choosing one unmarried child to offer. The people come from
 * the proxy, and those who are kept by something show the reason.
 */
import { retrv } from '#core/facade/proxies'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CardPicker, type Picking } from '#palace/common/CardPicker'
import { type Card, FeiziRender } from '#palace/common/FeiziRender'
import { EVERYTHING, kept } from '#palace/common/kept'
import { type ChildRecord, is_child } from '#palace/state/records'

/** Which of her children she offers. */
export class HeiShiSelectView extends CardPicker<undefined> {
  static override readonly S_NAME = 'HeiShiSelectView'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.HY_DISTRICT']

  protected picking(): Picking {
    return {
      title: Lang.hs0105,
      hint: Lang.hzs146,
      filter: { scene: Sx_Scene.heishi2, busy: EVERYTHING },
      most: 1,
      full: Lang.hs0105,
      empty: Lang.hs0111,
      none: Lang.hs0105,
    }
  }

  protected people(): readonly ChildRecord[] {
    return retrv('HeiShiProxy').weihun_zn
  }

  protected reason(who: Card): string | undefined {
    // The record is fetched again by id, since the reason is taken from it and not from the card.
    return is_child(who) ? kept(retrv('PalaceProxy').get_hz1_by_id(who.id)).text : undefined
  }

  /**
   * At most one card can be picked, so the first is enough. Without a pick nothing opens.
   */
  protected confirm([child]: Card[]): void {
    if (child && is_child(child)) Tools.pop_view('HzLyinLxPop', child)
  }
}
