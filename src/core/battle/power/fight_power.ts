import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import type { AttrObject } from '../attr/keys'
import { get_skill_group, get_skill_info, get_talent } from '../lookup'
import { cal_hero_prop } from './hero_attributes'
import type { GrownHero, GrownSpirit, Many, Side, SumOptions } from './records'
import { all_of, total } from './sources/rules'
import { weapon_score } from './sources/space'
import { get_elf_supportlv_apis } from './sources/supports'
import { cal_elf_prop, get_ly_skills } from './spirit_attributes'

/** Points of power for one point of an attribute. */
const WEIGHTS: Readonly<Record<string, number>> = {
  HP: 1,
  AD: 10.2,
  AD_Armor: 3,
  AD_CRT: 25.8,
  CRT_Rdc: 17.7,
  CRT_Eff: 20.3,
  AD_Prc: 18.1,
  Accuracy: 250,
  Dodge: 250,
  Suck: 11,
  Treatment: 2500,
  Trigger: 10,
  IM_CTRL: 10,
  Hatred1: 250,
  IM_DMG: 10,
  IM_DBF: 10,
  Esoteric: 2.5,
  Tenacity: 18.1,
  IM_Suck: 12.5,
  IM_Poison: 7.5,
  SelfHealing: 25,
}
/** Counts from here on. */
const DBF_FREE = 10_000
const DBF_WEIGHT = 25

interface Skill {
  skill_id: number
  skill_level: number
}

/** What counts of a unit beside its attributes. */
interface Rated {
  mid?: number
  dragon_id?: number
  star?: number
  skills?: Many<Skill>
  skill_list?: Many<Skill>
  fy_skill?: Readonly<Record<string, { level: number } | number>>
  assist_level?: number
  /** Its attributes, if they are summed already. */
  zdsxing?: AttrObject
}

/** Ids above this are spirits, who count a fifth. */
const LAST_HERO = 60_000
const SPIRIT_SHARE = 5

/** How fast a skill grows, by what it does in battle. Others have no power. */
const GROWTH: Readonly<Record<string, number>> = { atk2: 0.08, ult: 0.12 }

const id_of = (unit: Rated): number => Number(unit.mid || unit.dragon_id) || 0

/** The power of the skills that the unit has the stars for, and the level of the last ultimate among them. */
function skill_power(unit: Rated, trigger: number): [power: number, ultimate: number] {
  const talent = get_talent(id_of(unit))
  let power = 0
  let ultimate = 1
  for (const { skill_id, skill_level: level } of talent ? all_of(unit.skills ?? unit.skill_list) : []) {
    const group = get_skill_group(skill_id)
    const action = String(get_skill_info(skill_id)?.action_s)
    const [base = 0, growth = 0] = String(group?.LevelupGS ?? '')
      .split('|')
      .map(Number)
    if (!(action in GROWTH) || !(base || growth) || Number(unit.star) < Number(group?.Unlock)) continue
    const grown = (2 * growth + growth * (level - 1) * (GROWTH[action] ?? 0)) * level * 0.5
    power += (base + grown) * (1 + 0.1 * (talent - 1)) * 10 * (action === 'atk2' ? 1 + trigger / 150 : 1)
    if (action === 'ult') ultimate = level
  }
  return [power, ultimate]
}

function attribute_power(sums: Readonly<Record<string, unknown>>): number {
  let power = Math.max(0, (Number(sums.DBF) || 0) - DBF_FREE) * DBF_WEIGHT
  for (const key in WEIGHTS) power += (Number(sums[key]) || 0) * (WEIGHTS[key] ?? 0)
  return power
}

const soul_power = ({ fy_skill }: Rated): number =>
  total(Object.entries(fy_skill ?? {}), ([soul_id, soul]) => {
    const level = typeof soul === 'object' ? soul.level : soul
    return level && level * Number(ApiTool.getAPINode('SOULZLADD', { soul_id })?.jc)
  })

/** The fight power of a unit with these attributes; without a unit, of the attributes alone. */
export function fight_power(sums: Readonly<Record<string, unknown>>, unit: Rated = {}): number {
  const [skilled, ultimate] = skill_power(unit, Number(sums.Trigger) || 0)
  const power = (skilled + attribute_power(sums)) * 0.4 + ultimate * soul_power(unit)
  const id = id_of(unit)
  if (id <= LAST_HERO) return Math.round(power)
  const assist = unit.assist_level ? levels.cal_fd_val(get_elf_supportlv_apis(id), unit.assist_level, 'point') : 0
  return Math.round(power / SPIRIT_SHARE + assist)
}

export type Unit = Rated & (GrownHero | GrownSpirit)

const is_spirit = (unit: Unit): unit is Rated & GrownSpirit => id_of(unit) > LAST_HERO

/**
 * The fight power of a hero or a spirit; with `skip`, or without an id, of a record that holds attributes itself.
 * It is always reckoned with exact attributes, so that every screen shows the same figure.
 */
export function cal_fight_power(
  record: Unit | Rated | AttrObject | undefined,
  options: SumOptions & { skip?: boolean } = {},
): number {
  if (!record) return 0
  if (options.skip || !id_of(record)) return fight_power({ ...record }, record)
  const unit = { ...record, mid: id_of(record) } as Unit
  const exact = { ...options, iscal: true }
  if (is_spirit(unit))
    return fight_power(unit.zdsxing ?? cal_elf_prop(unit, exact), { ...unit, skills: get_ly_skills(unit) })
  const sums = unit.zdsxing ?? cal_hero_prop(unit, exact)
  return sums ? fight_power(sums, unit) : 0
}

/** What a side's clothes and its weapon add to the power of its units. */
export function side_power({ dress = {}, spaceweapon }: Side): number {
  return fight_power(dress) + OZ_COMMON.SPACEWEAPON_ZL * (spaceweapon ? weapon_score(spaceweapon) : 0)
}
