/*
 * Chooses which of three panels fills the tower's arena. It asks for CS_TOWER_JJ_MAIN when it is
 * set up and again at each TIME_CHECK notice; fresh_cview then puts in the panel that panel_now
 * picks from the run's times and the proxy's status.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { SUIT_NEEDS } from '#pvp/common/rival_suit'
import { BasicUI } from '#ui/base/BasicUI'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { Avatar } from '#ui/clothes/Avatar'
import { season_phase } from '../state/climb/Season'
import { TOWER_SEASON } from '../state/season_rules'
import { PickStarJingJiUI } from './PickStarJingJiUI'
import { PickStarMRTUI } from './PickStarMRTUI'
import { PickStarShowUI } from './PickStarShowUI'

/**
 * The times come before the status: without a run, or outside it, the hall of fame is taken
 * whatever jj_activityStatus says. Both ends belong to the run, so at exactly show_endTime the
 * status still decides.
 */
function panel_now(): typeof PickStarMRTUI | typeof PickStarShowUI | typeof PickStarJingJiUI {
  const run = retrv('Acty2Proxy').get_acty(TOWER_SEASON)
  const { jj_activityStatus } = retrv('PickStarProxy')
  if (!run || Tools.s_time < run.startTime || Tools.s_time > run.show_endTime) return PickStarMRTUI
  return jj_activityStatus === season_phase.results ? PickStarShowUI : PickStarJingJiUI
}

/** The tower's arena: the season, its results, or between two seasons the hall of fame. */
export class SeasonUI extends BasicUI {
  static override readonly S_NAME = 'SeasonUI'
  static readonly NEEDS = [...Avatar.NEEDS, ...SUIT_NEEDS, 'api.HYSZCONFIG', 'api.KFJJCCSJJ'] as const

  override pre_init(): void {
    this.left = 0
    this.right = 0
    this.top = 0
    this.bottom = 0
    const ask = (): void => Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_MAIN })
    this.oz_mediator(new OZSimpleMediator(this))
    // Dawn brings new opponents, and at midnight a season begins or ends.
    this.oz_mediator({ listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK], handleNotification: ask })
    ask()
  }

  readonly by_name = true

  /** The season's state has come. */
  fresh_cview(): void {
    // The panel is built anew even if its kind stays the same, so state held by the old one, such
    // as touch being switched off, goes with it.
    const Panel = panel_now()
    this.removeChildren()
    this.addChild(new Panel())
  }
}
