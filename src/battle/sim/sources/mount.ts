import { buff_name } from '#core/battle/buff_name'
import { type EffectInfo, eff2skill, parseEffects } from '#core/battle/effect'
import { skill_type } from '#core/battle/enums'
import { effects_upto } from '#core/battle/lookup'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import { show_bars } from '../show'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'

export interface Mount {
  id: number
  level: number
  /** Its id, as older records name it. */
  mount_id?: number
}

/** A skill reaches others, or has an effect more; of its entries with the same mark the new one takes the place. */
function change_skill(skill: Skill, entry: EffectInfo): void {
  const { ef, thef } = entry.con_info
  if (entry.type === buff_name.aoenum) {
    skill.target = String(ef)
    return
  }
  const list = [...parseEffects(skill.EffectParam)]
  const place = thef === undefined ? -1 : list.findIndex(({ con_info }) => con_info.thef === thef)
  if (place < 0) list.push(entry)
  else list[place] = entry
  skill.EffectParam = eff2skill(list)
}

/** The mount that a member rides into a team room. */
function check_mount(b: Battle, role: Role): void {
  const { mount_id, id = mount_id, level = 0 } = role.hero_info.mount_info ?? {}
  if (!id || !level) return
  const { hero_id } = role
  const plain: EffectInfo[] = []
  for (const entry of effects_upto('MOUNTLEVEL', { mount_id: id }, level)) {
    const { thid } = entry.con_info
    const skill = role.skills.find(({ skill_id }) => skill_id === thid)
    if (thid !== undefined) {
      if (skill) change_skill(skill, entry)
    } else if (entry.type === buff_name.mpup) {
      role.max_mp += entry.value
      role.mp = Math.min(role.mp + entry.value, role.max_mp)
      show_bars(b, role)
    } else plain.push(entry)
  }
  creatFactorys(b, { hero_id, skill_id: id, skill_level: 1, skill_type: skill_type.mount }, hero_id, plain)
}

reads('mount_info', ['MOUNTLEVEL'])
source({ 'role.enter': [78, check_mount] })
