/*
 * Runs the raising screen for the owned beasts: a list to choose from, tabbed pages for the chosen
 * beast, its equipment and its secret skills. The order of the ids is fixed on opening, and the
 * index selected in the list decides which record is current. Choosing a beast or a tab and
 * refreshing from outside lead to one redraw, which reads the records anew and hands texts,
 * requests and page content to the companion part. That part must have its list filled before a
 * beast can be selected, so the opening follows that order.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { ListEvent } from '#engine/kit/ListEvent'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { view } from '#ui/base/view'
import { GSSRender } from '#ui/cells/GSSRender'
import { is_low } from '#wardrobe/common/GrowthPageUI'
import { ARMED, beast_row } from '../state/guardians/lines'
import { beast_picture } from '../state/guardians/looks'
import type { GuardRecord } from '../state/guardians/records'
import { BEAST_PAGES, SECRETS } from './beast_pages'
import { beast_card, in_order } from './choices'
import { GuardEquipIconUI, open_slot, type Slot } from './GuardEquipIconUI'
import skin from './GuardScreen.skin.xml'
import { ShenJueRender, secrets_of } from './ShenJueRender'

/** What an icon of equipment takes of the height, and what stands above and below them; less on a low stage. */
const ICON = 104
const AROUND = 858
const AROUND_LOW = 798

/**
 * Fetched at each use, so the screen keeps no copy of the beast records.
 */
const temple = () => retrv('TempleProxy')

interface GuardParam {
  id?: number | undefined
  /** The scene that has opened it, if not that of all beasts. */
  from?: string
}

/** Where she raises her guardian beasts, and lets one of them assist her heroes. */
export class GuardScreen extends view(skin)<GuardParam | undefined> {
  /** In the order in which they stood when she came. */
  private beasts: number[] = []

  private get current(): GuardRecord | undefined {
    // The list holds the selection and this only translates it. An index outside the array gives
    // id 0, and the callers must allow for no record being found.
    return temple().guard_infos[this.beasts[this.companion.select_list.selectedIndex] ?? 0]
  }

  override init_view(): void {
    const { companion, equip_list, secret_list, title_ui } = this
    this.beasts = in_order()
    companion.select_list.renderer = GSSRender
    equip_list.renderer = GuardEquipIconUI
    secret_list.renderer = ShenJueRender
    const icons = ApiTool.getAPI('BEAST_EQUIP').length
    this.oz_fit((height) => {
      this.currentState = is_low(height) ? 'low' : ''
      // Rows are rounded down and columns up, so that every icon has a place. If a height of 1280
      // is not low, (1280 - 858) / 104 gives 4 rows, and 10 icons then need 3 columns.
      const rows = Math.floor((height - (is_low(height) ? AROUND_LOW : AROUND)) / ICON)
      if (equip_list.layout instanceof TileLayout) equip_list.layout.columns = Math.ceil(icons / rows)
    })
    title_ui.add_sm_btn(sm_type.guardian)
    this.oz_evter(title_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(companion.select_list, 'itemTap', () => this.fresh_cview())
    this.oz_evter(equip_list, 'itemTap', ({ item }: ListEvent<Slot>) => item && open_slot(item))
    this.oz_evter(secret_list, 'itemTap', ({ item }: ListEvent<{ id: number }>) => {
      // The popup is given the beast that is current at the time of the tap, not the one that was
      // current when the listener was set.
      if (item && this.current) Tools.pop_view('GuardSJueAlert', { beast_id: this.current.id, secret_id: item.id })
    })
    companion.on_tab = () => this.fresh_cview()
    this.fresh_list()
    // The list is filled just before, so the index has something to point at. An id that is
    // missing or not among the beasts gives -1, which becomes the first place.
    companion.select_list.selectedIndex = Math.max(0, this.beasts.indexOf(Number(this.adata?.id)))
    this.fresh_cview()
  }

  override way_back(): GuardParam {
    // The id of the beast now chosen replaces the one she came with, while from is kept, so coming
    // back shows the same beast and still leads to the same place.
    return { ...this.adata, id: this.current?.id }
  }

  override fresh_cview(): void {
    this.fresh_list()
    const { current, companion } = this
    const beast = current && beast_row(current.id)
    if (!current || !beast) return
    const { id, level, star, talent_star, is_assist } = current
    // The beast that assists at present. The question is asked only if there is one and it is not
    // this one, because then the new choice takes its place; without a helper no question is set.
    const helper = beast_row(temple().guard_assist_id)
    companion.set_data({
      name: beast.name,
      level: `${Lang.dji}${level} · ${Lang.zizhi}${beast.Talent2}`,
      picture: beast_picture(id),
      locked: false,
      stars: Tools.get_xw_star_style({ talent_star }, { num: star, total: OZ_COMMON.HP_LEVEL }),
      assist: {
        on: !!is_assist,
        question: helper && !is_assist ? Tools.format(Lang.guard31, helper.name, beast.name, Lang.guard10) : undefined,
        request: { t: OZ_NETS.CS_GUARD_USE, beast_id: id, is_cancel: is_assist ? 1 : 0 },
      },
      reset: {
        label: Lang.guard62,
        refusal: level < 2 ? Lang.guard63 : undefined,
        question: Tools.format(Lang.guard64, beast.name, level),
        request: { t: OZ_NETS.CS_GUARD_LVCZ, beast_id: id },
      },
      tabs: BEAST_PAGES.map(({ txt, dot }, type) => ({ txt: txt(), type, ts: Tools.get_tishi(dot?.(id) ?? '') })),
      // The page is built on demand from the tab, with the beast and record of this redraw. An
      // unknown tab gives an empty page.
      page: (tab) => BEAST_PAGES[tab]?.page(beast, current) ?? {},
    })
    this.equip_list.visible = beast.Talent >= ARMED
    this.equip_list.data = ApiTool.getAPI('BEAST_EQUIP').map((row) => ({ row, beast_id: id }))
    this.secret_s.visible = companion.tab === SECRETS
    this.secret_list.data = secrets_of(current)
  }

  private fresh_list(): void {
    const { select_list } = this.companion
    // The index is kept aside and written back once the data is replaced, because current depends
    // on it: a lost selection would switch the whole screen to another beast.
    const { selectedIndex } = select_list
    select_list.data = this.beasts.map((id) => ({
      ...beast_card(id),
      lv: temple().guard_infos[id]?.level,
      tishi: Tools.get_tishi(`risk_tm_guard_${id}_py_star`),
    }))
    select_list.selectedIndex = selectedIndex
  }

  private leave(): void {
    // With a from the way leads back to that scene; otherwise to the wheel of beasts, turned to
    // the one that was open here.
    const { from } = this.adata ?? {}
    if (from) LayerManager.return_to(from)
    else router.check_screen('GuardJSScreen', { toid: this.current?.id })
  }
}
