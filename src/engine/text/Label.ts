import type { Container } from 'pixi.js'
import type { NodeEvent } from '../display/NodeEvent'
import { TouchEvent } from '../display/TouchEvent'
import { LabelView } from './LabelView'
import { LinkEvent } from './LinkEvent'
import { alignText, type Line, layoutText, type TextLayout } from './layout'
import type { TextRun } from './look'
import { StyledNode } from './StyledNode'

const LINK = 'event:'

/**
 * Text. It breaks, or with `shrink` grows smaller, at an explicit width, at what its constraints leave it or at `maxWidth`;
 * otherwise it is as large as its text.
 */
export class Label extends StyledNode {
  private ownText: string | TextRun[] = ''
  private laidOut: TextLayout | null = null
  /** The width that `laidOut` was made for. */
  private laidOutWidth = 0
  /** The width that others gave the label, when that is less than its text wants. */
  private givenWidth = Number.POSITIVE_INFINITY

  /** Reads back as it was set; a text flow reads as its words. */
  get text(): string {
    return typeof this.ownText === 'string' ? this.ownText : this.ownText.map((run) => run.text).join('')
  }

  set text(value: string | number | null | undefined) {
    const text = String(value ?? '')
    if (text === this.ownText) return
    this.ownText = text
    this.refreshText()
  }

  /** Runs with a look of their own. Runs that were changed in place show when the flow is set again. An empty text clears. */
  get textFlow(): TextRun[] {
    const { ownText } = this
    if (typeof ownText !== 'string') return ownText
    return ownText ? [{ text: ownText }] : []
  }

  set textFlow(value: TextRun[] | string | null | undefined) {
    if (Array.isArray(value)) {
      this.ownText = value
      this.refreshText()
    } else this.text = value
  }

  /** Of the text itself; known in the call that sets it. */
  get textWidth(): number {
    return this.current().width
  }

  get textHeight(): number {
    return this.current().height
  }

  get numLines(): number {
    return this.current().lines.length
  }

  /** As they stand in the label, each with the pieces of the runs on it. */
  get lines(): readonly Line[] {
    this.validateNow()
    return this.current().lines
  }

  /** The target of the link at this point of the label, or nothing. */
  linkAt(x: number, y: number): string {
    const line = this.lines.find((each) => y >= each.y && y < each.y + each.height)
    const piece = line?.pieces.find((each) => x >= line.x + each.x && x < line.x + each.x + each.width)
    return piece?.look.href ?? ''
  }

  override hear(event: NodeEvent, capture = false): void {
    if (event instanceof TouchEvent && event.type === 'touchTap' && !capture) this.followLink(event)
    super.hear(event, capture)
  }

  private followLink(tap: TouchEvent): void {
    const { x, y } = this.toLocal(tap.stageX, tap.stageY)
    const target = this.linkAt(x, y)
    if (target.startsWith(LINK) && this.emit(new LinkEvent(target.slice(LINK.length))).stopped) tap.stop()
  }

  override refreshText(): void {
    this.laidOut = null
    this.invalidateLayout()
  }

  override measure(): void {
    const text = this.lay(this.ownLimit)
    this.measuredWidth = text.width
    this.measuredHeight = this.givenWidth < text.width ? this.lay(this.givenWidth).height : text.height
  }

  override arrange(): void {
    const { boxWidth, boxHeight, measuredHeight } = this
    this.givenWidth = boxWidth < this.measuredWidth ? boxWidth : Number.POSITIVE_INFINITY
    this.measure()
    if (this.measuredHeight !== measuredHeight) this.invalidateSize()
    const text = this.lay(Math.min(this.ownLimit, this.givenWidth))
    alignText(text, boxWidth, boxHeight, this.ownLook)
    this.labelView?.show(text)
  }

  private get ownLimit(): number {
    return Number.isNaN(this.explicitWidth) ? this.maxWidth : this.explicitWidth
  }

  private current(): TextLayout {
    const stretched = !Number.isNaN(this.left) && !Number.isNaN(this.right)
    if (stretched || this.parent?.layout) this.validateNow()
    return this.lay(Math.min(this.ownLimit, this.givenWidth))
  }

  private lay(width: number): TextLayout {
    const { wrap, shrink } = this.ownLook
    const limit = wrap || shrink ? width : Number.POSITIVE_INFINITY
    const old = this.laidOut
    if (old && (limit === this.laidOutWidth || (!old.cramped && old.width <= limit))) return old
    this.laidOutWidth = limit
    this.laidOut = layoutText(this.drawnFlow, this.ownLook, limit)
    return this.laidOut
  }

  /** What is drawn in place of the text. */
  protected get drawnFlow(): TextRun[] {
    const marks = this.fontMarks
    if (!marks) return this.textFlow
    const write = (text: string) => text.replace(/./gu, (character) => marks[character] ?? character)
    return this.textFlow.map(({ text, style }) => ({ text: write(String(text)), style }))
  }

  private get labelView(): LabelView | null {
    return this.view instanceof LabelView ? this.view : null
  }

  protected override createView(): Container {
    const view = new LabelView(this)
    if (this.laidOut) view.show(this.laidOut)
    return view
  }

  protected override paintView(matrix: number): void {
    super.paintView(matrix)
    this.labelView?.paint(matrix)
  }

  protected override hitSelf(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight
  }
}
