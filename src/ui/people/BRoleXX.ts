import { get_hero_type } from '#core/battle/lookup'
import { tween_type } from '#core/names/views'
import type { Cell } from '#core/tables/rows/cells'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { BasicUI } from '#ui/base/BasicUI'

interface RoleInfo {
  /** Key of the figure. */
  res: string
  mid: Cell
  /** The form in which she has awakened: it shines around her. */
  csef?: Cell
  /** She carries the holy weapon. */
  ldsq?: unknown
}

/** Where the holy weapon is, as a share of the figure; and its edge, of her width. */
const WEAPON = { x: 0.55, y: 0.32, edge: 0.5 }
const SPIRIT = 2

/** The picture of a hero's holy weapon. */
export const holy_weapon = (mid: Cell): string => (get_hero_type(Number(mid)) === SPIRIT ? 'ldsq_1_png' : 'ldsq_2_png')

/** A hero as she stands in pop-ups. It is as large as her picture. */
export class BRoleXX extends BasicUI {
  private info: RoleInfo | undefined

  get role_info(): RoleInfo | undefined {
    return this.info
  }

  set role_info(info: RoleInfo | undefined) {
    this.info = info
    this.removeChildren()
    if (!info) return
    const name = info.res.replace('_png', '')
    Object.assign(this, resources.size(`${name}_png`))
    if (info.ldsq) this.add_weapon(info.mid)
    // An owner's picture is shown as it is, also of somebody who would move.
    const figure = resources.find(`${name}_png`)?.file ? null : animations.make(name)
    if (figure) this.addChild(Object.assign(figure, { x: this.width / 2, y: this.height })).play('idle', 0)
    else this.addChild(new Picture(`${name}_png`))
    if (info.csef) this.add_aura(`role${info.mid}_csef${info.csef}`)
  }

  private add_weapon(mid: Cell): void {
    const picture = new Picture(holy_weapon(mid))
    const edge = this.width * WEAPON.edge
    const place = { x: this.width * WEAPON.x, y: this.height * WEAPON.y, width: edge, height: edge }
    this.addChild(Object.assign(picture, place))
    this.when_ready(() => this.oz_tween(picture, { type: tween_type.breath_effect }))
  }

  private add_aura(name: string): void {
    const aura: DisplayNode | undefined = animations.make(name)?.play(undefined, 0)
    if (aura) this.addChild(Object.assign(aura, { x: this.width / 2, y: this.height / 2 }))
  }
}
