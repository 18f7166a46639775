import type { DisplayNode } from '#engine/display/DisplayNode'

/** A note in the place of an empty list. */
interface Note<O> extends DisplayNode {
  set_data(options: O): void
}

/** Each view has at most one, wherever it stands. */
const notes = new WeakMap<DisplayNode, DisplayNode>()

/** Shows the view's note, made when it is first needed; without options hides it. */
export function switch_note<O extends { container?: DisplayNode }>(
  view: DisplayNode,
  options: O | null | undefined,
  Made: new () => Note<O>,
): void {
  const known = notes.get(view)
  if (known) known.present = !!options
  if (!options) return
  const usable = known instanceof Made && known.parent ? known : null
  if (!usable) known?.removeSelf()
  const note = usable ?? (options.container ?? view).addChild(Object.assign(new Made(), { name: 'no_tip' }))
  notes.set(view, note)
  note.set_data(options)
}
