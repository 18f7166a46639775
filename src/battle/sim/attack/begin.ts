/*
 * Turns a waiting entry into an attack with its skill, targets and fresh tallies, and announces it
 * to the show. `PreAttack` settles the skill first, because the targets depend on it, and gives up
 * before touching the battle's attack count or the show if either is lacking. `castNow` strikes at
 * once with the result.
 */
import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { get_skill_info } from '#core/battle/lookup'
import type { Id } from '#core/battle/record'
import { ask } from '../hooks'
import { newSkill } from '../roles/build'
import { choose } from '../roles/choose'
import { get_skill_order_new } from '../roles/skills'
import type { Battle, Role, Skill } from '../state'
import { classOf } from './classes'
import type { Attack, Entry } from './records'
import { strike } from './strike'

function skillOf(b: Battle, role: Role, { skill_info, skill_id }: Entry): Skill | undefined {
  if (skill_info) return skill_info
  if (skill_id === undefined) return get_skill_order_new(b, role)
  // A skill the role does not own is still cast, built for the occasion at level 1.
  return (
    role.skills.find((skill) => skill.skill_id === skill_id) ?? newSkill(role.hero_id, { skill_id, skill_level: 1 })
  )
}

/** The targets of a skill. A confused role strikes elsewhere. */
function updateTarget(b: Battle, role: Role, skill: Skill): Id[] {
  const camp = ask(b, 'self.target.camp', role.hero_id, skill.affectcamp)
  // If the changed camp offers nobody, the skill falls back to its usual targets, so confusion
  // alone does not cancel an attack.
  const chosen = camp === undefined ? [] : choose(b, role.hero_id, { ...skill, affectcamp: camp })
  return chosen.length ? chosen : choose(b, role.hero_id, skill)
}

/** What a skill looks like: as its row says, else as what it does. */
function actOf({ skill_id, EffectParam, affectcamp }: Skill): string {
  const has = (name: buff_name): boolean => parseEffects(EffectParam).some(({ type }) => type === name)
  // An empty `act` counts as none, too. Skills with a positive `affectcamp` then look like healing
  // or guarding, others like a slash or a curse.
  if (affectcamp > 0) return get_skill_info(skill_id)?.act || (has(buff_name.cure) ? 'heal' : 'guard')
  return get_skill_info(skill_id)?.act || (has(buff_name.damage) ? 'slash' : 'curse')
}

/** The role's attack for an entry; nothing without a skill or a target. */
export function PreAttack(b: Battle, role: Role, entry: Entry): Attack | null {
  const skill = skillOf(b, role, entry)
  if (!skill) return null
  // Named targets no longer in the role index are dropped; only when none remain does the skill
  // choose for itself.
  const wanted = (entry.target ?? []).filter((id) => b.ix.roles.has(id))
  const targets = wanted.length ? wanted : updateTarget(b, role, skill)
  if (!targets.length) return null
  b.atk_id++
  b.show?.push({
    kind: 'attack',
    id: role.hero_id,
    skill_id: skill.skill_id,
    skill_type: skill.skill_type,
    action_s: skill.action_s,
    act: actOf(skill),
    atttype: entry.atttype,
    snum: entry.snum ?? 1,
    targets: targets.slice(),
  })
  // An entry's `snum` goes into a copy of the skill, so the role's own skill keeps its number for
  // later attacks.
  return {
    cls: classOf(skill),
    hero_id: role.hero_id,
    atk_id: b.atk_id,
    entry,
    skill: entry.snum ? { ...skill, snum: entry.snum } : skill,
    targets,
    damageInfos: [],
    hit_times: {},
    baoji: false,
    dmgmul: 0,
    jjiemul: 1,
    kill_num: 0,
    dmg_all: 0,
    suck_all: 0,
    yichudmg: 0,
    repeatatk: false,
    own: {},
  }
}

/** A skill that strikes inside the phase that casts it. */
export function castNow(b: Battle, role: Role, entry: Entry): boolean {
  const attack = PreAttack(b, role, entry)
  if (attack) strike(b, attack)
  return attack !== null
}
