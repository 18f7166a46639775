import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'
import { enter_season } from '../state/doors'

/** Leads to what a guild is tried by. */
export class UnionTrialEnter extends DoorsAlert {
  static override readonly S_NAME = 'UnionTrialEnter'
  protected readonly title = Lang.trial_gate

  protected doors(): readonly Door[] {
    const [trial = {}, puppet = {}, season = {}] = Lang.trial_doors
    const { guild_season: act } = retrv('UnionProxy')
    const name = Lang.uniontrail160[act ?? ''] ?? season.name
    return [
      {
        ...trial,
        picture: 'banner-camp_png',
        dot: 'jiazu_jzsl',
        to: OZ_NETS.CS_UNIONTL_MAIN,
        enter: () => Tools.enter_by({ t: OZ_NETS.CS_UNIONTL_MAIN }),
      },
      {
        ...puppet,
        picture: 'banner-forge_png',
        dot: 'jiazu_jgsl',
        to: OZ_NETS.CS_UNIONPP_MAIN,
        enter: () => Tools.enter_by({ t: OZ_NETS.CS_UNIONPP_MAIN }),
      },
      { ...season, name, picture: 'banner-arena_png?time:dusk', dot: 'jiazu_pvp_first', enter: enter_season },
    ]
  }
}
