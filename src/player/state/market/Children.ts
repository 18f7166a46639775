import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { MSG_TYPE, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Replies, Request, Told } from '#core/names/messages'
import type { ChildTerms } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_zt } from '#core/names/palace'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer, listed } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { told_of } from '#palace/state/posts'
import { as_child, type ChildRecord, NO_DEAL } from '#palace/state/records'
import { PALACES } from '#palace/state/seats'
import { ask_again } from '#social/state/chat/notices'
import { player_dots } from '../dots'
import { child_offer, child_purchase, child_withdrawal, deal_refusal } from './outcomes'

/** A child that its player sells, with the id and the end of the offer. */
type ChildOffer = ChildRecord & ChildTerms

/** A server may tell only what the child's record has: whose she is, and for how many seconds she stays on offer. */
function read_offer(sent: Partial<ChildTerms>): ChildOffer {
  const child = as_child(sent)
  const left = child.hei_res || child.heishi_appoint_res
  return {
    ...child,
    hei_id: Number(sent.hei_id) || 0,
    user_name: sent.user_name || retrv('ChatProxy').get_common_info(child.user_id)?.user_name || '',
    end: Number(sent.end) || (left && left + server_clock.s_time),
    to_id: Number(sent.to_id) || 0,
  }
}

const SELLING = 'HeiShiSellScreen'
/** Here she asks for what she offers. Anywhere else the list changes nothing that she sees. */
const HUB = 'HeiShiScreen'
/** Whose charm reaches this is announced. */
const FAMOUS = 100
/** In notices: a deal over a child. */
const DEAL = 2

/** What has come of her offers, and who is still at home: a child that was sold has left, one that nobody took is free. */
export const CHILD_DEALS: readonly Request[] = [
  { t: OZ_NETS.CS_XYD_MAIN },
  ...PALACES.map((palace_id) => ({ t: OZ_NETS.CS_HZS_DATA, palace_id })),
]

const palace = () => retrv('PalaceProxy')

const announce = (child: ChildRecord, price: number, hei_id: number): void =>
  WebTool.web_msg('', MSG_TYPE.deal, { ...told_of(child), pinli: `x${price}`, hei_id: String(hei_id) })

const tell_refusal = (to_id: number, zinv_id: number): void =>
  WebTool.web_notice({ to_id, type: WEB_NOTICE.zjbjy, jy_type: DEAL, zinv_id })

/** Grown-up children, who join the palace of whoever buys them. */
export class Children {
  /** Those whom she offers in marriage, and those whom she sells. */
  hs_sell_arr2: ChildRecord[] = []
  hs_sell_arr: ChildOffer[] | undefined = undefined
  /** An offer was made while her list was open. */
  is_sell_add = false
  /** What others sell: a page of the open market, and what is for her alone. */
  hs_buy_arr: ChildOffer[] = []
  hs_buy_zjb_arr: ChildOffer[] = []
  _buy_page = { cur_page: 1, total_page: 1 }
  /** Her own who may be offered. */
  weihun_zn: ChildRecord[] = []
  /** The deal that is looked at. */
  jump_zinv: ChildRecord | ChildOffer | undefined = undefined

  set_weihun_zn(children: ChildRecord[]): void {
    this.weihun_zn = children
  }

  set_jump_zinv(child: ChildRecord & Partial<ChildTerms>): void {
    this.jump_zinv = 'hei_id' in child ? read_offer(child) : child
  }

  /** A child of hers is not for sale any more. */
  end_sale(id: Id): void {
    this.hs_sell_arr = this.hs_sell_arr?.filter((child) => child.id !== String(id))
  }

  /** She does not offer that child in marriage any more. */
  end_proposal(id: Id): void {
    this.hs_sell_arr2 = this.hs_sell_arr2.filter((child) => child.id !== String(id))
  }

  /** That child of hers has left: so have its offers, and the window about them. */
  forget_child(id: Id): void {
    this.end_sale(id)
    this.end_proposal(id)
    const deal = this.jump_zinv
    const is_own = deal && (!('hei_id' in deal) || deal.user_id === Number(Main.USER_ID))
    if (is_own && deal.id === String(id)) fronts.close_pop('HeiShiDsznView')
  }

  readonly hs_sell_zn = (reply: Told<'SC_HS_SELL_ZN'>): void => {
    const data = listed(reply.data, reply)
    if (!data) return
    const live = this.hs_sell_arr2.flatMap(({ id }) => palace().get_hz1_by_id(id) ?? [])
    this.hs_sell_arr2 = live.filter(({ res }) => res > server_clock.s_time)
    this.hs_sell_arr = data.map(read_offer)
    if (AppConfig.CURR_SCENE_ID === SELLING) fronts.fresh_view(this.is_sell_add ? 'add' : undefined, SELLING)
    else if (AppConfig.CURR_SCENE_ID === HUB) fronts.scene_change(SELLING)
    this.is_sell_add = false
  }

  readonly hs_gua_zn = answer<'SC_HS_GUA_ZN'>({
    [child_offer.bad]: 'err01',
    [child_offer.travelling]: 'peiyang012',
    [child_offer.promised]: 'hs0009',
    [child_offer.too_young]: 'hs0010',
    [child_offer.twice]: 'hs0011',
    [child_offer.full]: 'hs0012',
    [child_offer.bad_price]: 'hs0013',
    [child_offer.used_up]: 'hs0014',
    [child_offer.no_fee]: 'hs0015',
    [child_offer.unfit]: 'hs0033',
    [child_offer.recovering]: 'ysd0018',
    [child_offer.auctioned]: 'hs0036',
    [child_offer.ill]: 'hzs81',
    [child_offer.busy]: 'hzs113',
    [child_offer.nobody]: 'hs0113.0',
    [child_offer.low_level]: 'hs0113.1',
    [child_offer.herself]: 'hs0113.2',
    [child_offer.no_seat]: 'hs0113.3',
    [child_offer.armed]: 'scdju135',
    [child_offer.bound]: 'scdju149',
    [child_offer.guarding]: 'hystage17',
    [child_offer.in_training]: 'hzs153',
    [child_offer.done]: ['hzs31', (reply) => this.#offered(reply)],
  })

  readonly hs_xy_end = answer<'SC_HS_XYEND'>({
    // Somebody has taken it before her client has heard of the deal.
    [child_withdrawal.gone]: ['hs0020', () => ask_again(CHILD_DEALS)],
    [child_withdrawal.done]: [
      'hs0017',
      ({ zinv_id: id, to_id }) => {
        if (!id) return
        this.end_sale(id)
        fronts.notice(OZ_NOTICE.SET_HZ_DATA, { id, hei_res: 0, ...NO_DEAL })
        fronts.close_pop('HeiShiDsznView')
        if (to_id) tell_refusal(to_id, id)
      },
    ],
  })

  readonly hs_buy_data = (reply: Told<'SC_HS_BUY_DATA'>): void => {
    const { type, page, page_id = page, total } = reply
    const data = listed(reply.data, reply)
    if (!data) return
    const offers = data.map(read_offer)
    retrv('ChatProxy').meet_all(offers.flatMap(({ user_name, user_id }) => (user_name ? [] : user_id)))
    const appointed = type === 1
    this.hs_buy_arr = appointed ? [] : offers
    this.hs_buy_zjb_arr = appointed ? offers : []
    this._buy_page = { cur_page: Number(page_id) || 1, total_page: total || 1 }
    if (appointed) this.#light_appointed()
  }

  readonly hs_buy_zn = answer<'SC_HS_BUY_ZN'>({
    [child_purchase.void]: 'cxg002',
    [child_purchase.bad]: 'err01',
    [child_purchase.gone]: ['hs0021', (_, { request }) => this.#close(Number(request.hei_id))],
    [child_purchase.her_own]: 'hs0022',
    [child_purchase.no_seat]: 'yxd54',
    [child_purchase.barred]: 'ld151',
    [child_purchase.palace_full]: () => fronts.float(texts.format(Lang.p0143, palace().HOUGONG_NUM)),
    [child_purchase.too_poor]: jumps.offer_zijin,
    [child_purchase.done]: ['cxg009', (reply, { request }) => this.#bought(reply, Number(request.hei_id))],
  })

  /** She has refused an offer that was for her alone. */
  readonly reject_zjb_callback = answer<'SC_HS_REJECT_ZJB'>({
    [deal_refusal.bad]: 'hs0115.0',
    [deal_refusal.void]: 'hs0115.1',
    [deal_refusal.done]: [
      'hs0115.2',
      ({ id, from_id, zinv_id }) => {
        if (!id) return
        if (this.#close(id)) tell_refusal(from_id, zinv_id)
      },
    ],
  })

  #offered({ zinv_id: id, price: jiage, to_name = '', to_id, hei_id }: Replies['SC_HS_GUA_ZN']): void {
    if (!id) return
    const end = server_clock.s_time + OZ_COMMON.TIME_LY
    fronts.notice(OZ_NOTICE.SET_HZ_DATA, { id, [to_id ? 'heishi_appoint_res' : 'hei_res']: end, jiage, to_name })
    const child = palace().get_hz1_by_id(id)
    if (to_id) WebTool.web_notice({ to_id, type: WEB_NOTICE.addZjbjy })
    else if (child && child.meili >= FAMOUS) announce(child, jiage, hei_id)
    this.is_sell_add = AppConfig.CURR_SCENE_ID === SELLING
    fronts.cs_data({ t: OZ_NETS.CS_HS_SELL_ZN })
    for (const view of ['HeiShiShangJiaView', 'HeiShiSelectView'] as const) fronts.close_pop(view)
  }

  #bought({ heishi, feizi }: Replies['SC_HS_BUY_ZN'], hei_id: number): void {
    if (!feizi) return
    const consort = { ...feizi, status: fz_zt.well, haizi: 0, new_favorite: { count: 0, hy_num: 0 } }
    retrv('DataProxy').set_currency(itemtype.ZIJIN, heishi)
    fronts.notice(OZ_NOTICE.YXD_ADD_MN, consort)
    this.#close(hei_id)
    const zinv_id = feizi.mid - OZ_COMMON.SC_MID_BASE
    WebTool.web_notice({ to_id: feizi.zongzu_id, type: WEB_NOTICE.XIAPIN, zinv_id, jy_type: DEAL })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.fz_jieyuan, add: 1 })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.jieyuan })
  }

  /** An offer is no more, nor the window that shows it; was it one for her alone? */
  #close(hei_id: number): boolean {
    fronts.close_pop('HeiShiDsznView')
    const others = (offer: ChildOffer): boolean => offer.hei_id !== hei_id
    const was_hers = !this.hs_buy_zjb_arr.every(others)
    this.hs_buy_zjb_arr = this.hs_buy_zjb_arr.filter(others)
    this.hs_buy_arr = this.hs_buy_arr.filter(others)
    if (was_hers) this.#light_appointed()
    state_changed()
    return was_hers
  }

  #light_appointed(): void {
    light(player_dots.offered_child, this.hs_buy_zjb_arr.length > 0, { kept: true })
  }
}
