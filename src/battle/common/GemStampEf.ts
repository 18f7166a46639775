import { widget } from '#ui/base/view'
import skin from './GemStampEf.skin.xml'

const COLOURS = 6

/** The sign of a seal, a lamp or any other thing that a hero wears. */
export class GemStampEf extends widget(skin) {
  /** Colours count from 1; those beyond the last look like it. */
  show(icon: string, colour: number): void {
    this.when_ready(() => {
      this.icon_p.source = icon
      this.di_p.source = `round-${Math.max(1, Math.min(Math.floor(colour), COLOURS))}_png`
    })
  }
}
