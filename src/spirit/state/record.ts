import type { AttrObject } from '#core/battle/attr/keys'
import { get_elf } from '#core/battle/lookup'
import { begun_anew, type Resettable, type ResetWith } from '#core/growth/rebirth'
import { keyed } from '#core/keyed'
import type { Row } from '#core/names/messages/fields'

/** What training changes. */
interface Trained {
  level: number
  exp: number
  talent_star: number
  shine_star: number
  shine_star_exp: number
  body_exp: number
  body_level: number
  assist_level: number
  elf_weapon_id: number
  special_skill: number
  /** Until when it is on sale, and until when it cannot be sold again. */
  sell: number
  buy_time: number
}

/** What a spirit that has never been trained has of everything. */
export const untrained = (): Trained => ({
  level: 1,
  exp: 0,
  talent_star: 0,
  shine_star: 0,
  shine_star_exp: 0,
  body_exp: 0,
  body_level: 0,
  assist_level: 0,
  elf_weapon_id: 0,
  special_skill: 0,
  sell: 0,
  buy_time: 0,
})

interface Kept extends Trained {
  id: number
  user_id: number
  /** Its kind: a row of ELF. */
  mid: number
  name: string
  star: number
  ult_skill: number
  /** The spirits that assist it. */
  assist_id: number[]
}

/** As the server keeps and sends it: the passive skills joined by "#", the growth often as JSON. */
export interface SentSpirit extends Kept {
  passive_skill: string
  growth: string | AttrObject
}

export interface ElfRecord extends Kept {
  passive_skill: number[]
  /** What each level adds. */
  growth: AttrObject
  /** The spirit that it assists, or 0. */
  assist_to: number
}

/** The type of the seats that spirits take. */
export const SPIRIT_PLACES = 3
/** In characters. */
export const NAME_LENGTH = 5
/** Of another name. */
export const RENAME_GOLD = 100

/** The parts of a rebirth, as its request and its answer name them. */
enum spirit_part {
  level = 101,
  talent = 102,
  glow = 103,
}

/** The part with which each thing that training changes begins anew. */
export const RESET_WITH = {
  level: spirit_part.level,
  exp: spirit_part.level,
  talent_star: spirit_part.talent,
  shine_star: spirit_part.glow,
  shine_star_exp: spirit_part.glow,
  body_exp: 'never',
  body_level: 'never',
  assist_level: 'never',
  elf_weapon_id: 'never',
  special_skill: 'never',
  sell: 'never',
  buy_time: 'never',
} as const satisfies ResetWith<keyof Trained>

/** What begins anew: the server gives back what was paid for each. */
export type Reset = Resettable<typeof RESET_WITH>

/** The fields of those parts, as an untrained spirit has them. */
export const reborn = (parts: readonly number[]): Partial<Trained> => begun_anew(untrained(), RESET_WITH, parts)

/** The attributes that may grow, in the order in which they are listed. */
const ly_growth_attr_list = `Hatred1 HP AD AD_Armor AD_CRT CRT_Eff CRT_Rdc AD_Prc Accuracy Dodge Suck Treatment
  Trigger IM_CTRL IM_DMG CTRL IM_DBF Esoteric IM_Suck Tenacity DBF AttactSpeed LUCKY`.split(/\s+/)

/** The ids of a list, or of a text that joins them by "#" or "|". */
export const ids_of = (sent: unknown): number[] =>
  String(sent ?? '')
    .split(/[#|,]/)
    .map(Number)
    .filter(Boolean)

/** A broken text is no growth. */
export function get_groth({ growth }: { growth?: unknown }): AttrObject {
  try {
    const sent = keyed<unknown>(typeof growth === 'string' ? JSON.parse(growth) : growth)
    return Object.fromEntries(
      ly_growth_attr_list.flatMap((key) => (Number(sent[key]) ? [[key, Number(sent[key])]] : [])),
    )
  } catch {
    return {}
  }
}

/** The least and the most growth of each attribute that a kind has: its columns read "base|least#most". */
export function growth_ranges(kind: Row | undefined): [key: string, least: number, most: number][] {
  return ly_growth_attr_list.flatMap((key) => {
    const [, least, most = least] = String(kind?.[key] ?? '').split(/[|#]/)
    return least === undefined ? [] : [[key, Number(least) / 100, Number(most) / 100]]
  })
}

/** The record of what the server has sent. With a kind alone, that of a spirit as it is found in the wild. */
export function new_spirit(sent: Row): ElfRecord {
  const kind = get_elf(Number(sent.mid))
  const usual = {
    id: 0,
    user_id: 0,
    mid: 0,
    star: kind?.InitialStars ?? 1,
    ult_skill: kind?.elf_skill_id ?? 0,
    ...untrained(),
  }
  const told = Object.keys(usual).flatMap((field) => (Number(sent[field]) ? [[field, Number(sent[field])]] : []))
  return {
    ...usual,
    ...Object.fromEntries(told),
    name: sent.name || (kind?.elf_name ?? ''),
    passive_skill: ids_of(sent.passive_skill),
    growth: get_groth(sent),
    assist_id: ids_of(sent.assist_id),
    assist_to: 0,
  }
}

/** What holds a spirit where it is. One with any of these is never consumed. */
export const ties_of = (
  spirit: Pick<ElfRecord, 'id' | 'assist_id' | 'assist_to' | 'elf_weapon_id'>,
  teams: Readonly<Record<string, readonly number[]>>,
) => ({
  lineups: Object.keys(teams)
    .filter((team) => teams[team]?.includes(spirit.id))
    .map(Number),
  assists: spirit.assist_to > 0,
  assisted: spirit.assist_id.length > 0,
  armed: spirit.elf_weapon_id > 0,
})
