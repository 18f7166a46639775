import { widget } from '#ui/base/view'
import type { Colour } from '../state/guardians/lines'
import skin from './GuardNUI.skin.xml'

const HEIGHT = 150

/** A vessel that is filled with a colour, from its foot up. */
export class GuardNUI extends widget(skin) {
  static override readonly S_NAME: string = 'GuardNUI'

  fresh_show({ color, per, text }: { color: Colour; per: number; text: string }): void {
    const height = HEIGHT * Math.min(1, per)
    this.fill_p.source = `vessel-${color}_png`
    this.fill_p.clip = { x: 0, y: HEIGHT - height, width: this.width, height }
    this.count_t.text = text
  }
}
