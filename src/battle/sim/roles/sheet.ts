import { amount_in } from '#core/battle/attr/keys'
import { buff_name } from '#core/battle/buff_name'
import { fconfig } from '#core/battle/fconfig'
import type { Id, RoleRecord } from '#core/battle/record'

/** The attributes that rules read by name. Their places are those in `buff_name`, where they come first. */
export const KEYS = Object.entries(buff_name)
  .filter(([, type]) => typeof type === 'number' && type <= buff_name.PVE_IM_DMG)
  .map(([key]) => key)
const places = new Map(KEYS.map((key, place) => [key, place]))

/** Where an attribute stands; -1 for a key that is none. */
export const placeOf = (key: string): number => places.get(key) ?? -1

/** Ratings beyond the attribute list that a record may bring. */
const MORE = ['IM_SDMG', 'HYSZ_DMG', 'HYSZ_IM_DMG', 'baoji', 'big_atkxs'] as const

/** What a record itself is worth: the attributes by place, and more by name. */
export interface Base {
  values: Float64Array
  more: Readonly<Record<string, number>>
}

export function readBase(record: RoleRecord): Base {
  const worth = (key: string): number => amount_in(record, key) + (fconfig.natural[key] ?? 0)
  const more = MORE.map((key) => [key, worth(key)] as const).filter(([, value]) => value)
  return { values: Float64Array.from(KEYS, worth), more: Object.fromEntries(more) }
}

/** Attributes from their values by place. A literal is twenty times cheaper than a record filled key by key. */
export function sheet(hero_id: Id, values: Float64Array): Record<string, number> {
  const at = (place: number): number => values[place] ?? 0
  return {
    hero_id,
    HP: at(0),
    AD: at(1),
    AD_Armor: at(2),
    AD_CRT: at(3),
    CRT_Rdc: at(4),
    CRT_Eff: at(5),
    AD_Prc: at(6),
    Accuracy: at(7),
    Dodge: at(8),
    Suck: at(9),
    Treatment: at(10),
    Trigger: at(11),
    IM_CTRL: at(12),
    Hatred1: at(13),
    IM_DMG: at(14),
    IM_DBF: at(15),
    Esoteric: at(16),
    IM_Esoteric: at(17),
    Tenacity: at(18),
    IM_Suck: at(19),
    IM_Poison: at(20),
    Poison: at(21),
    DBF: at(22),
    SelfHealing: at(23),
    AttactSpeed: at(24),
    CTRL: at(25),
    LUCKY: at(26),
    PVP_DMG: at(27),
    PVP_IM_DMG: at(28),
    PVE_DMG: at(29),
    PVE_IM_DMG: at(30),
  }
}
