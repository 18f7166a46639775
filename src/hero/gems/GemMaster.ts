/*
 * Lists the achievements that a hero's gems work towards, one kind at a time. The tab picks the
 * kind, the rows come from a table filtered by that kind and the hero's type, and the counts come
 * ready-made in the popup's data. Each row becomes a stage that says what is still missing.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_hero_type } from '#core/battle/lookup'
import type { gem_master_info } from '#core/battle/power/sources/gems'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { popup } from '#ui/base/view'
import skin from './GemMaster.skin.xml'

type Master = ReturnType<typeof gem_master_info> & { mid: number }
type Feat = Row<'EQUIPGEMACHV'>

/** Achievements for so many gems of a quality, and for treasures in them. */
const FINE = 2
/**
 * Both numbers serve as tab types and as the type column by which the rows are chosen, so they
 * must match the table.
 */
const INLAID = 3

/** What the gems of a hero give her together. */
export class GemMaster extends popup(skin)<Master> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  override init_view_by_type(): void {
    const data = [
      { type: FINE, txt: Lang.master15 },
      { type: INLAID, txt: Lang.master34 },
    ]
    this.type_list.set_list({ data }, () => this.draw())
    this.draw()
  }

  private draw(): void {
    const type = Number(this.type_list.type)
    const rows = ApiTool.getAPINodes('EQUIPGEMACHV', { type, hero_type: get_hero_type(this.adata.mid) }) ?? []
    this.stages.set_data({
      value: 0,
      stages: rows.map((feat) => {
        const [text, has, need] = this.progress(feat)
        // The stage lies at what is still missing, measured from a value of 0. With 1 of 4 it lies
        // at 3 and the hint reads 1/4; with 6 of 4 it lies at 0 and the hint stops at 4/4.
        return { at: Math.max(0, need - has), text, hint: `${Math.min(has, need)}/${need}` }
      }),
    })
  }

  private progress({ type, num, quality, gem_inlay, att1, value1 }: Feat): [text: string, has: number, need: number] {
    const gain = `${AttrTools.getAttrName(att1)}+${AttrTools.attrshow(att1, value1)}`
    // One kind counts the gems of the row's quality, with 0 if the hero has none of it; the other
    // compares the treasures set in the gems with the row's own number.
    return type === FINE
      ? [Tools.format(Lang.master03, num, Lang.master38[quality], gain), this.adata.quality[quality] ?? 0, num]
      : [Tools.format(Lang.master35, gem_inlay, gain), this.adata.gem_inlay, gem_inlay]
  }
}
