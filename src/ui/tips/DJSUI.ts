import { Group } from '#engine/display/Group'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { BasicUI } from '#ui/base/BasicUI'
import { painted } from '#ui/buttons/picture_key'
import { styled } from '#ui/theme/styled'

interface Gain {
  text: string | number
  /** An owner's picture before the number, and the named font of the number. */
  bg?: string
  font?: string
}

const HEIGHT = 140
const RISE = 900
const FADE = 250

/** A number that rises and fades: silver from the golden hand, and its multiplier. */
export class DJSUI extends BasicUI<Gain> {
  static override readonly S_NAME = 'DJSUI'

  override pre_init(): void {
    const { text, bg, font } = this.adata
    const line = this.addChild(new Group())
    line.layout = Object.assign(new HorizontalLayout(), { gap: 8, verticalAlign: 'middle' })
    if (painted(bg)) line.addChild(new Picture(bg))
    const label = line.addChild(
      Object.assign(styled(new Label(), 'count'), { size: 44, text: `${bg ? '×' : '+'}${text}` }),
    )
    if (font) label.font = font
    this.oz_tween(line).to({ y: -HEIGHT }, RISE, 'out').to({ alpha: 0 }, FADE).call(this.remove_self, this)
  }
}
