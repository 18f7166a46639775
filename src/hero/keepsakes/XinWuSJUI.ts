/*
 * Shows the levels of a keepsake and builds the request that feeds it. `feeding` works out the
 * cost from the record's exp to the wanted level and sends it as JSON text of counts by item id,
 * such as {"931":2}; the confirm dialog uses it too. The base class learns from `standing` how far
 * the level may go, and `preview` sets the attributes beside those of the next level.
 */
import { get_keepsake_attr } from '#core/battle/power/sources/awakening'
import { counts } from '#core/growth/cost'
import { feed_to } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FedLevelUI, type Standing } from '#hero/common/FedLevelUI'
import { all_gains } from '#hero/common/GainRender'
import { level_cap, level_line } from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'

/** Feeds a keepsake what leads to a level. */
export const feeding = (own: Pick<KeepsakeRecord, 'id' | 'exp'>, level: number): Request => ({
  t: OZ_NETS.CS_XINWU_SJ,
  id: own.id,
  use_id: JSON.stringify(counts(feed_to(level_line(own), level).cost)),
})

/** The levels of a keepsake. */
export class XinWuSJUI extends FedLevelUI<KeepsakeRecord> {
  protected standing(own: KeepsakeRecord): Standing {
    const line = level_line(own)
    // Two things can stop a keepsake: the end of the whole curve, or the cap of its present star,
    // which a further star may lift. Each has its own note and toast.
    const [note, toast] = own.level >= line.curve.top ? [Lang.h0230, Lang.ly011] : Lang.keepsake_capped
    return {
      line,
      level: own.level,
      cap: level_cap(own.star),
      capped: [note, toast],
      request: (level) => feeding(own, level),
    }
  }

  protected preview(own: KeepsakeRecord, capped: boolean): void {
    this.sx_b.present = false
    // At a cap there is no next level to promise, so just the present attributes are handed over.
    const next = capped ? undefined : get_keepsake_attr({ ...own, level: own.level + 1 })
    this.attr_list.data = all_gains(get_keepsake_attr(own), next)
  }

  protected choose(own: KeepsakeRecord): void {
    // The whole record goes along, because the dialog needs its id, exp and star.
    Tools.pop_view('XinWuSJConfirmAlert', own)
  }
}
