/*
 * Fills a tip for a wing gem from the kind and star it is given: picture, name, gift and the
 * wearer it asks for. `held` chooses the slot text and, when false, recolours the gift and the
 * condition.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { hero_name } from '#core/battle/lookup'
import { type HeroWing, wing_gift } from '#core/battle/power/sources/wings'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { gem_record } from '#hero/state/gems/record'
import { dressed } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { ImageTip, type TipData } from '#ui/tips/ImageTip'
import skin from './GemTip.skin.xml'

/** What a hero's wing gives to all heroes, and who has to wear it for that. */
export class WingPTip extends dressed(ImageTip<TipData & HeroWing>, skin) {
  static override readonly S_NAME: string = 'WingPTip'

  override init_view_by_type(): void {
    const { held, line, mid, equip_gem, star } = this.adata
    const gem = gem_record({ equip_gem, star })
    // Without a record for that kind and star the tip is left unfilled.
    if (!gem) return
    // Each kind in the line is bracketed and joined by the word `huo`, so the description offers
    // them as alternatives.
    const names = line.map((kind) => `【${Tools.get_gem_name(kind)}】`).join(Lang.huo)
    this.face.set_data(gem)
    this.name_t.text = Tools.get_gem_name(equip_gem)
    this.slot_t.text = held ? Lang.h0220 : Lang.h0221
    this.attr_t.text = AttrTools.getatt2(wing_gift(gem)?.add, { sm: 1 })
      .map(({ show_attr, show_val }) => `${Lang.xz002}${show_attr}：+${show_val}`)
      .join('\n')
    this.desc_t.text = Tools.format(Lang.wingp01, hero_name(mid), names)
    // A held wing keeps the colours that the texts already have.
    if (held) return
    this.attr_t.textColor = colors.softIvory
    this.desc_t.textColor = colors.rose
  }
}
