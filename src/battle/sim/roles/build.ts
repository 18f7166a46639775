import { battle_mode } from '#core/battle/battle_mode'
import { character, role_type, skill_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { COMMON_ATTACK, get_hero_type, get_skill_info, get_talent, get_wenhua } from '#core/battle/lookup'
import type { Id, RoleRecord, SkillRecord } from '#core/battle/record'
import { at } from '../hooks'
import type { Entrance } from '../orders'
import { figure_of } from '../picture'
import type { Battle, Role, Skill, Trigger } from '../state'
import { add_mp } from './mana'
import { emptySlot, isCompanion, place, sideOf } from './table'

/** A skill as a role uses it; nothing for one that no table knows. */
export function newSkill(hero_id: Id, record: SkillRecord): Skill | undefined {
  const row = get_skill_info(record.skill_id)
  const field = (name: keyof SkillRecord & keyof NonNullable<typeof row>): unknown => record[name] ?? row?.[name]
  if (!field('action_s')) return undefined
  return {
    hero_id,
    skill_id: record.skill_id,
    skill_level: record.skill_level,
    skill_type: skill_type.skill,
    base_skill: Number(record.base_skill ?? record.skill_id),
    action_s: String(field('action_s')),
    affectcamp: Number(field('affectcamp') ?? -1),
    aoenum: Number(field('aoenum') ?? 1),
    target: String(field('target') ?? 'random'),
    CD: Number(field('CD') ?? 0),
    nowcd: 0,
    EffectParam: String(field('EffectParam') ?? ''),
  }
}

/** The skill of a piece of equipment, to strike with; what it does not say is as its row has it, else plain. */
export function as_skill(armed: Trigger['EventSkill']): Skill {
  const action_s = armed.action_s ?? get_skill_info(armed.skill_id)?.action_s ?? 'atk2'
  return { ...armed, ...(newSkill(armed.hero_id, { ...armed, action_s }) as Skill), skill_type: armed.skill_type }
}

/** The skills of a record. A fighter without a plain attack makes the common one, unless the record forbids it. */
function skills_of(record: RoleRecord, hero_id: Id, roletype: role_type): Skill[] {
  const skills = (record.skill_list ?? []).flatMap((skill) => newSkill(hero_id, skill) ?? [])
  const idle = isCompanion(roletype) || record.noatk || skills.some(({ action_s }) => action_s === 'atk')
  const common = idle ? undefined : newSkill(hero_id, { skill_id: COMMON_ATTACK, skill_level: 1 })
  return common ? [...skills, common] : skills
}

/** Builds a role from its record; the record itself stays as it is. */
function newRole(record: RoleRecord, hero_id: Id): Role {
  const roletype = record.roletype ?? role_type.hero
  const talent = Number(record.talent ?? get_talent(record.mid))
  const maxHp = Math.max(Math.round(Number(record.HP) || 100), 1)
  const max_mp = Number(record.mpmax ?? fconfig.max_mp)
  return {
    hero_id,
    mid: record.mid,
    roletype,
    herotype: get_hero_type(record.mid),
    talent2: talent === 6 ? 6.01 : talent,
    hero_info: { ...record, hero_id, roletype, wenhua: get_wenhua(record.mid), HP: maxHp },
    // A role that comes back with next to nothing still lives.
    hp: Math.max(Math.round((maxHp * Math.min(record.hp_prc || 100, 100)) / 100), 1),
    maxHp,
    mp: Math.max(0, Math.min(Number(record.mp ?? 0), max_mp)),
    max_mp,
    csnl: 0,
    looks: {},
    size: 0,
    charges: {},
    inchang: record.hide ? 0 : 1,
    dc_wait: 0,
    ssww: 0,
    characters: roletype === role_type.boss ? [character.boss] : [],
    skills: skills_of(record, hero_id, roletype),
    wlmjs: 1,
    shenweidmg: 0,
    own: {},
  }
}

export const isBeaten = (record: RoleRecord): boolean => record.hp_prc === 0 || Boolean(record.xldie)

/** A guild's challenger comes to her duel even when she has no health left, and falls there. */
function show_beaten(b: Battle, record: RoleRecord, id: Id, entrance: Entrance): void {
  b.show?.push(
    { kind: 'enter', id, figure: figure_of(b, { ...newRole(record, id), hp: 0 }), entrance, ef: '' },
    { kind: 'die', id, type: 0, ef: '', teyin: 0, last: false, stays: false },
  )
}

/** Places a role on the field; one that was beaten before leaves only its slot. */
export function init_hero(
  b: Battle,
  record: RoleRecord,
  camp: 1 | -1,
  entrance: Entrance = 'init',
  ef = '',
): Role | undefined {
  const side = sideOf(camp)
  const id = record.hero_id ?? b.next_id[side] * camp
  if (Math.abs(id) < target_type.hero) b.next_id[side] = Math.max(b.next_id[side], Math.abs(id) + 1)
  if (isBeaten(record)) {
    if (!b.order.includes(id)) b.order.push(id)
    emptySlot(b, id)
    if (b.mode === battle_mode.kfjjc_jht) show_beaten(b, record, id, entrance)
    return undefined
  }
  const role = newRole(record, id)
  place(b, role)
  at(b, 'role.build', role)
  b.show?.push({ kind: 'enter', id, figure: figure_of(b, role), entrance, ef })
  return role
}

/** What a role that has just entered brings along; the same for the first wave, later ones and revivals. */
export function enter(b: Battle, role: Role, kind: 'init' | 'fuhuo' | 'buwei'): void {
  add_mp(b, role, 0)
  at(b, 'role.enter', role, kind)
}
