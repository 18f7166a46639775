/*
 * Fills a popup in which the keepsake of the hero in the shared cmid is crafted, so cmid must be
 * set before it opens. The kind is found in the KEEPSAKE table by that hero. Picture, texts and
 * cost are set once on opening; later changes of items or currency refresh just the button and the
 * red dots.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { on_notices } from '#hero/common/on_notices'
import { star_ladder } from '#hero/state/awakening/keepsake_rules'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { tell_short } from '#ui/growth/short'
import skin from './XinWuHCheng.skin.xml'

/** Crafts the keepsake of the hero whose keepsake is looked at. */
export class XinWuHCheng extends popup(skin)<void> {
  static override readonly oz_support = () => ['api.KEEPSAKE', 'api.KEEPSAKE_STAR']

  private get mid(): number {
    return retrv('XinWuProxy').cmid
  }
  private get kind() {
    return ApiTool.getAPINode('KEEPSAKE', { hero: this.mid })
  }

  override init_view_by_type(): void {
    const { kind } = this
    // A hero without a row in the table gets item 0 and empty texts instead of an error.
    this.figure_p.source = Tools.get_item_res(itemtype.ITEM, kind?.equip ?? 0)
    this.name_t.text = kind?.name ?? ''
    this.desc_t.text = kind?.dec ?? ''
    // Crafting is priced as the step from star 0 to star 1 of the same ladder that later stars
    // climb.
    this.cost.set_data(star_ladder(kind).cost(0, 1))
    this.oz_evter(this.preview_b, 'touchTap', () => Tools.show_tip(this.preview_b, { type: 'xinwuyl', hero: this.mid }))
    this.oz_evter(this.way_b, 'touchTap', () => Tools.pop_view('GetWayView', { type: itemtype.XINWU, id: this.mid }))
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.ITEM_NUM_CHANGED]: () => this.fresh_cview(),
        [OZ_NOTICE.CURRENCY_CHANGED]: () => this.fresh_cview(),
      }),
    )
    this.fresh_cview()
  }

  /** A chest that holds its pieces lights the way to them. */
  override fresh_cview(): void {
    // The keys of the red dots hold the id of the hero's record, not the mid; 0 stands in when she
    // has no such hero.
    const { id = 0 } = retrv('HeroProxy').get_hero_by_mid(this.mid) ?? {}
    set_tishi(this.way_b, Tools.get_tishi(`bbu_battle_${id}_xinwu_hqu`))
    // The cost decides both: with something short the button is dimmed and unlit, otherwise it is
    // bright and carries the dot.
    this.ok_b.dimmed = !!this.cost.shortage
    set_tishi(this.ok_b, !this.cost.shortage)
  }

  override btn_click(event: TouchEvent): void {
    // Other buttons are left to the base class. For this one tell_short looks at the cost again,
    // and the request goes out just when it reports nothing short.
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (!tell_short(this.cost.cost, { short: Lang.xinwu001, silver: { toast: Lang.p003 } }))
      Tools.cs_data({ t: OZ_NETS.CS_XINWU_KQ, keepsake_id: this.kind?.id ?? 0 })
  }
}
