import { AttrTools } from '#core/battle/AttrTools'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_attr } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { PALACES, support_rules } from '#pvp/state/support_rules'
import { popup } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { colors } from '#ui/theme/colors'
import skin from './JJCKuaFuSupportAlert.skin.xml'

/** How her guild supports its players in the palaces, and what that gives to each of them. */
export class JJCKuaFuSupportAlert extends popup(skin) {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_KFJJC_SUPPORT}`]

  override init_view_by_type(): void {
    this.attr_list.renderer = AttrRender
    this.oz_evter(this.list_b, 'touchTap', () => Tools.pop_view('JJCKuaFuSupportXqAlert'))
    this.oz_evter(this.give_b, 'touchTap', this.give)
    this.fresh_cview()
  }

  /** "given": she has just supported it herself. */
  override fresh_cview(body?: 'given'): void {
    const { my_num, total_num } = retrv('JingJiProxy').support_of()
    const { price = 0 } = support_rules(PALACES) ?? {}
    this.count_t.text = String(total_num)
    this.count_t.textColor = Tools.cal_support_cor(total_num)
    this.own_t.textFlow = Tools.setKeywordColor2(Tools.format(Lang.kfjjcgw03, my_num), [colors.green])
    this.cost_ui.set_data([{ type: 4, id: OZ_ITEM.kfjjcpoint, num: price }])
    this.attr_list.data = Object.entries(support_attr(total_num)).map(([attr, gain]) => ({
      attr,
      flow: [
        { text: `${AttrTools.getAttrName(attr)}  ` },
        { text: `+${gain}%`, style: { textColor: colors.green, bold: true } },
      ],
    }))
    if (body)
      this.oz_tween(this.drum_p).to({ scaleX: 1.3, scaleY: 1.3 }, 120).to({ scaleX: 1, scaleY: 1 }, 300, 'backOut')
  }

  private give(): void {
    const { most = 0 } = support_rules(PALACES) ?? {}
    if (!retrv('UnionProxy').union_name) Tools.float(Lang.kfjjcgw12)
    else if (retrv('JingJiProxy').support_of().total_num >= most) Tools.float(Lang.kfjjcgw09)
    else Tools.pop_view('JJCKuaFuSupportSJAlert')
  }
}
