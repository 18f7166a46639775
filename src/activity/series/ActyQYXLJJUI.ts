/*
 * Shows the fund of a series as a track of steps, with a button that buys its paid side. set_data
 * keeps the series id and, once the widget is ready, reads steps, ownership and price afresh. The
 * button and the track both end in buy, which opens ActyDJBuyAlert; that alert takes its pack from
 * get_libao here, so the price on the button and the pack on sale come from one row.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { money_text } from '#ui/trade/words'
import { why_closed } from '../common/times'
import { part, tasks_of } from '../state/series/lines'
import { part_id } from '../state/series/parts'
import skin from './ActyQYXLJJUI.skin.xml'

/**
 * The first task of the paid side names the pack in limit_libao. Without such a task id 0 is
 * looked up, and set_data falls back on price 0 if no row is found.
 */
export const get_libao = (series: number) =>
  ApiTool.getAPINode('LIBAO', { id: tasks_of(part_id(series, part.paid_side))[0]?.limit_libao ?? 0 })

/** The fund of a series: a step for each day that she has come. */
export class ActyQYXLJJUI extends widget(skin) {
  private series = 0

  override pre_init(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => this.buy())
  }

  set_data(series: number): void {
    this.series = series
    this.when_ready(() => {
      const { fund_steps, is_fund_bought, standing_of } = retrv('Acty2Proxy')
      const steps = fund_steps(series)
      const [first] = steps
      const act_open_id = this.run?.act_id ?? ''
      const bought = is_fund_bought(series)
      this.now_t.text = Tools.format(Lang.acty102_23, (first && standing_of(first.row).now) ?? 0)
      this.rebate_t.text = Tools.format(Lang.fund_rebate, Lang.series_fund_returns, Lang.acty102_19)
      this.buy_b.label = bought
        ? Lang.acty102_06
        : Tools.format(Lang.acty102_07, money_text(pack_price(get_libao(series)?.price ?? 0).paid))
      // buy does not rely on the dimming: it asks the same two questions again and floats the
      // answer.
      this.buy_b.dimmed = bought || !!this.closed
      this.track.set_data(
        steps.map(({ row, more, reached, free, paid }) => ({
          mark: row.value,
          reached,
          free: { ...free, award: row.award },
          ...(paid && { paid: { ...paid, award: more.award } }),
          claim: { t: OZ_NETS.CS_ACTYDJ_JJ, act_open_id, val: row.value },
          claim_all: { t: OZ_NETS.CS_ACTYDJ_JJ, act_open_id },
        })),
        () => this.buy(),
      )
    })
  }

  private get run() {
    return retrv('Acty2Proxy').acty_time?.[this.series]
  }

  private get closed(): string | undefined {
    // The reason given by the run wins over that of Tools.why_unsold; with no run only the latter
    // is asked.
    return (this.run && why_closed(this.run)) || Tools.why_unsold()
  }

  private buy(): void {
    if (retrv('Acty2Proxy').is_fund_bought(this.series)) Tools.float(Lang.acty102_00)
    else if (this.closed) Tools.float(this.closed)
    else Tools.pop_view('ActyDJBuyAlert', this.series)
  }
}
