/*
 * Words the steps of lifetime payments by the amount they need and lists them in one tab with a
 * fixed note, free of any run or end date.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'

/** Boxes for everything that she has ever paid. */
export class ActyPermanentAlert extends ClaimListAlert {
  static override readonly S_NAME = 'ActyPermanentAlert'
  static override readonly oz_support = () => ['api.CHARGELEIJIAWARD']

  protected readonly title = Lang.acty_name[997]

  protected tabs(): ClaimTab[] {
    const rows = retrv('ActyProxy')
      .yongjiu_steps()
      .map((step) => ({
        ...step,
        text: Tools.format(Lang.permanent_step, step.need),
        // The way to the shop is the same for all steps, whatever the amount.
        way: () => Tools.open_shop_direct(),
      }))
    return [{ rows, note: Lang.acty_ty018[997] }]
  }
}
