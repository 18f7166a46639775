/*
 * Fills the pack window with the gift's name, picture, contents and the number she holds. Its
 * button buys nothing: it closes this window and hands over to the view where packs are used.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'

const AT_ONCE = 100

/** The gift pack of the anniversary, before she opens it. */
export class ActyZNQLBDetailAlert extends PackAlert<number> {
  static override readonly S_NAME = 'ActyZNQLBDetailAlert'
  static override readonly oz_support = () => ['api.ITEMAWARDS']

  protected pack(): ShownPack {
    const item_id = OZ_ITEM.znqlb
    // Without rows the award becomes an empty string.
    const things = ApiTool.getAPINodes('ITEMAWARDS', { item: item_id }) ?? []
    const has = Tools.get_item_num(item_id)
    return {
      id: item_id,
      name: `${Tools.get_item_name(itemtype.ITEM, item_id)} ×${has}`,
      picture: Tools.get_item_res(itemtype.ITEM, item_id),
      scene: 'scene-street_jpg?time:night',
      note: Lang.znq_gift_note,
      award: things.map(({ a_type, a_id, num }) => `${a_type}#${a_id}#${num}`).join('|'),
      price: 0,
      tag: Lang.tylistbtn1[5],
      // `has` is the count from when `pack` ran; it is not read again at the tap.
      buy: () => {
        this.close_self()
        Tools.pop_view('PackUseItemView', { item_id, has, c_max: AT_ONCE, style: 'uselb' })
      },
    }
  }
}
