/*
 * Builds the rows of a daily gift alert from the state of one act. The given id is made a number,
 * `line_of` finds what keeps that act, and `streak_days` turns its state and the present hour into
 * rows, which gain a text and a request to claim.
 */
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { StreakAlert } from '#ui/awards/StreakAlert'
import { line_of } from '../state/blood/lines'
import { hour_at } from '../state/bloodboss/rules'
import { streak_days } from '../state/bloodgoods/feats'

/** A gift for each day on which she comes to fight. */
export class Acty94lxdlAlert extends StreakAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty94lxdlAlert'
  static override readonly oz_support = () => ['api.NEWBLOODBOSSDAILY']
  protected readonly title = Lang.blood_streak
  /** Also before the hour at which its gift can be taken. */
  protected override readonly first_day = line_of(this.adata.act_id).acty_of(Number(this.adata.act_id)).dayNum - 1

  protected days(): Claimable[] {
    const act_id = Number(this.adata.act_id)
    const acty = line_of(act_id).acty_of(act_id)
    // The row of today names its hour in the refusal, the others get a general one: with `dayNum`
    // 3, row 3 is filled with its `type`, rows 2 and 4 are not.
    return streak_days(acty, hour_at(Tools.s_time)).map((row) => ({
      ...row,
      text: Tools.format(Lang.hd003[0], Lang.numword2[row.day]),
      claim: { t: OZ_NETS.CS_ACTY91_LXDL, id: row.id, act_id },
      too_early: row.day === acty.dayNum ? Tools.format(Lang.blood_streak_hour, row.type) : Lang.acty91lxdl002,
    }))
  }
}
