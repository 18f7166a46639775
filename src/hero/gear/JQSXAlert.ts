/*
 * Builds the result view for a step that has already happened, so the record passed in holds the
 * new value and the old one is that value less one. The optional `type` picks the artifact form;
 * without it the piece is a contraption.
 */
import { get_jq_add } from '#core/battle/power/sources/worn_gear'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { talent_text } from '#hero/common/talent_text'
import type { WornPiece } from '#hero/state/gear/wearing'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

type Raised = Pick<WornPiece, 'id' | 'level' | 'star' | 'talent_star'>

/** Of an artifact, whose stage counts as its star. */
function staged({ id, star: stage }: Raised): Result {
  const row = ApiTool.getAPINode('HEROACTIFACTADVANCE', { artifact_id: id, stage })
  return {
    title: Lang.artifact_stage_up,
    picture: { source: `sq_item_${id}_png`, width: EDGE, height: EDGE },
    names: [`${stage - 1}${Lang.train16}`, `${stage}${Lang.train16}`],
    lines: [],
    note: row ? talent_text('ds', { star: stage, add: String(row.add), battle_add: row.text1 }) : '',
  }
}

/** A contraption has gained a talent star, or an artifact a stage. */
export class JQSXAlert extends ResultAlert<{ info: Raised; type?: 'sqds' }> {
  static override readonly S_NAME = 'JQSXAlert'

  protected result(): Result {
    // Any `type` leads to the artifact form, which reads only `id` and `star`.
    if (this.adata.type) return staged(this.adata.info)
    const { id, level, star, talent_star } = this.adata.info
    return {
      title: Lang.worn_talent_up,
      picture: { source: Tools.get_item_res(itemtype.JQ, id), width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star }),
      names: [Tools.format(Lang.worn_talent, talent_star - 1), Tools.format(Lang.worn_talent, talent_star)],
      lines: attr_lines(get_jq_add(id, level, talent_star - 1), get_jq_add(id, level, talent_star)),
    }
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
