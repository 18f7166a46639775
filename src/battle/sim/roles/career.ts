import { battle_mode } from '#core/battle/battle_mode'
import { skill_type } from '#core/battle/enums'
import type { Id, SkillRecord } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { source } from '../hooks'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { pay_mp } from './mana'

/** Here everybody fights with the skills of a career, and players choose them. */
export const CAREER_MODES: readonly battle_mode[] = [battle_mode.zdcm, battle_mode.cmpvp]

/** The boss whose skills bring their own level. */
const SCORPION = 9381
/** What anybody can do who has nothing else at hand. */
const PLAIN = { skill_id: 11, skill_level: 2 }
/** Careers 1 to 3 are a striker, a guard and a mind. */
const TYPES = [2, 1, 3]

function push_skill(hero_id: Id, { skill_id, skill_level }: SkillRecord): Skill[] {
  const row = ApiTool.getAPINode('CMWDTYPE', { id: skill_id })
  if (!row) return []
  const [affectcamp = -1, aoenum = 1, target = 'random'] = row.point.split('|')
  return [
    {
      hero_id,
      skill_id,
      skill_level: row.type === SCORPION ? row.skill_id : skill_level,
      skill_type: skill_type.zdcm,
      base_skill: skill_id,
      action_s: row.cost > 0 ? 'atk2' : 'atk',
      affectcamp: Number(affectcamp),
      aoenum: Number(aoenum),
      target,
      CD: row.cd,
      nowcd: 0,
      EffectParam: String(row.effect),
      costmp: row.cost,
    },
  ]
}

/** The dearest first, then by number: in this order they are chosen, and shown. */
const by_cost = (one: Skill, other: Skill): number =>
  (other.costmp ?? 0) - (one.costmp ?? 0) || one.skill_id - other.skill_id

function init_career(_b: Battle, role: Role): void {
  const { hero_id, hero_info, mid } = role
  role.herotype = TYPES[mid - 1] ?? 2
  role.max_mp = role.mp
  hero_info.mpget_info = { atk: 0, ...hero_info.mpget_info }
  const skills = (hero_info.skill_list ?? []).flatMap((skill) => push_skill(hero_id, skill))
  const idle = hero_info.noatk || skills.some(({ CD }) => CD === 0)
  role.skills = [...skills, ...(idle ? [] : push_skill(hero_id, PLAIN))].sort(by_cost)
}

/** The skills of a career that can be used now, the best first. */
export const ready_skills = ({ skills, mp }: Role): Skill[] =>
  skills.filter(({ nowcd, costmp = 0 }) => nowcd <= 0 && costmp <= mp)

function pay(b: Battle, { hero_id, skill }: { hero_id: Id; skill: Skill }): void {
  const role = b.ix.roles.get(hero_id)
  const used = role?.skills.find(({ skill_id }) => skill_id === skill.skill_id)
  if (!role || !used) return
  pay_mp(b, role, used.costmp ?? 0)
  if (used.CD > 0) used.nowcd = used.CD + 1
}

reads('mode', ['CMWDTYPE'], (mode) => CAREER_MODES.includes(mode as battle_mode))
source({ 'role.build': [10, init_career], 'attack.start': [10, pay] }, CAREER_MODES)
