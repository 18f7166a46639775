/*
 * Draws one kind of weapon as a row with its picture, its level and name in the level's colour,
 * and a figure that holds it. The figure is made once for the row and put into the skin in
 * init_render; oz_dataChanged then only gives it another weapon.
 */
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { SuitFigure } from '../common/SuitFigure'
import { name_colour } from '../common/WeaponCardUI'
import { weapon_look } from '../state/weapon_rules'
import skin from './SpaceWeaponYLRender.skin.xml'

const PLACE = { x: 150, y: 286, scaleX: 0.28, scaleY: 0.28 }

export class SpaceWeaponYLRender extends row(skin)<Row<'SPACEWEAPON'>> {
  private readonly figure = Object.assign(new SuitFigure(), PLACE)

  override init_render(): void {
    this.figure_g.addChild(this.figure)
  }

  override oz_dataChanged(): void {
    // Without data the row keeps what it showed before.
    if (!this.data) return
    const { id, level, name } = this.data
    this.weapon_p.source = Tools.get_item_res(itemtype.SW, id)
    this.name_t.text = `${Lang.dji}${level} ${name}`
    this.name_t.textColor = name_colour(level)
    this.figure.show({ weapon: weapon_look(this.data) })
  }
}
