/*
 * Draws the prize wheel, its draw buttons and the counter of earned draws from the state in
 * Acty146Proxy. Taps send requests or open other views; the result comes back through fresh_cview,
 * which either spins to the best prize and then pops up the awards, or simply redraws. While the
 * wheel turns, plain redraws and new draws are held off, so that the cells do not change under the
 * light. The redraw after the spin catches up on what was skipped.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { choices, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Acty146PoolRender, type PoolCellData } from '#ui/draws/Acty146PoolRender'
import { pools_of, REPEAT } from '../state/wishes/pools'
import { wheel_of } from '../state/wishes/wheel_scenes'
import skin from './WishWheelUI.skin.xml'

const COUNTS = [1, 10, 100]
/**
 * The wheel grows by at most this factor, however much room there is.
 */
const LARGEST = 1.15

const wishes = () => retrv('Acty146Proxy')

/** The wheel that she has entered. Its host hands it the result of a draw. */
export class WishWheelUI extends widget(skin) {
  static override readonly S_NAME: string = 'WishWheelUI'
  /** After its first turn it shows at once what she has drawn. */
  turns_once = false
  /**
   * Whether a result has been shown since this widget was made; together with turns_once it lets
   * later results skip the spin.
   */
  private has_turned = false

  override pre_init(): void {
    this.oz_evter(this.earned_b, 'touchTap', () => this.claim())
    this.oz_evter(this.odds_b, 'touchTap', () => Tools.pop_view('WishOddsAlert'))
  }

  /** With a result the light runs to its rarest prize, and then everything is shown. */
  fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    this.when_ready(() => {
      // A call without awards is a plain redraw. It is dropped during a spin, because show draws
      // once the spin has ended.
      if (drawn?.awards) void this.show(drawn)
      else if (!this.wheel.is_turning) this.draw()
    })
  }

  private draw(): void {
    const { act_id, pick_api, closed } = wishes()
    if (!pick_api) return
    const { cost } = pick_api
    // The wheel is fitted to the height of its group: room of 400 for a wheel of 500 gives 0.8,
    // while room of 600 would give 1.2 and is cut to 1.15.
    const size = Math.min(LARGEST, this.wheel_g.height / this.wheel.height)
    this.wheel.scaleX = size
    this.wheel.scaleY = size
    const cells = pools_of(act_id).map((_, place) => this.cell(place))
    this.wheel.set_data(cells, Acty146PoolRender)
    this.item_ui.set_data(`${cost.type}|${cost.id}`)
    this.draw_earned()
    this.bar.set_data({
      cost,
      counts: COUNTS,
      closed: !!closed,
      // The bar gets a function that returns the action for a count; `short` below runs the turn
      // at once.
      draw: (count) => () => this.turn(count),
      short: (_, count) => this.turn(count),
    })
  }

  /** A pool with a single prize leaves her no choice. */
  private cell(place: number): PoolCellData {
    // Places count from 0 and pools from 1, so place 2 is pool 3. Its choice is read at
    // pick_pool[2], and the request sent for it names pool 3.
    const { act_id, pick_pool } = wishes()
    const api = pools_of(act_id)[place] ?? {}
    const pool = place + 1
    return {
      api,
      pool,
      idx: pick_pool[place] ?? UNCHOSEN,
      item_tip: choices({ api, pool }).length === 1,
      ask: (award_seat) => ({ t: OZ_NETS.CS_146_SELECT, act_id, pool, award_seat }),
    }
  }

  /** What she has paid earns draws on some wheels. */
  private draw_earned(): void {
    // item_id is used here as the number of draws waiting to be claimed. With 2 waiting and a
    // price of 10, the line tells of 20 coins. With none waiting it gives the reason for closing
    // or, while open, what is still to be paid: 100 less 30 paid leaves 70.
    const { acty_type_id, pick_api, item_id, money, closed } = wishes()
    const { earned_by = 0 } = wheel_of(acty_type_id) ?? {}
    this.earned_g.visible = !!earned_by
    if (!pick_api || !earned_by) return
    const { type, id, num } = pick_api.cost
    const name = Tools.get_item_name(type, id)
    this.earned_t.text = item_id
      ? Tools.format(Lang.wheel_earned, name, item_id * num)
      : (closed ?? Tools.format(Lang.wheel_earning, earned_by - money, name, num))
    this.earned_b.label = Lang.tylistbtn1[item_id ? 0 : 3]
    this.earned_b.dimmed = !item_id && !!closed
    set_tishi(this.earned_b, item_id > 0)
  }

  /**
   * Follows the same order as the button's look: waiting draws can be claimed even after the event
   * has closed, then comes the reason for closing, and otherwise the way to recharge.
   */
  private claim(): void {
    const { act_id, item_id, closed } = wishes()
    if (item_id) Tools.cs_data({ t: OZ_NETS.CS_NEWYEAR_LQ, act_id })
    else if (closed) Tools.float(closed)
    else Tools.open_till()
  }

  /**
   * A closed event answers with its reason; a tap during a spin is ignored without a word.
   */
  private turn(count: number): void {
    const { closed, check_209_pick } = wishes()
    if (closed) Tools.float(closed)
    else if (!this.wheel.is_turning) check_209_pick(count)
  }

  private async show({ awards, pool, num, type, act_id }: Replies['SC_NEWYEAR_PICK']): Promise<void> {
    // The lowest pool number is the rarest prize. From pools 4, 2 and 7 the best is 2, and the
    // light stops at place 1, since places count from 0.
    const best = Math.min(...pool)
    // A repeated draw skips the spin. This must be settled before has_turned is set, or with
    // turns_once even the first result would not turn.
    const turns = type !== REPEAT && !(this.turns_once && this.has_turned)
    this.has_turned = true
    if (turns) await this.wheel.spin(best - 1)
    if (this.is_gone) {
      // She has left while it was turning. A further draw would need the wheel.
      Tools.pop_view('PRewardAlert', { item: awards })
      return
    }
    // Brings the cells, the counter and the bar up to date before the result covers them.
    this.draw()
    Tools.pop_view('XXiuResAlert', {
      items: awards,
      num,
      great: best === 1,
      again: { t: OZ_NETS.CS_NEWYEAR_PICK, act_id, num, type: REPEAT },
    })
  }
}
