/*
 * Compares what refining gives at the hero's present level and at the next, and offers the step
 * between them. Opening and refreshing both run fresh_cview, which reads the level from the hero
 * record in adata, so a new level shows only if that very record is updated.
 */
import { add_to, attributes } from '#core/battle/power/sources/rules'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { refining_ladder } from '#hero/state/practising'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './HeroXXJLAlert.skin.xml'

/**
 * The table holds hundredths of a percent: 250 becomes 2.5, and the lines add the sign. Each call
 * sums into a new object, so nothing carries over between levels.
 */
const percents = (type: number) => add_to({}, attributes(ApiTool.getAPINode('HEROWEAPONJL', { type })?.att), 1 / 100)
const name_of = (level: number): string => Tools.format(Lang.practice_refined, level)

/** Refining raises all that a hero's practice has added. */
export class HeroXXJLAlert extends popup(skin)<{ hero: HeroRecord }> {
  static override readonly oz_support = () => ['api.HEROWEAPONJL']

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { mid, practice_refining: level } = this.adata.hero
    const ladder = refining_ladder()
    // At the top there is no next level, so the second name and the second set of values are left
    // undefined.
    const more = level < ladder.top
    this.compare.set_data({
      of: mid,
      names: [name_of(level), more ? name_of(level + 1) : undefined],
      lines: attr_lines(percents(level), more ? percents(level + 1) : undefined, '%'),
    })
    // The request names just the hero, not the level wanted.
    const request = () => ({ t: OZ_NETS.CS_HERO_XXJL, mid })
    this.step.set_data({ ladder, level, request, label: Lang.practice_refine, top: Lang.xiuxi06 })
  }
}
