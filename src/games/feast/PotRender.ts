/*
 * Draws one pot of the kitchen and keeps its animation in step with the data. Each change of data
 * writes the pictures and texts, then compares the wanted clip with the running one and may put
 * 'serve' or 'light' in between. When a clip is complete, go_on plays the one that the latest data
 * asks for.
 */
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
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
const COOKING = ['cook', 'boil']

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
    // A countdown takes the place of the text.
    this.text_t.text = countdown ? '' : text
    this.text_t.textColor = lit ? colors.red : colors.ivory
    this.text_t.left = icon ? 58 : 10
    this.time_t.set_data(countdown)
    oz_grayfy(this.thing_p, !grey)
  }

  /** A fire is lit, and a dish served, before her eyes. */
  private draw_pot({ pot_id, recipe = 1, clip, icon = '' }: ShownPot): void {
    // Read before place_pot may swap the animation: a pot that goes from idle to cooking recipe 3
    // gets a new one, yet must still start with 'light'.
    const before = this.pot?.current
    if (clip === 'idle' && (before === 'over' || before === 'serve')) {
      if (before === 'over') this.pot?.play('serve')
      // Leaves before place_pot, so that idle data without a recipe doesn't replace the animation
      // while it serves. New data during 'serve' ends here too.
      return
    }
    this.place_pot(`pot-${pot_id}-${recipe}`)
    if (clip === 'over') this.pot?.fill('dish', dish_of(icon))
    if (this.pot?.current === clip) return
    this.pot?.play(before === 'idle' && COOKING.includes(clip) ? 'light' : clip)
  }

  private place_pot(name: string): void {
    if (this.name_of_pot === name) return
    this.name_of_pot = name
    this.pot_g.removeChildren()
    this.pot = Object.assign(new Animation(name), { scaleX: SIZE, scaleY: SIZE })
    this.pot_g.addChild(this.pot).on('complete', this.go_on, this)
  }

  private go_on(): void {
    // After 'serve' this takes the dish away and goes on to idle; after 'light' it goes on to cook
    // or boil.
    if (!this.data || !this.pot) return
    this.pot.fill('dish', null)
    this.pot.play(this.data.clip)
  }
}

/** It stands on the middle of its lower edge. */
const dish_of = (icon: string) => Object.assign(new Picture(icon), { width: 130, height: 100, x: -65, y: -80 })
