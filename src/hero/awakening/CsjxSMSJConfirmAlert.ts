/*
 * Lets the player choose a level of holiness, with the ladder from `line` and the message from
 * `request`. The ladder depends on the hero and the form's type, the message on the id of the
 * form's record.
 */
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { form_skin, holiness_ladder } from '#hero/state/awakening/form_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

interface HolinessChoice extends LevelChoice {
  mid: number
  /** Of the form. */
  type: number
}

/** The holiness of a form. */
export class CsjxSMSJConfirmAlert extends HeroSJConfirmAlert<HolinessChoice> {
  static override readonly S_NAME: string = 'CsjxSMSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    const skin = form_skin(this.adata.mid, this.adata.type)
    // Without a matching form the ladder is empty.
    return skin ? holiness_ladder(skin) : NO_LADDER
  }

  /**
   * The same message also activates the line, there with level 1.
   */
  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_CSJX_SMSJ, id: this.adata.id ?? 0, level }
  }
}
