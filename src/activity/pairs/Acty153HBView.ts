import { chance } from '#core/chance'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { OpenedPacket } from '../state/pairs/records'
import skin from './Acty153HBView.skin.xml'
import { ShareRender } from './ShareRender'

const AROUND = 640

/** Who has had what of a packet. Whoever reads it may bless the pair, in the world's chat. */
export class Acty153HBView extends popup(skin)<OpenedPacket> {
  static override readonly oz_support = () => ['api.HDREDBAG_DESC']

  override init_view_by_type(): void {
    const { name, opposite_name, content, list, people_limit } = this.adata
    this.alert_title_t.text = Tools.format(Lang.acty_hb004, `${name} & ${opposite_name}`)
    this.desc_t.text = ApiTool.getAPINode('HDREDBAG_DESC', { id: Number(content) })?.desc ?? ''
    this.count_t.text = Tools.format(Lang.packet_count, list.length, people_limit)
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = ShareRender
    this.list.data = list.toReversed()
    this.oz_evter(this.bless_b, 'touchTap', this.bless)
  }

  private bless(): void {
    const content_id = chance.pick(ApiTool.getAPI('HDREDBAG_DESC'))?.id ?? 0
    Tools.cs_data({ t: OZ_NETS.CS_153_HBZFU, id: this.adata.id, content_id })
  }
}
