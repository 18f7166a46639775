import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import type { Person } from '../state/records'
import { main_text, side_text } from './refined'
import skin from './XMXLJieGuoAlert.skin.xml'

interface Refined {
  data: Person
  /** Its address, as refining has it. */
  type: number
  zinv_id: number
  /** The new attributes, ready to be read. */
  mainAttribute: string
  side_arr: TextRun[]
}

/** What a refining has brought. It is hers only when she keeps it. */
export class XMXLJieGuoAlert extends popup(skin)<Refined> {
  override init_view_by_type(): void {
    const { data, type, zinv_id, mainAttribute, side_arr } = this.adata
    const before = main_text(data)
    this.head.data = data
    this.main_t.text = before
    this.side_t.textFlow = side_text(data)
    this.new_main_t.text = mainAttribute.replace(':', before.slice(before.indexOf('+')))
    this.new_side_t.textFlow = side_arr
    this.oz_evter(this.drop_b, 'touchTap', () => this.close_self())
    this.oz_evter(this.keep_b, 'touchTap', () => {
      this.close_self()
      Tools.cs_data({ t: OZ_NETS.CS_XM_XILIAN_XUANZE, type, zinv_id })
    })
  }
}
