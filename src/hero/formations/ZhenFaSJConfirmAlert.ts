/*
 * Gives the parent dialog the ladder to choose from and the message for the chosen level, either
 * for a formation's level or for its refining. Both line and request branch on refines, so the two
 * must agree.
 */
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { kind_of, level_ladder, refine_cap, refine_ladder } from '#hero/state/awakening/formation_rules'
import type { FormationRecord } from '#hero/state/awakening/records'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

interface FormationChoice extends LevelChoice {
  way_info: FormationRecord
  /** 1 its level, 2 its refining. */
  type: number
}

/** Several levels of a formation at once, or several steps of its refining. */
export class ZhenFaSJConfirmAlert extends HeroSJConfirmAlert<FormationChoice> {
  static override readonly S_NAME: string = 'ZhenFaSJConfirmAlert'

  private get refines(): boolean {
    return this.adata.type === 2
  }

  protected override line(): Ladder {
    const { way_info } = this.adata
    const kind = kind_of(way_info.way_id)
    if (!kind) return NO_LADDER
    if (!this.refines) return level_ladder(kind)
    const ladder = refine_ladder(kind)
    // The lower of the table's top and this record's own cap wins: a top of 30 with a cap of 20
    // ends the ladder at 20.
    return { ...ladder, top: Math.min(ladder.top, refine_cap(way_info)) }
  }

  protected override request(level: number): Request {
    const { id: wf_id, way_id } = this.adata.way_info
    // Refining is addressed by the way_id of the kind, a level by the id of her record.
    return this.refines
      ? { t: OZ_NETS.CS_ZHENFA_JINGLIAN_SHENGJI, way_id, level }
      : { t: OZ_NETS.CS_ZHENFA_UP, wf_id, level }
  }
}
