import { skill_type } from '#core/battle/enums'
import { exceed_stages } from '#core/battle/power/sources/exceed'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import type { Battle, Role } from '../state'
import { reads } from '../tables'

/** What the stages of a hero who has exceeded the highest level do in battle. */
function check_exceed(b: Battle, { hero_id, hero_info }: Role): void {
  for (const { level_advance: skill_id, buff } of exceed_stages(hero_info.exceed_level ?? 0))
    creatFactorys(b, { hero_id, skill_id, skill_level: 1, skill_type: skill_type.notype }, hero_id, String(buff))
}

reads('exceed_level', ['HLCYBUFF'])
source({ 'role.enter': [61, check_exceed] })
