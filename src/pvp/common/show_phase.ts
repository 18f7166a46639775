import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { Group } from '#engine/display/Group'
import type { BasicUI } from '#ui/base/BasicUI'

type Panel = new () => BasicUI

/**
 * Fills the group with what belongs there before a season, while it runs, or when it is over. When that changes, the scene
 * is drawn again.
 */
export function show_phase(group: Group, act: number, [before, during, after]: readonly [Panel, Panel, Panel]): void {
  const { startTime = Infinity, endTime = Infinity } = retrv('Acty2Proxy').get_acty(act) ?? {}
  const now = Tools.s_time
  const [panel, next] =
    now < startTime ? [before, startTime] : now <= endTime ? [during, endTime + 1] : [after, Infinity]
  if (group.numChildren && group.getChildAt(0) instanceof panel) return
  group.removeChildren()
  const shown = Object.assign(new panel(), { left: 0, right: 0, top: 0, bottom: 0 })
  group.addChild(shown)
  if (next < Infinity) shown.oz_at(next, state_changed)
}
