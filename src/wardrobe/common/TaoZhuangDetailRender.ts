import { retrv } from '#core/facade/proxies'
import { oz_grayfy } from '#ui/buttons/grey'
import { ClothCardRender } from './ClothCardRender'

/** A piece of a suit, and whether she has it. */
export class TaoZhuangDetailRender extends ClothCardRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const owned = !!retrv('ClothesProxy').get_cloth_detail(this.data?.cloth_id ?? 0)
    this.on_p.visible = owned
    oz_grayfy(this.di_p, owned)
  }
}
