import type { AttrObject } from '../attr/keys'
import { cutProp } from '../attr/numbers'
import { get_elf } from '../lookup'
import type { SkillRecord } from '../record'
import { walk } from './hero_attributes'
import { settle } from './keys'
import type { GrownSpirit, SumOptions } from './records'
import { side_of } from './side'
import { FIGHTING_SPIRIT_SOURCES, SPIRIT_SOURCES } from './sources/index'
import { add_to } from './sources/rules'
import { spirit_base } from './sources/spirits'

/** All attributes of a spirit; with a `mode` as it fights. Empty for an unknown kind. */
export function cal_elf_prop(spirit: GrownSpirit, options: SumOptions = {}): AttrObject {
  if (!get_elf(spirit.mid)) return {}
  const { mode, sxlog } = options
  const side = side_of(options)
  const sums = add_to(spirit_base(spirit), walk(SPIRIT_SOURCES, [spirit, side], sxlog))
  if (mode !== undefined) add_to(sums, walk(FIGHTING_SPIRIT_SOURCES, [side], sxlog))
  return options.iscal ? settle(sums, mode) : cutProp(settle(sums, mode))
}

/** The special skill that a spirit has studied, if any, and the ultimate of its kind: both at its own level. */
export const get_ly_skills = ({ mid, level, special_skill, ult_skill }: GrownSpirit): SkillRecord[] =>
  [Number(special_skill), Number(ult_skill) || Number(get_elf(mid)?.elf_skill_id)]
    .filter(Boolean)
    .map((skill_id) => ({ skill_id, skill_level: level }))
