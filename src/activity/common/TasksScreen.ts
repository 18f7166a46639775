import { OZ_NOTICE } from '#core/names/notices'
import { any_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { AwardBox } from '#ui/awards/BoxRender'
import { type Claimable, ClaimRender, type ClaimRow } from '#ui/awards/ClaimRender'
import { type Action, act } from '#ui/base/act'
import { view } from '#ui/base/view'
import type { Countdown } from '#ui/text/CountdownUI'
import skin from './TasksScreen.skin.xml'

interface TasksPage<T> {
  /** Its caption, where there are several. */
  txt?: string
  rows: readonly T[]
}

export interface TasksScene<T> {
  title: string
  pages: readonly TasksPage<T>[]
  /** Above the tasks. */
  note?: string
  countdown?: Countdown | undefined
  /** Awards for points, on a bar. */
  bar?: { points: number; boxes: readonly AwardBox[] }
  /** A button beside the title. */
  other?: { label: string; action: Action } | undefined
}

/** Around the tasks, and what a line or a bar above them takes. */
const EDGE = 24
const LINE = 48
const BAR = 130

/** Tasks of an event as a whole screen. A subclass says which, and what they mean. */
export abstract class TasksScreen<T = Claimable, P = void> extends view(skin)<P> {
  override screen_all = true

  protected readonly renderer: ClaimRow<T> = ClaimRender
  /** The kind of its explanation. */
  protected readonly rules: string = ''

  protected abstract scene(): TasksScene<T>

  override init_view(): void {
    if (this.rules) this.back_ui.add_sm_btn(this.rules)
    else this.other_b.right = EDGE
    this.oz_evter(this.back_ui, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.other_b, 'touchTap', () => act(this.scene().other?.action))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { title, pages, note, countdown, bar, other } = this.scene()
    const look = ClaimRender.look_of(this.renderer)
    const data = pages.map(({ txt = '', rows }, type) => ({ txt, type, ts: any_ready(rows.map(look)) }))
    const above = EDGE + (bar ? BAR : 0)
    const has_line = !!note || !!countdown
    this.currentState = pages.length > 1 ? '' : 'single'
    this.back_ui.btitle = title
    this.tab_ui.visible = pages.length > 1
    this.tab_ui.set_list({ data, turns: [this.claims] }, () => this.fresh_cview())
    this.note_t.text = note ?? ''
    this.time_t.set_data(countdown)
    this.boxes.visible = !!bar
    if (bar) this.boxes.set_data(bar.points, bar.boxes)
    this.head_g.top = above
    this.claims.top = above + (has_line ? LINE : 0)
    this.other_b.present = !!other
    this.other_b.label = other?.label ?? ''
    this.claims.set_data(pages[this.tab_ui.selectedIndex]?.rows ?? [], this.renderer)
  }
}
