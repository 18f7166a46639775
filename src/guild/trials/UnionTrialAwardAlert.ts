/*
 * Lists the awards of the trial's bosses in two tabs, with a row for each stage. The stages and
 * her standing come from UnionProxy, and clear_award and blow_award turn them into progress, so
 * the rows follow the same rules as the dot for awards. A row claims one boss by its stage_id; a
 * tab claims all by its kind.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { blow_award, CLEARED, clear_award, STRUCK } from '../state/trials/rules'

/** What the fallen bosses of the trial have left: for everybody, and for who has struck them. */
export class UnionTrialAwardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'UnionTrialAwardAlert'
  protected readonly title = Lang.trial_tools[2]

  /**
   * If boss 3 stands and she has 5 fights, boss 2 with a need of 4 can be claimed, while boss 3 is
   * not reached.
   */
  protected tabs(): ClaimTab[] {
    const { trial_stages: stages, trial_standing: standing } = retrv('UnionProxy')
    const [cleared, struck] = Lang.trial_awards
    return [
      {
        txt: cleared,
        note: Tools.format(Lang.trial_fights, standing.fights),
        rows: stages.map((stage) => ({
          ...clear_award(stage, standing),
          text: Tools.format(Lang.trial_cleared, stage.trial_name),
          note: Tools.format(Lang.trial_needs, stage.trial),
          award: stage.award,
          claim: { t: OZ_NETS.CS_UNIONTL_LQTQAWARD, stage_id: stage.id },
        })),
        claim_all: { t: OZ_NETS.CS_UNIONTL_YJLQ, type: CLEARED },
      },
      {
        txt: struck,
        rows: stages.map((stage) => ({
          ...blow_award(stage, standing),
          text: Tools.format(Lang.trial_struck, stage.trial_name),
          award: stage.blow_award,
          claim: { t: OZ_NETS.CS_UNIONTL_LQSHAI, stage_id: stage.id },
        })),
        claim_all: { t: OZ_NETS.CS_UNIONTL_YJLQ, type: STRUCK },
      },
    ]
  }
}
