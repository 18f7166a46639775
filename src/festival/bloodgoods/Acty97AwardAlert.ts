import { table_act } from '#activity/state/reruns'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { paid_day } from '../common/paid_days'
import { line_of, sign_request } from '../state/blood/lines'
import { sign_days } from '../state/bloodgoods/feats'

/** Awards for each day of an activity: for nobles, and for who has paid. */
export class Acty97AwardAlert extends ClaimListAlert<Claimable, { act_id: Id }> {
  static override readonly S_NAME = 'Acty97AwardAlert'
  static override readonly oz_support = () => ['api.ACTY97SIGN']
  protected readonly title = Lang.blood_entries.sign

  protected tabs(): ClaimTab[] {
    const act_id = Number(this.adata.act_id)
    const acty = line_of(act_id).acty_of(act_id)
    const { sign_day, sign_pay } = acty
    const days = sign_days(acty, retrv('GameProxy').user_vip)
    const rows_of = (rows: typeof days): Claimable[] =>
      rows.map((row) => {
        const claim = { t: sign_request(act_id), act_id: table_act(act_id), award_id: row.id, page: 0 }
        const shown = paid_day(row, sign_day, sign_pay, claim)
        // A payment is only counted here: the shop opens for who wants to become a noble.
        return row.step ? { ...shown, way: undefined, label: undefined } : shown
      })
    return [
      { txt: Lang.paid_day_tabs[0], rows: rows_of(days.filter(({ step }) => !step)) },
      { txt: Lang.paid_day_tabs[1], rows: rows_of(days.filter(({ step }) => step)) },
    ]
  }
}
