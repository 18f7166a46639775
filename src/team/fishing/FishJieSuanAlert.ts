/*
 * Shows what was caught by those in the pond, one row for each of them, and leaves the room on
 * closing.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './FishJieSuanAlert.skin.xml'
import { FishJieSuanRender } from './FishJieSuanRender'

/** The end of a pond: closing it, she leaves. */
export class FishJieSuanAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.FISHMONSTER', 'api.FISHMONSTERTYPE']

  override init_view_by_type(): void {
    const { jiesuan_data } = retrv('TeamFishProxy')
    // Whoever caught nothing is dropped, as FishJieSuanRender needs a first entry to take the name
    // from.
    const mates = Object.values(jiesuan_data).filter(({ length }) => length)
    this.mate_list.renderer = FishJieSuanRender
    this.mate_list.data = mates
    this.mate_list.present = mates.length > 0
    this.none_t.present = !mates.length
  }

  override close_self(): void {
    // The room is forgotten before fresh data is asked for; the scene changes last, and just if
    // she is still at the pond.
    retrv('TeamFishProxy').forget_room()
    Tools.cs_data({ t: OZ_NETS.CS_ZDDY_INIT })
    super.close_self()
    if (AppConfig.CURR_SCENE_ID === 'FishScreen') Tools.scene_change('TeamFishScreen')
  }
}
