import { type AttrObject, isAttribute } from '../../attr/keys'
import { buff_name } from '../../buff_name'
import type { EffectInfo } from '../../effect'
import { buff_type } from '../../enums'
import { effects_upto } from '../../lookup'
import { add_to, sum_of } from './rules'

/** The guild's tracks that make every hero stronger, and their tables. */
export const HERO_TRACKS = {
  7: 'GHTRIALHEROALL',
  8: 'GHTRIALHEROALL2',
  9: 'GHTRIALHEROALL3',
  10: 'GHTRIALHEROALL4',
  11: 'GHTRIALHEROALL5',
  12: 'GHTRIALHEROALL6',
  13: 'GHTRIALHEROALL7',
  14: 'GHTRIALHEROALL8',
  15: 'GHTRIALHEROALL9',
} as const

export const GUILD_TABLES = Object.values(HERO_TRACKS)

/** What is not passive in these is done to the other side in the rounds of a battle. */
const FOUGHT = [9, 12, 13]

/** An effect on an attribute, as its amount and its percentage. */
function lasting({ type, value, valuePre }: EffectInfo): AttrObject {
  const key = type ? buff_name[type] : ''
  if (!isAttribute(key)) return {}
  return { ...(value && { [key]: value }), ...(valuePre && { [`${key}_mul`]: valuePre / 100 }) }
}

/** What a track gives every hero for good. */
export function track_add(track: number, level: number): AttrObject {
  const table = HERO_TRACKS[track as keyof typeof HERO_TRACKS]
  if (!table || !level) return {}
  const effects = effects_upto(table, {}, level)
  return sum_of(
    FOUGHT.includes(track) ? effects.filter(({ bufftype }) => bufftype === buff_type.passive) : effects,
    lasting,
  )
}

/** What the guild's donations add. */
export const guild_add = (levels: Readonly<Record<number, number>>): AttrObject =>
  Object.keys(HERO_TRACKS).reduce(
    (sums, track) => add_to(sums, track_add(Number(track), levels[Number(track)] ?? 0)),
    {},
  )
