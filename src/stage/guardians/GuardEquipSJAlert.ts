/*
 * Supplies the dialog for raising a piece of equipment with its ladder and its request.
 * GuardEquipScreen opens it when more than one level is on offer, and sends a single level
 * directly.
 */
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { beast_row, equip_levels } from '../state/guardians/lines'

/** The level of a piece of equipment that a guardian beast carries. */
export class GuardEquipSJAlert extends HeroSJConfirmAlert<LevelChoice & { beast_id: number; equip_id: number }> {
  static override readonly S_NAME: string = 'GuardEquipSJAlert'

  protected override line(): Ladder {
    const beast = beast_row(this.adata.beast_id)
    // The ladder depends on the beast as well as on the piece; an unknown beast gets NO_LADDER.
    return beast ? equip_levels(this.adata.equip_id, beast) : NO_LADDER
  }

  protected override request(level: number): Request {
    const { beast_id, equip_id } = this.adata
    return { t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id, equip_id, level }
  }
}
