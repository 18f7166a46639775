/*
 * Compares a gem as it is with the same gem fully grown: its attributes, its level cap and the
 * star counts as headings. Both sides go through the same functions, so they differ by growth
 * alone.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_gem_lv } from '#core/battle/power/sources/gems'
import { Lang } from '#core/tables/Lang'
import { level_cap } from '#hero/state/gems/gem_lines'
import { GemTools } from '#hero/state/gems/gem_tools'
import { type GemRecord, gem_record } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './GemCSSX.skin.xml'

const adds = (gem: GemRecord) => AttrTools.arr2prop(get_gem_lv(gem))

/** What its stars make of a gem. */
export class GemCSSX extends widget(skin) {
  /**
   * If no record comes of the kind, it returns early and the comparison keeps what it last showed.
   */
  fresh_pop(kind?: { equip_gem: number }): void {
    const gem = gem_record(kind)
    if (!gem) return
    const full = GemTools.full_grown(gem)
    this.compare.set_data({
      lines: [...attr_lines(adds(gem), adds(full)), { name: Lang.djsx, now: level_cap(gem), next: level_cap(full) }],
      names: [`${gem.star}${Lang.xing}`, `${full.star}${Lang.xing}`],
    })
  }
}
