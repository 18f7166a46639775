/*
 * Builds the before and after of a step that a beast or an unreal hero has just taken. It is given
 * only an id and the kind of step and reads the record from ClothesProxy, which must already hold
 * the new value; the old state is that record with one taken off. result() chooses between beast
 * and hero, and both compare the attributes of the two states.
 */
import { hero_name } from '#core/battle/lookup'
import { beast_star_add, beast_talent_row, get_uhero_add, unreal_beast_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { figure_picture } from '#hero/common/figure_picture'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { battle_text } from '../common/battle_text'
import type { BeastStep } from '../state/Beasts'
import { type BeastRecord, stage_at } from '../state/companions'

/**
 * Names the field of the record that each step raises. 'spacehero' has no entry, so result() has
 * to turn it away before beast() looks a field up.
 */
const FIELDS = { spacebeastsx: 'star', spacebeasttf: 'talent_star', spacebeasthlin: 'hl_advance' } as const
const SIZE = 380

/** Celebrates a new star, talent star or advance of a beast, or the advance of an unreal hero. */
export class SpaceBeastSXAlert extends ResultAlert<{ id: number; type: BeastStep }> {
  static override readonly S_NAME: string = 'SpaceBeastSXAlert'

  protected result(): Result {
    const { id, type } = this.adata
    return type === 'spacehero' ? this.hero(id) : this.beast(id, type)
  }

  private beast(id: number, type: keyof typeof FIELDS): Result {
    const beast = retrv('ClothesProxy').space_beast[id]
    // Without a record there is nothing to compare, so an empty result is given instead of an
    // error.
    if (!beast) return { title: '', lines: [] }
    // A copy, so the record in the proxy keeps its value. With star 4 now, before has star 3 and
    // the names read '3' and '4'.
    const before: BeastRecord = { ...beast, [FIELDS[type]]: beast[FIELDS[type]] - 1 }
    const steps = [before, beast].map((each) => String(each[FIELDS[type]]))
    const percent = (each: BeastRecord) => `${beast_star_add(each)}%`
    return {
      title: { spacebeastsx: Lang.xinwu009, spacebeasttf: Lang.stary04, spacebeasthlin: Lang.beasthl03 }[type],
      picture: { source: `spacebeast${id}_${stage_at(id, beast.level)}_png`, width: SIZE, height: SIZE },
      names: [steps[0] ?? '', steps[1]],
      lines: attr_lines(unreal_beast_add(before), unreal_beast_add(beast)),
      note: [
        Tools.get_unreal_name(id, beast.level),
        type === 'spacebeastsx' && Tools.format(Lang.beast02, percent(beast)),
        type === 'spacebeasttf' && battle_text(beast_talent_row(beast)?.battle_add),
      ]
        .filter(Boolean)
        .join('\n'),
    }
  }

  private hero(id: number): Result {
    const hero = retrv('ClothesProxy').space_hero[id]
    if (!hero) return { title: '', lines: [] }
    return {
      title: Lang.beast24,
      picture: figure_picture({ mid: id }),
      names: [String(hero.advance - 1), String(hero.advance)],
      lines: attr_lines(get_uhero_add({ ...hero, advance: hero.advance - 1 }), get_uhero_add(hero)),
      note: hero_name(id),
    }
  }
}
