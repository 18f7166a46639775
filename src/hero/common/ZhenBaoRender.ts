import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { treasure_add } from '#core/battle/power/sources/gems'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { TreasureRecord } from '#hero/state/gems/treasure'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ZhenBaoRender.skin.xml'

export interface TreasureCell {
  treasure: TreasureRecord
  /** How many of it are chosen. */
  use?: number
  chosen?: boolean
  grey?: boolean
  /** The slot of the gem for which its attributes stand in the place of its picture. */
  attributes?: number | undefined
  tapped?(): void
}

const EDGE = 120

/** What a treasure adds in a gem of that slot, an attribute a line. */
export const get_zbao_attr_desc = (j_id: number, slot: number, between = '\n'): string =>
  Object.entries(treasure_add(j_id, slot))
    .map(([id, value]) => `${AttrTools.getAttrName(keyOf(id))}+${AttrTools.attrshow(keyOf(id), value)}`)
    .join(between)

/** A stack of treasures, or one that sits in a gem. */
export class ZhenBaoRender extends row(skin)<TreasureCell> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data?.tapped?.())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { treasure, chosen = false, grey = false, attributes } = this.data
    const { j_id, num, refine_level, gem_id } = treasure
    const gem = retrv('HeroProxy').gem_info[gem_id]
    this.cell.data = { type: itemtype.ZHENBAO, id: j_id, num: gem ? 0 : num, advance: refine_level, chicun: EDGE }
    this.word_t.text = this.word(this.data)
    this.wearer.visible = !!gem?.mid
    if (gem?.mid) this.wearer.set_data(gem.mid, gem.quality)
    this.ring_p.visible = chosen
    oz_grayfy(this.face_g, !grey)
    this.attr_g.visible = attributes !== undefined
    if (attributes !== undefined) this.attr_t.text = get_zbao_attr_desc(j_id, attributes)
  }

  /** What stands below it. */
  protected word({ treasure }: TreasureCell): string {
    return treasure.name
  }
}
