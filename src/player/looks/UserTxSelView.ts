/*
 * Gathers all looks and the places at home under tabs, with a preview of what she wears. The tab's
 * index is also the kind passed to look_entries, and the index after the last kind stands for
 * places. Three lists share the room, and a refresh fills only the visible one. Avatars, frames
 * and places open a detail pop-up when tapped, while the rows of the other kinds carry their own
 * button.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { LOOKS } from '../state/looks'
import { type LookEntry, look_entries, type SceneEntry, scene_entries } from './entries'
import { UserQpSelRender } from './UserQpSelRender'
import { UserSceneSelRender } from './UserSceneSelRender'
import { UserTxSelRender } from './UserTxSelRender'
import skin from './UserTxSelView.skin.xml'

const FRAMES = 1

/** Everything that she can show herself with. The way back leads to her own page. */
export class UserTxSelView extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.TXNAME', 'api.SCENE', `data.${OZ_NETS.CS_TOUXIANG_INFO}`]

  override fullcover = true

  override init_view_by_type(): void {
    const { tx_list, qp_list, scene_list, title_bar, tab_ui } = this
    // The position of a name becomes its tab, so the names must keep the order of LOOKS, with
    // places last.
    const data = Lang.znq00003.map((txt: string, type: number) => ({ txt, type }))
    title_bar.btitle = Lang.usertxsel_title
    tx_list.list.renderer = UserTxSelRender
    qp_list.list.renderer = UserQpSelRender
    scene_list.list.renderer = UserSceneSelRender
    tab_ui.set_list({ data }, () => this.tab_click())
    this.oz_evter(title_bar, 'touchTap', this.close_pop)
    this.oz_evter(
      tx_list.list,
      'itemTap',
      ({ item }: ListEvent<LookEntry>) => item && Tools.pop_view('UserTxDetail', item),
    )
    this.oz_evter(
      scene_list.list,
      'itemTap',
      ({ item }: ListEvent<SceneEntry>) => item && Tools.pop_view('UserSceneDetail', item),
    )
    this.fresh_cview()
  }

  /**
   * Refills the current tab without turning the page, so she stays where she was after putting
   * something on.
   */
  override fresh_cview(): void {
    const tab = this.tab_ui.selectedIndex
    const scenes = tab === LOOKS.length
    this.worn_g.visible = !scenes
    // Tabs 0 and 1 share tx_list; from 2 up to the last kind it is qp_list, and after that the
    // places.
    this.tx_list.visible = tab <= FRAMES
    this.qp_list.visible = tab > FRAMES && !scenes
    this.scene_list.visible = scenes
    if (scenes) this.scene_list.set_data(scene_entries(false))
    else this[tab > FRAMES ? 'qp_list' : 'tx_list'].set_data(look_entries(tab))
    this.show_worn()
  }

  private tab_click(): void {
    this.fresh_cview()
    // Runs after the refill, so the page is turned on the new entries. The hidden lists go back to
    // page 1 as well.
    for (const paged of [this.tx_list, this.qp_list, this.scene_list]) paged.turn_to(1)
  }

  /**
   * Reads the proxy and not the entries, so the preview also covers kinds whose tab is not open.
   */
  private show_worn(): void {
    const { user_avatar, user_txkuang, user_vipframe, user_grade_id, user_qpao, user_title } = retrv('GameProxy')
    this.tx_ui.set_data([user_avatar, user_txkuang])
    this.tx_ui.set_vipframe(user_vipframe)
    this.tx_ui.set_grade(user_grade_id)
    this.qp.set_qp(user_qpao)
    this.title_ui.set_data(user_title)
  }

  private close_pop(): void {
    this.close_self()
    // Asks for her own player info once this view is closed; the answer brings back her page,
    // MyInfoView.
    Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: Main.USER_ID ?? 0 })
  }
}
