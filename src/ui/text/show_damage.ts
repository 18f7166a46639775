import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Rectangle } from '#engine/display/layout'

/** All digits, in threes. */
const in_full = (value: number): string => BigInt(Math.trunc(value)).toLocaleString('en')

/** Tells a number in full beside the label that writes it short, or beside that part of it. */
export function show_damage(label: DisplayNode, value: number, part?: Rectangle): void {
  if (!Number.isFinite(value)) return
  const { x, y } = part ? label.toStage(part.x, part.y) : label.toStage(0, 0)
  const { width: w, height: h } = part ?? label
  Tools.show_tip(label, { type: 'text', text: in_full(value), underline: true, x, y, w, h })
}
