/*
 * Previews a chat bubble's frame. The faces are added once in `pre_init`, while `set_qp` replaces
 * just the paper and its two ornaments, so it can be called again for another frame.
 */
import type { Id } from '#core/Main'
import { animations } from '#engine/motion/animations'
import { widget } from '#ui/base/view'
import { bubble_of, STRETCHED } from './bubbles'
import { decorate } from './decorate'
import skin from './QPUI.skin.xml'

const FACES = ['face_5', 'face_1']
const SMALL = 0.35
const APART = 44

/** The chat bubble of a frame, with words and two faces. */
export class QPUI extends widget(skin) {
  override pre_init(): void {
    this.qpao_bg.scale9Grid = STRETCHED
    for (const [place, name] of FACES.entries()) {
      const face = animations.make(name)
      // The first face stands at x 0, the second at 44.
      const look = { x: place * APART, scaleX: SMALL, scaleY: SMALL }
      if (face) this.face_dg.addChild(Object.assign(face, look)).play(undefined, 0)
    }
  }

  set_qp(id: Id): void {
    this.when_ready(() => {
      const [paper, first, last] = bubble_of(id)
      this.qpao_bg.source = paper
      this.qpao1_p.source = first
      decorate(this.qpao2_p, this.qpao_dg, last)
    })
  }
}
