/*
 * Draws one row of the CHUANCHENG table: its item in a cell, its name, the level she holds and the
 * attributes that this level adds. The level is looked up in HeroProxy while the row is being
 * drawn, so a later change shows once oz_dataChanged runs again.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_heirloom_add } from '#core/battle/power/sources/awakening'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ChuanJiaRender.skin.xml'

const BETWEEN_PLAYERS = '_pvp'

function name_of(key: string): string {
  const name = AttrTools.getAttrName(key.replace(BETWEEN_PLAYERS, ''))
  // The suffix is cut off before the lookup and then decides the wording: a key 'x_pvp' gets the
  // name of 'x', set into the hall_pvp text.
  return key.endsWith(BETWEEN_PLAYERS) ? Tools.format(Lang.hall_pvp, name) : name
}

export class ChuanJiaRender extends row(skin)<Row<'CHUANCHENG'>> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, equip_id, name } = this.data
    // An id that has no entry counts as level 0.
    const { level = 0 } = retrv('HeroProxy').heirloom[id] ?? {}
    // Without a level it tells what the first one would add.
    const adds = Object.entries(get_heirloom_add([{ hl_id: id, level: level || 1 }]))
    this.cell.data = { type: itemtype.ITEM, id: equip_id, chicun: 104 }
    oz_grayfy(this.cell, level > 0)
    this.name_t.text = name
    this.level_t.text = level ? `${level}${Lang.ji}` : Lang.hall_no_heirloom
    this.text_t.text = adds.map(([key, value]) => `${name_of(key)}+${value}`).join('　')
  }
}
