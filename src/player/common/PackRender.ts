import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { set_tishi } from '#ui/buttons/red_dot'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { is_precious_fragment } from '../state/bag_tabs'

/** A cell of a bag. Precious fragments have a dot when they are enough to make their thing. */
export class PackRender extends GeneralRender {
  static override readonly S_NAME: string = 'PackRender'

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { id, num } = this.data ?? {}
    const item = id ? ApiTool.getItem(id) : undefined
    if (item && is_precious_fragment(item)) set_tishi(this, retrv('PackProxy').check_spian_khc(item.id, Number(num)))
  }
}
