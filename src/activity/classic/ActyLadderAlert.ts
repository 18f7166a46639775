/*
 * Builds a single tab of claimable steps for the run whose id the popup was opened with. The steps
 * come from one proxy and the run, with its note and its end, from another.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import { PAYING_LADDERS, PERMANENT_LADDER } from '../state/classic/boxes'
import { countdown_of, NEVER, title_of } from '../state/entry'

/** Awards for how far she has come in her first days, or for everything that she has ever paid. */
export class ActyLadderAlert extends ClaimListAlert<Claimable, { act_id: number }> {
  static override readonly S_NAME = 'ActyLadderAlert'
  static override readonly oz_support = () => [
    ...['api.CHARGELEIJIAWARD', 'api.ACTHUODONG'],
    `data.${OZ_NETS.CS_ACTY_LADDERS}`,
  ]

  protected get title(): string {
    return title_of(this.run)
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.adata.act_id)
  }

  protected tabs(): ClaimTab[] {
    const { act_id } = this.adata
    const { run } = this
    // Without a run there is nothing to date the steps by, so no tab is made.
    if (!run) return []
    const pays = [PERMANENT_LADDER, ...PAYING_LADDERS].includes(act_id)
    // A step without `need` counts as reached and is worded with `Lang.some`; one with need 5 and
    // now 3 is not reached. Just the ladders that count payments lead to the till.
    const rows = retrv('ActyProxy')
      .ladder_steps(act_id)
      .map((step) =>
        task_in(run, {
          ...step,
          text: Tools.format(Lang.ladder_steps[act_id], step.need ?? Lang.some),
          reached: step.need === undefined || step.now >= step.need,
          way: pays ? () => Tools.open_till() : undefined,
        }),
      )
    // A run that ends at NEVER or later shows no countdown.
    const lasting = run.endTime >= NEVER
    const countdown = countdown_of(run, () => this.fresh_cview())
    return [{ rows, note: run.describe2, ...(!lasting && { countdown }) }]
  }
}
