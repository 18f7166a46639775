import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { special_title_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_item_res } from '#core/tools/things'
import { widget } from '#ui/base/view'
import { decorate } from './decorate'
import skin from './TitleUI.skin.xml'

/** Signs of what has befallen a player: they stand in the place of her title. */
const SPECIAL = ['', 'title-1_png', 'title7500_png']

/** A player's title, with its sign; some titles name somebody else, too. Without a title there is nothing. */
export class TitleUI extends widget(skin) {
  set_data(title: Id, special = special_title_type.none, name = ''): void {
    const other = special ? '' : name
    this.visible = !!special || !!Number(title) || !!other
    this.when_ready(() => {
      const sign = special ? SPECIAL[special] : Number(title) ? get_item_res(itemtype.TITLE, title) : ''
      decorate(this.title_p, this.title_g, sign ?? '')
      const words = ApiTool.getAPINode('TXNAME', { id: Number(title) })?.name
      this.name_t.text = special ? Lang.special_titles[special] : (words ?? '')
      this.tp.text = other
      this.tp.present = !!other
    })
  }
}
