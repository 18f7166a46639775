import { RoleXX } from '#battle/common/RoleXX'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './SceneAlert2.skin.xml'

const SIZE = { width: 220, height: 280 }
/** Heroes from here on look to the left. */
const MIDDLE = 260
/** Where the heroes of a lineup stand: from the left, and above the foot. */
const PLACES = [
  [90, 470],
  [410, 470],
  [250, 350],
  [60, 220],
  [440, 220],
] as const

/** A place in space, with her heroes in it. */
export class SceneAlert2 extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () => ['api.SCENE', 'api.HERO']

  override fullcover = true

  override init_view_by_type(): void {
    const heroes = retrv('HeroProxy')
    this.back_ui.btitle = Lang.scene10
    this.bg_p.source = AppConfig.get_main_scene(this.adata.id)[0] ?? ''
    this.oz_evter(this.back_ui, 'touchTap', () => this.close_self())
    for (const [slot, [x, bottom]] of PLACES.entries()) {
      const mid = heroes.heroes[heroes.get_team()[slot] ?? 0]?.mid
      if (mid)
        this.team_g.addChild(Object.assign(new RoleXX({ mid, dir: x < MIDDLE ? 1 : -1 }), { x, bottom, ...SIZE }))
    }
  }
}
