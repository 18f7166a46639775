/*
 * Draws one row of the gift list and decides what a tap on its buttons leads to. The row's data
 * holds the item, the amount owned and the person, and `give` sorts the cases: nothing owned leads
 * to `procure`, someone in retreat and the two charm items have ways of their own, and the rest
 * goes to `bestow`. There the rules for this person are checked before anything is sent or asked.
 */
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { scdj } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { gift_address } from '../state/address'
import { is_line_item, most_for, REST_ITEMS, why_no_gift } from '../state/gifts'
import { full_name, type Person } from '../state/records'
import { is_member } from '../state/retreat'
import skin from './YXDGiftRender.skin.xml'

interface Gift {
  cid: number
  /** How many she has. */
  num: number
  c_mn: Person
}

const LEVEL_FOR_SEVERAL = 50
/** The VIP level from which it is sold, and the text that says so. */
const FOR_VIPS: Readonly<Record<number, readonly [number, 'scdju03' | 'scdju04']>> = {
  [scdj.jtynszhuo]: [9, 'scdju03'],
  [scdj.jxyu]: [12, 'scdju04'],
}

/**
 * The kind of item and the player's level must both fit: at level 49 the second button is missing
 * for every item, at 50 it shows for the listed kinds.
 */
const can_scdg = (item: number): boolean =>
  (OZ_COMMON.SCDG_ITEMS.includes(item) || is_line_item(item) || REST_ITEMS.includes(item)) &&
  retrv('GameProxy').user_lv >= LEVEL_FOR_SEVERAL

function procure(item: number): void {
  // An item without an entry in FOR_VIPS has no refusal text and goes straight to the purchase.
  // For `jtynszhuo` VIP 8 gets the text and VIP 9 may buy. Line items are turned away first,
  // whatever the VIP level.
  const [vip = 0, refusal] = FOR_VIPS[item] ?? []
  if (is_line_item(item)) Tools.float(Lang.sc009)
  else if (refusal && retrv('GameProxy').user_vip < vip) Tools.float(Lang[refusal])
  else Tools.pop_view('BuyAlertView', { param: { item } })
}

/**
 * The refusal comes first, so it holds during the guide too. A guided player then gives one at
 * once, even from the button for several, because a question would stand in the way of the guide's
 * step.
 */
function bestow({ cid: item_id, num: has, c_mn }: Gift, several: boolean): void {
  const { name = '', Description = '' } = ApiTool.getItem(item_id) ?? {}
  const refusal = why_no_gift(c_mn, item_id, Tools.s_time)
  const gift = { ...gift_address(c_mn), item_id }
  const give_one = () => Tools.add_guide_t(OZ_NETS.CS_FZ_SCDJ, { ...gift, num: 1 })
  // The popup receives both limits, the amount owned and the most this person can take now.
  const ask_count = () =>
    Tools.pop_view('PackUseItemView', { ...gift, has, c_max: most_for(c_mn, item_id, Tools.s_time), style: 'shangci' })
  if (refusal) Tools.float(Tools.format(Lang[refusal], name))
  else if (is_guided()) give_one()
  else {
    const param = Tools.format(Lang.sc000, name, Description, full_name(c_mn))
    Tools.ask_first(param, several ? ask_count : give_one)
  }
}

/** An item of the gift list. */
export class YXDGiftRender extends row(skin)<Gift> {
  override init_render(): void {
    this.oz_evter(this.sc_b, 'touchTap', () => this.give(false))
    this.oz_evter(this.sc2_b, 'touchTap', () => this.give(true))
  }

  override oz_dataChanged(): void {
    const { cid: id = 0, num = 0 } = this.data ?? {}
    const item = ApiTool.getItem(id)
    this.cell.data = { type: itemtype.ITEM, id, str: String(num), chicun: 104 }
    this.name_t.text = item?.name ?? ''
    this.desc_t.text = item?.Description ?? ''
    this.sc_b.label = num ? Lang.tylistbtn1[6] : Lang.sc029
    this.sc2_b.present = num > 0 && can_scdg(id)
  }

  private give(several: boolean): void {
    if (!this.data) return
    const { cid, num, c_mn: fz } = this.data
    const blhz_num = Tools.get_item_num(OZ_ITEM.blhz)
    const hxz_num = Tools.get_item_num(OZ_ITEM.hxzhu)
    // The order matters: with none left even a person in retreat leads to `procure`, and the
    // retreat request names no item, so it has to come before the branches that depend on `cid`.
    if (!num) procure(cid)
    else if (is_member(fz)) Tools.cs_data({ t: OZ_NETS.CS_GONGYUAN_SC, gongyuan_id: fz.gongyuan_id })
    else if (cid === OZ_ITEM.blhz || cid === OZ_ITEM.hxzhu) Tools.pop_view('AddMeiliView', { fz, blhz_num, hxz_num })
    else bestow(this.data, several)
  }
}
