import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './FishKindRender.skin.xml'

/** Grey while she has caught none, unless somebody shows her own. */
export class FishKindRender extends row(skin)<Row<'FISHMONSTERTYPE'> & { caught?: true }> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, name, caught } = this.data
    this.fish_p.source = `fish${type}_png`
    this.name_t.text = name
    oz_grayfy(this.fish_p, caught || !!retrv('HeroProxy').fishing_data[type])
  }
}
