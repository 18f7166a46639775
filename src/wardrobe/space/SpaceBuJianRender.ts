import { Lang } from '#core/tables/Lang'
import { oz_grayfy } from '#ui/buttons/grey'
import { styled } from '#ui/theme/styled'
import { type ClothCard, ClothCardRender } from '../common/ClothCardRender'

export interface SpacePiece extends ClothCard {
  cloth_id: number
  /** 0 while she lacks it. */
  qianghua: number
}

/** A piece of a suit of space, with its level. */
export class SpaceBuJianRender extends ClothCardRender<SpacePiece> {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    styled(this.name_t, 'count')
    const { qianghua = 0 } = this.data ?? {}
    oz_grayfy(this.icon_p, qianghua > 0)
    this.name_t.text = qianghua ? `${qianghua}${Lang.ji}` : Lang.space_missing
  }
}
