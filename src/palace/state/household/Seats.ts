/*
 * Keeps the seats for consorts, the places for children and the switch for births of each palace,
 * and sells more of them. A load reply fills the arrays through init_seats; the checks set the
 * people counted in the joined PalaceProxy against the capacity from the PALACEMAIN row and what
 * was bought. Buying has two halves: show_buy_xiwei asks and hands over the request, and the
 * arrays change only once the reply reaches onXiwei. palace_id is the default for reading, while
 * replies are stored under the palace they concern.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { RED } from '#core/names/colours'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { shop_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { paying } from '#core/tools/paying'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { palace_look, seat_purchase } from '../outcomes'
import { capacity, count_by_palace, PALACES, prices_left, SEATS, type SeatKind, seats_of_type } from '../seats'

const SPIRIT_SEAT = 3

const row_of = (palace_id: number) => ApiTool.getAPINode('PALACEMAIN', { palace_id })

/** The five palaces: their room, and whether children are born there. All lists go by palace. */
export class Seats {
  /** The palace that is looked at. */
  palace_id = 0
  /** Bought seats of consorts, and places of children. */
  extend_yxd: number[] = []
  extend_hzs: number[] = []
  /** Free places of children. */
  res_hzs: number[] = []
  /** By palace. */
  readonly _is_open = keyed<number>()
  /** How often a rest can still be shortened. */
  yxd_jiasu_num = 0

  /**
   * Counted afresh from mn_d at each read, so no counter has to be kept in step when a consort
   * joins, moves or leaves.
   */
  get feizi_nums(): number[] {
    return count_by_palace(Object.values(retrv('PalaceProxy').mn_d))
  }

  get HOUGONG_NUM(): number {
    const { now, max } = this.check_hougong_num()
    return max === Infinity ? now : max
  }

  /**
   * The search runs from the end, so the last open palace wins. Palace 0 is falsy and is not
   * tested; it is the fallback.
   */
  get max_palace_id(): number {
    return PALACES.findLast((palace) => palace && open.check_fun_open('yixi', false, palace)) ?? 0
  }

  /** 1 while a summon in this palace may bring a child. */
  get is_open(): number {
    return this._is_open[this.palace_id] ?? 1
  }

  init_seats({
    state,
    extend_max_num,
    hz_kongwei,
    pregnancyAccelerate,
    is_open,
    palace_id: palace,
  }: Replies['SC_YXD_DATA']): void {
    const is_empty = state === palace_look.empty
    const free = hz_kongwei || 0
    this.extend_yxd[palace] = extend_max_num || 0
    // In an empty palace 0 free places counts as not told, and the capacity of the table stands
    // in. Elsewhere 0 means full, and a negative figure becomes 0.
    this.res_hzs[palace] = is_empty ? free || capacity(row_of(palace), SEATS.child) : Math.max(0, free)
    this._is_open[palace] = is_open ?? 1
    // One figure serves all palaces, so an empty one other than palace 0 must not overwrite it.
    if (!is_empty || !palace) this.yxd_jiasu_num = pregnancyAccelerate || 0
  }

  check_hougong_num(palace = this.palace_id): { now: number; max: number } {
    return { now: this.feizi_nums[palace] ?? 0, max: capacity(row_of(palace), SEATS.consort, this.extend_yxd[palace]) }
  }

  check_hzs_num(palace = this.palace_id): { now: number; max: number } {
    const now = retrv('PalaceProxy').hzs_total1_all[palace] ?? 0
    return { now, max: capacity(row_of(palace), SEATS.child, this.extend_hzs[palace]) }
  }

  /** Is that palace too full for one more child? With `toast` she is told so. */
  check_palace_max(toast: boolean, palace: number): boolean {
    const { now, max } = this.check_hzs_num(palace)
    if (toast && now >= max) fronts.float(Lang[SEATS.child.names][palace] + Lang.yxd50)
    return now >= max
  }

  free_places(palace: number, more: number): void {
    this.res_hzs[palace] = (this.res_hzs[palace] ?? 0) + more
  }

  /**
   * prices_left lists the seats still to be had: its first entry is the price asked now, its
   * length the number left. kind.bought names the array of this class that holds the count.
   */
  show_buy_xiwei(kind: SeatKind): void {
    const { palace_id } = this
    const prices = prices_left(row_of(palace_id), kind, this[kind.bought][palace_id])
    const [price] = awards.get_award(prices[0] ?? '')
    if (!price) return void fronts.float(Lang.gyuan009)
    const currency = get_item_name(price.type, price.id)
    const question = texts.format(Lang.gyuan020, price.num, prices.length, Lang[kind.names][palace_id], currency)
    paying.ask_to_pay(
      [price],
      texts.setKeywordColor2(question, [RED]),
      { t: OZ_NETS.CS_XIWEI, type: kind.type, palace_id },
      { setquxiao: Lang.yhy011 },
    )
  }

  onXiwei = answer<'SC_XIWEI'>({
    [seat_purchase.bad]: 'err01',
    [seat_purchase.sold_out]: 'gyuan009',
    // Only places for spirits cost gold.
    [seat_purchase.too_poor]: (_, { request: { type } }) =>
      jumps.open_shop_inquiry({ tab: Number(type) === SPIRIT_SEAT ? shop_type.def : shop_type.zjb }),
    [seat_purchase.done]: ['gyuan010', (reply, { request }) => this.#bought(reply, request)],
    [seat_purchase.full]: 'yxd54',
  })

  /** The switch for children was turned. */
  gbztai_cb = answer<'SC_YXD_GBZTAI'>({
    // Without a palace in reply or request the number is NaN, which fails the comparison, and
    // nothing is stored.
    [plain_outcome.done]: ({ status, palace_id }, { request }) => {
      const palace = Number(palace_id ?? request.palace_id)
      if (palace >= 0) this._is_open[palace] = Number(status ?? request.status)
    },
    other: 'err01',
  })

  #bought({ type, buy_num: bought, palace_id }: Replies['SC_XIWEI'], request: Question<'SC_XIWEI'>): void {
    const kind = seats_of_type(type)
    if (!bought) return
    if (kind) {
      const palace = Number(palace_id ?? request.palace_id ?? this.palace_id)
      // The reply tells the total, not the increase, so this must come before the new total is
      // stored. With 1 bought before and 3 now, 2 places come free; the same reply again frees
      // none.
      if (kind === SEATS.child) this.free_places(palace, bought - (this.extend_hzs[palace] ?? 0))
      this[kind.bought][palace] = bought
    } else if (type === SPIRIT_SEAT) {
      const spirits = find_proxy('LingYaoProxy')
      if (spirits) spirits.elf_extend_num = bought
    }
  }
}
