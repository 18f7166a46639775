/*
 * Shows how often the guild has supported one kind of target, the player's own share, the price
 * and the resulting gains. The kind getter steers it all: it selects the counts, the rules and
 * what the two further windows are opened with. A subclass can therefore change the target through
 * kind and the bonuses through gains, while fresh_cview redraws everything from the proxy.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_attr } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { PALACES, support_rules } from '#pvp/state/support_rules'
import { popup } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { colors } from '#ui/theme/colors'
import skin from './JJCKuaFuSupportAlert.skin.xml'

interface Gain {
  attr: string
  /** In place of the attribute's own name. */
  name?: string
  /** In percent. */
  gain: number
}

/** How her guild supports its players in the palaces, and what that gives to each of them. */
export class JJCKuaFuSupportAlert<P = undefined> extends popup(skin)<P> {
  static override readonly oz_support: () => readonly string[] = () => [`data.${OZ_NETS.CS_KFJJC_SUPPORT}`]
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC_SUPPORT]: { type: 1 } }

  /** What is supported. */
  protected get kind(): number {
    return PALACES
  }

  /** What so many supports give. */
  protected gains(count: number): readonly Gain[] {
    return Object.entries(support_attr(count)).map(([attr, gain]) => ({ attr, gain }))
  }

  override init_view_by_type(): void {
    // The renderer is set before fresh_cview gives the list its rows.
    this.attr_list.renderer = AttrRender
    this.oz_evter(this.list_b, 'touchTap', () => Tools.pop_view('JJCKuaFuSupportXqAlert', this.supported))
    this.oz_evter(this.give_b, 'touchTap', this.give)
    this.fresh_cview()
  }

  /** "given": she has just supported it herself. */
  override fresh_cview(body?: 'given'): void {
    const { my_num, total_num } = retrv('JingJiProxy').support_of(this.kind)
    // Without rules for this kind both fall back to 0, so the price is still drawn.
    const { item = 0, price = 0 } = support_rules(this.kind) ?? {}
    this.count_t.text = String(total_num)
    this.count_t.textColor = Tools.cal_support_cor(total_num)
    this.own_t.textFlow = Tools.setKeywordColor2(Tools.format(Lang.kfjjcgw03, my_num), [colors.green])
    this.cost_ui.set_data([{ type: itemtype.ITEM, id: item, num: price }])
    // The gain of a single support is matched to the total by position, so gains has to return the
    // same attributes in the same order for every count. If one support gave 2 and five gave 10,
    // the row would read +10% and then +2% for each.
    const each = this.gains(1)
    this.attr_list.data = this.gains(total_num).map(({ attr, name = AttrTools.getAttrName(attr), gain }, place) => ({
      attr,
      flow: [
        { text: `${name}  ` },
        { text: `+${gain}%`, style: { textColor: colors.green, bold: true } },
        { text: `（+${each[place]?.gain}%/${Lang.ci}）` },
      ],
    }))
    // The first drawing passes no body, so the drum stays still; after her own support it swells
    // to 1.3 within 120 ms and springs back in 300.
    if (body)
      this.oz_tween(this.drum_p).to({ scaleX: 1.3, scaleY: 1.3 }, 120).to({ scaleX: 1, scaleY: 1 }, 300, 'backOut')
  }

  /**
   * Without a guild she gets a message instead of the window that asks for the number.
   */
  private give(): void {
    if (!retrv('UnionProxy').union_name) Tools.float(Lang.kfjjcgw12)
    else Tools.pop_view('JJCKuaFuSupportSJAlert', this.supported)
  }

  /**
   * The palaces are passed on as undefined, which the window opened by give reads as PALACES
   * again.
   */
  private get supported(): { stype: number } | undefined {
    return this.kind === PALACES ? undefined : { stype: this.kind }
  }
}
