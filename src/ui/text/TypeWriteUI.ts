/*
 * Writes lines character by character into a column of labels, with a cursor behind the last one
 * written. set_data splits the text and calls next_line, which adds a row; next_character then
 * fills it, one timer beat at a time, and returns to next_line. The number of rows in text_g tells
 * which line is being written, so nothing else may add or remove rows there. After the last line
 * GuideAniView is refreshed.
 */
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { Label } from '#engine/text/Label'
import { BasicUI } from '#ui/base/BasicUI'
import { colors } from '#ui/theme/colors'

/** ms for each character, by speed; any other speed is the normal one. */
const PACE: Record<number, number> = { 2: 100, 3: 50 }
const NORMAL = 160
const EMPTY = 'x'
const LINE = { size: 32, height: 36, letterSpacing: 4, fontFamily: 'title', wrap: false, textColor: colors.ivory }
const CURSOR = { width: 3, height: 34, color: colors.gold, visible: false }

/** Writes the guide's lines, one after the other; a tap shows them all. */
export class TypeWriteUI extends BasicUI {
  static override readonly S_NAME = 'TypeWriteUI'

  private readonly text_g = this.addChild(
    Object.assign(new Group(), { layout: Object.assign(new VerticalLayout(), { gap: 18 }) }),
  )
  private readonly cursor = this.addChild(Object.assign(new Rect(), CURSOR))
  private lines: string[] = []
  private written = 0
  private speed = 1
  private timer = 0

  override pre_init(): void {
    this.width = 720
    this.oz_fit((height) => {
      this.height = height
    })
    this.touchChildren = false
    this.oz_evter(this, 'touchTap', this.show_all)
  }

  /** Lines joined by "|"; one that is only "x" stays empty. */
  set_data(text: string): void {
    this.when_ready(() => {
      // Stops the timer of a text still being written, which would otherwise go on in the new
      // rows.
      this.clear()
      this.lines = text.split('|').map((line) => (line === EMPTY ? '' : line))
      this.touchEnabled = true
      this.next_line()
    })
  }

  /** Places the text. */
  set_pos(place: Partial<DisplayNode>): void {
    Object.assign(this.text_g, place)
  }

  change_speed(speed: number): void {
    this.speed = speed
  }

  show_all(): void {
    // Rows written so far go first, since every line is added again in full.
    this.clear()
    this.touchEnabled = false
    for (const line of this.lines) this.add_row(line)
  }

  private clear(): void {
    this.oz_remove_time(this.timer)
    this.text_g.removeChildren()
    this.cursor.visible = false
  }

  private add_row(text = ''): Label {
    return this.text_g.addChild(Object.assign(new Label(), LINE, { text }))
  }

  private next_line(): void {
    // Read before the new row is added: with two rows present this is lines[2]. Past the end it is
    // undefined, whereas an empty line is "" and still gets a row.
    const line = this.lines[this.text_g.numChildren]
    this.cursor.visible = !!line
    this.written = 0
    if (line === undefined) {
      this.touchEnabled = false
      Tools.fresh_view(undefined, 'GuideAniView')
      return
    }
    this.add_row()
    if (line) this.next_character()
    else this.next_line()
  }

  private next_character(): void {
    const { text_g, cursor, written } = this
    const row = text_g.getChildAt(text_g.numChildren - 1) as Label
    // Spreading splits by code points, so a surrogate pair is not cut in half.
    const characters = [...(this.lines[text_g.numChildren - 1] ?? '')]
    row.text = characters.slice(0, written).join('')
    cursor.x = text_g.x + row.textWidth + 4
    cursor.y = text_g.y + row.y
    this.written++
    // Compares the count from before the increment. Three characters take four beats, showing 0,
    // 1, 2 and 3 of them: 640 ms at the normal pace.
    const next = written < characters.length ? this.next_character : this.next_line
    this.timer = this.oz_time(next, this, PACE[this.speed] ?? NORMAL)
  }
}
