/*
 * Fades two names in and out over the whole parent in 1600 ms, then removes itself and sends
 * AVG_START. AVGView answers that notice by showing its first line, so a dialogue opened behind
 * these names stands still until it comes.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './FBAVGUI.skin.xml'

const FADE = 300
const STAY = 1000

/** Names the chapter and the stage, lets their story start, and goes. */
export class FBAVGUI extends widget(skin) {
  constructor(
    private readonly chapter_name = '',
    private readonly stage_name = '',
  ) {
    super()
  }

  override pre_init(): void {
    this.left = 0
    this.right = 0
    this.top = 0
    this.bottom = 0
    this.alpha = 0
    this.chapter_t.text = this.chapter_name
    this.stage_t.text = this.stage_name
    this.oz_tween(this).to({ alpha: 1 }, FADE).wait(STAY).to({ alpha: 0 }, FADE).call(this.end, this)
  }

  private end(): void {
    this.removeSelf()
    Tools.notice(OZ_NOTICE.AVG_START)
  }
}
