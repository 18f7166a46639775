/*
 * Compares the bees' skill with its next level and offers the step up to it. Opening and
 * refreshing take the same path, `fresh_cview`, which reads the level anew from `YhyProxy`. The
 * popup does not raise the level itself; it hands the request to `step`.
 */
import { get_hero } from '#core/battle/lookup'
import { hive_bonus } from '#core/battle/power/sources/gardens'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { bee_keeper, bee_skill } from '../state/hive'
import skin from './FChaoSkillAlert.skin.xml'

/** What the bees have learnt: it raises all that the hive gives. */
export class FChaoSkillAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.FCHAO_SKILL']

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { fchao_skill_lv: level } = retrv('YhyProxy')
    const ladder = bee_skill()
    const keeper = bee_keeper()
    // Undefined at the top of the ladder, which leaves the next column of the comparison empty.
    const next = level < ladder.top ? level + 1 : undefined
    const now = hive_bonus(level)
    this.compare.set_data({
      lines: [{ name: Lang.garden_hive_bonus, now, next: next ? hive_bonus(next) : undefined, unit: '%' }],
      names: [`${level}${Lang.ji}`, next ? `${next}${Lang.ji}` : undefined],
      of: 'skill',
    })
    const text = Tools.format(Lang.garden_hive_keeper, get_hero(keeper)?.hero_name)
    // Spreading a false value adds nothing, so label and gate appear only when needed: the label
    // at level 0, the gate when the keeper is not among her heroes. Its cap of 0 comes with a text
    // naming that hero.
    this.step.set_data({
      ladder,
      level,
      judge: 'server',
      request: () => ({ t: OZ_NETS.CS_FENGCHAO_SKILL_SJ }),
      ...(!level && { label: Lang.garden_hive_learn }),
      ...(!retrv('HeroProxy').get_hero_by_mid(keeper) && { gate: { cap: 0, text } }),
    })
  }
}
