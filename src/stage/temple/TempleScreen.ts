/*
 * Shows her rank and the trials of the temple and leads on to ranks, worship, guardians and the
 * sweep. init_view ties the taps and draws once, and fresh_cview redraws the whole from the
 * proxies. Notices about red dots take a shorter way through handleNotification to fresh_dots,
 * which leaves texts and trials as they are.
 */
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { temple_dots } from '../state/dots'
import { WORSHIPPER } from '../state/guardians/adds'
import { beast_picture } from '../state/guardians/looks'
import { get_xianlevel_str, rank_name, rank_row } from '../state/temple/rank_rules'
import { TempleFbRender, type TrialCell } from './TempleFbRender'
import skin from './TempleScreen.skin.xml'
import { trial_cells } from './trial_cells'

const GUARDIANS = 'risk_tm_guard'

/** The temple, from which ranks, worship, trials and guardian beasts are reached. */
export class TempleScreen extends view(skin)<undefined> implements Mediator {
  static override readonly music = 'music2'
  /**
   * The table names are spread into entries such as api.TAIMIAO, next to the answer of the
   * temple's main request.
   */
  static override readonly oz_support = () => [
    ...['TAIMIAO', 'TAIMIAOTEST', 'TAIMIAOTESTSTAGE', 'GUARD'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_TEMPLE_MAIN}`,
  ]

  override init_view(): void {
    this.title_ui.btitle = Lang.taimiao_list[0]
    this.trial_list.renderer = TempleFbRender
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.scene_change('TempleListScreen'))
    this.oz_evter(this.worship_b, 'touchTap', this.worship)
    this.oz_evter(this.guard_b, 'touchTap', () => Tools.scene_change('GuardJSScreen'))
    this.oz_evter(this.sweep_b, 'touchTap', () => Tools.pop_view('TempleYJSLAlert'))
    this.oz_evter(this.trial_list, 'itemTap', ({ item }: ListEvent<TrialCell>) => item && this.enter_trial(item))
    this.oz_mediator(this)
    this.fresh_cview()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.XIAOHONGDIAN, OZ_NOTICE.NEW_XIAOHONGDIAN]
  }

  handleNotification(): void {
    // Neither the kind of the notice nor its content matters, because the dots are asked for anew.
    this.fresh_dots()
  }

  override fresh_cview(): void {
    const rank = retrv('GameProxy').user_xlv
    // Above the last rank there is no row, and the line about the next rank stays empty.
    const next = rank_row(rank + 1)
    this.rank_t.text = rank_name(rank)
    this.grade_t.text = get_xianlevel_str(rank)
    this.next_t.text = next ? Tools.format(Lang.tm_next, next.name, next.limit) : ''
    // Number 1 gives the picture while no guard_assist_id is set.
    this.beast_p.source = beast_picture(retrv('TempleProxy').guard_assist_id ?? 1)
    this.trial_list.data = trial_cells()
    this.fresh_dots()
  }

  /**
   * Covers the three dots outside the list; the cells of the trials set their own when their data
   * changes.
   */
  private fresh_dots(): void {
    set_tishi(this.rank_b, Tools.get_tishi(temple_dots.rank))
    set_tishi(this.worship_b, Tools.get_tishi(temple_dots.worship))
    set_tishi(this.guard_g, Tools.get_tishi(GUARDIANS))
  }

  /** There are no pools of worship before their beast lives here. */
  private worship(): void {
    if (retrv('TempleProxy').guard_infos[WORSHIPPER]) Tools.scene_change('TempleJBScreen')
    else Tools.pop_view('TempleJBaiPop')
  }

  private enter_trial({ id, suo, xlv }: TrialCell): void {
    // suo was worked out when the cells were built. A closed trial is answered with the same words
    // that its cell shows, and an open one only sends a request for its details.
    if (suo) Tools.float(rank_name(xlv) + Lang.templetest001)
    else Tools.cs_data({ t: OZ_NETS.CS_TEMPLE_FB_INFO, type: id })
  }
}
