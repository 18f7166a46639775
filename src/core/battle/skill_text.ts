import { attrshow } from './attr/display'
import { round } from './attr/numbers'
import { buff_name } from './buff_name'
import { type EffectInfo, parseEffects } from './effect'

/** A description with numbered slots, the values for them, and what kind of number each is. */
interface SkillText {
  desc: string
  strS: string[]
  /** 1 flat value, 2 percentage, 3 rounds, 4 chance. */
  modelS: number[]
}

const two = (value: number): number => round(Math.abs(value), 2)

/** The numbers that a description may name, by the last digit of their mark. */
const NUMBERS: Record<number, (effect: EffectInfo, skill_add: number) => string> = {
  1({ type, value, value_add }, skill_add) {
    const name = type ? buff_name[type] : ''
    const more = skill_add && value_add ? `+${attrshow(name, Math.abs(value_add * skill_add))}` : ''
    return attrshow(name, Math.abs(value)) + more
  },
  2({ valuePre, valuePre_add }, skill_add) {
    const more = skill_add && valuePre_add
    return more ? `(${two(valuePre)}+${two(valuePre_add * skill_add)})%` : `${two(valuePre)}%`
  },
  3: ({ cd }) => String(cd),
  4: ({ con_info }) => `${two(Number(con_info.rnd) || 0)}%`,
}

/**
 * Fills a skill's description in. Each of its marks, "#12", names a number of the effects: of the first one the second.
 * `skill_add` is what the hero adds to its ultimate.
 */
export function get_skill_desc(text: string, effects: string, level = 1, { skill_add = 0 } = {}): SkillText {
  const infos = parseEffects(effects, level)
  const strS: string[] = []
  const modelS: number[] = []
  const desc = text.replace(/#(\d*)(\d)/g, (_, place: string, model: string) => {
    const effect = infos[Number(place) - 1]
    modelS.push(Number(model))
    return `{${strS.push(effect ? (NUMBERS[Number(model)]?.(effect, skill_add) ?? '') : '') - 1}}`
  })
  return { desc, strS, modelS }
}
