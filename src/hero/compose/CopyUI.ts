/*
 * Takes a gem kind, waits for the skin, then ranks her gems of that kind by how many copying tests
 * each meets. The tests of the first are listed, green where met and red where not. If she has
 * none, the bare requirements of the kind are listed instead.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GemField } from '#hero/state/gems/gem_tools'
import { copy_tests } from '#hero/state/gems/recipes'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './CopyUI.skin.xml'

/**
 * The place of a field here picks its sentence in Lang.gemcopy06, so the order must match that
 * list.
 */
const FIELDS: readonly GemField[] = ['star', 'level', 'wings_level', 'stamp_level', 'refine_level']

/** How far a gem has to have grown to be copied, and how far the best of hers has. */
export class CopyUI extends widget(skin) {
  set_data(kind: number): void {
    this.when_ready(() => this.fresh_gem_copy(kind))
  }

  private fresh_gem_copy(kind: number): void {
    const name = Tools.get_gem_name(kind)
    const own = retrv('HeroProxy')
      .get_gem_by_info({ equip_gem: kind })
      .map((gem) => copy_tests(kind, gem))
    const met = (tests: (typeof own)[number]): number => tests.filter((test) => test.met).length
    // Gems that meet 3, 5 and 5 tests put the first with 5 in front, as equal counts keep their
    // order. The default applies when she owns none.
    const [best = copy_tests(kind)] = own.sort((a, b) => met(b) - met(a))
    this.name_t.text = own.length ? Lang.gemcopy04 + name : Lang.gemcopy03
    this.desc_t.text = Tools.format(Lang.gemcopy05, name)
    this.test_t.textFlow = best.flatMap(({ field, need, met }) => [
      { text: `${Tools.format(Lang.gemcopy06[FIELDS.indexOf(field)], need)} ` },
      { text: `${Lang.gemcopy14[met ? 0 : 1]}\n`, style: { textColor: met ? colors.green : colors.red } },
    ])
  }
}
