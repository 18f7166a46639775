/*
 * Lists the voice lines of one hero by joining the HEROSY rows with the states held in
 * hero_sy_info. The count and the order both come from that joined state, and each row then draws
 * itself and handles its own taps.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './TuJianShiCongAlert.skin.xml'
import { TuJianShiCongSoundRender } from './TuJianShiCongSoundRender'

/** What a hero has to say. */
export class TuJianShiCongAlert extends popup(skin)<{ mid: Id; type?: string }> {
  static override readonly oz_support = () => ['api.HEROSY', 'api.JFENGAWARD']
  static override readonly oz_pictures = ({ mid }: { mid: Id }) => [Tools.get_mn_res(mid, 'lh')]

  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    const mid = Number(this.adata.mid)
    const known = retrv('PalaceProxy').hero_sy_info[mid] ?? {}
    // A line with no known state gets -1, which the row shows as locked.
    const lines = (ApiTool.getAPINodes('HEROSY', { hero_id: mid }) ?? []).map(({ id, voice_desc: name }) => {
      return { id, mid, name, state: known[id] ?? -1 }
    })
    this.figure_p.source = Tools.get_mn_res(mid, 'lh')
    this.name_t.text = hero_name(mid)
    // Only states above 0 count as heard: states 2, 1 and -1 give 2/3.
    this.count_t.text = `${Lang.cjg0006[0]}${lines.filter(({ state }) => state > 0).length}/${lines.length}`
    this.list.renderer = TuJianShiCongSoundRender
    // The highest state comes first, so new lines (2) lead and locked ones (-1) close the list.
    // The sort changes only the array made above.
    this.list.data = lines.sort((a, b) => b.state - a.state)
    this.oz_evter(this.back_b, 'touchTap', () => this.close_self())
  }
}
