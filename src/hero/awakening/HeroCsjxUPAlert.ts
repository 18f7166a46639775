import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { form_skin } from '#hero/state/awakening/form_rules'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { colors } from '#ui/theme/colors'
import { skill_icon, skill_name } from './shown_form'

const EDGE = 220

interface SkillRisen {
  skill: number
  level: number
  /** Type of the form, and whose it is. */
  form: number
  mid: number
  talent?: number
  /** The hero fights in the main lineup. */
  in_team?: boolean
}

/** A form's skill has risen. */
export class HeroCsjxUPAlert extends ResultAlert<SkillRisen> {
  static override readonly S_NAME: string = 'HeroCsjxUPAlert'

  protected result(): Result {
    const { skill, level, form, mid } = this.adata
    const skin = form_skin(mid, form)
    const name = skin ? skill_name(skin, skill) : ''
    return {
      title: Lang.awakening_skill_up,
      ...(skin && { picture: { source: skill_icon(skin, skill), width: EDGE, height: EDGE } }),
      lines: [],
      note: Tools.setKeywordColor2(Tools.format(Lang.scfy062, name, level), [colors.green]),
    }
  }

  protected override closed(): void {
    if (this.adata.in_team) super.closed()
  }
}
