import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'
import type { AttrObject } from './attr/keys'
import { round } from './attr/numbers'
import { type EffectInfo, parseEffects } from './effect'
import { get_hero_type, get_skill_group, get_talent } from './lookup'
import { add_to, attributes } from './power/sources/rules'

type SkillFields = {
  readonly [field in 'skill_id' | 'skill_level' | 'skill_advance' | 'skill_awake' | 'Slot']?: number | string
}

/** How many advances each tier holds; the tier after the last has no end. */
const TIERS = [1, 3, 5, 7, 10, 13]
const LEVELS_AN_ADVANCE = 10
/** The last slot whose advances act in battle. */
const ACTING = 2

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
    let level = 0
    let jie = this.skill_advance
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

  /** The talent of its hero scales what an advance costs and gives. */
  get factor(): number {
    return OZ_COMMON.TalentAdd[get_talent(this.mid) - 1] ?? 1
  }

  /** The advances of the first two skills act in battle: their effects, each with its percentage. */
  get advance_effects(): { effect: EffectInfo; percent: number }[] {
    if (this.Slot > ACTING) return []
    return parseEffects(this.advance_api?.advance ?? '', Math.max(1, this.skill_advance)).map((effect) => ({
      effect,
      percent: this.skill_advance && round(this.factor * effect.valuePre, 2),
    }))
  }

  /** Those of the others add to the hero's attributes. */
  get advance_adds(): AttrObject {
    return this.Slot > ACTING ? add_to({}, attributes(this.advance_api?.advance), this.factor * this.skill_advance) : {}
  }

  get awake_adds(): AttrObject {
    return add_to({}, attributes(this.advance_api?.level_att), this.skill_awake)
  }

  /** The same skill after so many more advances, or before them. */
  advanced(steps: number): Skill {
    return new Skill({ ...this, skill_advance: this.skill_advance + steps })
  }
}
