/*
 * Sells silver for gold, one purchase at a time or all that share the present price. The counts of
 * the day are read from the data proxy whenever they are needed, and the table row of the next
 * purchase gives price and yield. A tap sends a request or opens another popup; the gains come
 * back through `fresh_cview`, which adds them to a log and lets their numbers rise one after
 * another.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { dressed } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './DJSView.skin.xml'
import { TYAlertView } from './TYAlertView'

/** What one purchase brought, and how many times as much as usual. */
interface Gain {
  seliver: number
  rate: number
}

/**
 * The part of a table row that is used here, so the fallback needs no other columns.
 */
type Price = Pick<Row<'GOLDHAND'>, 'id' | 'Price' | 'Yield1'>

/** Where the table has no row. */
const UNKNOWN: Price = { id: 0, Price: 800, Yield1: 2.7237 }
/** Tells the server to buy as long as the price stays. */
const ALL = 256
/** ms between two numbers that rise, and to that of a multiplier. */
const APART = 400
/**
 * A multiplier follows its own number by this much, halfway to the next gain.
 */
const LATER = 200

/** Silver for gold, dearer with each purchase of the day. */
export class DJSView extends dressed(TYAlertView<undefined>, skin) {
  static override readonly oz_support = () => ['api.GOLDHAND', 'api.LEVEL', `data.${OZ_NETS.CS_BUY_INFO}`]

  /**
   * Grows as long as the view is open; later gains are added below the earlier ones.
   */
  private told: TextRun[] = []
  /** The purchases that are told next were made at this price. */
  private paid = 0

  override init_view_by_type(): void {
    ;[this.buy_b.label, this.quick_b.label] = Lang.tyviewbtn11
    ;[this.cost_t.text, this.gain_t.text] = [Lang.buycost, Lang.djs_view_list[1]]
    this.oz_evter(this.buy_b, 'touchTap', () => this.buy())
    this.oz_evter(this.quick_b, 'touchTap', () => this.buy(true))
    this.log_g.present = false
    this.fresh_cview()
  }

  /** With what the purchases have brought. */
  override fresh_cview(log?: readonly Gain[]): void {
    // The order matters: the gains are told with the old `paid`, and only then is it replaced by
    // the price of the next purchase.
    const { res, total, price } = this
    if (log?.length) this.tell_gains(log)
    this.sycs_t.text = `${Lang.a0003}${res}/${total}`
    this.yb_t.text = price.Price
    this.ybi_t.text = amount_text(this.silver, 1e5)
    this.paid = price.Price
  }

  /**
   * Zero until the proxy has its data, so a tap before that ends in the toast for nothing left.
   */
  private get res(): number {
    return retrv('DataProxy').djs_d?.res ?? 0
  }
  private get total(): number {
    return retrv('DataProxy').djs_d?.total ?? 0
  }
  private get bought(): number {
    return retrv('DataProxy').djs_d?.buy ?? 0
  }
  private get price(): Price {
    // The row of the purchase that comes next, so one more than those made. Beyond the last
    // counted purchase the price stays at that of `MAX_DJS_BUY`.
    return ApiTool.getAPINode('GOLDHAND', { id: Math.min(OZ_COMMON.MAX_DJS_BUY, this.bought + 1) }) ?? UNKNOWN
  }
  private get silver(): number {
    const base = ApiTool.getLevelNode({ id: retrv('GameProxy').user_lv })?.MidasMoney ?? 0
    return Math.floor(base * this.price.Yield1)
  }

  /** Once, or every purchase that is left at this price. */
  private buy(all = false): void {
    const { price, silver, res, bought } = this
    // The last row with this price tells how far it reaches: with 3 bought and the price lasting
    // to row 5, the count is 2. Without such a row it is at least 1. This count serves the money
    // check and the next popup, while the request itself carries `ALL`.
    const last = ApiTool.getAPI('GOLDHAND').findLast((row) => row.Price === price.Price)
    const count = all ? Math.max(1, (last?.id ?? 0) - bought) : 1
    if (!res) Tools.float(Lang.p0012)
    else if (count * price.Price > Tools.get_item_num(0, itemtype.YBAO)) {
      Tools.open_till()
      this.close_self()
    } else if (all)
      Tools.pop_view('QBuyYbiView', {
        request: { t: OZ_NETS.CS_BUY_DJS, num: ALL },
        param: { n: count, jyb: price.Price, yb: silver },
      })
    else Tools.cs_data({ t: OZ_NETS.CS_BUY_DJS })
  }

  private tell_gains(log: readonly Gain[]): void {
    log.forEach(({ seliver, rate }, place) => {
      const silver = Math.floor(seliver)
      const times = Math.floor(rate)
      if (this.told.length) this.told.push({ text: '\n' })
      this.told.push(...Tools.setStrColor(Lang.d0000, [this.paid, silver], [colors.green, colors.brown]))
      if (times > 1) this.told.push({ text: ` ${Lang.d0002} ×${times}`, style: { textColor: colors.red, bold: true } })
      // The second gain rises after 400 ms, and its multiplier, if it is 2 or more, after 600 ms.
      this.oz_time(this.rise, this, place * APART, { text: amount_text(silver) })
      if (times > 1)
        this.oz_time(this.rise, this, place * APART + LATER, { text: times, bg: 'bji_png', font: 'red23_31_fnt' })
    })
    this.log_g.present = true
    this.log_t.textFlow = this.told
    // Set after the text, so that the newest lines are in sight.
    this.log_s.scrollV = this.log_s.endV
  }

  private rise(gain: { text: string | number; bg?: string; font?: string }): void {
    Tools.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'djs', ...gain, text: String(gain.text) })
  }
}
