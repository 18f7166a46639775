import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many, Side } from '../records'
import type { Piece } from './gear'
import { type Adds, add_to, all_of, attributes, stepped, total } from './rules'

/** The levels and the talent stars of all her contraptions. */
export const get_jqhl_info = (pieces: Many<Piece> | undefined): { lv: number; tstar: number } => ({
  lv: total(all_of(pieces), ({ level }) => level),
  tstar: total(all_of(pieces), ({ talent_star }) => talent_star),
})

/** What a contraption gives by its level, raised by its talent star. */
export function get_jq_add(urgent_id: number, level: number, star = 0): AttrObject {
  const percents = attributes(ApiTool.getAPINode('URGENTTALENTSTAR', { urgent_id, star })?.add)
  const plain = Object.entries(stepped(ApiTool.getAPINodes('URGENTLV', { urgent_id }), level))
  return Object.fromEntries(plain.map(([attr, value]) => [attr, value * (1 + (percents[attr] ?? 0) / 100)]))
}

/** What its talent star gives its hero in battle: fractions. */
export function contraption_battle_add({
  id: urgent_id,
  talent_star: star,
}: Pick<Piece, 'id' | 'talent_star'>): AttrObject {
  const row = star ? ApiTool.getAPINode('URGENTTALENTSTAR', { urgent_id, star }) : undefined
  return Object.fromEntries(
    Object.entries(attributes(row?.battle_add)).map(([key, more]) => [`${key}_mul`, more / 100]),
  )
}

/** What it gives everywhere, with the tiers that the whole collection has reached. */
export function contraption_add({ id, level, talent_star }: Piece, all: Side['jq_infos']): AttrObject {
  const { lv, tstar } = get_jqhl_info(all)
  const sums = get_jq_add(id, level, talent_star)
  for (const { type, num, add } of ApiTool.getAPINodes('URGENTHL', { urgent_id: id }) ?? [])
    if (num <= (type === 1 ? lv : tstar)) add_to(sums, attributes(add))
  return sums
}

/** The bonus of a combat art for owning certain heroes (kind 1) or guardians (kind 2). */
export function art_bond(id: number, owned: Side['owned_units']) {
  const row = ApiTool.getAPINode('ZHANFAMAIN', { id })
  if (!row?.hero_add) return undefined
  const [kind = 1, ...units] = String(row.hero_id).split('#').map(Number)
  return { kind, units, add: attributes(row.hero_add), holds: units.every((unit) => owned?.[kind]?.includes(unit)) }
}

export function art_bond_add(id: number, owned: Side['owned_units']): Adds | undefined {
  const bond = art_bond(id, owned)
  return bond?.holds ? bond.add : undefined
}
