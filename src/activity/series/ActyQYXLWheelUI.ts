/*
 * Shows the wheel, its cost bar and the choice of its first prize, all from the state in
 * Acty146Proxy. fresh_cview either redraws from that state or, given a result, spins the wheel to
 * it, redraws and opens the result alert with a request for another go. Plain refreshes are
 * dropped while the wheel turns; the redraw after the spin makes up for them.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { choices, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { pools_of } from '../state/wishes/pools'
import skin from './ActyQYXLWheelUI.skin.xml'

const COUNTS = [1, 10]

const wishes = () => retrv('Acty146Proxy')

/** A wheel with ten prizes, the first of which she chooses. */
export class ActyQYXLWheelUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.pick_b, 'touchTap', () => this.choose())
  }

  /** With a result the light runs to its rarest prize, and then everything is shown. */
  fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    this.when_ready(() => {
      if (drawn?.awards) this.show(drawn)
      else if (!this.wheel.is_turning) this.draw()
    })
  }

  private draw(): void {
    const { act_id, pick_pool, pick_api, closed, check_209_pick, buy_items } = wishes()
    if (!pick_api) return
    this.wheel.set_data(
      pools_of(act_id).map((api, place) => {
        // A missing or negative choice shows the first candidate in grey: -1 becomes index 0
        // through Math.max, while gray still sees the -1.
        const [prize] = sum(choices({ api, pool: api.pool })[Math.max(0, pick_pool[place] ?? 0)])
        return { ...prize, gray: (pick_pool[place] ?? UNCHOSEN) < 0 }
      }),
    )
    this.item_ui.set_data(`${pick_api.cost.type}|${pick_api.cost.id}`)
    this.bar.set_data({
      cost: pick_api.cost,
      counts: COUNTS,
      draw: (count) => () => (closed ? Tools.float(closed) : this.wheel.is_turning || void check_209_pick(count)),
      short: (lack) => (closed ? Tools.float(closed) : buy_items(lack.num)),
    })
  }

  private choose(): void {
    const { act_id, pick_pool, closed } = wishes()
    const [api] = pools_of(act_id)
    if (closed) Tools.float(closed)
    else if (api)
      Tools.pop_view('Acty146Sel', {
        api,
        pool: 1,
        idx: pick_pool[0] ?? UNCHOSEN,
        ask: (award_seat) => ({ t: OZ_NETS.CS_146_SELECT, act_id, pool: 1, award_seat }),
      })
  }

  private async show({ awards: items, pool = [], num, type, act_id }: Replies['SC_NEWYEAR_PICK']): Promise<void> {
    // Pool numbers count from 1 and the seats of the wheel from 0: pools 4, 2 and 7 give best 2
    // and a spin to seat 1.
    const best = Math.min(...[...pool].map(Number))
    await this.wheel.spin(Math.max(0, best - 1))
    // The widget may be gone by the end of the spin; then neither the redraw nor the alert may
    // follow.
    if (this.is_gone) return
    this.draw()
    const again = { t: OZ_NETS.CS_NEWYEAR_PICK, act_id, num, type }
    Tools.pop_view('XXiuResAlert', { items, type, num, great: best === 1, again })
  }
}
