import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { racial } from '#core/tools/racial'

/** What strengthens her lineups for a time: a child's skill, a consort's, or a potion. */
export interface FightBuff {
  temp: 'skill' | 'racial' | 'yao'
  type: number
  /** When it ends, in server time. */
  time: number
  skill_level?: number
  item_id?: number
  value2?: Cell
  value3?: Cell
  /** Of a child's skill. */
  category?: number
  tower_plus?: Cell
}

/** The attribute that a type of buff raises. */
export const jiacheng_arr: Readonly<Record<number, string>> = {
  5: 'CRT_Eff',
  13: 'Hatred1',
  15: 'AttactSpeed',
  21: 'AD',
  23: 'HP',
  24: 'AD_Armor',
  25: 'Esoteric',
  26: 'AD_CRT',
  27: 'SelfHealing',
  43: 'Accuracy',
  44: 'Tenacity',
  45: 'Dodge',
  46: 'AD_Prc',
  47: 'Suck',
  49: 'IM_CTRL',
  70: 'Esoteric',
  78: 'CTRL',
  120: 'AttactSpeed',
  135: 'DBF',
}

/** Some skills count in percent, others in hundredths of one. None of them doubles anything. */
export const percent_of = (value: unknown): number => {
  const told = Number(value) || 0
  return told < 100 ? told : told / 100
}

/** Two racial skills that share their type with others, and the value that tells them apart. */
export const SHELTER = 1044
export const HASTE = 1074
const HEALTH = 23
const SPEED = 15
const TELLING = 500

interface BuffInfo {
  id: number
  name: string
  desc: string
}

function racial_info({ type, value2 }: FightBuff): BuffInfo | undefined {
  if (Number(value2) === TELLING && type === HEALTH)
    return { id: SHELTER, name: Lang.fightbuff11, desc: Lang.fightbuff10 }
  if (Number(value2) === TELLING && type === SPEED) return racial.get_racial_skill(HASTE, 1)
  for (const row of ApiTool.getAPI('RACIALSKILL')) {
    const place = String(row.effectType).split('$').indexOf(String(type))
    if (place >= 0) return place ? racial.get_racial_skill(row.id, place) : row
  }
  return undefined
}

/** The skill or the potion that a buff comes from. */
export function get_znskill_info(buff: FightBuff): BuffInfo | undefined {
  if (buff.temp === 'racial') return racial_info(buff)
  if (buff.temp === 'skill') {
    const { type, skill_level = 1, value2: value } = buff
    const skills = ApiTool.getAPINodes('ZINVSKILL', { effectType: type }) ?? []
    return skills.find(({ value2 }) => String(value2).split('|')[skill_level - 1] === String(value)) ?? skills[0]
  }
  const item = ApiTool.getAPINode('EQUIP', { id: buff.item_id ?? 0 })
  return item && { id: item.id, name: item.name, desc: item.Description }
}
