/*
 * Shows the funds of one event, or the long-term ones, as kinds in tab_ui, tiers in order_ui and
 * the steps of the chosen tier in the track. Control runs downwards: fresh_cview fills the kinds
 * and calls list_tiers, which fills the tiers and calls draw. The getter rows finds the tier by
 * what is selected in both lists, so these must be filled before draw or buy reads it. Progress,
 * purchases and claims come from Acty2Proxy.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { stage_number } from '#stage/state/stage_lines'
import { view } from '#ui/base/view'
import { money_text } from '#ui/trade/words'
import { why_closed } from '../common/times'
import { countdown_of, title_of } from '../state/entry'
import {
  FUND_ROW,
  type FundRow,
  family_of,
  get_fund_apis,
  get_libao,
  kinds_of,
  LONG_TERM,
  RECOMMENDED,
  STORY,
  tiers_of,
} from '../state/funds/families'
import skin from './ActyJijinScreen.skin.xml'
import { kind_name, order_name, tier_name } from './names'

/**
 * The screen may also be opened with no parameter at all; it then shows the first of the long-term
 * kinds.
 */
interface FundParam {
  /** Whose funds; by default the long-term ones. */
  act_id?: number
  /** The kind that is shown first. */
  type?: number
}

/** The tiers of this type are the stages of the book tower. */
const BOSSES = 25

/** What only the server counts may grow while she looks on. */
const POLL = 180_000

/**
 * Any other act_id gets BLOOD_BANNER.
 */
const BANNERS: Readonly<Record<number, string>> = {
  [LONG_TERM]: 'banner-treasury_png?thing:ingot',
  [RECOMMENDED]: 'banner-nursery_png?thing:ingot',
  [STORY]: 'banner-study_png?thing:ingot',
}
const BLOOD_BANNER = 'banner-theatre_png?thing:ingot'

/**
 * A fund that is not listed here has no rules to show, and init_view hides the button for them.
 */
const RULES: Readonly<Record<number, string>> = { [LONG_TERM]: 'fund', [RECOMMENDED]: 'avt_fund' }

const funds = () => retrv('Acty2Proxy')

/** Funds: what has been reached pays out, and more to those who have bought the tier. */
export class ActyJijinScreen extends view(skin)<FundParam | undefined> {
  static override readonly oz_support = () => [
    ...['ACTFUND', 'SSFUND', 'BLOODFUND', 'FUNDPAY', 'LIBAO', 'RECHARGE', 'SSTEXT'].map((name) => `api.${name}`),
    'api.wsf_cig',
    `data.${OZ_NETS.CS_JIJIN_INFO}`,
  ]

  override screen_all = true

  override init_view(): void {
    const { act_id, run } = this
    const rules = RULES[act_id]
    this.banner_p.source = BANNERS[act_id] ?? BLOOD_BANNER
    // The story has a title of its own; other funds take that of their run, and without a run the
    // name kept under FUND_ROW.
    this.title_t.text = act_id === STORY ? Lang.fund_story : run ? title_of(run) : Lang.acty_name[FUND_ROW]
    this.sm_b.visible = !!rules
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: rules ?? '' }))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.buy_b, 'touchTap', () => this.buy())
    this.fresh_cview()
    // Must follow fresh_cview, which fills the tabs. An unknown kind gives -1 and the first one
    // gives 0, which is shown already, so only a place above 0 calls for a turn.
    const place = kinds_of(act_id).indexOf(this.adata?.type ?? 0)
    if (place > 0) {
      this.tab_ui.selectedIndex = place
      // Called here so that the tiers and the track follow the kind just selected.
      this.turn()
    }
    // Long-term and story funds have no run, so for them neither is the tip marked nor the server
    // asked again.
    if (!run) return
    retrv('DataProxy').acty_tip[act_id] = true
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_JIJIN_INFO, skip: true }), this, POLL)
  }

  override fresh_cview(): void {
    const { act_id, run } = this
    const { dot } = family_of(act_id)
    const data = kinds_of(act_id).map((type) => ({
      type,
      ts: Tools.get_tishi(dot(type)),
      txt: kind_name({ act_id, type }) + (act_id === STORY ? '' : Lang.acty102_03),
    }))
    this.tab_ui.set_list({ data }, this.turn, this)
    this.time_g.visible = !!run
    // The countdown gets fresh_cview as its callback, so the tiers and the buy button are worked
    // out anew as well. Without a run undefined is handed over, and time_g is hidden.
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.list_tiers()
  }

  private get act_id(): number {
    return this.adata?.act_id ?? LONG_TERM
  }

  private get run() {
    // Undefined either for funds that are not bound to a run or for an event that has none at
    // present; callers treat both alike.
    return this.act_id === LONG_TERM || this.act_id === STORY ? undefined : funds().get_acty(this.act_id)
  }

  /** Why no tier is on sale now. */
  private get closed(): string | undefined {
    // The reason of the event itself comes first; without a run only the general one remains.
    return (this.run && why_closed(this.run)) || Tools.why_unsold()
  }

  private get rows(): readonly FundRow[] {
    // Both lists give the type of their selected entry, not its index, since the kinds and orders
    // of a fund need not count from 0.
    const type = Number(this.tab_ui.type)
    const order = Number(this.order_ui.type)
    return get_fund_apis(this.act_id, { type, order })
  }

  /**
   * Another kind begins at its first tier, as it may have fewer tiers than the one before. The
   * track is moved to the current step here and in turn_tier but not in draw, so a refresh leaves
   * it where she has scrolled.
   */
  private turn(): void {
    this.order_ui.selectedIndex = 0
    this.list_tiers()
    this.track.show_current()
  }

  private list_tiers(): void {
    const { act_id } = this
    const type = Number(this.tab_ui.type)
    // The dot of a tier is the key of its kind with the order added, so order 2 ends in _2.
    const data = tiers_of(act_id, type).map((order) => ({
      type: order,
      txt: order_name(order),
      ts: Tools.get_tishi(`${family_of(act_id).dot(type)}_${order}`),
    }))
    this.order_ui.set_list({ data }, this.turn_tier, this)
    this.draw()
  }

  private turn_tier(): void {
    this.draw()
    this.track.show_current()
  }

  private draw(): void {
    const { rows, act_id } = this
    const [first] = rows
    // With no rows for the selection, what was drawn before stays.
    if (!first) return
    // These functions are taken off the proxy and called without it, so they must not depend on
    // their receiver.
    const { get_jijin_jindu, fund_value, check_jijin_pay, check_jijin_tier, step_of, claim_fund } = funds()
    const bought = check_jijin_pay(first)
    const template = act_id === STORY ? Lang.acty7592 : Lang.acty102_08[first.type]
    // Stays false or undefined unless the tiers are stages of the tower and the table knows this
    // one; the text then goes without a name in brackets.
    const boss = first.type === BOSSES && ApiTool.getAPINode('WENSHUSTAGE', { id: first.order })?.name
    const now = Tools.format(template, fund_value(first, get_jijin_jindu(first)))
    this.now_t.text = boss ? `${now}（${boss}）` : now
    this.rebate_t.text = Tools.format(Lang.fund_rebate, first.rebate, Lang.acty102_19)
    this.name_t.text = tier_name(first)
    this.buy_b.label = bought
      ? Lang.acty102_06
      : Tools.format(Lang.acty102_07, money_text(pack_price(get_libao(first)?.price ?? 0).paid))
    // The same three conditions, in the same order, decide in buy what a tap leads to.
    this.buy_b.dimmed = bought || !!this.closed || !check_jijin_tier(first)
    this.track.set_data(
      rows.map((row) => {
        // Not each kind of fund row has lingjing, so its presence is asked for first. Where it is
        // set, unlock is a stage and is shown by its stage number; otherwise unlock is shown as it
        // is.
        const step = step_of(row)
        return {
          mark: 'lingjing' in row && row.lingjing ? stage_number(row.unlock) : row.unlock,
          reached: step.reached,
          free: { ...step.free, award: row.normal_award },
          paid: { ...step.paid, award: row.advance_award },
          claim: claim_fund(row),
          claim_all: claim_fund(row, true),
        }
      }),
      () => this.buy(),
    )
  }

  /**
   * Serves both the button and the track. All is checked again at the tap, since a purchase or the
   * end of the event may have come after the last drawing. A tier already bought is named as such
   * even when the sale is closed, and the alert opens only after every check has passed.
   */
  private buy(): void {
    const [first] = this.rows
    if (!first) return
    const { check_jijin_pay, check_jijin_tier } = funds()
    if (check_jijin_pay(first))
      Tools.float(Tools.format(Lang.acty102_01, Lang.numword2[first.order], kind_name(first), Lang.acty102_03))
    else if (this.closed) Tools.float(this.closed)
    else if (check_jijin_tier(first, true)) Tools.pop_view('ActyJijinBuyAlert', first)
  }
}
