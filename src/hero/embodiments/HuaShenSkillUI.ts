/*
 * Describes the skill of the chosen embodiment at its level, and what the next level would add.
 * `at` fills the description for a given level and `growth` compares two of its results, so text
 * and gains rest on the same numbers. An embodiment without a record is shown at level 1.
 */
import { get_skill_group, get_skill_info } from '#core/battle/lookup'
import { get_skill_desc } from '#core/battle/skill_text'
import { OZ_MARK } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type EmbodimentKind, embodiment_ladder } from '#hero/state/awakening/embodiment_rules'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './HuaShenSkillUI.skin.xml'
import type { ShownEmbodiment } from './shown_embodiment'

const OWN_SIDE = 1
/** It ends with a tap on what the skill does, which leads home. */
const MODULE_GUIDE = 20

/** What the skill waits for, written "kind|side|count". */
function parse_skillConditions(written: string): string {
  const [kind = 0, side, count] = written.split('|').map(Number)
  // Side 1 picks the first name and any other side the second: "2|1|50" takes trigger 2, side name
  // 0 and count 50.
  return Tools.format(Lang.hs_triggers[kind], Lang.hs_sides[Number(side !== OWN_SIDE)], count)
}

/**
 * What follows the last digit or dot, such as "%" in "12.5%".
 */
const UNIT = /[^\d.]+$/

/** How an embodiment fights. */
export class HuaShenSkillUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.skill_t, 'touchTap', () => {
      if (OZ_MARK.IN_GUIDE === MODULE_GUIDE) Tools.scene_change('MainScreen')
    })
  }

  fresh_pop(shown?: ShownEmbodiment): void {
    if (!shown) return
    const { kind, own } = shown
    const level = own?.level ?? 1
    const { desc, strS } = this.at(kind, level)
    const effect = Tools.setStrColor(desc, strS, [colors.red])
    this.name_t.text = get_skill_group(kind.skill_id)?.SC_name ?? ''
    this.skill_t.textFlow = [
      { text: `${Tools.format(Lang.hsSkillTipList[2], parse_skillConditions(kind.skill_trigger))}\n\n` },
      { text: Tools.format(Lang.hsSkillTipList[3], '') },
      ...effect,
    ]
    // At the top `growth` is not called, so no level beyond the ladder is asked for.
    this.next_t.text = level >= embodiment_ladder(kind).top ? Lang.hsfzMaxSkillLvl : this.growth(kind, level)
  }

  private at({ skill_id }: EmbodimentKind, level: number) {
    return get_skill_desc(
      get_skill_group(skill_id)?.Description ?? '',
      get_skill_info(skill_id)?.EffectParam ?? '',
      level,
    )
  }

  /** The numbers that the next level changes. */
  private growth(kind: EmbodimentKind, level: number): string {
    // From "12.5%" to "15%" the gain reads "+2.5%". Values are matched by place, and one that is
    // new at the next level counts from 0.
    const now = this.at(kind, level).strS.map(Number.parseFloat)
    const gains = this.at(kind, level + 1).strS.flatMap((text, place) => {
      // Rounding to two places removes the noise of floating point: 0.3 - 0.1 becomes 0.2.
      const gain = Number((Number.parseFloat(text) - (now[place] ?? 0)).toFixed(2))
      // A value that stays the same or falls is left out.
      return gain > 0 ? `+${gain}${UNIT.exec(text)?.[0] ?? ''}` : []
    })
    return Tools.format(Lang.hsSkillTipList[4], gains.join('，'))
  }
}
