import { GameButton } from './GameButton'
import skin from './PictureButton.skin.xml'

/** A picture to tap. In a layout, `label` is the picture's key. */
export class BButton extends GameButton {
  constructor() {
    super()
    this.skin = skin
  }

  override get label(): string {
    return super.label
  }

  override set label(face: string) {
    this.set_ssres(face)
  }
}
