/*
 * Compares what the painting adds at its present level with what the next would add, and offers
 * the step there. At level 0 that step is the unsealing, which stays gated while HeroProxy does
 * not have the hero of unlock_hero.
 */
import { fixed_prop } from '#core/battle/attr/numbers'
import { get_hero } from '#core/battle/lookup'
import { relic_add } from '#core/battle/power/sources/hall'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import { relic_ladder, relic_row } from '../state/hall/painting'
import skin from './LGWQSJUI.skin.xml'

/** Unseals the painting, and goes on with it. */
export class LGWQSJUI extends widget(skin) {
  fresh_pop(level = 0): void {
    const ladder = relic_ladder()
    const hero = relic_row()?.unlock_hero ?? 0
    const adds = (at: number) => fixed_prop(relic_add(at, star_of))
    // With a top of 10, level 9 compares with 10, while level 10 has no next and leaves the second
    // column undefined.
    const next = level < ladder.top ? level + 1 : undefined
    this.compare.set_data({
      lines: attr_lines(adds(level), next === undefined ? undefined : adds(next)),
      names: [`${level}${Lang.ji}`, next === undefined ? undefined : `${next}${Lang.ji}`],
      of: 'painting',
    })
    const closed = !level && !retrv('HeroProxy').get_hero_by_mid(hero)
    this.step.set_data({
      ladder,
      level,
      unit: 'lv',
      judge: 'server',
      label: level ? Lang.hall_relic_raise : Lang.hall_relic_unseal,
      // A raise names the level it wants; the unsealing sends no level.
      request: (to) => (level ? { t: OZ_NETS.CS_DQ_SJ, level: to } : { t: OZ_NETS.CS_DQ_JS }),
      ...(closed && { gate: { cap: 0, text: Tools.format(Lang.hall_relic_hero, get_hero(hero)?.hero_name) } }),
    })
  }
}

/**
 * Gives 0 both for a keepsake that is not found and while there is no XinWuProxy, so callers can
 * compare the number without a check.
 */
export const star_of = (keepsake: number): number => find_proxy('XinWuProxy')?.get_xinwu_byid(keepsake)?.star ?? 0
