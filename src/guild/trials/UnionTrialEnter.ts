import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'

/** Leads to what a guild is tried by. */
export class UnionTrialEnter extends DoorsAlert {
  static override readonly S_NAME = 'UnionTrialEnter'
  protected readonly title = Lang.trial_gate

  protected doors(): readonly Door[] {
    const [trial = {}, puppet = {}] = Lang.trial_doors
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
    ]
  }
}
