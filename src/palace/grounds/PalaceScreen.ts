/*
 * Shows the houses of one palace at a time and leads to their pages. `palace_id` in PalaceProxy is
 * the shared state: a tap on a sign changes it, and `fresh_list` redraws everything from it.
 * Names, ways and dots come from `entries_of`, while positions come from `along_road` and the
 * screen's height. The same redraw answers the notices, a change of height and `fresh_cview`, so
 * it must bear being repeated.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ozbottom_type, tween_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { go, is_built, is_locked, scene } from '#ui/base/ways'
import type { HubBuildingUI } from '#ui/buttons/HubBuildingUI'
import { condition, NAME_IN, petals } from '#ui/hub/place'
import { along_road, type Rows } from '#ui/hub/road'
import { palace_dots } from '../state/dots'
import { PALACES } from '../state/seats'
import { entries_of, race_state } from './entries'
import { PalacebtnRender } from './PalacebtnRender'
import skin from './PalaceScreen.skin.xml'

/**
 * The keys name the buttons, as "pssb" plus key, and stand in rows along the road; a button is
 * shown when its key occurs in a row of the current table.
 */
const MAIN: Rows = [
  { yxd: 0, hzs: 0 },
  { nsf: 0, cjg: 0 },
  { yhyopen: 0, palatialgarden: 0 },
  { xyd: 0, smc: 0 },
]
const FURTHER: Rows = [{}, { yxd: 0 }, { hzs: 0, trade: 0 }]
/**
 * `trade` is the one key that MAIN lacks. A new house found only in FURTHER must be added here
 * too, or its button gets no tap and is never hidden.
 */
const KEYS = [...MAIN.flatMap(Object.keys), 'trade']

/** In these stories of the first guide she is not to stray. */
const GUIDED = ['m_yxd', 'm_yxd_scdj', 'guide_hzs']

/** The grounds of her palaces, one at a time. */
export class PalaceScreen extends view(skin) implements Mediator {
  static override readonly music = 'music4'
  static override readonly oz_support = () => ['api.HY_DISTRICT', 'api.JFENGAWARD', `data.${OZ_NETS.CS_HOUGONG_INFO}`]

  override screen_all = true
  private stage_height = 0

  override init_view(): void {
    const { palace_list, cxgsj_btn } = this
    this.ozbottomui.set_data(ozbottom_type.palace)
    this.ozbottomui.visible = !this.must_stay
    for (const key of KEYS) this.oz_evter(this.button(key), 'touchEnd', () => this.btn_click(key))
    palace_list.renderer = PalacebtnRender
    this.oz_evter(palace_list, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => this.show_palace(itemIndex))
    this.oz_evter(cxgsj_btn, 'touchTap', () => go(scene('CXGongScreen')))
    this.oz_tween(cxgsj_btn, { type: tween_type.customize, param: { type: 'btnshake', loop: true } })
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.addChild(petals())
    this.oz_mediator(this)
    // `init_view` draws the houses through this callback alone, since their places depend on the
    // height.
    this.oz_fit((height) => {
      this.stage_height = height
      this.fresh_list()
    })
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
  }

  listNotificationInterests(): readonly string[] {
    const { XIAOHONGDIAN, NEW_XIAOHONGDIAN, CHECK_NEWMODULAR, USER_LV_CHANGE } = OZ_NOTICE
    return [XIAOHONGDIAN, NEW_XIAOHONGDIAN, CHECK_NEWMODULAR, USER_LV_CHANGE]
  }

  handleNotification(): void {
    this.fresh_list()
  }

  override fresh_cview(): void {
    this.fresh_list()
  }

  /**
   * Read once, in `init_view`, so the bottom bar does not follow a guide that moves on while the
   * screen is open. A guide without a story id gives 'undefined', which is not in the list.
   */
  private get must_stay(): boolean {
    if (!is_guided()) return false
    return GUIDED.includes(String(ApiTool.getAPINode('GUIDEINFO', { id: retrv('GuideProxy').guide_id })?.jqid))
  }

  private button(key: string): HubBuildingUI {
    return this.parts[`pssb${key}`] as HubBuildingUI
  }

  /**
   * The entry is looked up at the moment of the tap, because the same button can lead elsewhere
   * after a change of palace.
   */
  private btn_click(key: string): void {
    const entry = entries_of(retrv('PalaceProxy').palace_id).find((each) => each.key === key)
    if (entry) go(entry.way)
  }

  /**
   * The index of the tapped sign is taken as the palace id, so PALACES has to list the ids 0, 1, 2
   * and so on in order.
   */
  private show_palace(palace: number): void {
    retrv('PalaceProxy').palace_id = palace
    this.fresh_list()
  }

  private fresh_list(): void {
    const { palace_id, max_palace_id, biaoji } = retrv('PalaceProxy')
    this.place_houses(palace_id)
    for (const { key, name, way, dots, waits } of entries_of(palace_id)) {
      const button = this.button(key)
      const open = !is_locked(way)
      button.name_t.text = name
      // The cheap tests come first: `waits` runs only for an open, built house without a lit dot.
      button.data = { key, img: '', ts: open && is_built(way) && (dots.some(Tools.get_tishi) || waits?.()) }
      button.set_visible(open)
      button.set_note(open ? '' : condition(way.module ?? ''))
      // This replaces the empty note set just before; a locked race keeps its opening condition
      // instead.
      if (open && key === 'smc') button.set_note(race_state())
    }
    this.palace_list.visible = Tools.check_fun_open(MODULE_NAME.yixi, false)
    this.palace_list.data = PALACES.slice(0, max_palace_id + 1).map((palace) => ({
      name: Lang.yxdbt0[palace],
      here: palace === palace_id,
      tishi: Tools.get_tishi(palace_dots.children(palace)),
    }))
    this.cxgsj_btn.visible = !!(biaoji[2] || biaoji[3]) && !OZ_MARK.IN_GUIDE
  }

  private place_houses(palace: number): void {
    const rows = palace ? FURTHER : MAIN
    const { low, size, names } = along_road(this.stage_height, rows)
    this.currentState = palace ? 'further' : ''
    // `fresh_list` goes through the current palace's entries only, so buttons of the other layout
    // are hidden here, before the locks are applied.
    for (const key of KEYS) this.button(key).visible = rows.some((row) => key in row)
    for (const [key, y] of names)
      Object.assign(this.button(key), { y: y - NAME_IN, size, currentState: low ? 'low' : '' })
    // the courts are drawn where the houses stand; a further palace leaves the first row to the sky
    const feet = along_road(this.stage_height, MAIN).names.map(([, y]) => Math.round(y))
    // Houses side by side share a foot, and the Set leaves one court for both: feet of 300, 300,
    // 460, 460 give 300,460 in the main palace and 460 in a further one.
    const courts = [...new Set(feet)].slice(palace ? 1 : 0)
    this.bg_p.source = `palacebg${palace}_jpg${AppConfig.get_time_wish()}|feet:${courts}`
  }
}
