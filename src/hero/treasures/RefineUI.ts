/*
 * Shows one treasure's refining: its level, the feed controls and a comparison of its bonuses now
 * and later. Dust can be fed in a chosen amount through the feed, or all at once through the
 * button, which asks first. Both requests name the treasure in the same way.
 */
import { keyOf } from '#core/battle/attr/keys'
import { treasure_refine_add } from '#core/battle/power/sources/gems'
import { in_stock, item } from '#core/growth/cost'
import { gain } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DUST, DUST_PRICE, refine_at_once, treasure_curve } from '#hero/state/gems/refining'
import type { TreasureRecord } from '#hero/state/gems/treasure'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './RefineUI.skin.xml'

/**
 * Gives the bonuses of a level under the attribute keys that the comparison lines use, instead of
 * their ids.
 */
const adds = (level: number) =>
  Object.fromEntries(Object.entries(treasure_refine_add(level)).map(([id, value]) => [keyOf(id), value]))

/** Feeds dust to a treasure: as much as she chooses, or all that goes. */
export class RefineUI extends widget(skin) {
  private treasure: TreasureRecord | undefined

  override pre_init(): void {
    // Reads the field at the moment of the tap, so one listener serves whichever treasure was
    // shown last.
    this.oz_evter(this.yjjl_b, 'touchTap', () => this.treasure && this.refine_all(this.treasure))
  }

  /**
   * Without a treasure the old drawing stays, but the button then does nothing.
   */
  fresh_pop(treasure?: TreasureRecord): void {
    this.treasure = treasure
    if (!treasure) return
    const { j_id, refine_exp: exp, refine_level, name } = treasure
    const curve = treasure_curve()
    this.cell.data = { type: itemtype.ZHENBAO, id: j_id, advance: refine_level }
    this.name_t.text = name
    this.yjjl_b.dimmed = refine_level >= curve.top
    this.feed.set_data({
      curve,
      exp,
      feeds: [DUST],
      price: DUST_PRICE,
      label: Lang.gemxq017,
      full: Lang.gemxq022,
      none: Lang.zhenbaojl11,
      silver: { toast: Lang.p0036 },
      request: (chosen) => ({ t: OZ_NETS.CS_ZHENBAO_JL, ...address(treasure), bc_num: gain(chosen) }),
      // Looks at least one level ahead. At level 3 with nothing chosen, max(3, 4) compares 3 with
      // 4. At the top the min brings the next level back to the present one, and the comparison
      // shows a single side.
      previewed: (level) => this.preview(treasure, Math.min(curve.top, Math.max(level, refine_level + 1))),
    })
  }

  private preview({ id, refine_level: level }: TreasureRecord, next: number): void {
    const rises = next > level
    this.compare.set_data({
      lines: attr_lines(adds(level), rises ? adds(next) : undefined),
      names: [`${level}${Lang.ji}`, rises ? `${next}${Lang.ji}` : undefined],
      of: id,
    })
  }

  private refine_all(treasure: TreasureRecord): void {
    const { refine_level, refine_exp, name } = treasure
    const curve = treasure_curve()
    // The level that the stock can reach in one go, and the dust it takes. If it is no higher than
    // now, nothing is sent and a toast gives the reason.
    const { num, level } = refine_at_once(treasure)
    if (refine_level >= curve.top) Tools.float(Lang.gemxq022)
    else if (level <= refine_level) {
      // Tells a lack of dust from another hindrance. With 40 experience, 70 dust and the next
      // level at 100, 110 is enough, so dust is not what is missing.
      const enough = refine_exp + in_stock(item(DUST.id, 0)) >= curve.total(refine_level + 1)
      Tools.float(enough ? Lang.zhenbaojl23 : Lang.zhenbaojl22)
    } else
      Tools.ask_first(Tools.format(Lang.zhenbaojl21, num, num * DUST_PRICE, name, level), {
        t: OZ_NETS.CS_ZHENBAO_YJJL,
        ...address(treasure),
      })
  }
}

/**
 * The set_id is added only for a treasure that sits in a gem; for a free stack the field is
 * absent.
 */
const address = ({ id, j_id, gem_id }: TreasureRecord) => ({ j_id, j_inc_id: id, ...(gem_id && { set_id: id }) })
