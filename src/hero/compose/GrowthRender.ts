/*
 * Turns the growth of a material into columns of attributes and draws one column per cell.
 * growth_of picks the parts by the kind of recipe and shares the width out among them;
 * GrowthRender takes that width and arranges its text by it.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { type AttrObject, keyOf } from '#core/battle/attr/keys'
import { gem_stamp_add, gem_wing_add, gems_add, get_gem_lv, get_gem_talent } from '#core/battle/power/sources/gems'
import { attributes_by_id } from '#core/battle/power/sources/rules'
import { Lang } from '#core/tables/Lang'
import { mix_kind } from '#hero/state/gems/recipes'
import type { GemRecord } from '#hero/state/gems/record'
import { row } from '#ui/base/view'
import skin from './GrowthRender.skin.xml'

export interface Growth {
  title: string
  adds: AttrObject
  width: number
}

const WIDTH = 576
const GAP = 12
/** Here an attribute takes a line. */
const NARROW = 200

/** What a material has grown to, by the kind of its recipe: all that the new gem can take over. */
export function growth_of(gem: GemRecord, kind: mix_kind): Growth[] {
  // The comparison relies on the order of mix_kind: kinds below wings get three parts, wings and
  // those above it two. In the second case wings and stamp are set to 0 in a copy for the first
  // part, so that they are not counted there and again in the second.
  const { special, wings_level } = gem
  const [all = '', wings = '', stamp = ''] = Lang.gemmix40
  const parts: [title: string, adds: AttrObject][] =
    kind < mix_kind.wings
      ? [
          [Lang.gemmix05, AttrTools.arr2prop(get_gem_lv(gem))],
          [Lang.gemmix06, AttrTools.arr2prop(get_gem_talent(gem))],
          [Lang.gem_rare, attributes_by_id(special)],
        ]
      : [
          [all, gems_add([{ ...gem, wings_level: 0, stamp_level: 0 }], undefined)],
          wings_level ? [wings, gem_wing_add(gem)] : [stamp, gem_stamp_add(gem)],
        ]
  // There is one gap fewer than columns, so one is added before dividing: three parts get 588 / 3
  // - 12 = 184 each, two get 282.
  const width = (WIDTH + GAP) / parts.length - GAP
  return parts.map(([title, adds]) => ({ title, adds, width }))
}

/** Some attributes of a gem. */
export class GrowthRender extends row(skin)<Growth> {
  override oz_dataChanged(): void {
    const { title = '', adds = {}, width = 0 } = this.data ?? {}
    this.width = width
    this.title_t.text = title
    const texts = Object.entries(adds).map(([attr, value]) => {
      // Numeric keys are attribute ids and are translated first; others are names already.
      const key = Number(attr) ? keyOf(attr) : attr
      return `${AttrTools.getAttrName(key)}+${AttrTools.attrshow(key, value)}`
    })
    // A column of 184 is below NARROW and takes a line per attribute, one of 282 runs them on. No
    // attributes at all gives Lang.wu.
    this.attr_t.text = texts.join(width < NARROW ? '\n' : '  ') || Lang.wu
  }
}
