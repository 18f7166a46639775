/*
 * Shows one comment on a portrait, with its writer and its likes, and lets the member like it
 * once.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { PortraitComment } from '../state/hall/Gallery'
import skin from './PinLunRender.skin.xml'

export class PinLunRender extends row(skin)<PortraitComment> {
  override init_render(): void {
    this.oz_evter(this.like_b, 'touchTap', () => {
      // A second like is only answered with a float. The count is not raised here; it changes when
      // the row is given new data.
      if (this.data?.user_liked) Tools.float(Lang.tj00004)
      else if (this.data) Tools.cs_data({ t: OZ_NETS.CS_PINLUN_ZAN, id: this.data.id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, avatar, content, liked, user_liked } = this.data
    this.tx_ui.show({ avatar })
    this.name_t.text = name
    this.text_t.text = content
    this.like_t.text = String(liked)
    oz_grayfy(this.like_p, !!user_liked)
  }
}
