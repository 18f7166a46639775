/*
 * Offers one door for each special stage, and each door opens the ranking of its stage.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankDoor } from '#ui/ranks/RankDoorRender'
import { RankDoorsAlert } from '#ui/ranks/RankDoorsAlert'
import { SPECIAL_STAGES } from '../state/realm/rules'

const BANNERS = ['banner-heavens_png', 'banner-lair_png']

/** The way to the rankings of both special bosses. */
export class UnionMJPHEnter extends RankDoorsAlert {
  static override readonly S_NAME = 'UnionMJPHEnter'
  protected readonly title = Lang.realm_tools[3]

  protected doors(): RankDoor[] {
    // The place in SPECIAL_STAGES also picks the name and the picture, so the three lists must
    // keep the same order.
    return SPECIAL_STAGES.map((stage, place) => ({
      name: Lang.mjsf30[place],
      picture: BANNERS[place] ?? '',
      enter: () => Tools.pop_view('UnionMJSFPHAlert', stage),
    }))
  }
}
