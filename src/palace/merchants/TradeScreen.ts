/*
 * Shows the merchants of one palace, lets the player choose among those who already deal with her,
 * and sends her trades to the server. The table rows in `merchants` stay fixed while the screen is
 * open; the progress of the day is read from TradeProxy whenever it is needed. A choice or a
 * server answer goes through fresh_cview, which rebuilds the row data and then the details of the
 * chosen merchant. Dimmed buttons still take taps, and the handlers then say why nothing is
 * traded.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { ALL_VIP, type Dealing, type Merchant, merchants_of, QUICK_VIP } from '../state/merchants'
import { type MerchantData, TradeAvatarRender } from './TradeAvatarRender'
import skin from './TradeScreen.skin.xml'

/** What a merchant gives for the last trade of the day. */
interface Completion {
  /**
   * Names the giver, whose portrait is shown even if another merchant is chosen by then.
   */
  merchant_id: number
  awards: readonly Award[]
}

/**
 * ONCE and QUICK are sent as the `type` of CS_TRADE_TS.
 */
const ONCE = 1
const QUICK = 2
/** In ms: the merchant says his line again and again. */
const SAY_EVERY = 3000
/**
 * Also in ms, well below SAY_EVERY, so the speech stands at full size most of the time.
 */
const GROW = 300
const SMALL = 0.01
/** On a stage as low as this there is room for a smaller merchant, beside what he says. */
const LOW = 1140
const SMALLER = { width: 350, height: 449, top: 290, horizontalCenter: 160 }

/**
 * May find nothing, which is why the callers read its result with `?.`.
 */
const portrait_of = (id: number) => ApiTool.getAPINode('PALACEMERCHANTLIHUI', { id })

/** The merchants of a further palace, who trade for what the wild domain yields. */
export class TradeScreen extends view(skin)<{ type: number }> {
  static override readonly oz_support = () => [
    ...['api.PALACEMERCHANT', 'api.PALACEMERCHANTLIHUI', 'api.HY_BATTLE'],
    `data.${OZ_NETS.CS_TRADE_MAIN}`,
  ]

  override screen_all = true

  private merchants: readonly Merchant[] = []
  /**
   * A place in `merchants`, not a merchant_id.
   */
  private last_chosen = 0

  override init_view(): void {
    const palace = this.adata.type
    this.merchants = merchants_of(palace)
    // Starts with the first merchant who has a dealing. When there is none, findIndex gives -1 and
    // Math.max turns it into 0.
    this.last_chosen = Math.max(
      0,
      this.merchants.findIndex((each) => this.dealing_with(each)),
    )
    this.bg_p.source = `tradebg${palace}_jpg`
    this.back_ui.btitle = this.merchants[0]?.building_name ?? ''
    this.back_ui.add_sm_btn(sm_type.palace_merchant)
    this.merchant_list.renderer = TradeAvatarRender
    this.quick_b.dimmed = retrv('GameProxy').user_vip < QUICK_VIP
    this.all_b.dimmed = retrv('GameProxy').user_vip < ALL_VIP
    // Hidden until a completion arrives, as fresh_cview at opening passes no news.
    this.done_g.visible = false
    // `height` is the stage's actual size here, so the choice is made once, at opening.
    if (this.height < LOW) Object.assign(this.figure_p, SMALLER)
    const taps = [
      [this.back_ui.back_b, () => Tools.notice(OZ_NOTICE.SCENE_BACK)],
      [this.quick_b, () => this.switch_quick()],
      [this.trade_b, () => this.trade()],
      [this.all_b, () => this.trade_with_all()],
      [this.name_g, () => this.tell_about()],
      [this.done_rect, () => this.show_done()],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    this.oz_evter(this.merchant_list, 'itemTap', ({ item }: ListEvent<MerchantData>) => item && this.call(item))
    this.oz_interval(this.speak, this, SAY_EVERY)
    this.fresh_cview()
  }

  /** Who comes here again brings what the screen was opened with. */
  override fresh_cview(news?: Completion | { type: number }): void {
    // `place` is compared with last_chosen, so row order and merchant order must stay the same.
    this.merchant_list.data = this.merchants.map((each, place): MerchantData => {
      const { merchant_id } = each
      const dealing = this.dealing_with(each)
      return {
        merchant_id,
        name: portrait_of(merchant_id)?.name ?? '',
        tx: `merchanttx${merchant_id}_png`,
        chosen: place === this.last_chosen,
        lock: !dealing,
        end: this.has_ended(each),
      }
    })
    this.fresh_detail()
    // Opening parameters carry no `awards`, so only a completed trade brings up the final gifts.
    if (news && 'awards' in news) this.show_done(news)
  }

  private get merchant(): Merchant | undefined {
    return this.merchants[this.last_chosen]
  }

  /**
   * Undefined means that he does not trade with her yet; the whole palace may also be missing from
   * the proxy's data.
   */
  private dealing_with({ palace_id, merchant_id }: Merchant): Dealing | undefined {
    return retrv('TradeProxy').trade_main_info[palace_id]?.[merchant_id]
  }

  /**
   * A merchant without a dealing counts as zero trades, so with a limit above zero he is locked
   * but not ended.
   */
  private has_ended(merchant: Merchant): boolean {
    return (this.dealing_with(merchant)?.num ?? 0) >= merchant.trade_limit
  }

  private fresh_detail(): void {
    const { merchant } = this
    if (!merchant) return
    const { merchant_id, cost, trade_limit, award, award_random } = merchant
    const person = portrait_of(merchant_id)
    const dealing = this.dealing_with(merchant)
    // The bar measures guoyun, not trades: at a cost of 100 and a limit of 10, one trade shows 100
    // of 1,000.
    const spent = (dealing?.num ?? 0) * cost
    const most = trade_limit * cost
    const ended = this.has_ended(merchant)
    this.figure_p.source = `${person?.lihui}_png`
    this.name_t.text = person?.name ?? ''
    this.speech_t.text = person?.text ?? ''
    this.bar.max = most
    this.bar.value = spent
    this.bar.text = out_of(spent, most)
    this.held_ui.set_data({ type: itemtype.GY, id: 0 })
    this.award_ui.set_data(award)
    this.random_ui.set_data(award_random)
    this.cost_t.text = Tools.format(Lang.trade03, cost)
    // Dimmed for a locked merchant as well as an ended one; trade() tells the two apart.
    this.trade_b.dimmed = ended || !dealing
    // The quick switch goes away once no trades are left to speed up.
    this.quick_g.visible = !ended
  }

  private speak(): void {
    // The former tween is removed first, so that two of them never scale the same group.
    this.oz_remove_tween(this.speech_g)
    this.oz_tween(this.speech_g).set({ scaleX: SMALL, scaleY: SMALL }).to({ scaleX: 1, scaleY: 1 }, GROW)
  }

  private call({ merchant_id }: MerchantData): void {
    // The row carries an id, while the choice is kept as a place, so it is looked up again.
    const place = this.merchants.findIndex((each) => each.merchant_id === merchant_id)
    const merchant = this.merchants[place]
    if (!merchant || place === this.last_chosen) return
    // A locked merchant tells his condition, and the former choice stays.
    if (!this.dealing_with(merchant)) {
      tell_condition(merchant)
      return
    }
    this.last_chosen = place
    // Redraws everything, since the mark moves between two rows and the details change with it.
    this.fresh_cview()
  }

  private switch_quick(): void {
    if (retrv('GameProxy').user_vip >= QUICK_VIP) return
    // Below the VIP level the switch is put back, so trade() goes on sending ONCE.
    this.quick_b.selected = false
    Tools.float(Lang.trade05)
  }

  private trade(): void {
    const { merchant } = this
    if (!merchant) return
    const { palace_id, merchant_id } = merchant
    // The lock is tested before the limit, as a locked merchant has no count to compare. A request
    // leaves only when both tests are passed.
    if (!this.dealing_with(merchant)) tell_condition(merchant)
    else if (this.has_ended(merchant)) Tools.float(Lang.trade11)
    else Tools.cs_data({ t: OZ_NETS.CS_TRADE_TS, type: this.quick_b.selected ? QUICK : ONCE, palace_id, merchant_id })
  }

  private trade_with_all(): void {
    // Here just the VIP level is checked; a lack of guoyun is left for the server to answer.
    if (retrv('GameProxy').user_vip < ALL_VIP) Tools.float(Lang.trade07)
    else Tools.cs_data({ t: OZ_NETS.CS_TRADE_QBTS, palace_id: this.adata.type })
  }

  private tell_about(): void {
    const text = this.merchant && portrait_of(this.merchant.merchant_id)?.description
    // Without a merchant or a description no tip opens.
    if (text) Tools.show_tip(this.name_g, { type: 'text', text })
  }

  /** Shows what he gives at the end, until she taps beside it. */
  private show_done(completion?: Completion): void {
    // Called without a completion, as by the tap on done_rect, this hides the group and stops.
    this.done_g.visible = !!completion
    if (!completion) return
    const person = portrait_of(completion.merchant_id)
    this.giver_p.source = `${person?.lihui}_png`
    this.giver_t.text = person?.name ?? ''
    this.done_ui.set_data(completion.awards)
  }
}

/** Which battle in the wild domain a merchant waits for. */
function tell_condition({ unlock }: Merchant): void {
  // `unlock` is the id of a battle, which is turned into a stage and a place within that stage.
  const battle = ApiTool.getAPINode('HY_BATTLE', { id: unlock })
  if (!battle) return
  // The first battle of the stage serves as the base: if its id were 61, battle 63 would be 63 -
  // 61 + 1 = 3. This needs the ids of a stage to run without gaps. If the stage yields no rows,
  // the battle is its own base and counts as the first.
  const [first = battle] = ApiTool.getAPINodes('HY_BATTLE', { huangyu_stage_id: battle.huangyu_stage_id }) ?? []
  Tools.float(Tools.format(Lang.trade08, battle.huangyu_stage_id, battle.id - first.id + 1))
}
