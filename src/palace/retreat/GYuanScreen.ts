/*
 * Shows the garden's guests in pages, with the seats and the ways to collect, move in and hold the
 * banquet. Each redraw reads `GYuanProxy` afresh, filters it by the static `_shaixuan` and hands
 * the cards a function that builds one page at a time. Notices about seats and dots, and a new
 * filter, lead to the same redraw.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { ShaiXuanAlert } from '#ui/alerts/ShaiXuanAlert'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { FeiziRender } from '../common/FeiziRender'
import { RETREAT_DOTS } from '../state/gardens/dots'
import { any_picked, type KinFilter, passes } from '../state/kin_filter'
import { card_of, GYuanRender } from './GYuanRender'
import skin from './GYuanScreen.skin.xml'
import { buy_seat, seats_text } from './seats'

/** The palatial garden: who rests there from palace life. */
export class GYuanScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...[...FeiziRender.TABLES, 'api.GYUANSEAT', 'api.HY_DISTRICT', 'api.ZHAOJIANSCENE'],
    `data.${OZ_NETS.CS_GONGYUAN_DATA}`,
  ]

  /** It outlasts a visit to one of them. */
  static _shaixuan: KinFilter | null = null

  /**
   * The filter scene and the renderer must be set before the closing `fresh`, which fills the list
   * for the first time.
   */
  override init_view(): void {
    const { cards, back_ui } = this
    cards.filter = Sx_Scene.yhy_yzp
    cards.paged.list.renderer = GYuanRender
    const taps = [
      [back_ui.back_b, () => this.leave()],
      [this.seats_b, buy_seat],
      [this.banquet_b, () => Tools.scene_change('HJJYScreen')],
      [this.collect_b, () => Tools.cs_data({ t: OZ_NETS.CS_GONGYUAN_HX })],
      [this.move_b, () => Tools.pop_view('GYuanAlert')],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    const fresh = () => this.fresh_cview()
    const { FRESH_GYUAN_SEAT, FRESH_GYUAN_MAXSEAT, XIAOHONGDIAN } = OZ_NOTICE
    this.oz_mediator(on_notices({ [FRESH_GYUAN_SEAT]: fresh, [FRESH_GYUAN_MAXSEAT]: fresh, [XIAOHONGDIAN]: fresh }))
    fresh()
  }

  override fresh_cview(news?: 'azhi'): void {
    const { role_arr } = retrv('GYuanProxy')
    const shown = role_arr.filter((who) => passes(who, GYuanScreen._shaixuan))
    const size = OZ_COMMON.PAGE_NUM
    // Pages count from 1: with 10 to a page, page 2 takes places 10 to 19. Cards are built when a
    // page is asked for, so their dots are of that moment.
    const rows = (page: number) => shown.slice((page - 1) * size, page * size).map(card_of)
    this.cards.set_data(
      { count: Math.ceil(shown.length / size), rows },
      any_picked(GYuanScreen._shaixuan) ? Lang.hg0380 : Lang.retreat_empty,
    )
    this.seats_t.text = seats_text()
    set_tishi(this.collect_b, Tools.get_tishi(RETREAT_DOTS.wine))
    set_tishi(this.banquet_b, Tools.get_tishi(RETREAT_DOTS.level) || Tools.get_tishi(RETREAT_DOTS.star))
    if (news === 'azhi') Tools.float(Lang.gyuan017)
  }

  /**
   * The list is redrawn before turning, so page 1 is taken from the new selection. Staying on a
   * later page could leave her beyond its end.
   */
  override fresh_sx(filter: KinFilter): void {
    GYuanScreen._shaixuan = filter
    this.fresh_cview()
    this.cards.paged.turn_to(1)
  }

  /**
   * Going back to the palace is what drops the filter; visits to a member or the banquet keep it.
   * The alert is told as well, so that its marks don't outlive the filter.
   */
  private leave(): void {
    GYuanScreen._shaixuan = null
    ShaiXuanAlert.need_clear = true
    Tools.scene_change('PalaceScreen')
  }
}
