/*
 * Gives the shared level popup what is particular to a companion: a curve from the HEROSUNVOLEVEL
 * table, the feeds that its caller passes in, and the request that is sent with the chosen level.
 */
import { by_exp, type Feeding, feeds_of } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { HeroSJConfirmAlert, type LevelChoice } from './HeroSJConfirmAlert'

interface CompanionChoice extends LevelChoice {
  mid: number
  /** 1 mount, 2 river. */
  type: number
  exp: number
  /** The feeds, and what each gives. */
  item_arr: readonly number[]
  /**
   * Pairs with `item_arr` by position: what a feed gives stands at the same index as its id.
   */
  exp_arr: readonly number[]
}

/** The level of a hero's companion. */
export class SunvoSJConfirmAlert extends HeroSJConfirmAlert<CompanionChoice> {
  static override readonly S_NAME: string = 'SunvoSJConfirmAlert'

  protected override line(): Feeding {
    const { item_arr, exp_arr, exp } = this.adata
    const curve = by_exp(ApiTool.getAPI('HEROSUNVOLEVEL'), (row) => [row.level, row.exp])
    return { curve, feeds: feeds_of(item_arr, exp_arr), exp }
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_SUNVO_SJ, mid: this.adata.mid, type: this.adata.type, level }
  }
}
