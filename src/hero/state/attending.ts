/** Who attends a hero, as `hz_equip` writes it. */
import { GuanLianType } from '#core/names/hero'
import { ApiTool } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import { address_of, addressed } from '#palace/state/address'
import type { Person } from '#palace/state/records'

/** A link as messages tell it. */
export interface RelationRecord {
  /** 1 a child, by its id; 2 a consort, by her `mid`. */
  type: number
  zinv_id: number
  /** The hero's kind, and the relation. */
  hero_id: number
  flag: number
  /** 1 for the one who lends the hero her skills. */
  skill_relation: number
}

/** Places of a relation other than that of blood, and the talent that it needs. */
const PLACES = 4
const TOP_TALENT = 5

export function places_of({ level, Talent }: { level: number; Talent: number }, relation: GuanLianType): number {
  if (relation === GuanLianType.xuemai) return levels.get_api(ApiTool.getAPI('HERO_RELA_NUM'), level)?.num ?? 0
  return relation === GuanLianType.xuanbin && Talent === TOP_TALENT ? PLACES : 0
}

export function link_of(who: Person): Pick<RelationRecord, 'type' | 'zinv_id'> {
  const { type, id } = address_of(who, 'growth')
  return { type, zinv_id: id }
}

export const entry_of = ({ zinv_id, type }: Pick<RelationRecord, 'type' | 'zinv_id'>): string => `${zinv_id}_${type}`

/** Among these, or in the player's own palaces. */
export function person_of(entry: string, people?: readonly Person[]): Person | undefined {
  const [id = '', type = ''] = String(entry).split('_')
  return addressed({ type, id }, 'growth', people)
}

/** The chosen one while she attends; otherwise the first. */
export const lender_among = (entries: readonly string[], chosen?: string): string | undefined =>
  entries.find((entry) => entry === chosen) ?? entries[0]
