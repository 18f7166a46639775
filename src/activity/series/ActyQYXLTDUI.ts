import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { part } from '../state/series/lines'
import skin from './ActyQYXLTDUI.skin.xml'

/** The gift days of a series, and before them the awards for buying packs. */
export class ActyQYXLTDUI extends widget(skin) {
  set_data(series: number): void {
    const run = retrv('Acty2Proxy').acty_time?.[series]
    const draw = () => this.ladder.set_data(series, [part.gifts])
    this.when_ready(() =>
      this.days.set_data({
        act_id: Number(run?.act_id) + part.gifts,
        run,
        pages: [{ txt: Lang.acty_qyxl_xlzg, first: true, ui: this.ladder, draw }],
      }),
    )
  }
}
