/*
 * Lists the tracks of the guild and tells how many donations are left. Opening sets the renderer,
 * the hint and the way back to the main screen, then leaves the changing part to fresh_cview. The
 * list holds nothing but track numbers; each row fetches its own level and progress.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { union_jx_max } from '../state/tracks'
import { UnionJuanXianRender } from './UnionJuanXianRender'
import skin from './UnionJuanXianScreen.skin.xml'

const union = () => retrv('UnionProxy')

/** All that the guild builds with donations. */
export class UnionJuanXianScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.gonghui_config', `data.${OZ_NETS.CS_UNION_DONATE_INFO}`]

  override init_view(): void {
    this.list.renderer = UnionJuanXianRender
    this.hint_t.textFlow = Tools.setKeywordColor2(Lang.jz017, [colors.red, colors.red])
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('UnionMainScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.left_t.text = `${Lang.jz072} ${union().donations_left}/${OZ_COMMON.UNION_DONATE_TIMES}`
    // Places count from 0 and tracks from 1: a union_jx_max of 3 would give tracks 1, 2 and 3.
    this.list.data = Array.from({ length: union_jx_max }, (_, place) => ({ track: place + 1 }))
  }
}
