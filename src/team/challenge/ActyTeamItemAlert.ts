/*
 * Shows one item with its name, description and owned number, and lets her pick a use from a row
 * of tabs. The tab's index is itself the value compared with the old choice and sent to the
 * server, so the order of Lang.room_item_uses has to match the numbers of ItemChoice.chose.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ActyTeamItemAlert.skin.xml'

interface ItemChoice {
  item_id: number
  /** 0 for none, 1 for the next battle, 2 for all. */
  chose: number
  /** She is ready: nothing can be changed any more. */
  ready: boolean
}

/** How long an item is brought to battles. */
export class ActyTeamItemAlert extends popup(skin)<ItemChoice> {
  override init_view_by_type(): void {
    const { item_id, chose } = this.adata
    const known = Tools.get_item_info(itemtype.ITEM, item_id)
    this.cell.data = { type: itemtype.ITEM, id: item_id, num: Tools.get_item_num(item_id) }
    this.name_t.text = known?.name ?? ''
    this.desc_t.text = known?.Description ?? ''
    this.tab_ui.set_list({ data: Lang.room_item_uses.map((txt: string, type: number) => ({ txt, type })) })
    // A choice past the last text is held at the last tab: with three texts, 5 selects index 2.
    this.tab_ui.selectedIndex = Math.min(chose, Lang.room_item_uses.length - 1)
    this.oz_evter(this.choose_b, 'touchTap', this.confirm)
  }

  private confirm(): void {
    const { item_id, chose, ready } = this.adata
    const type = this.tab_ui.selectedIndex
    // Readiness is tested first, so a ready member gets the message even if she changed nothing.
    // An unchanged tab just closes the popup without a request.
    if (ready) Tools.float(Lang.actyteam02)
    else if (type === chose) this.close_self()
    else Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_ITEM, item_id, type, act_id: retrv('ActyTeamProxy').act_id })
  }
}
