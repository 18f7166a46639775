import { get_suiji_attr } from '#core/battle/power/sources/gems'
import { oz_log } from '#core/log'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { gems } from '#core/tools/gems'

/** A gem as the server sends it. */
export interface SentGem {
  id: number
  /** Its kind. */
  equip_gem: number
  /** The slot that it fits. */
  type: number
  star: number
  level: number
  exp: number
  /** The kind of the hero who wears it; 0 while it is free. */
  mid: number
  /** Its random attributes: JSON of [id, value] pairs. */
  suiji: string
  /** Washed ones that wait for her choice, as on the first level. */
  washed?: string
  /** For each seat 0, or the id and the kind of its treasure, joined by "_". */
  j_inlay: Cell[]
  /** Its rare attribute, and the candidates of a roll that waits: by seat, or the JSON of that. */
  special: string
  special_attr_record?: Record<string, string> | string | undefined
  refine_level: number
  refine_exp: number
  talent_star: number
  wings_level: number
  stamp_level: number
  kong_num: number
}

export interface GemRecord extends SentGem {
  /** Its make: 1 is common, 2 and 3 can be reborn. */
  gem_type: number
  quality: number
  attr: ReturnType<typeof get_suiji_attr>
}

function parsed({ id, special_attr_record: sent }: Partial<SentGem>): SentGem['special_attr_record'] {
  try {
    return typeof sent === 'string' && sent ? JSON.parse(sent) : sent
  } catch {
    oz_log(`gem_record${id}`)
    return sent
  }
}

/** What is not sent is as on a new gem. Nothing for a kind that the tables lack. */
export function gem_record(sent: Partial<SentGem> | undefined): GemRecord | undefined {
  const kind = ApiTool.getAPINode('EQUIPGEM', { id: sent?.equip_gem ?? 0 })
  if (!sent || !kind) return undefined
  const { quality, type_place } = kind
  if (sent.type !== undefined && Number(sent.type) !== type_place) oz_log(`gem_huchi${sent.id}`)
  const told = (field: keyof SentGem): number => Number(sent[field]) || 0
  return {
    id: told('id'),
    equip_gem: kind.id,
    gem_type: kind.type,
    type: type_place,
    quality,
    mid: told('mid'),
    star: told('star') || gems.gem_basic_info(quality),
    level: told('level') || 1,
    exp: told('exp'),
    suiji: sent.suiji ?? '[]',
    attr: get_suiji_attr(sent.suiji),
    j_inlay: [...(sent.j_inlay ?? [0, 0, 0, 0])],
    special: sent.special ?? '',
    special_attr_record: parsed(sent),
    washed: sent.washed ?? '',
    refine_level: told('refine_level'),
    refine_exp: told('refine_exp'),
    talent_star: told('talent_star'),
    wings_level: told('wings_level'),
    stamp_level: told('stamp_level'),
    kong_num: told('kong_num') || gems.get_basic_kong({ quality }),
  }
}
