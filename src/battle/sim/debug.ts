import { skill_type } from '#core/battle/enums'
import { creatFactorys } from './buffs/factory'
import { input } from './road'

const SOURCE = { skill_id: 1101, hero_id: 1, skill_level: 1, skill_type: skill_type.skill }

/** The debug panel plants an effect. No record from outside may bring this input. */
input('debug', (b, { effect }) => void creatFactorys(b, SOURCE, -1, String(effect)))
