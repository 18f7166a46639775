import { type ActyTimeItem, has_begun, is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { multiplied } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import { OZ_COMMON } from '#core/names/common'
import type { Replies, Told } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { season_day } from '#pvp/state/seasons'
import { THEME_PACK } from './gifts'
import { type PassDay, pass_days } from './pass'
import { SURE } from './pool'

/** Places that shine until she has looked in: for good, or each day anew. */
const UNSEEN = {
  draw: { key: 'znq3_liquan', date: true },
  suits: { key: 'znq3_zbfc', date: false },
  showcase: { key: 'znq3_xdyl', date: false },
  theme: { key: 'znq3_xdby', date: true },
} as const

export type AnniversaryPlace = keyof typeof UNSEEN

/** What is exchanged: a piece of a suit, and not so many of an item. */
const PIECE = 2

/** The anniversary. */
export class ZNQ3Proxy {
  /** Draws until a great prize is sure, and rows of single prizes that she has. */
  baodi_num = SURE
  onceAward: number[] = []
  /** Tokens bought today, for gold and for zijin. */
  buy_num = 0
  buy_num_zj = 0
  /** Today's gift waits. */
  daily_award = false
  day = 1
  paytotal = 0
  /** Claimed rows of the pass. */
  award_lq: number[] = []
  /** By row of its shop: exchanges. */
  dh_log = keyed<number>()
  /** Beans that her play has brought today. */
  caise_num = 0
  review_isget = false
  isRookie = false
  /** Where a prize is sent. */
  address = { name: '', phone: '', address: '' }

  get #run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').get_acty(OZ_COMMON.ZNQ)
  }

  /** No day has come before it begins. */
  get pass(): PassDay[] {
    const { day, paytotal: paid, award_lq: claimed } = this
    const begun = !!this.#run && has_begun(this.#run)
    return pass_days({ day: begun ? day : 0, paid, claimed, vip: retrv('GameProxy').user_vip })
  }

  /** Has she not looked in there yet? */
  is_new(place: AnniversaryPlace): boolean {
    const { key, date } = UNSEEN[place]
    if (!this.#run || !is_running(this.#run)) return false
    if (place === 'theme' && retrv('Acty146Proxy').libao[THEME_PACK]?.buy_num) return false
    return store.check_user_locals(key, { set: false, date })
  }

  /** She looks in. */
  see(place: AnniversaryPlace): void {
    const { key, date } = UNSEEN[place]
    if (store.check_user_locals(key, { date })) this.check_tishi()
  }

  /** Does something wait for her? */
  get waits(): boolean {
    const run = this.#run
    if (!run || !has_begun(run)) return false
    const places = Object.keys(UNSEEN) as AnniversaryPlace[]
    const gift = this.daily_award && is_running(run)
    return gift || !this.review_isget || any_ready(this.pass) || places.some((place) => this.is_new(place))
  }

  /** The dot of its row in the list of activities. */
  check_tishi(): void {
    const activities = retrv('Acty2Proxy')
    activities.check_act(OZ_COMMON.ZNQ)
  }

  /** What the answer leaves out stays as it was. */
  enter_main(reply: Told<'SC_ZNQ_MAIN'>): void {
    this.daily_award = !!(reply.daily_award ?? this.daily_award)
    this.day = reply.day ?? (season_day(OZ_COMMON.ZNQ) || this.day)
    this.paytotal = reply.paytotal ?? this.paytotal
    this.review_isget = !!(reply.review_isget ?? this.review_isget)
    this.isRookie = !!(reply.isRookie ?? this.isRookie)
    if (reply.gift_buy) retrv('Acty146Proxy').format_libao(reply.gift_buy, OZ_COMMON.ZNQ)
    this.check_tishi()
  }

  /** The draw: how near she is to the great prize, and what she has had there. */
  init_pick({ pickNum, onceAward, buy_num, buy_num_zj }: Told<'SC_ZNQ_MAIN_PICK'>): void {
    if (pickNum !== undefined) this.baodi_num = SURE - pickNum
    this.onceAward = onceAward ?? this.onceAward
    this.buy_num = buy_num ?? this.buy_num
    this.buy_num_zj = buy_num_zj ?? this.buy_num_zj
  }

  /** The pass: rows that she has claimed. */
  znq_award_info_cb({ award_info }: Replies['SC_ZNQ_AWARD_INFO']): void {
    if (!award_info) return
    this.award_lq = award_info.lq ?? []
    this.check_tishi()
  }

  /** The shop: what she has exchanged there. */
  dh_main({ dh_log }: Replies['SC_ZNQ_DH_MAIN']): void {
    if (dh_log) this.dh_log = keyed(Object.fromEntries(dh_log.map(({ inc_id, num }) => [inc_id, num])))
  }

  znq_caise_num({ caise_num }: Replies['SC_ZNQ_CAISE_NUM']): void {
    this.caise_num = caise_num ?? this.caise_num
  }

  daily_award_lq(): void {
    this.daily_award = false
    this.check_tishi()
  }

  /** What her draws have brought. The last thing comes with each of them, and goes without saying. */
  pick_cb({ pickNum, num, awards: won, flag, onceAward }: Replies['SC_ZNQ_PICK']): void {
    if (!won) return
    const items = won.slice(0, -1)
    const result = {
      items,
      num,
      great: !!flag,
      again: { t: OZ_NETS.CS_ZNQ_PICK, num },
    }
    this.baodi_num = SURE - pickNum
    this.onceAward = onceAward ?? []
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.znq_lq, num }])
    fronts.pop_view('XXiuResAlert', result)
  }

  znq_adress({ name = '', phone = '', address = '' }: Told<'SC_ZNQ_ADRESS'>): void {
    this.address = { name, phone, address }
  }

  /** Rows of the pass are hers. */
  znq_award_receive_cb(ids: readonly number[]): void {
    this.award_lq.push(...ids)
    this.check_tishi()
  }

  /** A piece of a suit is hers. */
  znq_equip_exchange({ surplus_num, type, num_or_id }: Replies['SC_DUIHUAN_ZBDHQ']): void {
    if (surplus_num === undefined) return
    awards.set_item_num(OZ_ITEM.znq_xd, surplus_num)
    if (type !== PIECE) return
    fronts.pop_view('ClothesAward', { cid: num_or_id })
    fronts.notice(OZ_NOTICE.FRESH_ZNQ_ZBDH, num_or_id)
  }

  /** She has exchanged something of its shop. */
  znq_tx_dh({ id, num, exchange_num }: Replies['SC_ZNQ_TX_DH']): void {
    const row = ApiTool.getAPINode('ZNQFCSHOP', { id })
    if (!row) return
    this.dh_log[row.id] = exchange_num
    awards.check_xh(multiplied(awards.get_award(row.cost), num))
  }

  /** The book of her year. */
  znq_review_cb(reply: Replies['SC_ZNQ_REVIEW']): void {
    if (reply.register_time !== undefined) fronts.scene_change('ZNQReviewBook', reply)
  }

  znq_review_award_cb({ review_isget }: Replies['SC_ZNQ_REVIEW_AWARD']): void {
    if (review_isget === undefined) return
    this.review_isget = !!review_isget
    this.check_tishi()
  }
}
