import { quietly } from '#core/net/dispatch'
import { attempt } from '#engine/attempt'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListItem } from '#engine/kit/ListItem'
import { TabBar } from '#engine/kit/TabBar'

/** A control that tells where she is in it, and leads there when it is given that again: tabs, pages, a scroller. */
interface Guide {
  /** `undefined`: where it opens anyway. */
  whereabouts: unknown
}

/** Where she is in one control of a view. */
interface Spot {
  /** What leads from the view to the control: names, or places among parts without one. */
  readonly way: readonly (string | number)[]
  readonly where: unknown
  readonly is_tab: boolean
}

export type Whereabouts = readonly Spot[]

const is_guide = (node: object): node is Guide => 'whereabouts' in node

/** Is there anything in it where she can be? */
export const has_places = (node: DisplayNode): boolean =>
  node.visible && !(node instanceof ListItem) && (is_guide(node) || node.children.some(has_places))

/** Where she is in what she sees of a view. Rows are left out: lists make them anew. */
export function whereabouts_of(node: DisplayNode, way: Spot['way'] = []): Whereabouts {
  if (!node.visible || node instanceof ListItem) return []
  const where = is_guide(node) ? node.whereabouts : undefined
  const inside = node.children.flatMap((part, place) => whereabouts_of(part, [...way, part.name || place]))
  return where === undefined ? inside : [{ way, where, is_tab: node instanceof TabBar }, ...inside]
}

function control_at(view: DisplayNode, { way }: Spot): DisplayNode | undefined {
  let node: DisplayNode | null | undefined = view
  for (const step of way) node = typeof step === 'string' ? node?.getChildByName(step) : node?.children[step]
  return node ?? undefined
}

function go_to(view: DisplayNode, spot: Spot): void {
  const control = control_at(view, spot)
  if (control && is_guide(control))
    attempt(() => {
      control.whereabouts = spot.where
    })
}

/** Her tab is there, and does not let her in. */
function is_closed(view: DisplayNode, tab: Spot): boolean {
  const bar = control_at(view, tab)
  return bar instanceof TabBar && bar.data.length > 0 && bar.whereabouts !== tab.where
}

/** Leads her there again, as far as it is still there. What stood in a tab that is closed by now is sought in no other. */
export function lead_back(view: DisplayNode, whereabouts: Whereabouts): void {
  const tabs = whereabouts.filter(({ is_tab }) => is_tab)
  quietly(() => {
    // Twice, for a tab may bring tabs of its own.
    for (const tab of [...tabs, ...tabs]) go_to(view, tab)
    if (tabs.some((tab) => is_closed(view, tab))) return
    for (const spot of whereabouts) if (!spot.is_tab) go_to(view, spot)
  })
}
