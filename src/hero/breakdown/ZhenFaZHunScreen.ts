/*
 * Breaks fragments of formations down, with their quality in the part that talent plays for
 * keepsakes: it is the `type` of the row, sets the souls for each piece and decides whether a
 * question comes first. The screen may be opened with a `way_id`, which it keeps only to hand it
 * back on leaving.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { fragment_souls, MOST_FRAGMENTS } from '#hero/state/awakening/breakdown_rules'
import { colors } from '#ui/theme/colors'
import { BreakdownScreen } from './BreakdownScreen'
import type { Material } from './XinWuCHunRender'

/** The quality from which fragments are so rare that she is asked first. */
const RARE = 6
const TIP_WIDTH = 500

/** Fragments of formations become the soul that refines them. */
export class ZhenFaZHunScreen extends BreakdownScreen<{ way_id?: number } | undefined> {
  static override readonly S_NAME = 'ZhenFaZHunScreen'
  static override readonly oz_support = () => ['api.EQUIP', 'api.DECOMPOSITION']

  /**
   * The quick names come from a list of their own without a name for all, so quality 4 reads place
   * 0 and 5 reads place 1, while the tabs are one place further on.
   */
  protected readonly kind = {
    title: Lang.zhenfa24,
    hint: Lang.zhenfa23,
    tabs: Lang.zhenfa21,
    types: [4, 5, 6, 7],
    quick: [4, 5].map((type, place) => ({ type, txt: Lang.zhenfa26[place] })),
    most: MOST_FRAGMENTS,
    soul: OZ_ITEM.zhenhun,
    texts: { empty: Lang.zhenfa20, none: Lang.zhenfa22, taken: Lang.xinwu070 },
  }

  protected materials(type: number): Material[] {
    // The rarest come first, and among equals the higher id. `quality` is taken out of the piece
    // and put back as `type`, the name that the choice and the question use.
    return retrv('HeroProxy')
      .get_zfsp_fenjie(type)
      .sort((a, b) => b.quality - a.quality || b.id - a.id)
      .map(({ quality, ...piece }) => ({ ...piece, type: quality, soul: fragment_souls(quality) }))
  }

  protected question(): TextRun[] | undefined {
    // Quick picks take qualities 4 and 5, so they raise no question by themselves; a single piece
    // of 6 or 7 among the chosen does.
    const is_rare = this.choice.pieces.some(({ type }) => type >= RARE)
    return is_rare ? Tools.setKeywordColor2(Lang.zhenfa25, [colors.red]) : undefined
  }

  protected request() {
    // The amounts go as JSON text by id, such as {"81002":66}.
    return { t: OZ_NETS.CS_ZHENFA_SUIPIAN_FENJIE, equip: JSON.stringify(this.choice.counts) }
  }

  protected explain(): void {
    const flow = Tools.setKeywordColor2(Lang.zhenfa27, [colors.gold])
    Tools.show_tip(this.title_ui.sm_b, { type: 'text', flow, limit: TIP_WIDTH })
  }

  protected leave(): void {
    // Opened without data, the screen passes on an undefined `way_id`.
    Tools.scene_change('ZhenFaScreen', { way_id: this.adata?.way_id })
  }
}
