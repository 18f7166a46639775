/*
 * Builds the drop window of one stage: two lists of awards that depend on the difficulty, and a
 * block of lines on what the boss's hero adds.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { stage_of } from '../state/trials/Trials'

/** What a boss of the trial drops, and how its hero and her keepsake make that more. */
export class UnionTrialShowXWAlert extends RunsAlert<number> {
  static override readonly S_NAME = 'UnionTrialShowXWAlert'

  protected result(stage_id: number): Runs {
    // An unknown stage is shown as difficulty 1 with hero 0.
    const { difficulty = 1, head_id = 0 } = stage_of(stage_id) ?? {}
    const name = hero_name(head_id)
    // A drop row's id is a base plus the difficulty: difficulty 2 reads rows 102 and 302.
    const drops = (id: number) => awards.get_award(ApiTool.getAPINode('GHTRIALDROP', { id })?.item)
    // A step with 0 stars gets the text without a star. A hero who has no keepsake row keeps just
    // the first line, so the starless step must be first in the table.
    const steps = ApiTool.getAPI('GHTLDREOPNUM').map(({ keepsake_star: star, num }) =>
      star ? Tools.format(Lang.shilain46, name, star, num) : Tools.format(Lang.shilain45, name, num),
    )
    return {
      title: Lang.trial_tools[4],
      runs: [
        { title: Lang.shilain09[0], groups: [{ awards: drops(100 + difficulty) }] },
        { title: Lang.shilain09[1], groups: [{ awards: drops(300 + difficulty) }] },
        {
          title: Tools.format(Lang.shilain44, retrv('UnionProxy').get_trial_dnum(head_id)),
          lines: ApiTool.getAPINode('KEEPSAKE', { hero: head_id }) ? steps : steps.slice(0, 1),
          total: true,
        },
      ],
    }
  }
}
