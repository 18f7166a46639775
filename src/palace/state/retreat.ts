/** Who lives in the palatial garden. */
import type { Row } from '#core/names/messages/fields'
import type { SentMember } from '#core/names/messages/palace'
import { as_child, as_consort, type Person } from './records'

/** Her entry in the garden; 0 until the server has told it. `status` is 1 while wine is on its way or drunk. */
interface Seat {
  gongyuan_id: number
  shangjiu: { end_time: number; status: number }
}
export type GardenMember = Person & Seat

const CONSORT = 1
const NO_WINE = { end_time: 0, status: 0 }

/** A broken text adds nothing. */
function extra_of(text: unknown): object {
  try {
    return Object(JSON.parse(String(text || '{}')))
  } catch {
    return {}
  }
}

export function member_from({ info, extra, ...entry }: SentMember): GardenMember {
  const sent: Row = { ...entry, ...info, ...extra_of(extra) }
  const { end_time, status } = Object(sent.shangjiu)
  return {
    ...(entry.type === CONSORT ? as_consort(sent) : as_child(sent)),
    gongyuan_id: entry.gongyuan_id || 0,
    shangjiu: { end_time: Number(end_time) || 0, status: Number(status) || 0 },
  }
}

export const seated = (who: Person): GardenMember => ({ ...who, gongyuan_id: 0, shangjiu: { ...NO_WINE } })

export const is_member = (who: object): who is GardenMember => 'gongyuan_id' in who

/** Has she drunk up, and left something for it? */
export const is_ready = ({ shangjiu: { end_time, status } }: Pick<GardenMember, 'shangjiu'>, now: number): boolean =>
  status > 0 && end_time <= now
