import { app } from '#engine/app'
import { widget } from '#ui/base/view'
import skin from './LetterboxUI.skin.xml'

/** Fills the stage where it is larger than the game's column. */
export class LetterboxUI extends widget(skin) {
  override pre_init(): void {
    this.ground_g.moveTo(app.stage, 0)
  }
}
