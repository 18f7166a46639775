import type { Id } from '#core/Main'
import { widget } from '#ui/base/view'
import { bubble_of, STRETCHED } from './bubbles'
import { decorate } from './decorate'
import skin from './QPKUI.skin.xml'

/** A chat bubble in the frame that its player has chosen. It is as large as its words need. */
export class QPKUI extends widget(skin) {
  override pre_init(): void {
    this.p1_p.scale9Grid = STRETCHED
  }

  set_data(id: Id): void {
    this.when_ready(() => {
      const [paper, first, last] = bubble_of(id)
      this.p1_p.source = paper
      this.p2_p.source = first
      decorate(this.p3_p, this.qpao_g, last)
    })
  }
}
