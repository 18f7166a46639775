/*
 * Lists the tasks of a series under a tab for each line, followed by the packs of that line, and
 * claims a whole line with one button. set_data keeps the series, drops lines without tasks and
 * hands draw to the tabs; draw and claim_all then work on the tab chosen at that moment.
 * ActyXLAlert uses it too, with one line at a time and therefore without tabs.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { part, requests_of, tasks_of } from '../state/series/lines'
import { part_id } from '../state/series/parts'
import { ActyNewAwardRender } from './ActyNewAwardRender'
import skin from './ActyQYXLWelfareUI.skin.xml'

/**
 * The order matters: a line's place here picks its caption in Lang.acty_qyxl_tab3, and a kind that
 * is not listed gets an empty one.
 */
export const LINES = [part.logins, part.points, part.bosses, part.payments]

const packs_of = (line: number): readonly Row<'ACTY146_LIBAO'>[] =>
  ApiTool.getAPINodes('ACTY146_LIBAO', { act_id: line }) ?? []

/** The tasks of a series, line by line. */
export class ActyQYXLWelfareUI extends widget(skin) {
  private series = 0

  override pre_init(): void {
    this.oz_evter(this.all_b, 'touchTap', () => this.claim_all())
  }

  /** Older runs have no line for logins. */
  set_data(series: number, lines: readonly part[] = LINES): void {
    this.series = series
    const there = lines.filter((kind) => tasks_of(part_id(series, kind)).length)
    this.when_ready(() => {
      const data = there.map((type) => ({
        type,
        txt: Lang.acty_qyxl_tab3[LINES.indexOf(type)] ?? '',
        ts: this.ready_in(type),
      }))
      this.currentState = there.length > 1 ? '' : 'single'
      this.tab_ui.present = there.length > 1
      this.tab_ui.set_list({ data, turns: [this.claims] }, this.draw, this)
      this.draw()
    })
  }

  private get line(): number {
    return part_id(this.series, Number(this.tab_ui.type))
  }

  private ready_in(kind: part): number {
    return tasks_of(part_id(this.series, kind)).filter((row) => is_ready(retrv('Acty2Proxy').standing_of(row))).length
  }

  /** For another tab of its host. */
  rewind(): void {
    this.when_ready(() => this.claims.rewind())
  }

  private draw(): void {
    // Only tasks are counted, so a pack in the list adds nothing to the number on the button.
    const ready = this.ready_in(Number(this.tab_ui.type))
    this.claims.set_data([...tasks_of(this.line), ...packs_of(this.line)], ActyNewAwardRender)
    oz_grayfy(this.all_b, ready > 0)
    set_tishi(this.all_b, ready)
  }

  private claim_all(): void {
    const type = Number(this.tab_ui.type)
    const run = retrv('Acty2Proxy').acty_time?.[this.series]
    // Readiness is counted anew at the tap. The request names the line and its type but no val,
    // unlike the claim of a single task.
    if (!run || !this.ready_in(type)) Tools.float(Lang.acty14627)
    else Tools.cs_data({ t: requests_of(run.act_id).claim, act_open_id: this.line, type })
  }
}
