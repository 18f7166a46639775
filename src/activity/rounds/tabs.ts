import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { Tools } from '#core/tools/Tools'

/** The tabs of an event's screen. The one with its tasks has their red dot. */
export function tabs_of(act_id: Id, captions: readonly string[], tasks: number) {
  const lit = !!Tools.get_tishi(event_dot(act_id, 'task'))
  return captions.map((txt, type) => ({ txt, type, ts: type === tasks && lit }))
}
