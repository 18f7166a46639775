import { ApiTool } from '#core/tables/ApiTool'
import type { Dyes } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import { weapon_look } from '#wardrobe/state/weapon_rules'

interface Career {
  suit_id: number
  /** Another player's; else those of the player. */
  dyes?: Dyes
  career: { id: number; level: number }
  mount?: { id: number } | undefined
}

/** Beside a rider who is 975 tall. */
const MOUNT = { x: -480, y: -700, width: 960, height: 760, touchEnabled: false }
const SADDLE = 230

/** A player as she fights with a career: in her suit of space, with its weapon, on her mount. Her feet are its origin. */
export class CareerFigure extends BasicUI {
  static readonly NEEDS = ['api.CMWDLEVEL', 'api.SPACEWEAPON', 'api.MOUNTMAIN', ...SuitFigure.NEEDS] as const

  private readonly rider = this.addChild(new SuitFigure())
  private readonly mount_p = this.addChild(Object.assign(new Picture(), MOUNT))

  show({ suit_id, dyes, career, mount }: Career): void {
    const weapon = ApiTool.getAPINode('SPACEWEAPON', { id: Tools.get_teamrole_weapon(career.id, career.level) })
    this.rider.show({ suit_id, dyes, ...(weapon && { weapon: weapon_look(weapon) }) })
    this.rider.y = mount ? -SADDLE : 0
    this.mount_p.source = mount ? mount_picture(mount.id) : ''
  }
}

export const mount_picture = (id: number): string =>
  `beast-${ApiTool.getAPINode('MOUNTMAIN', { id })?.form || 'horse'}_png?id:mount${id}`
