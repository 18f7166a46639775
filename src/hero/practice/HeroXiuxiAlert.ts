/*
 * Asks for a count through the shared count dialog and sends it for the hero in the row it was
 * opened with. The row supplies the limit, the item and the hero, so nothing is looked up again
 * here.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { type PracticeRow, practice_adds } from './HeroXiuxiRender'

/** How many of a practice item the hero takes. */
export class HeroXiuxiAlert extends CountAlert<PracticeRow> {
  static override readonly S_NAME = 'HeroXiuxiAlert'

  protected question(): CountQuestion {
    const { equip_id: id, redu, itemnum } = this.adata
    // Both limits hold: with room for 36 and 50 in the bag it offers 36, with 3 in the bag it
    // offers 3.
    const most = Math.min(redu, itemnum)
    return { title: Lang.practice_title, button: Lang.practice, thing: { type: itemtype.ITEM, id }, most, start: most }
  }

  protected outcome(count: number): CountOutcome {
    const { equip_id } = this.adata
    return { caption: Lang.scxxi004, sums: [item(equip_id, count)], note: practice_adds(equip_id, count) }
  }

  protected send(num: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_HERO_XIUXI, mid: this.adata.mid, item_id: this.adata.equip_id, num })
  }
}
