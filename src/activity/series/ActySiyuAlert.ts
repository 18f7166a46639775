import { popup } from '#ui/base/view'
import skin from './ActySiyuAlert.skin.xml'

/**
 * How far the figure stands above the foot of a stage of that height; on a shorter one the speech hides more of it, never its
 * face.
 */
const GROUND = 150
const FULL_HEIGHT = 1280

/** A hero of an event whispers to her, one line at a tap. */
export class ActySiyuAlert extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.HEROSY']

  override eject = 0

  override init_view_by_type(): void {
    const hero = this.adata
    this.oz_fit((height) => {
      this.mn_lh.bottom = GROUND + Math.min(0, height - FULL_HEIGHT)
    })
    this.mn_lh.change_data(hero, { breath: true })
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.scene_p, 'touchTap', () => this.whisper_ui.say(hero))
    this.whisper_ui.say(hero)
  }
}
