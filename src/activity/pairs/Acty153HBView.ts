/*
 * Shows one opened packet: whom it is from, its blessing, and who has had which share. The answer
 * button sends a blessing picked at random, tied to this packet by its `id`.
 */
import { chance } from '#core/chance'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { PacketAlert, type PacketContent } from '../common/PacketAlert'
import { blessing_of, type OpenedPacket } from '../state/pairs/records'

/**
 * Two awards come out as `name ×2 name ×5`, parted by a space.
 */
const things_text = (things: OpenedPacket['list'][number]['awards']): string =>
  things.map(({ type, id, shuliang }) => `${Tools.get_item_name(type, id)} ×${shuliang}`).join(' ')

/** The packet of a new pair. Whoever reads it may bless them, in the world's chat. */
export class Acty153HBView extends PacketAlert<OpenedPacket> {
  static override readonly S_NAME = 'Acty153HBView'
  static override readonly oz_support = () => ['api.HDREDBAG_DESC']

  protected content(): PacketContent {
    // A packet with one name is headed by that name without the `&`. `toReversed` copies, so the
    // shares run from last to first while `adata` keeps its order.
    const { name, opposite_name, content, list, people_limit } = this.adata
    return {
      from: [name, opposite_name].filter(Boolean).join(' & '),
      wish: blessing_of(content),
      shares: list
        .toReversed()
        .map((share) => ({ ...share, line: date_text(share.time), done: things_text(share.awards) })),
      count: Tools.format(Lang.packet_count, list.length, people_limit),
      answer: { label: Lang.packet_bless, action: () => this.bless() },
    }
  }

  private bless(): void {
    // When the pick yields no row, 0 is sent.
    const content_id = chance.pick(ApiTool.getAPI('HDREDBAG_DESC'))?.id ?? 0
    Tools.cs_data({ t: OZ_NETS.CS_153_HBZFU, id: this.adata.id, content_id })
  }
}
