/*
 * Draws one practice item for one hero, with its effect, its progress bar and a button that opens
 * the count dialog. The screen builds the rows, and the same row object is handed on to the
 * dialog. The dialog also borrows practice_adds, so that the row shows the effect of one item and
 * the dialog that of the chosen count.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { apiProp } from '#core/battle/power/sources/rules'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './HeroXiuxiRender.skin.xml'

export interface PracticeRow {
  equip_id: number
  /** In the bag. */
  itemnum: number
  /** What the hero `mid` has used, can use in all, and can still use. */
  has: number
  max: number
  redu: number
  mid: number
}

/** What so many of an item add. */
export function practice_adds(equip_id: number, count = 1): string {
  const item = ApiTool.getAPINode('HEROATTRADDEQUIP', { equip_id })
  const always = Object.entries(apiProp(item)).map(([key, value]) =>
    Tools.format(Lang.scxxi005, value * count, AttrTools.getAttrName(key)),
  )
  // Duel bonuses can be percentages, so the unit is chosen per entry: a value of 2 with count 3
  // reads 6% or 6 points.
  const in_duels = AttrTools.getatt2(item?.pvp).map(({ attr, value, per }) =>
    Tools.format(Lang.scxxi011, `${value * count}${per ? '%' : Lang.dian}`, AttrTools.getAttrName(attr)),
  )
  return [...always, ...in_duels].join(Lang.he)
}

export class HeroXiuxiRender extends row(skin)<PracticeRow> {
  override init_render(): void {
    // The handler reads the row's data at the tap, so it acts on whatever item the row shows by
    // then.
    this.oz_evter(this.use_b, 'touchTap', () => {
      if (this.data?.itemnum) Tools.pop_view('HeroXiuxiAlert', this.data)
      else Tools.float(Lang.scxxi003)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { equip_id: id, itemnum: num, has, max, redu } = this.data
    this.thing.data = { type: itemtype.ITEM, id, num, chicun: 100 }
    this.name_t.text = ApiTool.getItem(id)?.name ?? ''
    this.adds_t.text = practice_adds(id)
    // Capped at 100 so that a hero who has used more than the present limit does not overfill the
    // bar; 9 of 36 gives 25.
    this.bar.value = Math.min(100, (100 * has) / max)
    this.count_t.text = `${has}/${max}`
    this.use_b.enabled = redu > 0
    this.use_b.label = redu > 0 ? Lang.practice : Lang.practice_full
  }
}
