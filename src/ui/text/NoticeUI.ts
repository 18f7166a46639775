import { Group } from '#engine/display/Group'
import { Label } from '#engine/text/Label'
import type { Color, TextRun } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { cut_flow } from './cut_flow'

type Line = TextRun[] | string

interface NoticeOptions {
  /** Lines in sight, and the height of each. */
  line: number
  h0: number
  /** Characters that fit into a line. */
  word: number
  size?: number
  textColor?: Color
}

const SLIDE = 1000
/** As many wait; of more the oldest are dropped. */
const MOST = 20

/** A few lines into which news slide from above. They come as FRESH_VIEW; of those that wait the newest is next. */
export class NoticeUI extends BasicUI {
  static override readonly S_NAME: string = 'NoticeUI'

  wait_list: Line[] = []
  isSliding = false

  private options: NoticeOptions = { line: 1, h0: 30, word: 20 }
  private readonly lines_g = this.addChild(new Group())

  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
  }

  /** The first of the lines stands on top. */
  set_data(options: NoticeOptions, lines: readonly Line[] = []): void {
    this.options = options
    const { line, h0 } = options
    this.height = line * h0
    this.isSliding = false
    this.oz_remove_tween(this.lines_g)
    this.lines_g.removeChildren()
    this.lines_g.y = 0
    for (let place = 0; place < line; place++) this.set_text(lines[place] ?? '', place)
  }

  fresh_cview(news?: Line): void {
    if (news && this.isSliding) {
      this.wait_list.push(news)
      this.wait_list.splice(0, this.wait_list.length - MOST)
    }
    const next = this.isSliding ? undefined : (news ?? this.wait_list.pop())
    if (next) this.slide(next)
  }

  override arrange(): void {
    super.arrange()
    this.clip = { x: 0, y: 0, width: this.boxWidth, height: this.boxHeight }
  }

  private slide(news: Line): void {
    const { lines_g } = this
    this.isSliding = true
    this.set_text(news, -1)
    this.oz_tween(lines_g).to({ y: this.options.h0 }, SLIDE).call(this.settle, this)
  }

  /** The lowest line is out of sight now, and all others move up one place without moving. */
  private settle(): void {
    const { lines_g, options } = this
    lines_g.y = 0
    for (const each of [...lines_g.children]) {
      each.y += options.h0
      if (each.y >= options.line * options.h0) each.removeSelf()
    }
    this.isSliding = false
    this.fresh_cview()
  }

  private set_text(text: Line, place: number): void {
    const { h0, word, size = 22, textColor = 0 } = this.options
    const textFlow = cut_flow(typeof text === 'string' ? [{ text }] : text, word)
    const look = { y: place * h0, height: h0, verticalAlign: 'middle', wrap: false, size, textColor }
    this.lines_g.addChild(Object.assign(new Label(), look, { textFlow }))
  }
}
