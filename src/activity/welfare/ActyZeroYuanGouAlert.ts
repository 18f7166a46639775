/*
 * Sells the steps of a run as packs whose price is paid back, with a tab for each step.
 * fresh_cview rebuilds the tabs and then calls draw, which is also handed to the tabs as their
 * callback and shows the step at the selected index. The purchase leaves from buy, and the proxy
 * is read again at each redraw.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { figure_of } from '../common/prizes'
import { why_closed } from '../common/times'
import { countdown_of, is_over, title_of } from '../state/entry'
import type { WelfareStep } from '../state/welfare/steps'
import skin from './ActyZeroYuanGouAlert.skin.xml'

/** Its height, and what is left free around it on a low stage. */
const TALLEST = 1000
const AROUND = 60

/** Packs whose price comes back. */
export class ActyZeroYuanGouAlert extends popup(skin)<{ id: string }> {
  static override readonly oz_support = () => ['api.ACTWELFARE']

  override init_view_by_type(): void {
    // A stage of 900 leaves the body 840, and from 1060 upwards it stays at 1000.
    this.oz_fit((height) => {
      this.body_g.height = Math.min(TALLEST, height - AROUND)
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { zerogou_news, acty_time } = retrv('Acty2Proxy')
    const run = acty_time?.[this.adata.id]
    const open = !!run && !why_closed(run)
    // The place in the list picks both the title and the step, so zero_price_tabs must keep the
    // order of the steps. A tab is marked only if the run is open and its step is in zerogou_news.
    const data = this.steps.map(({ step_id }, type) => ({
      type,
      txt: Lang.zero_price_tabs[type],
      ts: open && zerogou_news.includes(step_id),
    }))
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  private get steps(): WelfareStep[] {
    return retrv('Acty2Proxy').get_welfare_info(this.adata.id)
  }

  private draw(): void {
    const { acty_time, zerogou_re, zerogou_look } = retrv('Acty2Proxy')
    const run = acty_time?.[this.adata.id]
    const step = this.steps[this.tab_ui.selectedIndex]
    const [price] = step?.cost ?? []
    const [first] = step?.award ?? []
    // If the run, the step, its first cost or its first award is absent, the pack keeps what it
    // showed. This comes before zerogou_look, so that only a step that is drawn is reported as
    // seen.
    if (!run || !step || !price || !first) return
    // With a time here the note gives the date on which the price comes back, and without one the
    // general text.
    const back = zerogou_re[step.step_id]
    zerogou_look(step.step_id)
    this.pack_ui.set_data({
      id: step.step_id,
      name: title_of(run),
      award: step.award,
      price: price.num,
      currency: price.type,
      limit: step.number,
      bought: step.cishu,
      locked: why_closed(run),
      picture: figure_of(first),
      note: back ? `${Lang.zerogou02}：${date_text(back, 'nyrsf')}` : Lang.zerogou01,
      countdown: is_over(run) ? undefined : countdown_of(run, () => this.fresh_cview()),
      buy: () => this.buy(step),
    })
  }

  private buy({ id, step_id, hasget }: WelfareStep): void {
    const run = retrv('Acty2Proxy').acty_time?.[id]
    const { USER_ID: user_id = 0, SER_ID: sid = 0 } = Main
    // A pack that she has had is refused before the times of the run are looked at, so in a closed
    // run she still reads that it is sold out.
    const refusal = hasget ? Lang.wbvip02 : run && why_closed(run)
    if (refusal) Tools.float(refusal)
    else Tools.cs_data({ t: OZ_NETS.CS_ACTY_ZEROGOU, user_id, sid, step_id })
  }
}
