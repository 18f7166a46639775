/*
 * Makes a stage of each DANQINGLEVEL row that has something to say, and hands them to StagesUI
 * together with the current value.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { effect_text } from '#hero/common/effect_text'
import { StagesUI } from '#ui/growth/StagesUI'

/** What the painting does to those who paint less well. */
export class LGWQEFUI extends StagesUI {
  static override readonly S_NAME = 'LGWQEFUI'

  fresh_pop(value = 0): void {
    // The row's own text wins, and effect_text stands in where it is undefined. An empty result
    // drops the row.
    const stages = ApiTool.getAPI('DANQINGLEVEL').flatMap(({ level, skill, text = effect_text(skill) }) =>
      text ? { at: level, text: `${Lang.hall_relic_contest}${text}`, hint: `${level}${Lang.ji}` } : [],
    )
    this.set_data({ stages, value, of: 'painting' })
  }
}
