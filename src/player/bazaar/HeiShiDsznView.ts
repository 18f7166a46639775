/*
 * Shows one child from the proxy's jump_zinv and offers the actions that fit the viewer. An entry
 * with a hei_id is a market offer, anything else a proposal of marriage. Her own entry can be
 * withdrawn, another player's can be bought, and an offer addressed to her can also be refused.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { full_name } from '#palace/state/records'
import { popup } from '#ui/base/view'
import skin from './HeiShiDsznView.skin.xml'

/** One child who looks for a family: hers to call home, or somebody's to marry. */
export class HeiShiDsznView extends popup(skin) {
  static override readonly oz_support = () => ['api.ZINVSKILL', 'api.XUETONG', 'api.MEILIMAIN']

  /**
   * Read once when the popup is made, so jump_zinv must be set before it opens; a later change
   * does not reach it.
   */
  private readonly deal = retrv('HeiShiProxy').jump_zinv

  override init_view_by_type(): void {
    const { deal, main_b, other_b } = this
    if (!deal) return
    const offer = 'hei_id' in deal ? deal : undefined
    // A proposal without a hei_id counts as her own. USER_ID is made a number because the
    // comparison is strict.
    const own = !offer || offer.user_id === Number(Main.USER_ID)
    this.alert_title_t.text = offer ? Lang.market_sale : Lang.hzs08
    this.facts.set_data(deal)
    this.with_t.text = own
      ? `${Lang.match_to}：${deal.to_name || Lang.match_anybody}`
      : Tools.format(Lang.market_family, offer.user_name)
    this.time_t.set_data({ until: offer?.end ?? deal.res, text: Lang.market_ending, over: Lang.market_over })
    // Refusing makes sense only for an offer made to one player, whose to_id is above 0.
    other_b.present = !own && offer.to_id > 0
    if (own) main_b.label = Lang.market_withdraw
    else main_b.set_price(zijin(deal.jiage))
    this.oz_evter(main_b, 'touchTap', () => (own ? this.withdraw() : this.buy(offer.hei_id)))
    this.oz_evter(other_b, 'touchTap', () => offer && Tools.cs_data({ t: OZ_NETS.CS_HS_REJECT_ZJB, id: offer.hei_id }))
  }

  private withdraw(): void {
    const { deal } = this
    if (!deal) return
    // The type tells an addressed offer from an open one: a to_id of 5031 becomes 1, and 0 stays
    // 0.
    if ('hei_id' in deal) Tools.cs_data({ t: OZ_NETS.CS_HS_XYEND, zinv_id: deal.id, type: Math.sign(deal.to_id) })
    else Tools.cs_data({ t: OZ_NETS.CS_HZS_LIANYIN_STOP, id: deal.id })
  }

  private buy(hei_id: number): void {
    const { deal } = this
    if (!deal) return
    const question = Tools.format(Lang.market_buy_ask, deal.jiage, full_name(deal))
    Tools.ask_to_pay([zijin(deal.jiage)], question, { t: OZ_NETS.CS_HS_BUY_ZN, hei_id })
  }
}
