import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { is_wing } from './gem_lines'
import type { GemRecord } from './record'

/** A stack of free treasures, or one that is inlaid, as the server sends it. */
export interface SentTreasure {
  id: number
  /** Its kind. */
  j_id: number
  /** 0 while it is free. */
  gem_id: number
  num: number
  refine_exp: number
  refine_level: number
}

export interface TreasureRecord extends SentTreasure {
  type: number
  name: string
  quality: number
  /** The colour group of its type. */
  addtype: number
  /** What it gives when it is dissolved. */
  refining_exp: number
}

export const is_tq_stone = (type: number): boolean => type === 5
export const is_special_stone = (type: number): boolean => type === 6
/** The seat that takes only the skill treasures of wings, as requests count it. */
export const SKILL_SEAT = 5
const FIRST_SKILLED = 4
export const has_skill_seat = (gem: Pick<GemRecord, 'type' | 'quality'>): boolean =>
  is_wing(gem) && gem.quality >= FIRST_SKILLED

export const kind_id = (type: number, quality: number): number => 50_000 + 100 * type + quality
export const top_quality = (type: number): number => (is_tq_stone(type) || is_special_stone(type) ? 10 : 20)

/** The name that all treasures of a type share. */
export const type_name = (type: number): string =>
  (ApiTool.getAPINode('EQUIPINLAY', { id: kind_id(type, 1) })?.name ?? '').replace(/^\d+[级級]/, '')

/** Under which it is kept: two parts while it is free, three in a gem. */
export const treasure_key = ({ id, j_id, gem_id }: SentTreasure): string =>
  gem_id ? `${id}_${j_id}_${gem_id}` : `${id}_${j_id}`

export function treasure_record(sent: Partial<SentTreasure> | undefined): TreasureRecord | undefined {
  const kind = ApiTool.getAPINode('EQUIPINLAY', { id: sent?.j_id ?? 0 })
  if (!sent || !kind) return undefined
  const { type, name, quality, refining_exp } = kind
  const told = (field: keyof SentTreasure): number => Number(sent[field]) || 0
  return {
    id: told('id'),
    j_id: kind.id,
    gem_id: told('gem_id'),
    num: told('num'),
    refine_exp: told('refine_exp'),
    refine_level: told('refine_level'),
    type,
    name,
    quality,
    refining_exp,
    addtype: Number(Lang.gem097?.[type]),
  }
}
