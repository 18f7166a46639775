import type { DisplayNode } from '#engine/display/DisplayNode'
import { Label } from '#engine/text/Label'
import { count_text } from '#ui/cells/amounts'
import { styled } from '#ui/theme/styled'
import { type Placement, place } from './place'

const NAME = 'count_t'
/** Opposite the red dot, clear of the name below a round button. */
const CORNER: Placement = { right: 2, bottom: 2 }

/** Over the edge of a small button, whose label leaves no room. */
export const ON_SMALL: Placement = { right: 2, top: -12 }

/** Writes a number into a corner of a button, by default a round one's; nothing for none. */
export function set_count(node: DisplayNode, count: number, placement = CORNER): void {
  let label = node.getChildByName(NAME) as Label | null
  if (!label) {
    if (!count) return
    label = node.addChild(Object.assign(styled(new Label(), 'count'), { name: NAME, touchEnabled: false }))
  }
  label.text = count ? count_text(count) : ''
  place(label, placement)
}
