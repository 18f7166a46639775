/*
 * Shows the heroes of the chosen pool and the bar with which she draws from it. set_data keeps the
 * edition and fills the list of pools, and draw then runs at once and again whenever another pool
 * is chosen. pick is what the bar calls for a draw: it looks at the event once more and sends the
 * request, while the result is left to the server.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { write_upright } from '#ui/text/upright'
import { why_closed } from '../common/times'
import {
  BUILDING,
  DRAWS,
  draw_cost,
  heroes_of,
  kind_of_draws,
  PITY,
  pools_of,
  prizes_of,
} from '../state/building/rules'
import { lines_of } from '../state/shows'
import skin from './BuildDrawUI.skin.xml'

/** Where the first hero stands, alone or beside another. */
const ALONE = { left: 80, right: 80 }
/**
 * Both positions name the same two keys, so going from a pool of two heroes to a pool of one
 * overwrites the shift completely.
 */
const BESIDE = { left: -20, right: 290 }

/** The draws of the tower: each pool brings one of its heroes. */
export class BuildDrawUI extends widget(skin) {
  /**
   * Set by set_data before the list is built, because heroes_in reads it both for the captions of
   * the pools and for the figures.
   */
  private edition = 0

  override pre_init(): void {
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.pop_view('ActyZhenXingPDuihuan'))
    this.oz_evter(this.odds_b, 'touchTap', () =>
      Tools.pop_view('BuildPoolAlert', { edition: this.edition, pool: Number(this.pool_ui.type) }),
    )
    for (const figure of [this.first_p, this.second_p]) this.oz_evter(figure, 'touchTap', () => this.saying.say())
  }

  set_data(edition: number): void {
    this.edition = edition
    this.when_ready(() => {
      const pools = pools_of(edition).map((type) => ({ type, txt: this.heroes_in(type).map(hero_name).join('·') }))
      this.pool_ui.set_list({ data: pools }, this.draw, this)
      this.draw()
    })
  }

  private heroes_in(pool: number): number[] {
    return heroes_of(prizes_of(this.edition, pool))
  }

  private draw(): void {
    const { run } = this
    const pool_type = Number(this.pool_ui.type)
    // A pool without heroes gives 0 for the first. A missing second hero puts the first in the
    // middle and empties the other picture, which would otherwise keep the hero of the pool shown
    // before.
    const [first = 0, second] = this.heroes_in(pool_type)
    const name = hero_name(first)
    // A pool with no entry yet has the whole PITY before it.
    const left = retrv('Acty2Proxy').zxp_baodi[pool_type] ?? PITY
    Object.assign(this.first_p, { source: Tools.get_mn_res(first, 'lh'), ...(second ? BESIDE : ALONE) })
    this.second_p.source = second ? Tools.get_mn_res(second, 'lh') : ''
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.series_hero_kind
    this.saying.set_data(retrv('Acty2Proxy').act_over ? [Lang.hd144] : lines_of(first))
    this.coin_ui.set_data(`${draw_cost.type}|${draw_cost.id}`)
    set_tishi(this.swap_b, Tools.get_tishi(event_dot(BUILDING, 'dh')))
    // The counts are compared as numbers, since the default sort compares text and would put 10
    // before 2.
    this.bar.set_data({
      cost: draw_cost,
      counts: Object.values(DRAWS).toSorted((one, other) => one - other),
      pity: { left, every: PITY, text: `{0}${Lang.acty75109}` },
      closed: !run || !!why_closed(run),
      // Each button is bound to the pool that was drawn here. Choosing another pool runs draw
      // again and binds the buttons anew.
      draw: (count) => () => this.pick(count, pool_type),
      judge: 'server',
    })
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(BUILDING)
  }

  private pick(count: number, pool_type: number): void {
    // The event is read again at the tap, as it may have closed since the bar was drawn.
    const { run } = this
    const closed = why_closed(run)
    if (closed || !run) Tools.float(closed)
    else Tools.cs_data({ t: OZ_NETS.CS_ZHENXING_PICK, type: kind_of_draws(count), pool_type, act_id: run.id, xh: true })
  }
}
