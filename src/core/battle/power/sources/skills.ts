import { Skill } from '../../Skill'
import type { GrownHero } from '../records'
import { type Adds, add_to, sum_of } from './rules'

/** What the advances and awakenings of a hero's skills add to its attributes. */
export const skills_add = ({ skills }: GrownHero): Adds =>
  sum_of(skills, (fields) => {
    if (!fields.skill_advance && !fields.skill_awake) return undefined
    const skill = new Skill(fields)
    return add_to(skill.advance_adds, skill.awake_adds)
  })
