/*
 * Puts the proxy's jj_user_rank on a podium and leads from there to the tower's arena.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Avatar } from '#ui/clothes/Avatar'
import { PodiumAlert } from '#ui/ranks/PodiumAlert'
import { TOWER_SEASON } from '../state/season_rules'

/** The best three of the tower's season. */
export class PickStarJingJiDLAlert extends PodiumAlert<unknown> {
  static override readonly S_NAME = 'PickStarJingJiDLAlert'
  /**
   * Besides what an Avatar needs, this names the CS_TOWER_JJ_MAIN data, the same message that
   * SeasonUI asks for.
   */
  static override readonly oz_support = () => [...Avatar.NEEDS, `data.${OZ_NETS.CS_TOWER_JJ_MAIN}`]

  protected readonly title = Lang.starjj01[1]
  protected readonly run = retrv('Acty2Proxy').get_acty(TOWER_SEASON)
  protected tabs = () => [{ list: retrv('PickStarProxy').jj_user_rank }]

  protected enter(): void {
    // The param jingji: 1 goes to PickStarScreen; while the tower is not open, the scene stays as
    // it is.
    if (Tools.check_fun_open(MODULE_NAME.tower)) Tools.scene_change('PickStarScreen', { jingji: 1 })
  }
}
