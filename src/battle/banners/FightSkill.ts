import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import type { Banner } from '../sim/orders'
import { BANNER } from '../state/heralds'
import skin from './FightSkill.skin.xml'
import { look_of } from './kinds'

const EDGE = 8
/** Where it comes in, and by how much it rises to make room for the next. */
const TOP = 204
const RISE = 84
/** Of its ticks. */
const SLIDE = 4

/** A banner: slides in from its side, rises, and slides out. `flash` is its own tick in ms. */
export class FightSkill extends widget(skin)<Banner & { flash: number }> {
  override pre_init(): void {
    const { hero_id, flash, win, avatar = [] } = this.adata
    const { picture, caption, line, tone } = look_of(this.adata)
    if (hero_id < 0) this.currentState = 'enemy'
    this.avatar_p.source = picture
    this.skill_t.text = caption
    this.skill_t.textColor = tone
    this.line_t.text = line
    this.line_t.present = line !== ''
    this.tx.visible = avatar.length > 0
    if (avatar.length) this.tx.show({ avatar })
    if (win !== undefined) this.stamp(win)

    const [outside, x] = hero_id > 0 ? [-this.width, EDGE] : [720, 720 - EDGE - this.width]
    this.x = outside
    this.y = TOP
    this.alpha = 0
    this.oz_tween(this)
      .to({ x, alpha: 1 }, SLIDE * flash, 'out')
      .to({ y: TOP - RISE }, (BANNER.next - SLIDE) * flash, 'both')
      .wait((BANNER.whole - BANNER.next - SLIDE) * flash)
      .to({ x: outside, alpha: 0 }, SLIDE * flash, 'in')
      .call(() => this.removeSelf())
  }

  private stamp(win: boolean): void {
    const { flash } = this.adata
    this.win_t.text = win ? Lang.zd_stamps.won : Lang.zd_stamps.lost
    this.win_t.scaleX = 0
    this.win_t.scaleY = 0
    this.oz_tween(this.win_t)
      .wait(SLIDE * flash)
      .to({ scaleX: 1, scaleY: 1 }, 6 * flash, 'backOut')
  }
}
