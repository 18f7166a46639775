/*
 * Shows one activity as a row: title, the first part of its description, badge, countdown, red dot
 * and a strip of banners. oz_dataChanged redraws it from the run. With more than one picture the
 * strip then goes on by itself: show_pages sets a timer, slide moves the strip and calls
 * show_pages for the next page. `pages` and `timer` carry that loop, and onRemoved ends it. A
 * countdown that runs out makes the proxy check the activities and reports the change.
 */
import { retrv } from '#core/facade/proxies'
import { acty_type } from '#core/names/activity'
import { text_of } from '#core/tables/Lang'
import { state_changed } from '#core/views/changed'
import { clock } from '#engine/clock'
import { row } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import { set_tishi } from '#ui/buttons/red_dot'
import { type ActyTimeItem, countdown_of, is_over, is_running, NEVER, title_of } from '../state/entry'
import { banner_of } from '../state/Listing'
import skin from './ActyRender.skin.xml'

/**
 * The whole turn in ms, slide included: a banner rests for 3000 - 500 = 2500 before it moves.
 */
const TURN = 3000
const SLIDE = 500
const MORE_PAGES = 9

function badge_of(run: ActyTimeItem): string {
  if (!is_running(run)) return is_over(run) ? 'over' : 'soon'
  if (run.endTime >= NEVER) return 'lasting'
  return run.showType === acty_type.changqi ? 'long' : 'limited'
}

/** Its banner, and those that an owner has painted to follow it. */
function pages_of(run: ActyTimeItem): string[] {
  const pages = [banner_of(run)]
  for (let page = 1; page <= MORE_PAGES; page++) {
    // Pages must be numbered without a gap: with _1 and _3 but no _2, the search stops after _1. A
    // jpg goes before a png of the same name.
    const name = `actybanner${run.act_id}_${page}`
    const picture = painted(`${name}_jpg`) ?? painted(`${name}_png`)
    if (!picture) break
    pages.push(picture)
  }
  return pages
}

function time_over(): void {
  retrv('Acty2Proxy').check_all_acty()
  state_changed()
}

/** A row of the list of activities. */
export class ActyRender extends row(skin)<ActyTimeItem> {
  private pages: string[] = []
  private timer = 0

  override init_render(): void {
    const { width, height } = this.view_g
    this.view_g.clip = { x: 0, y: 0, width, height }
    this.oz_evter(this, 'touchTap', () => retrv('Acty2Proxy').enter_acty(this.data))
  }

  override oz_dataChanged(): void {
    const run = this.data
    if (!run) return
    this.name_t.text = title_of(run)
    this.text_t.text = run.describe1.split('|')[0] ?? ''
    this.badge_t.text = text_of(`acty_badges.${badge_of(run)}`)
    this.view_g.alpha = is_over(run) ? 0.5 : 1
    this.time_t.set_data(countdown_of(run, time_over))
    set_tishi(this, retrv('Acty2Proxy').is_lit(run), { right: 0, top: 0 })
    const pages = pages_of(run)
    // pages_of makes a new array each time, so the contents are compared. A redraw with the same
    // pictures leaves the strip turning instead of starting it over.
    if (String(pages) !== String(this.pages)) this.show_pages(pages)
  }

  protected override onRemoved(): void {
    super.onRemoved()
    clock.cancel(this.timer)
    // Emptied so that the next data differs from it and starts the strip and its timer again.
    this.pages = []
  }

  private show_pages(pages: string[], first = 0): void {
    this.pages = pages
    this.strip_g.x = 0
    // `first` grows without end and is brought back here: with 3 pages, 5 shows page 2, and page 0
    // waits beside it.
    this.banner_p.source = pages[first % pages.length] ?? ''
    this.next_p.source = pages.length > 1 ? (pages[(first + 1) % pages.length] ?? '') : ''
    clock.cancel(this.timer)
    if (pages.length > 1) this.timer = clock.after(TURN - SLIDE, () => this.slide(first + 1))
  }

  private slide(to: number): void {
    this.oz_tween(this.strip_g)
      .to({ x: -this.banner_p.width }, SLIDE)
      .call(() => this.show_pages(this.pages, to))
  }
}
