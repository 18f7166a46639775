/*
 * Shows a hero's growth for each main attribute, split into its own part and the part from
 * exceeding, and below that what a level adds.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { GROWING, get_hero_cycz, get_lv_add, growth_of } from '#core/battle/power/sources/exceed'
import { Lang } from '#core/tables/Lang'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'
import skin from './HeroSXAlert.skin.xml'

/**
 * Rounds to two places, and Number drops the trailing zeros: 1.5 stays 1.5 and not 1.50.
 */
const written = (value: number): number => Number(value.toFixed(2))
const green = (text: string) => ({ text, style: { textColor: colors.green } })

/** What each level adds to a hero's main attributes, and what all of them have added. */
export class HeroSXAlert extends popup(skin)<{ hero: HeroRecord }> {
  override init_view_by_type(): void {
    const { hero } = this.adata
    const exceeded = get_hero_cycz(hero)
    this.growth_t.textFlow = GROWING.flatMap((key, place) => {
      const own = growth_of(hero.mid, key)
      // An attribute without an exceeded part counts as 0. An own growth of 1.2 and 0.3 more reads
      // 1.5（1.2+0.3）.
      const more = exceeded[key] ?? 0
      return [
        { text: `${place ? '\n' : ''}${AttrTools.getAttrName(key)}${Lang.herocy08}：` },
        ...[green(`${written(own + more)}`), { text: `（${own}` }, green(`+${written(more)}`), { text: '）' }],
      ]
    })
    this.adds.set_data({ lines: attr_lines(AttrTools.cutProp(get_lv_add(hero))) })
  }
}
