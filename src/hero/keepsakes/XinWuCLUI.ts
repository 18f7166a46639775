/*
 * Turns a keepsake record into what the rolling panel shows: its seats, the cost of a roll, and
 * the requests for locks and rolls. Seats are described one by one by seat_of, closed ones with
 * the level that opens them. The requests leave the record as it is; the view follows when the
 * record is drawn again.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Rolling, RollingUI } from '#hero/common/RollingUI'
import type { Seat } from '#hero/common/SeatRender'
import { open_seats, roll_cost, SEATS, seat_ranges } from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'
import { rolled } from './rolled'

const UNLOCK = 1
const LOCK = 2

function seat_of({ hero_id, add_pro, lock_opt, level }: KeepsakeRecord, seat: number): Seat {
  // Seats count from 1 and the table from 0, so seat 2 looks at entry 1. A seat without an entry
  // counts as open from level 0.
  const at = OZ_COMMON.XINWU_CL_LEVEL[seat - 1] ?? 0
  // A seat that already holds attributes is shown as open even below its level.
  if (level < at && !add_pro[seat])
    return { name: Tools.format(Lang.keepsake_seat, seat), note: Tools.format(Lang.keepsake_seat_closed, at) }
  // Just the first rolled attribute is shown; an empty seat gets a blank name and value.
  const [own = { name: '', value: '' }] = rolled(add_pro[seat] ?? {}, hero_id, seat)
  const range = seat_ranges(hero_id, seat).find(({ key }) => key in (add_pro[seat] ?? {}))
  return { ...own, note: range ? `${range.least} - ${range.most}` : '', locked: !!lock_opt[seat - 1] }
}

/** The refined seats of a keepsake. A roll changes one of those that are not locked. */
export class XinWuCLUI extends RollingUI<KeepsakeRecord> {
  protected rolling(own: KeepsakeRecord): Rolling {
    const { id, hero_id, keepsake_id, lock_opt } = own
    // The number of open seats also picks the seat of the ranges tip: with 3 open it asks for seat
    // 3, with none still for seat 1.
    const open = open_seats(own)
    return {
      title: `${Lang.xinwu017} ${open.length}/${SEATS.length}`,
      seats: SEATS.map((seat) => seat_of(own, seat)),
      hint: Lang.keepsake_lock_hint,
      cost: roll_cost(keepsake_id),
      judge: 'server',
      ranges: [Lang.keepsake_ranges, { type: 'cuilian', hero: hero_id, seat: Math.max(1, open.length) }],
      tapped(place) {
        // The type says what the tap shall bring about, so a locked seat sends 1 and a free one 2.
        // `place` counts from 0, as lock_opt does, while the message counts seats from 1.
        const type = lock_opt[place] ? UNLOCK : LOCK
        Tools.cs_data({ t: OZ_NETS.CS_XINWU_CL_LOCK, id, seat: place + 1, type })
      },
      roll: {
        label: Lang.keepsake_roll,
        act() {
          // When check_info answers that a roll still waits for a choice, no new one is asked for.
          if (!retrv('XinWuProxy').check_info(id)) Tools.cs_data({ t: OZ_NETS.CS_XINWU_CL, id })
        },
      },
      beside: { label: Lang.keepsake_break, act: () => Tools.scene_change('XinWuCHunScreen') },
    }
  }
}
