import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './FishKindRender.skin.xml'

/** What somebody has caught. */
export interface CaughtThing {
  picture: string
  name: string
  quality: number
}

/** A kind of fish is grey while she has caught none. */
export class FishKindRender extends row(skin)<Row<'FISHMONSTERTYPE'> | CaughtThing> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { data } = this
    const is_kind = 'type' in data
    this.fish_p.source = is_kind ? `fish${data.type}_png` : data.picture
    this.name_t.text = data.name
    oz_grayfy(this.fish_p, !is_kind || !!retrv('HeroProxy').fishing_data[data.type])
  }
}
