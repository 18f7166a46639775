/*
 * Settles the terms for a child and sends them, in three forms: a sale for zijin, a proposal for a
 * gift, or buying the child back. The type and the flag in the popup's data choose the form, which
 * decides the visible groups and the request. The terms live in one object that pickers and
 * buttons change through the redraw method. On leaving for another view, the terms and the typed
 * price travel along, so that they can be restored.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ANYBODY, least_gift } from '#palace/state/childhood'
import type { ChildRecord } from '#palace/state/records'
import { popup } from '#ui/base/view'
import skin from './HeiShiShangJiaView.skin.xml'

/**
 * The place of the wording for buying back in its table of labels.
 */
const REDEEM = 10

/**
 * Gifts count from 1, uid is a player or ANYBODY, and choose switches between 1 and 0.
 */
interface Terms {
  gid: number
  uid: number
  name: string
  choose: number
}

interface Offer extends ChildRecord {
  type?: 'lhe' | 'zjin'
  shuhui_flag?: boolean
  /** What she had settled when she went to look at a friend. */
  settled?: Terms & { price: string }
}

/** The terms on which a grown-up is offered in marriage; with `shuhui_flag`, the price of her way home. */
export class HeiShiShangJiaView extends popup(skin)<Offer> {
  static override readonly oz_support = () => ['api.ZINVSKILL', 'api.XUETONG', 'api.MEILIMAIN']

  /**
   * Changed in place and never replaced, because the tap handlers hold on to this very object and
   * read it when tapped.
   */
  private readonly terms: Terms = { gid: 1, uid: ANYBODY, name: '', choose: 1 }

  /** For zijin, on the market, instead of for a gift. */
  private get sells(): boolean {
    return this.adata.type === 'zjin'
  }

  override init_view_by_type(): void {
    const { adata: child, terms } = this
    const redeems = Boolean(child.shuhui_flag)
    const title = this.sells ? Lang.market_sale : Lang.hzs08
    const match_hint = Tools.format(Lang.match_hint, Tools.format_time3(OZ_COMMON.TIME_LY))
    const hint = this.sells ? Lang.market_sale_hint : match_hint
    const taps = [
      [this.gift_b, () => Tools.pop_view('HzLyinGiftPop', { ...child, cur_gift: terms.gid })],
      [
        this.to_b,
        () => (terms.uid === ANYBODY ? Tools.pop_view('HzLyinhyouView') : this.fresh_cview({ uid: ANYBODY })),
      ],
      [this.choose_b, () => this.fresh_cview({ choose: 1 - terms.choose })],
      [this.send_b, () => (redeems ? Tools.cs_data({ t: OZ_NETS.CS_SHUHUI_ZINV, id: child.id }) : this.propose())],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    this.alert_title_t.text = redeems ? Lang.tylihuihdbtn1[REDEEM] : title
    this.send_b.label = redeems ? Lang.tylihuihdbtn1[REDEEM] : this.sells ? Lang.market_offer_child : Lang.match_send
    this.hint_t.text = redeems ? Lang.match_redeem : hint
    this.facts.set_data(child)
    this.price_g.present = this.sells
    this.gift_g.present = !this.sells
    this.terms_g.present = !redeems
    this.price.present = redeems
    // Buying back has a fixed price, shown here instead of the field for typing one.
    if (redeems) this.price.set_data([zijin(child.jiage)])
    this.price_ui.price_et.text = child.settled?.price ?? ''
    // Terms settled earlier win; a fresh offer starts with the least gift that this child allows.
    this.fresh_cview(child.settled ?? { gid: least_gift(child) })
  }

  /**
   * Gives back the popup's data with the present terms added, which the opening code above reads
   * as settled.
   */
  override way_back(): Offer {
    return { ...this.adata, settled: { ...this.terms, price: this.price_ui.price_et.text } }
  }

  /** Takes what a picker has chosen. */
  override fresh_cview(chosen?: Partial<Terms>): void {
    // Takes over just the fields that are given: a call with choose alone leaves gift and
    // recipient untouched, and a call without terms only redraws.
    const { gid, uid, name, choose } = Object.assign(this.terms, chosen)
    const to_all = uid === ANYBODY
    this.gift_t.text = `${Lang.match_gift}：${Lang.hzs_gift_render[gid - 1]}`
    this.to_t.text = `${Lang.match_to}：${to_all ? Lang.match_anybody : name}`
    this.to_b.label = to_all ? Lang.hzs105 : Lang.match_anybody
    // The choice of an announcement applies to a proposal open to all, not to a sale or to one
    // chosen player.
    this.choose_g.present = to_all && !this.sells
    this.choose_t.text = Lang.match_announce[choose]
  }

  private propose(): void {
    const { gid: pinli, uid: to_id, choose } = this.terms
    const { id } = this.adata
    if (this.sells) {
      this.price_ui.take((price) => Tools.cs_data({ t: OZ_NETS.CS_HS_GUA_ZN, zinv_id: id, price, to_id }))
      return
    }
    // The proxy is told the recipient before the request leaves, so that it is in place when the
    // answer comes.
    retrv('PalaceProxy').zhiding_user_id = to_id
    Tools.cs_data({ t: OZ_NETS.CS_HZ_LIANYIN, id, pinli, to_id, choose })
  }
}
