/*
 * Lists the places in space and opens the details of the one tapped. The entries are built from
 * the proxy on opening and on each refresh, and closing the pop-up reports a change of state.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { type SceneEntry, scene_entries } from './entries'
import skin from './SceneSelect.skin.xml'
import { UserSceneSelRender } from './UserSceneSelRender'

/** The places behind her space clothes. */
export class SceneSelect extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.SCENE', `data.${OZ_NETS.CS_TOUXIANG_INFO}`]

  override fullcover = true

  override init_view_by_type(): void {
    const { list } = this.paged
    this.title_bar.btitle = Lang.scene11
    list.renderer = UserSceneSelRender
    this.oz_evter(this.title_bar, 'touchTap', () => this.close_self())
    // The tapped entry itself becomes the detail pop-up's data, with its lock and select as they
    // were when the list was built. A tap that carries no item does nothing.
    this.oz_evter(list, 'itemTap', ({ item }: ListEvent<SceneEntry>) => item && Tools.pop_view('UserSceneDetail', item))
    this.oz_evter(this.effect_b, 'touchTap', () => Tools.pop_view('TYEFAlert'))
    this.fresh_cview()
  }

  /**
   * Builds new entries instead of patching old ones, so a place just unlocked also moves up among
   * her own.
   */
  override fresh_cview(): void {
    this.paged.set_data(scene_entries(true))
  }

  override on_remove(): void {
    state_changed()
  }
}
