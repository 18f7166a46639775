/*
 * Shows the portrait and name of one hero and opens HeroInfoView on a tap. The listener is set
 * once and reads this.data when tapped, so it follows the row when its data changes.
 */
import { hero_name } from '#core/battle/lookup'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './ActyWSHeroRender.skin.xml'

/** One of the peerless. A tap tells who it is. */
export class ActyWSHeroRender extends row(skin)<Row<'WUSSHOW'>> {
  override init_render(): void {
    this.scalefy(this)
    this.oz_evter(this, 'touchTap', () => this.data && Tools.pop_view('HeroInfoView', { hero: this.data.hero_id }))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero_id } = this.data
    this.face_p.source = Tools.get_mn_res(hero_id, 'tx')
    this.name_t.text = hero_name(hero_id)
  }
}
