import type { Said } from '#core/names/messages/fields'
import { share_event } from '#player/state/outcomes'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { rows } from './rows'

/** What may be told to others, by the table of share events. */
const EVENTS = { newcomer: 1, birth: 2, lantern: 5 } as const

/** Event > what has become of it today. One that doesn't fade may be told again, for nothing. */
const today = daily('share_events', (): Record<number, 'open' | 'told' | 'over'> => ({}))

/** Of this day's event alone. */
const day_id = (visit: Visit, id: number): number => 100 * day_of(visit) + id

const offer = (visit: Visit, id: number): void => visit.add('SC_WB_SJ_SHARE', { id, sj_id: day_id(visit, id) })

/** Something happened that she may tell others of, once a day. */
export function may_share(visit: Visit, event: keyof typeof EVENTS): void {
  const events = today(visit)
  const id = EVENTS[event]
  if (events[id]) return
  events[id] = 'open'
  offer(visit, id)
}

/** A login offers again what is not over. */
export function offer_events(visit: Visit): void {
  for (const [id, state] of Object.entries(today(visit))) if (state !== 'over') offer(visit, Number(id))
}

/** She has told of the event, or has closed it. Its reward when this is the first time that she tells it. */
export function end_event(
  visit: Visit,
  sj_id: number,
  told: boolean,
): { state: Said<typeof share_event>; reward?: string } {
  const events = today(visit)
  const row = rows('WBSHARESJ').find(({ id }) => day_id(visit, id) === sj_id)
  const before = row && events[row.id]
  if (!before) return { state: share_event.bad }
  if (told && before !== 'open') return { state: share_event[before === 'over' ? 'over' : 'twice'] }
  if (told || !row.fade) events[row.id] = row.fade ? 'told' : 'over'
  if (!told) return { state: share_event.declined }
  return { state: share_event.done, reward: `${row.rewardType}#${row.rewardID}#${row.rewardNum}` }
}
