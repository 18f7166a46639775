import type { Color } from '#engine/text/look'
import { type Speed, Typewriter } from './Typewriter'

/** What is left out stays as it was for the text before. */
interface TypeOptions {
  text?: string
  textColor?: Color
  size?: number
  lineSpacing?: number
  speed?: Speed
  /** A tap that completes the text does not reach what lies below. */
  stopPro?: boolean
}

/** Writes what people say and what letters hold. The same text once more is shown whole. */
export class TypeWriteUI2 extends Typewriter {
  static override readonly S_NAME = 'TypeWriteUI2'

  private look = { textColor: 0x4c416a as Color, size: 24, lineSpacing: 14 }

  set_data(data: TypeOptions | string): void {
    const { text = '', speed, stopPro, ...look }: TypeOptions = typeof data === 'string' ? { text: data } : data
    Object.assign(this.look, Object.fromEntries(Object.entries(look).filter(([, value]) => value !== undefined)))
    Object.assign(this.txt, this.look)
    if (speed) this.change_speed(speed)
    if (stopPro !== undefined) this.stops_taps = stopPro
    this.when_ready(() => {
      if (text && text === this.whole_text) this.show_all()
      else {
        this.prepare([{ text }])
        this.type()
      }
    })
  }
}
