/*
 * Raises a hero's exceed levels with the feeding panel it inherits, supplying only what is
 * particular to them. The level, experience and cap come from standing, which reads them afresh
 * from the trainee; a hero who is missing counts as level 0 with no experience.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_hero_cycz } from '#core/battle/power/sources/exceed'
import { exceed_cap, exceeding } from '#core/growth/levelling'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Trainee } from '#hero/state/trainee'
import { colors } from '#ui/theme/colors'
import type { Standing } from './FedLevelUI'
import { LevelUI } from './LevelUI'

/** A hero's levels beyond the ordinary ones: each makes all of those worth more. */
export class ExceedUI extends LevelUI {
  static override readonly S_NAME: string = 'ExceedUI'

  protected override standing({ unit: { mid }, hero }: Trainee): Standing {
    return {
      line: exceeding(hero?.exceed_exp ?? 0),
      level: hero?.exceed_level ?? 0,
      cap: exceed_cap(mid),
      capped: [Lang.h0230, Lang.herocy10],
      // The argument is the level to arrive at, not a number of steps: from level 3, one step asks
      // for 4.
      request: (exceed_level) => ({ t: OZ_NETS.CS_HERO_LVCY, mid, exceed_level }),
    }
  }

  protected override level_text(level: number): string {
    return `${Lang.herocy01} ${super.level_text(level)}`
  }

  /**
   * Compares the hero with a copy one level higher and writes the difference for each attribute: 5
   * now and 7.5 next gives "+2.50". An attribute that only the next level has counts from 0. At
   * the cap the note replaces these gains.
   */
  protected override preview({ hero }: Trainee, capped: boolean): void {
    if (!hero) return
    const now = get_hero_cycz(hero)
    const next = get_hero_cycz({ ...hero, exceed_level: hero.exceed_level + 1 })
    const more = Object.entries(next).map(
      ([key, value]) => `${AttrTools.getAttrName(key)} +${(value - (now[key] ?? 0)).toFixed(2)}`,
    )
    this.cy_t.textFlow = capped
      ? Lang.herocy10
      : [{ text: `${Lang.herocy11}\n` }, { text: more.join('    '), style: { textColor: colors.green } }]
  }

  protected override explain({ hero }: Trainee): void {
    if (hero) Tools.pop_view('CYTFAlert', { hero, max: exceed_cap(hero.mid) })
  }

  protected override choose({ unit }: Trainee, { level, line, cap }: Standing): void {
    Tools.pop_view('CYSJConfirmAlert', { mid: unit.mid, level, exp: line.exp, c_max: cap })
  }
}
