import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { countdown_of, is_over, title_of } from '../state/entry'
import { has_fund, part, tasks_of } from '../state/series/lines'
import { part_id, part_run } from '../state/series/parts'
import skin from './ActyXLAlert.skin.xml'

const HEROES = 0
/** In the order of their tabs. */
const PARTS = [part.payments, part.fund, part.points, part.gifts, part.bosses, part.shop]

/** A smaller series: its hero, its lines of tasks, its fund and its shop. */
export class ActyXLAlert extends popup(skin)<{ id: Id }> {
  static override readonly oz_support = () =>
    ['LABOURAWARD', 'LABOURSHOP', 'qyxl_cig', 'LIBAO', 'ACTY146_LIBAO', 'RECHARGE', 'SKIN'].map((name) => `api.${name}`)

  override init_view_by_type(): void {
    this.alert_title_t.text = title_of(this.run)
    const { hero } = this
    if (hero) this.heroUI.set_data([{ hero, things: [] }])
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    const act = run?.act_id ?? 0
    const name = (kind: number): string =>
      kind === part.fund && !has_fund(act) ? Lang.actyxl01[0] : Lang.acty102_20[kind]
    // Of what has ended only that stays which she can still claim.
    const open = PARTS.flatMap((type) => {
      const ts = Tools.get_tishi(event_dot(act, type))
      const part_here = part_run(this.adata.id, type)
      return part_here && (ts || !is_over(part_here)) ? { type, txt: name(type), ts } : []
    })
    const data = [...(this.hero ? [{ type: HEROES, txt: name(HEROES), ts: 0 }] : []), ...open]
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.tab_ui.set_list({ data, turns: [this.welfareUI] }, this.draw, this)
    this.draw()
  }

  private get run() {
    return retrv('Acty2Proxy').acty_time?.[this.adata.id]
  }

  /** Whom the series is about: its first line of tasks names him, or nobody. The first series shows no hero. */
  private get hero(): number {
    if (!has_fund(this.run?.act_id ?? 0)) return 0
    return tasks_of(part_id(this.adata.id, part.fund))[0]?.hero_id || 0
  }

  private draw(): void {
    const { heroUI, jjUI, shopUI, welfareUI } = this
    const series = Number(this.adata.id)
    const kind = Number(this.tab_ui.type)
    const fund = kind === part.fund && has_fund(this.run?.act_id ?? 0)
    heroUI.visible = kind === HEROES
    jjUI.visible = fund
    shopUI.visible = kind === part.shop
    welfareUI.visible = !fund && kind !== HEROES && kind !== part.shop
    if (fund) jjUI.set_data(series)
    else if (kind === part.shop) shopUI.show_series(series)
    else if (kind !== HEROES) welfareUI.set_data(series, [kind])
  }
}
