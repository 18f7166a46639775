/*
 * Builds the result that is shown for a new star, or for an unsealing, and decides when and where
 * the player goes on. For a star, the table rows of the new star and of the one below give the
 * compared attributes, and a note adds the battle attribute and the new skill limit. The button
 * stays hidden until the stars have been revealed, and clicks do nothing before that.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { attributes } from '#core/battle/power/sources/rules'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { figure_picture } from '#hero/common/figure_picture'
import { form_skin } from '#hero/state/awakening/form_rules'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

/** A form has a new star; or a guardian has been unsealed, to whom closing leads. */
type StarParam =
  | { type: 'csjxsx'; mid: number; skin_type: number; star: number; id?: number }
  | { type: 'jf'; id?: number; mid?: number; skin_type?: number }

const ANYBODY = 1

/** Celebrates a star of an awakened form. */
export class CsjxStarAlert extends ResultAlert<StarParam> {
  static override readonly S_NAME: string = 'CsjxStarAlert'
  static override readonly oz_support = () => ['api.csjx_cig']

  protected result(): Result {
    const { adata } = this
    // An unsealing may name only an id, which then serves as the hero; with neither, the fallback
    // figure is used.
    const { mid = adata.id ?? ANYBODY, skin_type = 0 } = adata
    const skin = form_skin(mid, skin_type)
    const picture = figure_picture({ mid, use_skin: skin?.id ?? 0 })
    // An unsealing has no stars to compare, and neither has a form that the tables lack, so both
    // end with the title and the picture.
    if (adata.type === 'jf' || !skin) return { title: Lang.skin_unsealed, picture, lines: [] }
    const { type, talent } = skin
    const at = (star: number) => ApiTool.getAPINode('CSJX_STAR', { star, type, talent })
    const now = at(adata.star)
    // Star 5 is compared with star 4.
    const before = at(adata.star - 1)
    // Just the first battle attribute is named. The default `[]` keeps an empty list from failing:
    // `key` is then undefined and the note has no such line.
    const [[key, value] = []] = Object.entries(attributes(now?.battle_add))
    const battle = key ? `${Tools.format(Lang.scfy107, AttrTools.getAttrName(key), value)}\n` : ''
    return {
      title: Lang.awakening_star_up,
      picture,
      stars: Tools.get_cs_star(adata.star, { type, talent }),
      lines: attr_lines(attributes(before?.add), attributes(now?.add)),
      note: battle + Tools.format(Lang.scfy108, now?.skill_level_limit),
    }
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.ok_b.visible = false
    this.oz_time(() => Object.assign(this.ok_b, { visible: true }), this, this.revealed)
  }

  /** Her stars are seen to the last one before she goes on. */
  override btn_click(event: TouchEvent): void {
    // Hiding the button alone would not stop a click that arrives by another way.
    if (this.ok_b.visible) super.btn_click(event)
  }

  protected override closed(): void {
    const { type, id = ANYBODY } = this.adata
    if (type === 'jf') Tools.scene_change('GuardScreen' as AnyView, { id })
    else super.closed()
  }
}
