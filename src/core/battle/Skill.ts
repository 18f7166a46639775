import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { colours } from '#core/tools/colours'
import { get_hero_type, get_skill_group } from './lookup'

export type SkillFields = {
  readonly [field in 'skill_id' | 'skill_level' | 'skill_advance' | 'skill_awake' | 'Slot']?: number | string
}

/** How many advances each tier holds; the tier after the last has no end. */
const TIERS = [1, 3, 5, 7, 10, 13]
const LEVELS_AN_ADVANCE = 10

/** One skill of a hero, and how far it has grown. */
export class Skill {
  skill_id: number
  skill_level: number
  skill_advance: number
  skill_awake: number
  Slot: number

  constructor({ skill_id, skill_level, skill_advance, skill_awake, Slot }: SkillFields) {
    this.skill_id = Number(skill_id)
    this.skill_level = Number(skill_level) || 1
    this.skill_advance = Number(skill_advance) || 0
    this.skill_awake = Number(skill_awake) || 0
    this.Slot = Number(Slot ?? get_skill_group(this.skill_id)?.Slot) || 0
  }

  /** The kind of hero whose skill it is. */
  get mid(): number {
    return get_skill_group(this.skill_id)?.CasterID ?? 0
  }

  /** The tier that its advances have reached, and the advances within it. */
  get qinfo(): { level: number; jie: number } {
    let [level, jie] = [0, this.skill_advance]
    for (const size of TIERS) {
      if (jie < size) break
      jie -= size
      level++
    }
    return { level, jie }
  }
  get qcolor(): number {
    return colours.cal_item_cor(this.qinfo.level + 1)
  }

  get skillName(): string {
    const group = get_skill_group(this.skill_id)
    const { jie } = this.qinfo
    return group ? `${this.skill_awake ? Lang.skilljj01 : ''}${group.SC_name}${jie ? `+${jie}` : ''}` : ''
  }

  /** By how much its advances have raised its highest level. */
  get maxLvAdd(): number {
    return LEVELS_AN_ADVANCE * this.skill_advance
  }

  /** What an advance and an awakening cost and give. */
  get advance_api(): Row<'SKILLADVANCE'> | undefined {
    return ApiTool.getAPINodes('SKILLADVANCE', { hero_type: get_hero_type(this.mid) })?.[this.Slot - 1]
  }
  get jx_cost(): number {
    return awards.get_award(this.advance_api?.level_cost)[0]?.num ?? 0
  }
}
