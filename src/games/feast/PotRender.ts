import { Animation } from '#engine/motion/Animation'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { Countdown } from '#ui/text/CountdownUI'
import { colors } from '#ui/theme/colors'
import skin from './PotRender.skin.xml'

export interface ShownPot {
  pot_id: number
  /** The recipe that cooks in it. */
  recipe?: number
  /** What the pot does: shut, idle, cook, boil or over. */
  clip: string
  /** Lies over a cold pot. */
  thing?: string
  icon?: string
  text?: string
  countdown?: Countdown
  /** Something can be had here now. */
  lit?: boolean
  grey?: boolean
  tap: () => void
}

const SIZE = 0.95

export class PotRender extends row(skin)<ShownPot> {
  private pot: Animation | undefined
  private name_of_pot = ''

  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data?.tap())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { thing = '', icon = '', text = '', countdown, lit, grey } = this.data
    this.draw_pot(this.data)
    this.thing_p.source = thing
    this.icon_p.source = icon
    this.plate_p.source = lit ? 'row-on_png' : 'plate_png'
    this.text_t.text = countdown ? '' : text
    this.text_t.textColor = lit ? colors.red : colors.ivory
    this.text_t.left = icon ? 58 : 10
    this.time_t.set_data(countdown)
    oz_grayfy(this.thing_p, !grey)
  }

  private draw_pot({ pot_id, recipe = 1, clip }: ShownPot): void {
    const name = `pot-${pot_id}-${recipe}`
    if (this.name_of_pot !== name) {
      this.name_of_pot = name
      this.pot_g.removeChildren()
      this.pot = Object.assign(new Animation(name), { scaleX: SIZE, scaleY: SIZE })
      this.pot_g.addChild(this.pot)
    }
    if (this.pot?.current !== clip) this.pot?.play(clip)
  }
}
