/*
 * Draws one raid as a row with a button that leads to a counter-raid. Whether the record has a
 * victim decides everything else: without one the raid was on her own palace, and the button means
 * revenge. approach_to judges whether she may go, and fight stores the opponent before asking for
 * the details.
 */
import { retrv } from '#core/facade/proxies'
import type { PlunderLog } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '../common/PlayerRowRender'
import { approach_to } from '../state/plunder/rules'
import { refuse } from './LueduoRender'
import { record_text } from './records'

/** Whether the raider rests herself is told by her details. */
const AWAKE = { rests: false, sanctioned: false, may_sanction: false }

/** A raid on her palace, with its number; or on that of a `victim`, whose raiders she may raid in turn. */
type ShownRaid = PlunderLog & { id?: number; victim?: string }

export class LDRecordRender extends PlayerRowRender<ShownRaid> {
  protected look(record: ShownRaid): PlayerRow {
    const { from_id, victim } = record
    // An empty name still counts as a victim, since the test is for undefined.
    const own = victim === undefined
    const { is_resting: resting, is_closed: closed } = retrv('LueDuoProxy')
    const { refusal } = approach_to({ ...AWAKE, resting, closed, is_enemy: own })
    return {
      line: record_text(record, victim),
      head: own ? { t: OZ_NETS.CS_PLAYER_INFO, other_id: from_id } : undefined,
      buttons: [
        {
          label: own ? Lang.ld113 : Lang.ld102,
          dimmed: !!refusal,
          // A dimmed button can still be tapped, and then tells her why she may not go.
          action: () => (refusal ? refuse(refusal) : fight(record, own)),
        },
      ],
    }
  }
}

function fight({ from_id, id = 0, name }: ShownRaid, own: boolean): void {
  const plunder = retrv('LueDuoProxy')
  // Opponent, kind of fight and raid number are set before the request, so the answer finds them.
  // A record without a number gives 0.
  plunder.set_cur_user({ user_id: from_id, name })
  plunder.fight_type = own ? 'revenge' : 'fight'
  plunder.fuchou_id = id
  Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_TRXQ, id: from_id })
}
