/*
 * Shows her villa either lived in or being furnished; whether the panel is visible tells which.
 * The function fresh_cview draws the head for the present state and, when she lives there, the
 * room with litter and gifts; the panel calls it back on its changes. She gets into furnishing by
 * furnish and out of it by live, after a save or when she leaves and gives up the draft.
 */
import { daynight } from '#core/config/daynight'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { type TabData, TabRender } from '#ui/controls/TabRender'
import { band_of, next_band } from '../state/villa/rules'
import skin from './BYScreen.skin.xml'

const villa = () => retrv('BieYuanProxy')

/** Levels of the zoom, the closest first. */
const CLOSEST = 2

/** Her villa: she lives there, tidies it, takes what the magpies bring, and furnishes it. */
export class BYScreen extends view(skin)<{ place?: number } | undefined> {
  static override readonly oz_support = () => [
    `data.${OZ_NETS.CS_BIEYUAN_MAIN}`,
    ...['FURNITURE', 'FURNITURERES', 'FURNITURE_SHOW_AWARDS', 'VIP'].map((table) => `api.${table}`),
  ]

  override init_view(): void {
    const { zoom_list, panel } = this
    this.lake_p.source = `scene-villa_jpg${daynight.get_time_wish()}`
    this.oz_evter(this.back_b, 'touchTap', this.leave)
    this.oz_evter(this.furnish_b, 'touchTap', () => this.furnish())
    this.oz_evter(this.shop_b, 'touchTap', () => Tools.pop_view('FurnitureShopAlert'))
    this.oz_evter(this.visit_b, 'touchTap', () => Tools.pop_view('BYHY', { net: [{ t: OZ_NETS.CS_BY_SUIJI }] }))
    this.oz_evter(this.log_b, 'touchTap', () => Tools.pop_view('BYLogAlert', { net: [{ t: OZ_NETS.CS_BY_LOG }] }))
    this.oz_evter(this.worth_b, 'touchTap', () => Tools.pop_view('BYInfoAlert'))
    // While she furnishes, the title is not the villa's name, and a tap on it does nothing.
    this.oz_evter(this.name_b, 'touchTap', () => panel.visible || Tools.pop_view('BYRenamePop'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('BYSMAlert'))
    zoom_list.rendererSkin = 'Slab'
    zoom_list.renderer = TabRender
    zoom_list.data = Lang.villa_zoom.map((txt: string): TabData => ({ txt }))
    // List and zoom run in opposite directions: level 0 is entry 2, level 2 is entry 0.
    zoom_list.selectedIndex = CLOSEST - this.by.zoomed
    this.by.on_zoom = (level) => {
      zoom_list.selectedIndex = CLOSEST - level
    }
    this.oz_evter(zoom_list, 'change', ({ itemIndex }: ListEvent) => this.by.zoom(CLOSEST - itemIndex))
    // The notice comes from FurnitureBuyAlert with the id of a bought piece, which goes straight
    // into her hand.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.IMMEDIATE_SET],
      handleNotification: ({ body }) => this.furnish((body as { id: number }).id),
    })
    // Must come before the first refresh, which reads it to choose the state.
    panel.visible = false
    this.fresh_cview()
    this.by.role_walk()
  }

  /** What has been saved is lived in from then on. */
  override fresh_cview(body?: unknown): void {
    const { by_data } = villa()
    if (!by_data) return
    // The panel is hidden first, so that the lines below already draw the villa as lived in.
    if (body === 'saved') this.live()
    const { name, sty, detail, rubbish, giftAwards } = by_data
    const furnishing = this.panel.visible
    // While she furnishes, the worth is that of the draft, so she sees it before she saves.
    const worth = furnishing ? this.panel.worth : sty
    const band = band_of(worth)
    this.title_t.fontFamily = furnishing ? 'title' : 'body'
    this.title_t.text = furnishing ? Lang.villa_doors.furnish : name
    // Needs the new text, since the pen stands 12 behind its end: a title 100 wide puts it at 360
    // + 50 + 12 = 422.
    this.pen_p.x = 360 + this.title_t.width / 2 + 12
    this.pen_p.visible = !furnishing
    this.worth_t.text = amount_text(worth)
    // Without a next band the bar is full, 1 of 1.
    this.bar.max = next_band(worth) ? (band?.max_sty ?? 1) : 1
    this.bar.value = next_band(worth) ? worth : 1
    this.home_g.visible = !furnishing
    // The room shows the draft now; going on would lay the saved layout over it.
    if (furnishing) {
      this.panel.fresh()
      return
    }
    this.by.set_data(detail)
    this.by.litter(rubbish)
    this.by.gifts(giftAwards)
  }

  /** With an id: that piece is in her hand. */
  private furnish(id?: number): void {
    // A second call while she furnishes keeps the draft and at most changes what is in her hand.
    const { panel, by } = this
    if (!panel.visible) {
      panel.visible = true
      // The panel is visible before this call because open calls back at once, and the refresh
      // must find her furnishing.
      panel.open(by, () => this.fresh_cview())
      by.zoom(1)
    }
    if (id) panel.hold(id)
    this.zoom_g.bottom = 440
    this.fresh_cview()
  }

  private live(): void {
    this.panel.visible = false
    this.zoom_g.bottom = 150
    this.by.set_data(villa().by_data?.detail)
    this.by.role_walk()
    this.by.zoom(0)
  }

  /**
   * She is asked only if the draft has changes; without any she goes back to living there, and
   * from there back to the scene before.
   */
  private leave(): void {
    if (!this.panel.visible) Tools.notice(OZ_NOTICE.SCENE_BACK)
    else if (this.panel.changed) Tools.ask_first(Lang.by0006, () => this.quit())
    else this.quit()
  }

  private quit(): void {
    this.live()
    this.fresh_cview()
  }
}
