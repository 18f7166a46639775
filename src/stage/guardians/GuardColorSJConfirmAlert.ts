/*
 * Gives HeroSJConfirmAlert what it needs to raise a beast's colour to a chosen level: the ladder
 * through `line` and the message through `request`.
 */
import { retrv } from '#core/facade/proxies'
import type { Feeding } from '#core/growth/curve'
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { beast_colour, type Colour } from '../state/guardians/lines'

/** The level of a guardian beast's colour. */
export class GuardColorSJConfirmAlert extends HeroSJConfirmAlert<LevelChoice & { id: number; type: Colour }> {
  static override readonly S_NAME: string = 'GuardColorSJConfirmAlert'

  protected override line(): Ladder | Feeding {
    const { id, type } = this.adata
    // Looked up in the proxy at each call, so the ladder follows the beast's present record.
    // Without a record NO_LADDER stands in.
    const beast = retrv('TempleProxy').guard_infos[id]
    return beast ? beast_colour(beast, type) : NO_LADDER
  }

  protected override request(level: number): Request {
    const { id, type } = this.adata
    return { t: OZ_NETS.CS_GUARD_CR_SJ, id, type, level }
  }
}
