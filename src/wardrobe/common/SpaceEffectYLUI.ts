import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import skin from './SpaceEffectYLUI.skin.xml'
import { SuitFigure } from './SuitFigure'

interface SpaceEffect {
  /** The levels of the suit's skills together. */
  lv: number
  name: string
  suit_id: number
  /** The suit is complete: else there is no glow. */
  open?: boolean
}

/** The figure is this tall on the sheet. */
const SCALE = 0.42

/** What a suit of space looks like with the effect of its skills: the higher their level, the stronger the glow. */
export class SpaceEffectYLUI extends widget(skin) {
  static readonly NEEDS = ['api.CLOTHSPACESHOW', ...SuitFigure.NEEDS] as const

  private readonly figure = Object.assign(new SuitFigure(), { scaleX: SCALE, scaleY: SCALE })

  override pre_init(): void {
    this.figure_g.addChild(this.figure)
  }

  set_data({ lv, name, suit_id, open = true }: SpaceEffect): void {
    this.when_ready(() => {
      this.figure.show({ suit_id, glow: open ? lv : undefined })
      this.name_t.text = name
      this.level_t.text = `${Lang.dji}${lv}`
    })
  }
}
