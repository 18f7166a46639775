/*
 * Lists the kinds of weapons in the table, one type at a time. The choice of a type calls draw,
 * which fills the list with the matching rows.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { SuitFigure } from '../common/SuitFigure'
import { SpaceWeaponYLRender } from './SpaceWeaponYLRender'
import skin from './SpaceWeaponYLView.skin.xml'

/** All kinds of weapons, each in her hand. */
export class SpaceWeaponYLView extends popup(skin) {
  static override readonly oz_support = () => ['api.SPACEWEAPON', ...SuitFigure.NEEDS]

  override init_view_by_type(): void {
    // Types begin at 1 here, as there is no entry for all of them: the first name has place 0 and
    // so type 1.
    const data = Lang.wq_type.map((txt: string, place: number) => ({ txt, type: place + 1 }))
    this.list.renderer = SpaceWeaponYLRender
    this.type_ui.set_list({ data, width: 84, turns: [this.list] }, () => this.draw())
    this.draw()
  }

  private draw(): void {
    this.list.data = ApiTool.getAPINodes('SPACEWEAPON', { type: Number(this.type_ui.type) }) ?? []
  }
}
