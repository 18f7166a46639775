import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Group } from '#engine/display/Group'

type Panel = new () => DisplayNode

/** Fills the group with what belongs there before a season, while it runs, or when it is over. */
export function show_phase(group: Group, act: number, [before, during, after]: readonly [Panel, Panel, Panel]): void {
  const run = retrv('Acty2Proxy').get_acty(act)
  const begun = run && Tools.s_time >= run.startTime
  const now = begun ? (Tools.s_time > run.endTime ? after : during) : before
  if (group.numChildren && group.getChildAt(0) instanceof now) return
  group.removeChildren()
  group.addChild(Object.assign(new now(), { left: 0, right: 0, top: 0, bottom: 0 }))
}
