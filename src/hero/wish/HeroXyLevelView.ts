/*
 * Shows the pool's level beside the next one and sends the requests that set koi free. The level
 * is worked out from the experience in HeroProxy at each draw, and fresh_cview adds a small hop of
 * the koi before drawing.
 */
import { retrv } from '#core/facade/proxies'
import { progress } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { energy_at, pool_curve } from '#hero/state/wishing'
import { popup } from '#ui/base/view'
import { amount_text, out_of } from '#ui/cells/amounts'
import skin from './HeroXyLevelView.skin.xml'

const t = OZ_NETS.CS_JINLI

/** Koi that are set free raise the pool's level. */
export class HeroXyLevelView extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.XUYUANLEVEL']

  override init_view_by_type(): void {
    const { jinli_p } = this
    this.oz_evter(this.tfang_b, 'touchTap', () => Tools.cs_data({ t }))
    // With num all koi are offered; the request without it uses one, so 3 become 2.
    this.oz_evter(this.tfangall_b, 'touchTap', () => Tools.cs_data({ t, num: Tools.get_item_num(OZ_ITEM.jl) }))
    this.oz_evter(jinli_p, 'touchTap', () => Tools.show_tip(jinli_p, { id: OZ_ITEM.jl, type: itemtype.ITEM }))
    this.draw()
  }

  readonly by_name = true

  override fresh_cview(): void {
    // Up 24 and back again, 150 ms each way.
    this.oz_tween(this.jinli_p).to({ verticalCenter: -24 }, 150).to({ verticalCenter: 0 }, 150)
    this.draw()
  }

  private draw(): void {
    const curve = pool_curve()
    // 70 experience is level 3, since level 4 begins at 90; has and span measure the way between
    // the two.
    const { level, has, span } = progress(curve, retrv('HeroProxy').xuyuan_exp)
    // At the top there is no next level to name or compare, and both buttons are disabled.
    const at_top = level >= curve.top
    this.compare.set_data({
      of: 'pool',
      names: [`${level}${Lang.ji}`, at_top ? undefined : `${level + 1}${Lang.ji}`],
      lines: [{ name: Lang.wish_cap, now: energy_at(level), next: at_top ? undefined : energy_at(level + 1) }],
    })
    this.bar.value = (100 * has) / span
    this.jdu_t.text = at_top ? Lang.xy00025 : `${Lang.xy00011}${out_of(has, span)}`
    this.has_t.text = `${Lang.xy00015}${amount_text(Tools.get_item_num(OZ_ITEM.jl))}`
    this.tfang_b.enabled = this.tfangall_b.enabled = !at_top
  }
}
