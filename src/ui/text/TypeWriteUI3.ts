import type { TextRun } from '#engine/text/look'
import { type Speed, Typewriter } from './Typewriter'

interface TypeFlowOptions {
  text: TextRun[]
  lineSpacing?: number
  speed?: Speed
  stopPro?: boolean
}

/** Writes a text whose runs have looks of their own, once it is told to begin. */
export class TypeWriteUI3 extends Typewriter {
  static override readonly S_NAME = 'TypeWriteUI3'

  set_data({ text, lineSpacing, speed, stopPro = false }: TypeFlowOptions): void {
    if (lineSpacing !== undefined) this.txt.lineSpacing = lineSpacing
    if (speed) this.change_speed(speed)
    this.stops_taps = stopPro
    this.when_ready(() => this.prepare(text ?? []))
  }

  start_play(): void {
    this.when_ready(() => this.type())
  }
}
