/*
 * Announces a new star of an heir skill with its picture, its stars and the gain in glory. The
 * data it receives already holds the new star, so the former value is read from one stage lower.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { star_ladder } from '#hero/state/awakening/heir_rules'
import type { HeirSkillRecord } from '#hero/state/awakening/records'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 220
/**
 * A missing row or value counts as 0, which also covers stage 0, before the first star, if the
 * table has no such row.
 */
const glory = (id: number): number => Number(ApiTool.getAPINode('CCGLORY', { id })?.add) || 0

/** An heir skill has a new star. */
export class CCSkillUpAlert extends ResultAlert<HeirSkillRecord> {
  static override readonly S_NAME: string = 'CCSkillUpAlert'
  static override readonly oz_support = () => ['api.CCSKILL', 'api.CCGLORY']

  protected result(): Result {
    const { type, shine: stage } = this.adata
    // Only the part after the last full-width semicolon goes into the note; a text without one is
    // used whole.
    const text = ApiTool.getAPINode('CCSKILL', { type, stage })?.description ?? ''
    return {
      title: Tools.get_ccheng_name(type),
      picture: { source: `ccskill${type}_png`, width: EDGE, height: EDGE },
      stars: { num: stage, total: star_ladder().top },
      lines: [{ name: Lang.ccskill27, now: glory(stage - 1), next: glory(stage), unit: '%' }],
      note: `${Lang.ccskill26}${text.split('；').at(-1)}`,
    }
  }

  protected override closed(): void {
    const { mid } = this.adata
    // The inherited step runs only if the skill has a wearer and that hero is in the team;
    // otherwise closing does nothing more.
    if (mid && retrv('HeroProxy').check_in_team_bymid(mid)) super.closed()
  }
}
