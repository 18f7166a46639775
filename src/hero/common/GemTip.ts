/*
 * Fills a tip from a gem record, made either from the gem that was sent or from a bare kind. Name,
 * slot, attributes, effects and seats are all drawn from that one record, so both cases share the
 * same path.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { gems_add } from '#core/battle/power/sources/gems'
import { seats } from '#core/battle/power/sources/seats'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { gem_record, type SentGem } from '#hero/state/gems/record'
import { dressed } from '#ui/base/view'
import { ImageTip, type TipData } from '#ui/tips/ImageTip'
import skin from './GemTip.skin.xml'
import { GemUI } from './GemUI'
import { ZhenBaoXQianRender } from './ZhenBaoXQianRender'

/** A gem as it has grown, or by `id` a new one of that kind. */
export class GemTip extends dressed(ImageTip<TipData & { id?: number; gem?: SentGem }>, skin) {
  override init_view_by_type(): void {
    const gem = gem_record(this.adata.gem ?? { equip_gem: this.adata.id })
    // Without a record the tip's fields are left unfilled.
    if (!gem) return
    // The attributes and the seats are worked out with the same inlaid treasures, so the two
    // agree.
    const inlaid = retrv('HeroProxy').inlay_zhenbao_info
    const { info, effect } = GemUI.get_gem_effect(gem)
    this.face.set_data(gem)
    this.name_t.text = Tools.get_gem_name(gem.equip_gem)
    this.slot_t.text = Lang.gem007[gem.type - 1] ?? ''
    this.attr_t.text = Object.entries(gems_add([gem], inlaid))
      .map(([attr, value]) => `${AttrTools.getAttrName(attr)}+${AttrTools.attrshow(attr, value)}`)
      .join('  ')
    // Of the effects only the last is written below the info; an empty list adds no line.
    this.desc_t.text = [info, ...effect.slice(-1)].join('\n')
    this.seat_list.renderer = ZhenBaoXQianRender
    this.seat_list.data = seats(gem, inlaid)
  }
}
