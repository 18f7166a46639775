/*
 * Runs a popup with two tabs, one that lists amounts of zijin for money and one that changes a
 * typed amount into gold. The typed amount passes through one method, which stores it and redraws
 * the parts that depend on it. Where payment is limited, the popup opens on the change tab and
 * shows no other.
 */
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './HeiShiBiBuyAlert.skin.xml'
import { HeiShiLiaboRender } from './HeiShiLiaboRender'

const BUY = 1
const CHANGE = 2

/** Sells zijin for money, and takes it for gold. */
export class HeiShiBiBuyAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.RECHARGE', `data.${OZ_NETS.CS_RECHARGE_INFO}`]

  private cur_type = recharge.pay_limit() ? CHANGE : BUY
  private dh_num = 0

  override init_view_by_type(): void {
    const { tab_ui, list } = this
    // Types count from 1 and labels from 0, so CHANGE, which is 2, takes the label at place 1.
    const tabs = [BUY, CHANGE].map((type) => ({ txt: Lang.market_tabs[type - 1], type }))
    this.zijin_ui.set_data(`${itemtype.ZIJIN}|0`)
    this.gold_ui.set_data(`${itemtype.YBAO}|0`)
    list.renderer = HeiShiLiaboRender
    list.data = recharge.get_zjin_recharge_arr()
    tab_ui.set_list({ data: tabs.filter(({ type }) => type === CHANGE || !recharge.pay_limit()) }, () => {
      this.cur_type = Number(tab_ui.type)
      this.fresh_dh(0)
    })
    this.oz_evter(this.num_et, 'focusOut', this.typed)
    this.oz_evter(this.change_b, 'touchTap', this.change)
    this.fresh_dh(0)
  }

  readonly by_name = true

  /** Zijin has become gold. */
  override fresh_cview(): void {
    // News that arrives while she is on the buying tab must not announce a change.
    if (this.cur_type !== CHANGE) return
    this.fresh_dh(0)
    Tools.float(Lang.hs0004)
  }

  /**
   * Keeps the stored amount, the field, the gain and the button in step; a call with 0 resets them
   * all.
   */
  private fresh_dh(num: number): void {
    const changes = this.cur_type === CHANGE
    this.dh_num = num
    this.buy_g.present = !changes
    this.change_g.present = changes
    this.note_t.text = Lang.hs0101[changes ? 0 : 1]
    this.num_et.text = num || ''
    this.gain_t.text = `${Lang.market_change_to} ${amount_text(num)}`
    this.change_b.dimmed = !num
  }

  private typed(): void {
    const num = Number(this.num_et.text)
    const held = Tools.get_item_num(0, itemtype.ZIJIN)
    // With 50 held, typing 80 tells her so and puts the amount back to 0, while 30 is kept.
    const too_many = held > 0 && num > held
    if (too_many) Tools.float(Lang.p0017)
    this.fresh_dh(too_many ? 0 : num)
  }

  private change(): void {
    const { dh_num: num } = this
    if (!num) return void Tools.float(Lang.hs0028)
    Tools.ask_to_pay([zijin(num)], Tools.format(Lang.hs0027, num), { t: OZ_NETS.CS_HSB_DH, num })
  }
}
