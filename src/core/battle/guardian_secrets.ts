/** The secret skills of guardian beasts, as battle, server and views know them. */
import { get_skill_group, get_skill_info } from './lookup'
import { get_skill_desc } from './skill_text'

/** In battle their ids follow this one. */
const FIRST = 950_200
/** An advance asks for so many levels, and is worth as many more. */
export const LEVELS_AN_ADVANCE = 10

export const secret_skill = (id: string | number): number => FIRST + Number(id)

/** The level at which it is used; 0 for one that is not learnt. */
export const secret_strength = (level: number, advance = 0): number => level && level + LEVELS_AN_ADVANCE * advance

/** What it does, as its marks stand in the text, and their values. */
export function secret_effect(id: number, strength: number) {
  const skill_id = secret_skill(id)
  const text = get_skill_group(skill_id)?.Description ?? ''
  return get_skill_desc(text, get_skill_info(skill_id)?.EffectParam ?? '', strength)
}
