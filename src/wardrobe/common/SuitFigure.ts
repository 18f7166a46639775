import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
import { Dressed } from '#ui/clothes/Dressed'
import { own_dyes } from '#ui/clothes/parts'
import { type Dyes, EMPRESS, look_in } from '#ui/people/look_in'
import { ids_in } from '../state/outfit'

export interface SuitShow {
  /** Else the suit of space that the player shows. */
  suit_id?: number
  /** Else the player's own. */
  dyes?: Dyes
  /** Their look, 1 to 6. */
  wings?: number
  /** What she holds instead of the suit's own piece: "prop:sword|propTone:jade". */
  weapon?: string
  /** The picture that floats beside her. */
  hallow?: string
}

const WINGS = { x: -500, y: -1020, width: 1000, height: 800, touchEnabled: false }
const HALLOW = { x: -620, y: -760, width: 400, height: 400, touchEnabled: false }

/** The empress in a whole suit, with what belongs to space around her. Its origin is between her feet, and she is 975 tall. */
export class SuitFigure extends BasicUI {
  static readonly NEEDS = ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG'] as const

  private readonly wings_p = this.addChild(Object.assign(new Picture(), WINGS))
  private readonly figure = this.addChild(new Dressed())
  private readonly hallow_p = this.addChild(Object.assign(new Picture(), HALLOW))

  show({ suit_id = retrv('ClothesProxy').shown_space_suit, dyes, wings, weapon, hallow = '' }: SuitShow = {}): void {
    const ids = ids_in(ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.cloth_id)
    const held = weapon ? `|${weapon}|pose:raised` : ''
    this.figure.show(`${EMPRESS}?${look_in(ids, dyes ?? own_dyes(ids))}${held}`)
    this.wings_p.source = wings ? `wings-${wings}_png` : ''
    this.hallow_p.source = hallow
  }
}
