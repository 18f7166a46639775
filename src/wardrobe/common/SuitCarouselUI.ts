import { widget } from '#ui/base/view'
import { FIGURE } from '#ui/clothes/Dressed'
import skin from './SuitCarouselUI.skin.xml'
import { SuitFigure } from './SuitFigure'

const SLIDE = 400
/** From here a figure is beyond the stage. */
const APART = 600

interface Suits {
  /** Their ids in `CLOTH_SUIT_CONFIG`. */
  suits: readonly number[]
  index: number
  /** The arrows have brought another one. */
  moved(index: number): void
}

/** Suits on the empress, one at a time. The next one comes from the left. */
export class SuitCarouselUI extends widget(skin) {
  /** Her height. */
  tall = 800

  private figure = new SuitFigure()
  private shown: Suits = { suits: [], index: 0, moved: () => {} }
  private moving = false

  override pre_init(): void {
    this.stand_g.addChild(this.figure)
    this.oz_evter(this.left_b, 'touchTap', () => this.move(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.move(1))
  }

  /** From now on she is that tall. */
  stand(tall: number): void {
    this.tall = tall
    this.figure.scaleX = this.figure.scaleY = tall / FIGURE
  }

  set_data(shown: Suits): void {
    this.shown = shown
    this.when_ready(() => this.moving || this.dress())
  }

  private dress(): void {
    const { figure, shown, left_b, right_b } = this
    const suit_id = shown.suits[shown.index]
    figure.scaleX = figure.scaleY = this.tall / FIGURE
    if (suit_id) figure.show({ suit_id })
    left_b.visible = shown.index > 0
    right_b.visible = shown.index < shown.suits.length - 1
  }

  private move(by: number): void {
    const { figure: old, shown } = this
    const index = shown.index + by
    if (this.moving || !shown.suits[index]) return
    this.moving = true
    this.shown = { ...shown, index }
    this.figure = Object.assign(new SuitFigure(), { x: -by * APART })
    this.stand_g.addChild(this.figure)
    this.dress()
    this.oz_tween(this.figure).to({ x: 0 }, SLIDE)
    this.oz_tween(old)
      .to({ x: by * APART }, SLIDE)
      .call(() => {
        old.removeSelf()
        this.moving = false
        this.shown.moved(index)
      })
  }
}
