import { ApiTool } from '#core/tables/ApiTool'
import type { Dyes } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import { BasicUI } from '#ui/base/BasicUI'
import { MountUI, SADDLE } from '#ui/people/MountUI'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import { weapon_look } from '#wardrobe/state/weapon_rules'

interface Career {
  suit_id: number
  /** Another player's; else those of the player. */
  dyes?: Dyes
  career: { id: number; level: number }
  mount?: { id: number } | undefined
}

/** A player as she fights with a career: in her suit of space, with its weapon, on her mount. Her feet are its origin. */
export class CareerFigure extends BasicUI {
  static readonly NEEDS = ['api.CMWDLEVEL', 'api.SPACEWEAPON', ...MountUI.NEEDS, ...SuitFigure.NEEDS] as const

  private readonly rider = this.addChild(new SuitFigure())
  private readonly mount = this.addChild(new MountUI())

  show({ suit_id, dyes, career, mount }: Career): void {
    const weapon = ApiTool.getAPINode('SPACEWEAPON', { id: Tools.get_teamrole_weapon(career.id, career.level) })
    this.rider.show({ suit_id, dyes, ...(weapon && { weapon: weapon_look(weapon) }) })
    this.rider.y = mount ? -SADDLE : 0
    this.mount.show(mount?.id)
  }
}
