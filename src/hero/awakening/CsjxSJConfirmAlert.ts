/*
 * Lets the player choose a level for one skill of a form. The base class gets its ladder from
 * `line` and its message from `request`: the ladder is found by hero and form type, while the
 * message names the form by its record's id.
 */
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { form_skin, skill_ladder } from '#hero/state/awakening/form_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

interface SkillChoice extends LevelChoice {
  skill: number
  mid: number
  form: number
}

/** The level of a form's skill. */
export class CsjxSJConfirmAlert extends HeroSJConfirmAlert<SkillChoice> {
  static override readonly S_NAME: string = 'CsjxSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    const { mid, form, skill } = this.adata
    const skin = form_skin(mid, form)
    // A form missing from the tables gives an empty ladder instead of an error.
    return skin ? skill_ladder(skin, skill) : NO_LADDER
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_CSJX_LV, id: this.adata.id ?? 0, skill: this.adata.skill, level }
  }
}
