/*
 * Shows one of several paged lists of players or raids, chosen by the tabs. The number of the
 * chosen list is kept as ld_type in LueDuoProxy, not here, so it outlives the screen and can be
 * set before it opens. A tab either redraws from rows already held or asks for the list, whose
 * arrival comes back as a notice to fresh_cview.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { POINTS } from '../state/plunder/rules'
import skin from './LDOtherScreen.skin.xml'
import { LDRecordRender } from './LDRecordRender'
import { LueduoRender } from './LueduoRender'

const RECORDS = 2
/** What she sees of a palace before she raids it. */
const VISITED = ['YXDianScreen', 'LDOtherZNScreen']

const plunder = () => retrv('LueDuoProxy')

/** Whom she might plunder, her enemies, who has raided her, and who has a price on her head. */
export class LDOtherScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.TAIMIAO', 'api.LDVIPLIMIT', 'api.TXNAME', 'api.JINJI']

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () =>
      Tools.scene_change('LDMainScreen', { net: [{ t: OZ_NETS.CS_LUEDUO_MINE, type: 1 }] }),
    )
    this.oz_evter(this.fresh_b, 'touchTap', () => plunder().fresh_list())
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.FRESH_LUEDUO_LIST]: () => this.fresh_cview(),
        [OZ_NOTICE.LLD_NUM_CHANGED]: () => this.fresh_points(),
      }),
    )
    this.tab_ui.set_list({ data: Lang.plunder_tabs.map((txt: string) => ({ txt })) }, (place) => this.turn_to(place))
    this.fresh_cview()
    // On the way back from a look into the palace, the window about that player opens again, so
    // she can go on to the raid.
    if (VISITED.includes(AppConfig.PREV_SCENE_ID)) Tools.pop_view('LDDRAlert')
    plunder().check_fl()
  }

  override fresh_cview(): void {
    const { paged, place } = this
    const { lists, is_resting, chouren, xiuyang } = plunder()
    const list = lists[place]
    if (!list) return
    // Read before the rows are set, because on_rows below overwrites list.page with the page then
    // shown. The last line of the method uses this copy to return to where she was.
    const { page } = list
    this.tab_ui.selectedIndex = place
    this.fresh_points()
    const hint: string = Lang.plunder_hints[place] ?? ''
    const done = (): void => this.fresh_cview()
    this.hint_t.set_data({ until: is_resting ? xiuyang : 0, text: Lang.ld149, over: hint, done })
    paged.list.renderer = place === RECORDS ? LDRecordRender : LueduoRender
    paged.empty = Lang.plunder_none[place] ?? ''
    paged.refreshSkin()
    paged.on_rows = () => {
      list.page = paged.page
    }
    // while she rests, her enemy comes first
    const pinned = !place && is_resting && chouren ? [chouren] : []
    const rows = (wanted: number) => {
      const own = list.rows(wanted)
      // A page not yet held stays undefined, so that it can be asked for. With enemy 7 pinned, the
      // rows 3, 7, 9 become 7, 3, 9: he leads, and is not listed twice. With nobody pinned the
      // filter lets every row pass.
      return own && [...pinned, ...own.filter(({ user_id }) => user_id !== chouren?.user_id || !pinned.length)]
    }
    paged.set_data({ count: list.count, ask: list.ask, rows })
    if (paged.page !== page) paged.turn_to(page)
  }

  private get place(): number {
    // A negative ld_type counts as the first list.
    return Math.max(0, plunder().ld_type)
  }

  private fresh_points(): void {
    this.ldd_t.text = `${plunder().lueduo}/${POINTS.most}`
  }

  private turn_to(place: number): void {
    plunder().ld_type = place
    if (plunder().lists[place]?.rows()) this.fresh_cview()
    else plunder().fresh_list()
  }
}
