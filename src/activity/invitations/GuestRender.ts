/*
 * Draws one row of the guest list from a guest's record: the days line, and either a done mark or
 * a claim button. The state lq decides, with 2 for claimed and 0 for not yet claimable.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { why_closed } from '../common/times'
import type { Guest } from '../state/invitations/Invitations'
import { INVITES } from '../state/invitations/rules'

/** A friend who has come by her invitation, with a gift. */
export class GuestRender extends PlayerRowRender<Guest> {
  static override readonly S_NAME = 'GuestRender'

  protected look({ to_id, lq, days }: Guest): PlayerRow {
    const run = retrv('Acty2Proxy').get_acty(INVITES)
    // A closed run is named before an unripe gift, so with both reasons she reads the one about
    // the run. The same refusal dims the button, puts out its dot and turns the tap into a
    // floating text.
    const refusal = run && (why_closed(run) ?? (lq ? undefined : Lang.fx009))
    const action = () => (refusal ? Tools.float(refusal) : Tools.cs_data({ t: OZ_NETS.CS_YBNL_JLLQ, to_id }))
    return {
      line: Tools.format(Lang.invite_day, days),
      ...(lq === 2
        ? { done: Lang.tylistbtn1[2] }
        : { buttons: [{ label: Lang.tylistbtn1[0], action, ts: !refusal, dimmed: !!refusal }] }),
    }
  }
}
