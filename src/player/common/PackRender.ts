import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { is_precious_fragment } from '../state/bag_tabs'

/** A cell of a bag, grey for what she lacks. Precious fragments have a dot when they are enough to make their thing. */
export class PackRender extends GeneralRender {
  static override readonly S_NAME: string = 'PackRender'

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { id, num, grayfy } = this.data ?? {}
    oz_grayfy(this, !grayfy)
    const item = id ? ApiTool.getItem(id) : undefined
    if (item && is_precious_fragment(item)) set_tishi(this, retrv('PackProxy').check_spian_khc(item.id, Number(num)))
  }
}
