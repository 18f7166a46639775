/*
 * Lists the issues as doors, from the newest down to the first, and opens the chosen one. Each
 * drawing asks Acty2Proxy which issue is running and derives names, pictures and times from that
 * number. It draws itself again when the running issue ends and when the whole run does.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'
import type { Countdown } from '#ui/text/CountdownUI'
import type { ActyTimeItem } from '../state/entry'
import { ISSUES, LAST_ISSUE, term_of, wares_of_issue } from '../state/issues/rules'

/** The issues that have come out, the newest first. */
export class ActyGSYJAlert extends DoorsAlert {
  static override readonly S_NAME = 'ActyGSYJAlert'
  static override readonly oz_support = () => ['api.ACTGUOSHISHOP']

  protected readonly title = Lang.issues_title

  /** The last days have no countdown that would end for her. */
  override init_view_by_type(): void {
    super.init_view_by_type()
    // Without a run the end is 0, which lies in the past, so no timer is set. Otherwise it fires
    // one second after the end, since the end second still belongs to the run.
    const end = retrv('Acty2Proxy').get_acty(ISSUES)?.endTime ?? 0
    if (end >= Tools.s_time) this.oz_at(end + 1, () => this.fresh_cview())
  }

  protected doors(): readonly Door[] {
    const running = retrv('Acty2Proxy').check_act_gsyj_issue()
    const run = retrv('Acty2Proxy').get_acty(ISSUES)
    // With issue 2 running the doors are 2 and 1. When no issue is running the count falls back to
    // LAST_ISSUE, so that all of them stay listed.
    const count = Math.min(LAST_ISSUE, running || LAST_ISSUE)
    return Array.from({ length: count }, (_, place) => count - place).map((issue) => ({
      name: Lang.issue_names[issue - 1] ?? '',
      text: wares_of_issue(issue)[0]?.text ?? '',
      picture: `banner-${Lang.issue_places[issue - 1]}_png`,
      time: this.time_of(run, issue, running),
      to: 'ActyGSYJScreen',
      enter: () => this.enter(issue),
    }))
  }

  /** The issue of these days counts down; of the others the things are still exchanged. */
  private time_of(run: ActyTimeItem | undefined, issue: number, running: number): Countdown {
    // An until of 0 is already past, so the cell shows its over text straight away and no callback
    // is needed.
    if (!run || !running) return { until: 0, over: Lang.acty_ty005 }
    const { endTime } = term_of(run, issue)
    if (issue < running) return { until: 0, over: Lang.issue_past }
    return { until: endTime + 1, text: Lang.home_rest, over: Lang.issue_past, done: () => this.fresh_cview() }
  }

  private enter(type: number): void {
    // Asked again at the tap, as the days may have changed since the doors were drawn.
    if (!retrv('Acty2Proxy').check_act_gsyj_issue()) Tools.float(Lang.hd138[0])
    else if (AppConfig.CURR_SCENE_ID === 'ActyGSYJScreen') {
      this.close_self()
      // The screen is already open, so it is turned to the other issue in place. It takes the
      // number as step here, but as type when it is entered.
      Tools.fresh_view({ step: type }, 'ActyGSYJScreen')
    } else Tools.scene_change('ActyGSYJScreen', { type })
  }
}
