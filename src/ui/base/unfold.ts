import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Tween } from '#engine/motion/tween'

const FOLDED = 0.92
const OPEN = 200
/** The backdrop is dark a little earlier. */
const HASTE = 1.25

interface Owner {
  oz_tween(target: object, options: object): Tween
}

/** A window unfolds over its backdrop. Nobody else can stop it half way: it ends exactly, or with its view. */
export function unfold(view: Owner, backdrop: DisplayNode, panel: DisplayNode): void {
  const { alpha, scaleY } = panel
  const dim = backdrop.alpha
  const fold = { open: 0 }
  const show = () => {
    panel.scaleY = scaleY * (FOLDED + (1 - FOLDED) * fold.open)
    panel.alpha = alpha * fold.open
    backdrop.alpha = dim * Math.min(1, fold.open * HASTE)
  }
  show()
  view.oz_tween(fold, { onChange: show }).to({ open: 1 }, OPEN, 'out')
}
