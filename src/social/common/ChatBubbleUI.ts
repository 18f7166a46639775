/*
 * Draws a chat line as a bubble of text pieces and small emoji. The line is measured once, the
 * paper is chosen by bubble and owner, and then labels and emoji are placed at the measured
 * positions. Labels are kept and reused between lines, while emoji are removed and drawn anew.
 */
import { Label } from '#engine/text/Label'
import { measureText } from '#engine/text/measureText'
import { widget } from '#ui/base/view'
import { bubble_of, STRETCHED } from '#ui/people/bubbles'
import { decorate } from '#ui/people/decorate'
import { colors } from '#ui/theme/colors'
import type { Line } from '../state/chat/foreign'
import { is_own } from '../state/chat/Lines'
import { BUBBLE, cal_img_txt, type Piece } from '../state/chat/layout'
import skin from './ChatBubbleUI.skin.xml'
import { show_emoji } from './show_emoji'

/** Beside the text: a closing sign that hangs beyond a full line still stands on the paper. */
const PADDING = BUBBLE.size
/** More on the side of the bubble's tail. */
const TAIL = 10
const FACE = 0.36

const measure = (text: string): number => measureText(text, { size: BUBBLE.size }).width

export class ChatBubbleUI extends widget(skin) {
  private readonly labels: Label[] = []

  set_data(line: Line, bubble: number): void {
    // The layout is stored on the line itself, so showing the same line again skips the measuring.
    // Whoever changes `content` afterwards must also clear text_arr, or the old layout stays.
    if (!line.text_arr) Object.assign(line, cal_img_txt(String(line.content), measure))
    const { width = 0, height = 0, text_arr = [], express_arr = [] } = line
    const own = is_own(line)
    const [paper, first = '', last = ''] = bubble ? bubble_of(bubble) : []
    // Only the plain bubble has a tail. Both kinds of plain bubble are widened by 10, but only
    // those of others shift their content by 10.
    const x = PADDING + (own || paper ? 0 : TAIL)
    this.width = width + 2 * PADDING + (paper ? 0 : TAIL)
    this.height = height + 26
    this.paper_p.source = paper || (own ? 'bubble-me_png' : 'bubble_png')
    this.paper_p.scale9Grid = paper ? STRETCHED : null
    this.first_p.source = first
    decorate(this.last_p, this.last_g, last)
    this.text_g.x = this.faces_g.x = x
    this.set_text(text_arr, own && !paper ? colors.ivory : colors.ink)
    this.faces_g.removeChildren()
    for (const { x, y, key } of express_arr)
      show_emoji(this.faces_g, `face_${key}`, x + BUBBLE.emoji / 2, y + BUBBLE.line / 2, FACE)
  }

  private set_text(pieces: readonly Piece[], textColor: number): void {
    const { labels, text_g } = this
    const look = { size: BUBBLE.size, height: BUBBLE.line, verticalAlign: 'middle', wrap: false }
    // The pool only grows. After a line of five pieces, one of two leaves three labels over; the
    // loop below empties and hides them.
    while (labels.length < pieces.length) labels.push(text_g.addChild(Object.assign(new Label(), look)))
    for (const [place, label] of labels.entries()) {
      const { x = 0, y = 0, key = '' } = pieces[place] ?? {}
      label.x = x
      label.y = y
      label.text = key
      label.textColor = textColor
      label.present = !!key
    }
  }
}
