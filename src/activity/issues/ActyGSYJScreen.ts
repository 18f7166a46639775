/*
 * Presents the heroes of one issue, with its days and its token, and leads to the exchange, to the
 * ways of getting tokens and to the list of issues. The field issue is the one state: it starts
 * from adata.type, fresh_cview changes it when the list picks another, and the taps read it at the
 * moment they happen.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { HeroShowUI } from '../common/HeroShowUI'
import { ISSUES, term_of, token_of, wares_of_issue } from '../state/issues/rules'
import { shows_of } from '../state/shows'
import skin from './ActyGSYJScreen.skin.xml'

/** The heroes of one issue. */
export class ActyGSYJScreen extends view(skin)<{ type: number }> {
  static override readonly oz_support = () => [
    ...['ACTGUOSHISHOW', 'ACTGUOSHISHOP', 'hh_cig', 'SKIN'].map((name) => `api.${name}`),
    ...HeroShowUI.NEEDS,
  ]

  override screen_all = true

  private issue = this.adata.type

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', this.leave)
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_guoshi' }))
    this.oz_evter(this.list_b, 'touchTap', () => Tools.pop_view('ActyGSYJAlert'))
    this.oz_evter(this.way_b, 'touchTap', () => Tools.pop_view('GetWayView', token_of(this.issue)))
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.scene_change('ActyGSYJDHScreen', { step: this.issue }))
    this.fresh_cview()
  }

  override way_back() {
    // The issue now on show, not the one she came in with, so coming back from the exchange finds
    // the same page.
    return { type: this.issue }
  }

  /** Another issue begins with its first hero. */
  override fresh_cview(body?: { step: number }): void {
    // Compared before issue is overwritten, or the two would always be equal. A refresh without a
    // body, or with the same step, keeps the issue and passes no place to the heroes.
    const turned = !!body && body.step !== this.issue
    if (body) this.issue = body.step
    const { type, id } = token_of(this.issue)
    const shows = shows_of('ACTGUOSHISHOW', this.issue)
    this.title_t.text = Lang.issue_names[this.issue - 1] ?? ''
    this.text_t.text = wares_of_issue(this.issue)[0]?.text ?? ''
    this.days_t.text = this.time_line()
    this.token_ui.set_data(`${type}|${id}`)
    if (turned) this.heroes.set_data(shows, 0)
    else this.heroes.set_data(shows)
  }

  /** The issue of these days has its own days; of all others the things are exchanged until the end. */
  private time_line(): string {
    const activities = retrv('Acty2Proxy')
    const run = activities.get_acty(ISSUES)
    if (!run) return ''
    const term = term_of(run, this.issue)
    const [now, swap] = Lang.actgs01
    if (this.issue === activities.check_act_gsyj_issue()) return now + period(term)
    // An earlier issue runs from its own start to the end of the whole run. With no issue running
    // any more, each one takes this line.
    return swap + period({ startTime: term.startTime, endTime: run.endTime })
  }

  /** Once there are several issues, home shows their list again. */
  private leave(): void {
    // With one issue, or none running, she goes home without the list.
    const several = retrv('Acty2Proxy').check_act_gsyj_issue() > 1
    Tools.scene_change('MainScreen', several ? { pop_data: { name: 'ActyGSYJAlert' } } : undefined)
  }
}
