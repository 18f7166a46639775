/*
 * Fills the shared feeding panel with the level line of a hero or a spirit: where it stands, what
 * the next level adds and which pop-ups its buttons open.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Trainee } from '#hero/state/trainee'
import { FedLevelUI, type Standing } from './FedLevelUI'
import { gains } from './GainRender'

/** The levels of a hero or a spirit. */
export class LevelUI extends FedLevelUI<Trainee> {
  protected standing({ unit, level: { line, cap, top, request, module } }: Trainee): Standing {
    const { level } = unit
    const as_high = [Lang.h0231, Lang.ly001] as const
    // The top level is tested first, then the player's own level. With a top of 100 and a player
    // at 60, a unit at 60 gets the `as_high` texts, one at 59 the last pair, and one at 100 the
    // top texts.
    const below_top = level >= retrv('GameProxy').user_lv ? as_high : ([Lang.h0232, Lang.ly012] as const)
    return { line, level, cap, request, module, capped: level >= top ? [Lang.h0230, Lang.ly011] : below_top }
  }

  protected preview({ unit, hero, attributes }: Trainee, capped: boolean): void {
    // At level 40 this compares the attributes of 40 with those of 41; when capped there is no
    // second set to compare.
    this.attr_list.data = gains(attributes(), capped ? undefined : attributes({ level: unit.level + 1 }))
    this.sx_b.present = !!hero && hero.level >= OZ_COMMON.CY_OPEN_LV
  }

  protected override explain({ hero }: Trainee): void {
    if (hero) Tools.pop_view('HeroSXAlert', { hero })
  }

  protected choose({ unit, hero }: Trainee, { level, line, cap }: Standing): void {
    Tools.pop_view('HeroSJConfirmAlert', { id: unit.id, level, exp: line.exp, c_max: cap, elf: !hero })
  }
}
