import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { app } from '#engine/app'
import type { ListItem } from '#engine/kit/ListItem'
import { widget } from '#ui/base/view'
import { EmptyUI } from '#ui/text/EmptyUI'
import { colors } from '#ui/theme/colors'
import type { Line } from '../state/chat/foreign'
import { is_own, MOST_LINES } from '../state/chat/Lines'
import { type ChatRow, is_header } from '../state/chat/Paging'
import skin from './ChatListUI.skin.xml'

/** So near an end of the list she counts as being there. */
const NEAR = 40
/** So long, in ms, the wheel turns. A history that comes later is shown then. */
const PATIENCE = 5000

const chat = () => retrv('ChatProxy')

/** The lines of one queue, the newest at the foot. Older ones come when she pulls to the top. */
export class ChatListUI extends widget(skin) {
  private key = ''
  private empty = ''
  private rows: readonly ChatRow[] = []
  private patience = 0
  /** She reads at the end, and has no finger on the list. */
  private following = true

  override pre_init(): void {
    this.oz_evter(this.new_b, 'touchTap', this.to_end)
    this.oz_evter(this.scroller, 'changeStart', () => {
      this.following = false
    })
    this.oz_evter(this.scroller, 'changeEnd', () => {
      this.following = this.scroller.scrollV >= this.scroller.endV - NEAR
      if (this.following) this.new_b.visible = false
      if (this.scroller.scrollV <= NEAR) this.load_older()
    })
    // She has turned the phone: the newest line would be below a lower window.
    this.oz_evter(app.stage, 'resize', () => {
      if (this.following) this.to_end()
    })
  }

  /** Shows the newest page of a queue, or says `empty`. */
  open(key: string, renderer: new () => ListItem<ChatRow>, empty: string): void {
    this.key = key
    this.empty = empty
    this.list.data = []
    this.list.renderer = renderer
    this.reload()
  }

  reload(): void {
    const rows = chat().get_web_type_msg(this.key, -1)
    this.show(rows)
    if (!rows) this.patience = this.oz_time(this.show, this, PATIENCE, [])
    this.to_end()
  }

  /** Draws the same rows again, where they stand. Who reads at the end stays there, though a row may have grown. */
  redraw(): void {
    const { scroller } = this
    const at_end = this.following && scroller.scrollV >= scroller.endV - 1
    this.list.data = this.rows
    if (at_end) this.to_end()
  }

  /** A line has come. It does not move a reader who has scrolled up. */
  add(line: Line): void {
    const queue = chat().get_web_type_msg(this.key)
    if (!queue) return
    const place = queue.lastIndexOf(line)
    const newest = this.place_of(this.rows.at(-1))
    const follows = is_own(line) || this.following
    if (follows && (place <= newest || this.rows.length > MOST_LINES)) this.reload()
    else if (place <= newest) this.slip_in(queue, place)
    else this.load_newer(line, newest + 1, follows)
  }

  /** A line that was said before one that is here already, such as a warning with the page's own time. */
  private slip_in(queue: readonly Line[], place: number): void {
    // What is older than all rows comes when she pulls.
    if (place < this.place_of(this.rows.find((row) => !is_header(row)))) return
    const next = queue.findIndex((later, at) => at > place && this.rows.includes(later))
    this.show(this.rows.toSpliced(this.rows.indexOf(queue[next] as Line), 0, ...queue.slice(place, next)))
    this.new_b.visible = true
  }

  /** In the queue, where it moves up as older lines are forgotten; -1 once it is forgotten itself. */
  private place_of(row: ChatRow | undefined): number {
    return row && !is_header(row) ? (chat().get_web_type_msg(this.key)?.lastIndexOf(row) ?? -1) : -1
  }

  private load_newer(line: Line, from: number, follows: boolean): void {
    const [header, ...lines] = chat().get_web_type_msg(this.key, 1, from) ?? []
    const paused = Number(line.time) - (this.rows.at(-1)?.time ?? 0) > OZ_WEB_CONST.WEB_GAP_TIME
    this.show([...this.rows, ...(header && paused ? [header] : []), ...lines])
    if (follows) this.to_end()
    else this.new_b.visible = true
  }

  /** Rows are measured as they come into sight, so the end moves while it is approached. */
  to_end(): void {
    const { scroller } = this
    for (let round = 0; round < 4; round++) {
      this.validateNow()
      this.list.followWindow()
      scroller.scrollV = scroller.endV
    }
    this.new_b.visible = false
    this.following = true
  }

  private load_older(): void {
    const { scroller, list } = this
    const oldest = this.place_of(this.rows.find((row) => !is_header(row)))
    const older = oldest > 0 ? (chat().get_web_type_msg(this.key, -1, oldest - 1) ?? []) : []
    if (!older.length) {
      this.end_search()
      return
    }
    // The header loses its wheel, so it is the line beneath it that keeps its place.
    const below = list.positionOf(1) - scroller.scrollV
    this.show([...older, ...this.rows])
    for (let round = 0; round < 4; round++) scroller.scrollV = list.positionOf(older.length + 1) - below
  }

  /** What stood above the first row has been forgotten since. */
  private end_search(): void {
    const [first] = this.rows
    if (!first || !is_header(first) || !first.start) return
    first.start = 0
    this.list.data = this.rows
  }

  private show(rows: readonly ChatRow[] | undefined): void {
    this.oz_remove_time(this.patience)
    this.wait_ui.turning = !rows
    this.rows = rows ?? []
    this.list.data = this.rows
    EmptyUI.check_no_tip(this, rows?.length === 0 ? { lang: this.empty, style: { textColor: colors.softIvory } } : null)
  }
}
