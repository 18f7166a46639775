import { ApiTool } from '#core/tables/ApiTool'
import { amount_in, attrAll, keyOf, set_amount } from './attr/keys'
import { COMMON_ATTACK, get_hero, get_skill_info } from './lookup'
import type { RoleRecord, SkillRecord } from './record'

/** Skill ids that belong to the unit's keepsake; those are no skills of its own. */
export function keepsake_skill(mid: number): number[] {
  const skills = ApiTool.getAPINode('KEEPSAKE', { hero: mid })?.skill ?? ''
  return String(skills).split('|').map(Number)
}

/** Whose skills a unit has that brings none. */
const PLAIN_CASTER = 1101

/** The skills that a unit has at its quality. */
export function GetUnlockSkill(mid: number, quality: number, skill_level: number): SkillRecord[] {
  const hero = get_hero(mid)
  if (!hero) return []
  const group = (CasterID: number) => ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID })
  const column = hero.UnitType.toLowerCase() === 'hero' ? 'Unlock' : 'UnlockForMonster'
  const others = keepsake_skill(mid)
  return (group(mid) ?? group(PLAIN_CASTER) ?? [])
    .filter((row) => !others.includes(row.skill_id) && get_skill_info(row.skill_id) && Number(row[column]) <= quality)
    .map(({ skill_id }) => ({ skill_id, skill_level }))
}

/** A value written "base|growth" at a level. */
function buff_nom_pro(written: unknown, level: number): number {
  const [base = 0, growth = 0] = String(written ?? 0)
    .split('|')
    .map(Number)
  return base + growth * (level - 1)
}

const GROWING = new Set(['HP', 'AD', 'AD_Armor'])

function baseAttribute(row: Readonly<Record<string, unknown>>, key: string, record: RoleRecord): number {
  if (key === 'Hatred1') return Number(row.Hatred) || 0
  const grows = GROWING.has(key)
  const by_rank = key === 'AttactSpeed'
  if (!grows && !by_rank) return Number(row[key]) || 0
  const written = row[`Monster_${key}`] ?? row[key]
  if (grows) return buff_nom_pro(written, record.level ?? 1)
  const [base = 0, perStar = 0, perQuality = 0] = String(written ?? 0)
    .split('|')
    .map(Number)
  return base + ((record.star ?? 1) - 1) * perStar + ((record.quality ?? 1) - 1) * perQuality
}

/** Fills the attribute keys of a record from its unit's row. */
export function new_final_cal_fight_info(mid: number, record: RoleRecord): RoleRecord {
  const row = get_hero(mid)
  for (const key of attrAll) set_amount(record, key, row ? baseAttribute(row, key, record) : 0)
  return record
}

const skillOf = (value: string): SkillRecord => {
  const [skill_id = 0, skill_level = 1] = value.split('_').map(Number)
  return { skill_id, skill_level }
}
/** Its figure and its portrait wear the same. */
function dress(record: RoleRecord, value: string): void {
  record.use_skin = Number(value)
  record.skin = Number(value)
}

/** Entries that are more than a field with a value. */
const ENTRIES: Record<string, (record: RoleRecord, value: string) => void> = {
  keepsake_star(record, value) {
    const star = Number(value)
    const row = ApiTool.getAPINode('KEEPSAKE', { hero: record.mid })
    if (row) record.keepsake = { keepsake_id: row.id, level: 10 * star, star }
  },
  SKIN_ID: dress,
  skin: dress,
  zattr(record) {
    for (const key of attrAll) set_amount(record, key, 0)
  },
  noskill(record) {
    record.skill_list = []
  },
  // A monster that gets a skill of its own loses the common one.
  skill(record, value) {
    const list = record.skill_list ?? []
    record.skill_list = [...(list[0]?.skill_id === COMMON_ATTACK ? list.slice(1) : list), skillOf(value)]
  },
  zdskill(record, value) {
    record.skill_list = [...(record.skill_list ?? []), skillOf(value)]
  },
  pos_info(record, value) {
    const [x = 0, d = 0] = value.split('_').map(Number)
    record.pos_info = { x, d }
  },
  atkmp(record, value) {
    record.mpget_info = { atk: Number(value) }
  },
}

/**
 * Changes a record as a difficulty string says: "key:value|key:value", from left to right. A key is an attribute or its id, an
 * attribute and "_PCT" (ten-thousandths more) or "_ADD", a field, or one of the entries above.
 */
export function set_monster_diff(record: RoleRecord, difficulty: string): void {
  for (const entry of difficulty.split('|')) {
    const [, key = '', value = ''] = /^([^:#]+)[:#](.*)$/.exec(entry) ?? []
    const number = Number(value)
    const own = ENTRIES[key]
    const attribute = key.replace(/_(PCT|ADD)/, '')
    const old = amount_in(record, attribute)
    if (own) own(record, value)
    else if (key.includes('_PCT')) set_amount(record, attribute, old * (1 + number / 10000))
    else if (key.includes('_ADD')) set_amount(record, attribute, old + number)
    else if (/^\d+$/.test(key)) set_amount(record, keyOf(key), number)
    else if (key) Object.assign(record, { [key]: Number.isNaN(number) ? value : number })
  }
}

/** Between waves a unit may join: built like one of a wave row. */
export function get_monster_data(mid: number, difficulty: string, level = 1, quality = 1, star = 1): RoleRecord {
  const record: RoleRecord = {
    mid,
    level,
    quality,
    star,
    skill_list: GetUnlockSkill(mid, quality, level),
    use_skin: 0,
    hp_prc: 100,
  }
  new_final_cal_fight_info(mid, record)
  set_monster_diff(record, difficulty)
  return record
}
