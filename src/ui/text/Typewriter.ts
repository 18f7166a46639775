import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'

/** 1 normal, 2 fast, 3 fastest. */
export type Speed = number

/** ms for each character, by speed; any other speed is the normal one. */
const PACE: Record<Speed, number> = { 2: 25, 3: 15 }
const NORMAL = 50

const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 }

/** The first characters of a text flow. */
function beginning(runs: readonly TextRun[], characters: number): TextRun[] {
  let room = characters
  return runs.flatMap((run) => {
    const text = [...String(run.text ?? '')].slice(0, room)
    room -= text.length
    return text.length ? [{ ...run, text: text.join('') }] : []
  })
}

/**
 * Writes a text character by character; a tap shows it whole. Its end is told by TYPEWRITER_OVER with the text: when it is
 * written, when it is shown whole, and when the widget goes meanwhile.
 */
export class Typewriter extends BasicUI {
  /** Taps that complete the text do not reach what lies below. */
  protected stops_taps = false
  protected speed: Speed =
    (LayerManager.popedView.get('AVGView') as { auto_speed?: Speed } | undefined)?.auto_speed ?? 1
  /** A copy: whoever gave the text keeps it whole. */
  protected runs: TextRun[] = []

  private readonly text_g = this.addChild(Object.assign(new Group(), WHOLE))
  protected readonly txt = this.text_g.addChild(Object.assign(new Label(), WHOLE, { name: 'txt' }))
  private count = 0
  private timer = 0

  override pre_init(): void {
    this.touchChildren = false
    this.oz_evter(this, 'touchTap', this.tapped)
  }

  /** Places the text. */
  set_pos(place: Partial<DisplayNode>): void {
    Object.assign(this.text_g, place)
  }

  change_speed(speed: Speed): void {
    this.speed = speed
  }

  show_all(): void {
    this.end()
  }

  override on_remove(): void {
    if (this.timer) this.end()
  }

  protected get whole_text(): string {
    return this.runs.map(({ text }) => text).join('')
  }

  /** Puts a text in, and nothing of it is written yet. */
  protected prepare(runs: readonly TextRun[]): void {
    this.stop()
    this.runs = structuredClone(runs) as TextRun[]
    this.count = 0
    this.txt.textFlow = []
  }

  protected type(): void {
    this.touchEnabled = true
    this.wait()
  }

  private wait(): void {
    this.timer = this.oz_time(this.next, this, PACE[this.speed] ?? NORMAL)
  }

  private next(): void {
    this.txt.textFlow = beginning(this.runs, ++this.count)
    if (this.count < [...this.whole_text].length) this.wait()
    else this.end()
  }

  private end(): void {
    this.stop()
    this.touchEnabled = false
    this.txt.textFlow = this.runs
    Tools.notice(OZ_NOTICE.TYPEWRITER_OVER, this.whole_text)
  }

  private stop(): void {
    this.oz_remove_time(this.timer)
    this.timer = 0
  }

  private tapped(event: TouchEvent): void {
    if (this.stops_taps) event.stop()
    this.show_all()
  }
}
