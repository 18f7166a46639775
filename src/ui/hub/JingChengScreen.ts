/*
 * Draws a city of buildings and keeps their dots, notes and sizes up to date. init_view connects
 * the taps, the stage, the timer and the notifications, and then shows what waits at entry: a
 * pop-up and up to two badges. Later a new stage height runs fit, each minute runs fit and
 * check_open, and a notification runs fresh_tab and check_open. Where a building leads and what
 * waits in it is decided in buildings.ts, its place in the layout by along_road.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { frame_dots } from '#core/names/dots'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { noticeUItype, ozbottom_type } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import type { AnyView, ViewName } from '#core/views/names'
import { view } from '#ui/base/view'
import { go } from '#ui/base/ways'
import type { HubBuildingUI } from '#ui/buttons/HubBuildingUI'
import { UnionTrialNoticeUI } from '#ui/text/UnionTrialNoticeUI'
import { BUILDINGS, type Building, leads_in, waits } from './buildings'
import skin from './JingChengScreen.skin.xml'
import { condition, NAME_IN, petals } from './place'
import { along_road } from './road'
import { season_note } from './seasons'

interface HubParam {
  /** A pop-up that opens at once. */
  pop_data?: { name: ViewName; param?: unknown }
}

type Badge = Parameters<UnionTrialNoticeUI['set_data']>[0]

const S_NAME = 'JingChengScreen'
const MINUTE = 60_000
/** As the layout names them. */
const HOUSES = ['pagoda', 'temple', 'teahouse', 'hall', 'arena', 'gate', 'camp', 'garden']
/** The event of the channel that may be shared from here. */
const SHARED = 5

/** The adventure hub: a city whose buildings lead to everything that is fought or explored. */
export class JingChengScreen extends view(skin)<HubParam | undefined> implements Mediator {
  static override readonly music = 'music2'

  /** The grounds, and the houses on them. */
  static override readonly oz_pictures = () =>
    ['scene-grounds_jpg', ...HOUSES.map((form) => `house-${form}_png`)].map((key) => key + AppConfig.get_time_wish())

  override screen_all = true
  private readonly pssbs = BUILDINGS
  /**
   * The last height that oz_fit has told, kept because the timer runs fit again without a height
   * of its own.
   */
  private stage_height = 0

  override init_view(): void {
    this.ozbottomui.set_data(ozbottom_type.risk)
    // The way is looked up at the tap, so a building that opens later needs no new listener.
    for (const each of this.pssbs) this.oz_evter(this.button(each), 'touchEnd', () => this.btn_click(each))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_fit((height) => {
      this.stage_height = height
      this.fit()
    })
    this.addChild(petals())
    this.oz_mediator(this)
    this.oz_interval(this.fresh_hour, this, MINUTE)
    this.check_open()
    retrv('DataProxy').check_wbshare_info(SHARED)
    this.open_pop_data(this.adata)
    this.announce_stage()
    this.announce_trial()
  }

  listNotificationInterests(): readonly string[] {
    const { XIAOHONGDIAN, NEW_XIAOHONGDIAN, CHECK_NEWMODULAR, USER_LV_CHANGE, FRESH_VIEW } = OZ_NOTICE
    return [XIAOHONGDIAN, NEW_XIAOHONGDIAN, CHECK_NEWMODULAR, USER_LV_CHANGE, FRESH_VIEW]
  }

  handleNotification({ name, body, type }: Notification): void {
    // Only FRESH_VIEW is addressed to one view. The other notices pass whatever their type is,
    // since dots, modules and levels concern the city anyway.
    if (name === OZ_NOTICE.FRESH_VIEW && type !== S_NAME) return
    this.fresh_tab()
    this.check_open()
    // The body of this notice has the form of the entry parameter, so a pop-up can also be opened
    // in a city that is already shown.
    if (name === OZ_NOTICE.FRESH_VIEW) this.open_pop_data(body as HubParam)
  }

  private button({ key }: Pick<Building, 'key'>): HubBuildingUI {
    // The layout must have a part for each key: 'tm' is found as pssbtm.
    return this.parts[`pssb${key}`] as HubBuildingUI
  }

  /** What waits in the buildings. */
  fresh_tab(): void {
    for (const each of this.pssbs) {
      const { key, img } = each
      // Both must hold: a dot waiting in a building that the player can't enter stays dark.
      // leads_in comes first, so waits isn't asked for closed buildings.
      this.button(each).data = { key, img, ts: leads_in(each) && waits(each) }
    }
  }

  /** Which buildings the player may enter, and how their seasons stand. */
  check_open(): void {
    for (const each of this.pssbs) {
      const open = this.is_open(each)
      const button = this.button(each)
      button.set_visible(open)
      // An open building tells of its season, a closed one of what opens it. The note is set on
      // both branches, so the old one goes when a building changes sides.
      if (open) button.set_note(...season_note(each.key))
      else button.set_note(condition(each.module))
    }
  }

  private is_open({ key, module }: Building): boolean {
    // All three must be true to withhold the side stories; on any other channel the module alone
    // decides.
    const withheld = key === 'sidestory' && !!Tools.shh && AppConfig.OZTag === OZ_TAG.PF_ZJ_GAME
    return !withheld && Tools.check_fun_open(module, false)
  }

  private btn_click(building: Building): void {
    // Checked again at the tap, since the level or the guide may have changed since the last
    // refresh. Without `false` the check also tells the player why the building is closed, such as
    // from which level it opens.
    if (this.is_open(building)) go(building.way)
    else Tools.check_fun_open(building.module)
  }

  /** Shows a badge over the city; one of that type which is there goes instead. */
  fresh_notice(badge: Badge): void {
    // The type serves as the child's name, by which the badge is found again. As this is a switch,
    // a second call with the same type takes the badge away.
    const shown = this.bg.getChildByName(badge.type)
    if (shown) shown.removeSelf()
    else this.bg.addChild(new UnionTrialNoticeUI()).set_data(badge)
  }

  private announce_stage(): void {
    // The two badges have different types, so they can hang side by side.
    if (!Tools.get_tishi(frame_dots.raids)) return
    this.fresh_notice({ img: 'thing-banner_png', pos: { right: 295, top: 248 }, type: noticeUItype.kfjjc4 })
  }

  /** Her guild's trial calls her. */
  private announce_trial(): void {
    if (!find_proxy('UnionProxy')?.trial_call) return
    this.fresh_notice({ img: 'thing-drum_png', pos: { right: 318, top: 560 }, type: noticeUItype.uniontrial })
  }

  private open_pop_data(param?: HubParam): void {
    // Without a parameter, or with one that has no pop_data, nothing opens.
    if (param?.pop_data) Tools.pop_view(param.pop_data.name as AnyView, param.pop_data.param)
  }

  /** The city on this stage and at this hour. */
  private fit(): void {
    const { stage_height: height } = this
    const { low, size, names } = along_road(height)
    // along_road tells where the name of each building stands; the button itself begins NAME_IN
    // higher.
    for (const [key, y] of names)
      Object.assign(this.button({ key }), { y: y - NAME_IN, size, currentState: low ? 'low' : '' })
    this.bg_p.source = `scene-grounds_jpg${AppConfig.get_time_wish()}`
    // On a stage lower than GS_HEIGHT the grounds keep that height; on a higher one they grow with
    // it.
    this.bg_p.height = Math.max(OZ_COMMON.GS_HEIGHT, height)
    // init_view doesn't call fresh_tab itself: the dots of a new city are set here.
    this.fresh_tab()
  }

  /** Day turns into night, seasons begin and end. */
  private fresh_hour(): void {
    // fit changes the pictures and dots, check_open the notes and who may enter; neither covers
    // the other.
    this.fit()
    this.check_open()
  }
}
