import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Starter } from '../state/stables/Race'
import skin from './HorseTagUI.skin.xml'

/** Stands at the edge of a lane, also when its horse is far behind. */
export class HorseTagUI extends widget(skin) {
  set_data({ racer }: Starter, text: string, own: boolean): void {
    this.when_ready(() => {
      if (this.head.data !== racer) this.head.data = racer
      this.text_t.text = text
      this.text_t.textColor = own ? colors.gold : colors.ivory
    })
  }
}
