import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { own_dyes } from '#core/tools/dress'
import { type Dyes, EMPRESS } from '#core/tools/look_in'
import { Group } from '#engine/display/Group'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
import { Dressed } from '#ui/clothes/Dressed'
import { ids_in } from '../state/outfit'
import { suit_look } from '../state/suit_look'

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
  /** The levels of its skills together, of a complete suit: the higher, the more it glitters. */
  glow?: number | undefined
}

const WINGS = { x: -500, y: -1020, width: 1000, height: 800, touchEnabled: false }
const HALLOW = { x: -620, y: -760, width: 400, height: 400, touchEnabled: false }

/** Where it glitters, one place more with each stage. */
const GLITTER = [
  { x: 0, y: -880 },
  { x: -250, y: -560 },
  { x: 250, y: -560 },
  { x: -210, y: -180 },
  { x: 210, y: -180 },
]

const stages = (levels: number): number =>
  ApiTool.getAPI('CLOTHSPACESHOW').filter(({ level }) => level <= Math.max(1, levels)).length

/** So tall she stands. */
export const SUIT_FIGURE = 975

/** The empress in a whole suit, with what belongs to space around her. Its origin is between her feet. */
export class SuitFigure extends BasicUI {
  static readonly NEEDS = ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG'] as const

  private readonly wings_p = this.addChild(Object.assign(new Picture(), WINGS))
  private readonly figure = this.addChild(new Dressed())
  private readonly hallow_p = this.addChild(Object.assign(new Picture(), HALLOW))
  private readonly glow_g = this.addChild(Object.assign(new Group(), { touchEnabled: false, touchChildren: false }))

  show({
    suit_id = retrv('ClothesProxy').shown_space_suit,
    dyes,
    wings,
    weapon,
    hallow = '',
    glow,
  }: SuitShow = {}): void {
    const ids = ids_in(ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.cloth_id)
    this.figure.show(`${EMPRESS}?${suit_look(ids, { dyes: dyes ?? own_dyes(ids), ...(weapon && { weapon }) })}`)
    this.wings_p.source = wings ? `wings-${wings}_png` : ''
    this.hallow_p.source = hallow
    this.glow_g.removeChildren()
    for (const place of GLITTER.slice(0, glow === undefined ? 0 : stages(glow))) {
      const sparks = animations.make('spaceshow')
      if (sparks) this.glow_g.addChild(Object.assign(sparks.play(), place))
    }
  }
}
