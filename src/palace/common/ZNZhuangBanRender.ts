import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import skin from './ZNZhuangBanRender.skin.xml'

export interface Look {
  /** 0 is her own, the portrait `main_id`. */
  sharp_id: number
  main_id: number
  name: string
  _fontSize?: number
  shine_star?: number
  shine_talent_star?: number
}

const SHORT_NAME = 7

/** One of the looks that a child can wear. */
export class ZNZhuangBanRender extends row(skin)<Look> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { sharp_id, main_id, name, _fontSize, shine_star = 0, shine_talent_star = 0 } = this.data
    this.head.data = { avatar: sharp_id || main_id, shine_star, shine_talent_star }
    this.name_t.text = sharp_id ? name : Lang.tx050
    this.name_t.size = _fontSize ?? (name.length > SHORT_NAME ? 22 : 24)
  }
}
