/*
 * Lists the sign-in gifts of an act as rows to claim. The state of the act and her noble rank go
 * into `sign_days`, and each row that comes out is given its text and its request.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { StreakAlert } from '#ui/awards/StreakAlert'
import { line_of } from '../state/blood/lines'
import { sign_days } from '../state/bloodgoods/feats'

/** A gift for each day on which she comes. */
export class Acty78AwardAlert extends StreakAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty78AwardAlert'
  static override readonly oz_support = () => ['api.ACTY78SIGN']
  protected readonly title = Lang.blood_entries.sign

  protected days(): Claimable[] {
    const act_id = Number(this.adata.act_id)
    // The rank is read on each call, so rows built after a rise in rank use the new one. The
    // request names the gift by the `id` of its row, not by its day.
    return sign_days(line_of(act_id).acty_of(act_id), retrv('GameProxy').user_vip).map((row) => ({
      ...row,
      text: Tools.format(Lang.hd003[0], Lang.numword2[row.day]),
      claim: { t: OZ_NETS.CS_ACTY99_SIGN_LQ, act_id, award_id: row.id, page: 0 },
      too_early: Lang.acty7530,
    }))
  }
}
