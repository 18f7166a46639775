import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { ListItem } from '#engine/kit/ListItem'
import { widget } from '#ui/base/view'
import { EmptyUI } from '#ui/text/EmptyUI'
import { colors } from '#ui/theme/colors'
import type { Line } from '../state/chat/foreign'
import { is_own } from '../state/chat/Lines'
import { type ChatRow, is_header } from '../state/chat/Paging'
import skin from './ChatListUI.skin.xml'

/** So near an end of the list she counts as being there. */
const NEAR = 40

const chat = () => retrv('ChatProxy')

/** The lines of one queue, the newest at the foot. Older ones come when she pulls to the top. */
export class ChatListUI extends widget(skin) {
  private key = ''
  private empty = ''
  private rows: readonly ChatRow[] = []
  /** Place in the queue of the newest line on show. */
  private highest = -1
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
    this.wait_ui.turning = !rows
    this.highest = rows?.findLast(is_header)?.end ?? -1
    this.show(rows)
    this.to_end()
  }

  /** Draws the same rows again, where they stand. */
  redraw(): void {
    this.list.data = this.rows
  }

  /** A line has come. It does not move a reader who has scrolled up. */
  add(line: Line): void {
    const queue = chat().get_web_type_msg(this.key)
    if (!queue) return
    if (queue.lastIndexOf(line) > this.highest) this.load_newer(line, queue.length - 1)
    else this.reload()
  }

  private load_newer(line: Line, last: number): void {
    const follows = is_own(line) || this.following
    const [header, ...lines] = chat().get_web_type_msg(this.key, 1, this.highest + 1) ?? []
    const paused = Number(line.time) - (this.rows.at(-1)?.time ?? 0) > OZ_WEB_CONST.WEB_GAP_TIME
    this.highest = last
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
    const lowest = this.rows.find(is_header)?.start
    const older = lowest ? (chat().get_web_type_msg(this.key, -1, lowest - 1) ?? []) : []
    if (!older.length) return
    // The header loses its wheel, so it is the line beneath it that keeps its place.
    const below = list.positionOf(1) - scroller.scrollV
    this.show([...older, ...this.rows])
    for (let round = 0; round < 4; round++) scroller.scrollV = list.positionOf(older.length + 1) - below
  }

  private show(rows: readonly ChatRow[] | undefined): void {
    this.rows = rows ?? []
    this.redraw()
    EmptyUI.check_no_tip(this, rows?.length === 0 ? { lang: this.empty, style: { textColor: colors.softIvory } } : null)
  }
}
