/*
 * Draws one item that shortens a wait and decides what its button does. Depending on the person
 * and the item, a tap gives a message, opens HuaiyunAlert with a request to complete, or gives a
 * single item directly.
 */
import { is_guided } from '#core/guide/new_player'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { gift_address } from '../state/address'
import { BUSY } from '../state/busy'
import { is_child, type Person } from '../state/records'
import skin from './PalaceJiaSuRender.skin.xml'

/** An item, for whom it is, and the end of what it shortens. */
interface Remedy {
  id: number
  data: Person
  time: number
}

/**
 * The first matching case wins: none owned, a child, a consort who is not resting, an item other
 * than syd, then syd with or without the guide. The later cases rely on the earlier ones having
 * been ruled out.
 */
function use({ id, data: who, time }: Remedy): void {
  // The 1 holds for give_one; HuaiyunAlert puts the chosen count in its place.
  const gift = { ...gift_address(who), item_id: id, num: 1 }
  const give_one = () => Tools.add_guide_t(OZ_NETS.CS_FZ_SCDJ, gift)
  const { name = '', Description = '' } = ApiTool.getItem(id) ?? {}
  if (!Tools.get_item_num(id)) Tools.float(is_child(who) ? Lang.js06 : Lang.js05)
  else if (is_child(who)) Tools.pop_view('HuaiyunAlert', { id, time, request: { t: OZ_NETS.CS_HZS_SPEED, id: who.id } })
  else if (!BUSY.rest(who)) Tools.float(Lang.scdju02)
  else if (id !== OZ_ITEM.syd) Tools.pop_view('HuaiyunAlert', { id, time, request: { t: OZ_NETS.CS_FZ_SCDJ, ...gift } })
  else if (is_guided()) give_one()
  else Tools.ask_first(Tools.format(Lang.sc000, name, Description, who.name), give_one)
}

export class PalaceJiaSuRender extends row(skin)<Remedy> {
  override init_render(): void {
    // The data is read at the tap, not at setup, so the button acts on the item the row holds by
    // then.
    this.oz_evter(this.use_b, 'touchTap', () => this.data && use(this.data))
  }

  override oz_dataChanged(): void {
    const { id = 0 } = this.data ?? {}
    const item = ApiTool.getItem(id)
    const owned = Tools.get_item_num(id)
    const minutes = ApiTool.getAPINode('GONGDOUITEM', { item_id: id })?.value
    const saves = id !== OZ_ITEM.syd ? Lang.js09 : Tools.shh ? Lang.js13 : Lang.js10
    this.cell.data = { type: itemtype.ITEM, id, str: String(owned), chicun: 104 }
    this.name_t.text = item?.name ?? ''
    // With no minutes in GONGDOUITEM, the item's own description is shown.
    this.tip_t.text = minutes ? Tools.format(saves, minutes) : (item?.Description ?? '')
    // Dimmed at zero; `use` checks the count again for itself.
    this.use_b.dimmed = !owned
  }
}
