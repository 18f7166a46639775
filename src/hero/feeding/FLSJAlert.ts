/*
 * Describes one fed line to the shared feeding popup: its picture, its effect at a level, what it
 * eats, and the request that feeds it. The popup works on its own copy of the line, taken from the
 * opening data. Replies are merged into that copy in fresh_cview, and fed then builds the
 * description anew from it.
 */
import { get_fl_val } from '#core/battle/power/sources/equipment'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GatedFeed, GatedFeedAlert } from '#hero/common/GatedFeedAlert'
import { FL_PRICE, fl_cap, fl_curve, fl_feeds } from '#hero/state/gear/fed_lines'
import { colors } from '#ui/theme/colors'
import { type FlLine, fl_picture, percent } from './fl_line'

/** Feeds one of the two lines beside a hero's equipment, as far as its quality allows. */
export class FLSJAlert extends GatedFeedAlert<FlLine> {
  static override readonly S_NAME = 'FLSJAlert'
  static override readonly oz_support = () => ['api.HEROFLEQUIP']

  private line = this.adata

  override fresh_cview(now?: Pick<FlLine, 'type' | 'level' | 'exp' | 'mid'>): void {
    // A reply for another hero or for the other line must not overwrite this one, so both mid and
    // type have to match. The merge makes a new object and leaves the caller's data unchanged.
    if (now?.mid === this.line.mid && now.type === this.line.type) this.line = { ...this.line, ...now }
    super.fresh_cview()
  }

  protected fed(): GatedFeed {
    const { type, level, exp, mid, hero } = this.line
    const curve = fl_curve(type)
    const { cap, needed } = fl_cap(type, hero.quality)
    // Qualities count from 1 and the names from 0, so a needed quality of 4 reads entry 3. Without
    // a needed quality a general text stands in.
    const held = needed ? Tools.format(Lang.fl20, Lang.j0022[needed - 1]) : Lang.scfy020
    // Gives the effect at `to` and, below the top, also at the level after it. With a top of 10,
    // level 9 shows two lines and level 10 only one.
    const effect = (to: number) => {
      const now = get_fl_val(type, to)
      const next = get_fl_val(type, to + 1)
      const lines = [Tools.format(Lang.fl12[type - 1], percent(now))]
      if (to < curve.top) lines.push(Tools.format(Lang.fl13[type - 1], percent(next)))
      return [{ text: lines.join('\n'), style: { textColor: colors.green } }]
    }
    return {
      title: Lang.fl02[type - 1] + Lang.fl11,
      figure: fl_picture(type),
      level,
      effect,
      name: `${Lang.fl17[type - 1]}：${level}${Lang.ji}`,
      meal: {
        curve,
        cap,
        exp,
        feeds: fl_feeds(type),
        price: FL_PRICE,
        none: Lang.fl16,
        full: held,
        waste: Lang.fy002,
        silver: { toast: Tools.format(Lang.scfy007, Lang.ybi), offer: true },
        request: (chosen) => ({
          t: OZ_NETS.CS_FLQH,
          type,
          mid,
          cost: JSON.stringify(chosen.map(({ id, num }) => ({ item_id: id, num }))),
        }),
      },
      done: level >= curve.top ? Tools.format(Lang.fl18, Lang.fl17[type - 1]) : undefined,
    }
  }
}
