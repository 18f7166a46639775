/*
 * Walks through an untyped launch record and stops at the first thing that breaks a rule. A
 * generic pass first bounds the size, depth and kinds of values; then checks for sides, teams,
 * roles, gear, waves, stage and inputs look at the fields by name. They return nothing: a broken
 * rule throws a Refusal, which why_refused turns into its message. Many fields may be missing, and
 * fields that no check names only have to get through the generic pass. The record is read and
 * never changed.
 */
import { attrAll } from './attr/keys'
import { battle_mode } from './battle_mode'

/** A side has nine places. */
const MOST_ROLES = 9
/**
 * The same limit holds for monster waves, further fights and a side's assist teams.
 */
const MOST_WAVES = 60
const MOST_SKILLS = 40
const MOST_INPUTS = 10_000
/** What players may choose; the debug panel's inputs are not among it. */
const CHOICES: readonly unknown[] = ['skills', 'boon', 'renew', 'tpuse', 'giveup']
const LONGEST_TEXT = 20_000
const DEEPEST = 16
/** Values of a whole record, and characters of its texts. */
const MOST_VALUES = 200_000
const MOST_TEXT = 2_000_000
/** No attribute gets further. */
const LARGEST = 1e300

type Plain = Record<string, unknown>

const isPlain = (value: unknown): value is Plain => typeof value === 'object' && value !== null && !Array.isArray(value)
/**
 * NaN and the infinities fail here, and so does a number written as text.
 */
const isNumber = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && Math.abs(value) <= LARGEST

/** Refuses with a reason. */
class Refusal extends Error {}
/**
 * The condition is what must hold, not what is refused. After a call TypeScript treats it as true,
 * so the lines below may use the narrowed type without a cast.
 */
function refuse(unless: boolean, reason: string): asserts unless {
  if (!unless) throw new Refusal(reason)
}

/** Size and kind of everything in it. */
function checkValues(record: unknown): void {
  let values = 0
  let text = 0
  const walk = (value: unknown, path: string, depth: number): void => {
    values++
    refuse(values <= MOST_VALUES, 'it holds too many values')
    // The root has depth 0. The limit also ends the walk of an object that contains itself.
    refuse(depth <= DEEPEST, `${path} is nested too deeply`)
    if (typeof value === 'string') {
      text += value.length
      refuse(value.length <= LONGEST_TEXT && text <= MOST_TEXT, `${path} is too long`)
    } else if (typeof value === 'object' && value !== null) {
      for (const key of Object.keys(value)) {
        // JSON.parse can create this as an own key; assigned onto another object later, it would
        // change that object's prototype.
        refuse(key !== '__proto__', `${path} has a forbidden key`)
        // Only 40 characters of a key go into the path, which keeps the reason short when a key is
        // very long.
        walk((value as Plain)[key], `${path}.${key.slice(0, 40)}`, depth + 1)
      }
    } else if (typeof value === 'number') refuse(isNumber(value), `${path} is no usable number`)
    else refuse(value === null || typeof value === 'boolean' || value === undefined, `${path} is no data`)
  }
  walk(record, 'record', 0)
}

/**
 * Stricter than numeric: undefined passes, but null and the text '100' do not.
 */
const optional = (value: unknown, path: string): void =>
  refuse(value === undefined || isNumber(value), `${path} must be a number`)

/** Tables and servers also write numbers as texts. */
function numeric(record: Plain, path: string, keys: readonly string[]): void {
  for (const key of keys) {
    const value = record[key] ?? 0
    // A missing or null field counts as 0. '80' passes, 'x' does not, and an object fails without
    // being converted, so its toString is never called.
    const usable = typeof value === 'string' ? Number.isFinite(Number(value)) : isNumber(value)
    refuse(usable, `${path}.${key} must be a number`)
  }
}
function texts(record: Plain, path: string, keys: readonly string[] = Object.keys(record)): void {
  for (const key of keys) refuse(typeof (record[key] ?? '') === 'string', `${path}.${key} must be a text`)
}

function checkSkill(skill: unknown, path: string): void {
  refuse(isPlain(skill) && isNumber(skill.skill_id), `${path} has a skill that is none`)
  // A missing level counts as 1 and 0 is allowed; 1.5 and the text '1' fail, as Number.isInteger
  // converts nothing.
  refuse(
    Number.isInteger(skill.skill_level ?? 1) && Number(skill.skill_level ?? 1) >= 0,
    `${path} has a skill without level`,
  )
  numeric(skill, path, ['base_skill', 'affectcamp', 'aoenum', 'CD'])
  texts(skill, path, ['action_s', 'target', 'EffectParam'])
}

function checkAppearance(role: Plain, path: string): void {
  numeric(role, path, ['use_skin', 'battle_skin', 'skin', 'boss_size', 'special_eff_id', 'shine_star', 'talent_star'])
  numeric(role, path, ['wing', 'wings_jie', 'zd_wing', 'nhid', 'pos_id', 'auradi', 'xltype'])
  texts(role, path, ['cloth_dress'])
  refuse(typeof (role.aura ?? 0) !== 'object', `${path}.aura must be a number or a text`)
  // With || instead of ?? a 0, false or empty text also stands for an empty record; the two
  // numeric calls below need the same fallback.
  for (const key of ['pos_info', 'keepsake', 'skin_data', 'skinfo'])
    refuse(isPlain(role[key] || {}), `${path}.${key} must be a record`)
  numeric((role.pos_info || {}) as Plain, `${path}.pos_info`, ['x', 'd'])
  numeric((role.skin_data || {}) as Plain, `${path}.skin_data`, ['use_skin', 'battle_skin', 'skin', 'mount_id'])
}

function checkRole(role: unknown, path: string): void {
  refuse(isPlain(role) && isNumber(role.mid), `${path} is no combatant`)
  // Attributes must be real numbers here: HP as '100' is refused, though numeric would take it.
  for (const key of [...attrAll, 'hero_id', 'hp_prc', 'mp', 'mpmax', 'level', 'quality', 'star'])
    optional(role[key], `${path}.${key}`)
  // These defaults replace undefined only, so an explicit null is refused below.
  const { skill_list = [], mpget_info = {}, battle_soul = {} } = role
  refuse(Array.isArray(skill_list) && skill_list.length <= MOST_SKILLS, `${path} has no usable skills`)
  for (const skill of skill_list) checkSkill(skill, path)
  numeric(role, path, ['talent'])
  checkAppearance(role, path)
  refuse(isPlain(mpget_info), `${path}.mpget_info must be a record`)
  checkCompanions(role, path)
  checkGear(role, path)
  refuse(isPlain(battle_soul) && Object.keys(battle_soul).length <= MOST_SKILLS, `${path} has no usable seals`)
  numeric(battle_soul, `${path}.battle_soul`, Object.keys(battle_soul))
}

/** A hallow, and the look that it wears: "1_12". */
const HALLOW = /^\d*(_\d+)?$/

/**
 * One list serves every kind of gear, since a field that a piece lacks counts as 0.
 */
const GEAR_NUMBERS = [
  ...['id', 'level', 'star', 'gz_star', 'talent_star', 'quality', 'type', 'equip_gem', 'wings_level', 'stamp_level'],
  ...['shine', 'advance', 'form', 'shengM', 'skill1', 'skill2', 'hallows_id', 'yw_id', 'noble', 'fruit_id'],
]

/** What a combatant wears and has been given: single pieces, and lists of them. */
function checkGear(role: Plain, path: string): void {
  const single = ['jq', 'zf', 'yq', 'liudao_sacred', 'yingwu', 'mount_info'].map((key) => role[key] ?? {})
  // Each may be an array or a record; Object.values reads both alike.
  const lists = ['equip_gem', 'heirloom_skill', 'rapt', 'csjx', 'noble'].map((key) => role[key] ?? {})
  for (const list of lists)
    refuse(typeof list === 'object' && Object.keys(list).length <= MOST_SKILLS, `${path} has unusable gear`)
  // A single piece may be missing, but a null inside a list is refused.
  for (const piece of [...single, ...lists.flatMap((list) => Object.values(list))]) {
    refuse(isPlain(piece) && typeof (piece.j_inlay ?? {}) === 'object', `${path} has unusable gear`)
    numeric(piece, path, GEAR_NUMBERS)
  }
  refuse(Array.isArray(role.passive_skill ?? []), `${path} has unusable skills`)
  numeric(role, path, ['csld', 'cstl', 'exceed_level', 'level_mount', 'level_river', 'space_shengqi_tlv', 'ycfs', 'zl'])
  const hallow = role.space_shengqi_use ?? 0
  // Besides a number, texts such as '12' and '1_12' fit; '1_' does not.
  refuse(isNumber(hallow) || (typeof hallow === 'string' && HALLOW.test(hallow)), `${path} has an unusable hallow`)
}

/** Who strikes beside a combatant or in its place. */
function checkCompanions(role: Plain, path: string): void {
  numeric(role, path, ['body_level', 'assist_level'])
  const [mayfly, huashen, assist] = ['mayfly', 'huashen', 'assistElfHero'].map((key) => role[key] ?? {})
  refuse([mayfly, huashen, assist].every(isPlain), `${path} has a companion that is none`)
  numeric(mayfly as Plain, `${path}.mayfly`, ['mayfly_mid', 'level', 'tllv', 'big_skill_level'])
  numeric(huashen as Plain, `${path}.huashen`, ['id', 'level'])
  const { csjx_info, big_skill_level } = assist as Plain
  refuse(isPlain(csjx_info ?? {}), `${path}.assistElfHero is unusable`)
  numeric({ big_skill_level, ...(csjx_info as Plain) }, `${path}.assistElfHero`, ['big_skill_level', 'skill2'])
  for (const key of ['epitome_good_attr', 'epitome_evil_attr']) {
    const adds = (huashen as Plain)[key] ?? {}
    // mpup is allowed beside the attribute keys; a name such as zhansha refuses the whole record.
    const known = isPlain(adds) && Object.keys(adds).every((name) => name === 'mpup' || attrAll.includes(name))
    refuse(known, `${path}.huashen.${key} names no attributes`)
    numeric(adds as Plain, `${path}.huashen.${key}`, Object.keys(adds as Plain))
  }
}

function checkTeam(team: unknown, path: string): void {
  refuse(isPlain(team), `${path} is no team`)
  const members = Object.entries(team)
  refuse(members.length <= MOST_ROLES, `${path} has ${members.length} members`)
  for (const [key, role] of members) {
    // Places run from 1 to 9999 and from -1 to -9999; '0', '01' and '1.5' fail.
    refuse(/^-?[1-9]\d{0,3}$/.test(key), `${path} has a member at no place`)
    checkRole(role, `${path}.${key}`)
  }
}

/**
 * Runs for the main record and again for each further fight, which therefore needs teams for both
 * sides as well. A team may be empty, but not absent.
 */
function checkSides(record: Plain, path: string): void {
  const { hero_data, yao_data = {}, zdinfo = {} } = record
  refuse(isPlain(zdinfo), `the side information of ${path} is unusable`)
  refuse(isPlain(hero_data) && isPlain(yao_data), `${path} has no teams`)
  for (const side of ['1', '2']) {
    checkTeam(hero_data[side], `${path}.hero_data.${side}`)
    checkSideInfo(zdinfo[side] ?? {}, `${path}.zdinfo.${side}`)
    const spirits = yao_data[side] ?? []
    refuse(Array.isArray(spirits) && spirits.length <= MOST_ROLES, `${path}.yao_data.${side} is no list of spirits`)
    spirits.forEach((spirit, place) => {
      checkRole(spirit, `${path}.yao_data.${side}.${place}`)
    })
  }
}

function checkStage(data: unknown): void {
  refuse(isPlain(data) && isPlain(data.stage_info ?? {}), 'its stage is unusable')
  const info = (data.stage_info ?? {}) as Plain
  numeric(data, 'stage_data', ['stage_id', 'battle_id', 'act_id'])
  numeric(info, 'stage_info', ['id', 'act_id', 'boss', 'win_type'])
  texts(info, 'stage_info', ['effect'])
}

const SIDE_NUMBERS = [
  ...['sacred_id', 'artifact_id', 'id', 'en_id', 'level', 'ds_level', 'en_level', 'star', 'awake_num', 'use_skin'],
  ...['tstar', 'advance', 'way_id', 'zhenjue_level', 'hp'],
  ...['suit_id', 'huoxin_level', 'mask_id', 'gj_level', 'morale_lv', 'evil'],
  ...['talent_star', 'is_use', 'huanhua_id', 'unreal_beast_id', 'hero_id', 'fruit_id', 'fruit_level', 'refining'],
]

/** What the rules of both sides walk through. */
function checkSideInfo(info: unknown, path: string): void {
  refuse(isPlain(info), `${path} is unusable`)
  const { artifact_info, space_shengqi, unionjx, hj_arr, zhenfa_jjie, shengyu, hl_info, spaceWeaponData } = info
  const { guard, space_skill, space_beast, space_hero, pet, fruit_info } = info
  // A guard that is no record is read as empty for now, so that taking it apart cannot throw; it
  // stands in grown and is refused below.
  const { huanhua_info, equips } = isPlain(guard) ? guard : {}
  const grown = [
    ...[space_shengqi, shengyu, info.way_data, info.battleCloth, info.gj_info, info.jht_data],
    ...[guard, space_beast, space_hero, pet, huanhua_info],
  ]
  const challenge = isPlain(info.jht_data) ? (info.jht_data.skill ?? {}) : {}
  for (const record of [artifact_info, unionjx, info.player_info, challenge, space_skill, ...grown])
    refuse(isPlain(record ?? {}), `${path} is unusable`)
  for (const list of [hj_arr, zhenfa_jjie, spaceWeaponData]) refuse(Array.isArray(list ?? []), `${path} is unusable`)
  // A wave may be without a weapon.
  const weapons = Object.values(spaceWeaponData ?? {}).filter(Boolean)
  const members = [artifact_info, hj_arr, zhenfa_jjie, weapons, fruit_info, hl_info, equips].flatMap((list) =>
    Object.values(list ?? {}),
  )
  refuse(members.every(isPlain), `${path} is unusable`)
  numeric(info, path, ['zl', 'dqlv', 'diemian', 'ssww', 'mianctrl', 'miandbf', 'teyin'])
  numeric(info, path, ['fchao_sklv', 'fchao_star', 'mask_star', 'star_map_practice_level'])
  numeric(info, path, ['space_wing', 'space_scene_id', 'space_shengqi_txx'])
  // Anything but a list becomes [null], which the next line refuses, so one reason covers both
  // cases.
  const reliefs = Array.isArray(info.tb_info ?? []) ? ((info.tb_info ?? []) as unknown[]) : [null]
  refuse(reliefs.length <= MOST_WAVES && reliefs.every(isPlain), `${path} has no usable assist teams`)
  for (const relief of reliefs) {
    checkTeam(relief.herodata, `${path}.tb_info`)
    numeric(relief, path, ['assist_team_id', 'level'])
  }
  // Here the keys are not fixed, so every value is checked as a number.
  for (const levels of [challenge, space_skill ?? {}]) numeric(levels as Plain, path, Object.keys(levels as Plain))
  for (const part of [...grown, ...members]) numeric((part ?? {}) as Plain, path, SIDE_NUMBERS)
}

function checkRecord(record: unknown): void {
  refuse(isPlain(record), 'it is no record')
  // Comes before the checks by name, so that they meet a record of bounded size without foreign
  // kinds of values.
  checkValues(record)
  // battle_mode can also be indexed by name, so without the typeof test the text 'jjc' would pass.
  refuse(typeof record.mode === 'number' && battle_mode[record.mode] !== undefined, `there is no mode ${record.mode}`)
  for (const key of ['startTime', 'version', 'wave_max']) optional(record[key], key)
  checkSides(record, 'record')
  const { monster_info = {}, waves_info, stage_data = {}, inputs = [] } = record
  refuse(isPlain(monster_info) && Object.keys(monster_info).length <= MOST_WAVES, 'its waves are unusable')
  for (const [wave, team] of Object.entries(monster_info)) checkTeam(team, `monster_info.${wave}`)
  // null counts as no further fights, unlike monster_info, where only undefined is replaced.
  const fights = waves_info ?? []
  refuse(Array.isArray(fights) && fights.length <= MOST_WAVES, 'its further fights are unusable')
  fights.forEach((fight, place) => {
    refuse(isPlain(fight), `waves_info.${place} is no fight`)
    checkSides(fight, `waves_info.${place}`)
  })
  checkStage(stage_data)
  // Each input must be a record before the next check takes kind out of it, which would throw on
  // null.
  refuse(Array.isArray(inputs) && inputs.length <= MOST_INPUTS && inputs.every(isPlain), 'its inputs are unusable')
  refuse(
    inputs.every(({ kind }) => CHOICES.includes(kind)),
    'it holds an input that no player can make',
  )
}

/** Why a launch record from outside (another player, an old version, a store) may not run; "" when it may. */
export function why_refused(record: unknown): string {
  try {
    checkRecord(record)
    return ''
  } catch (error) {
    // Only a broken rule becomes a reason; another error is passed on to the caller instead of
    // being taken for a refusal.
    if (error instanceof Refusal) return error.message
    throw error
  }
}
