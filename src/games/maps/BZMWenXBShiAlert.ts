/*
 * Turns the results of many hunts into the runs that the shared window shows, one run with one
 * group of awards for each map.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import type { Hunted } from '../state/maps/Maps'

const TEN = 10

/** What many maps have led to, one after the other. */
export class BZMWenXBShiAlert extends RunsAlert<{ hunted: readonly Hunted[] }> {
  static override readonly S_NAME = 'BZMWenXBShiAlert'
  static override readonly oz_support = () => ['api.CB_TEXT']

  /**
   * Ten maps or fewer take the first title, eleven or more the other. Texts of sites start after
   * 100, so site 3 reads row 103.
   */
  protected result({ hunted }: { hunted: readonly Hunted[] }): Runs {
    return {
      title: hunted.length > TEN ? Lang.bzmwen18 : Lang.bzmwen018,
      runs: hunted.map(({ site, guarded, awards }) => ({
        title: Tools.format(
          Lang.map_hunted[Number(guarded)],
          ApiTool.getAPINode('CB_TEXT', { id: 100 + site })?.text ?? '',
        ),
        groups: [{ caption: Lang.mjsf17, awards }],
      })),
    }
  }
}
