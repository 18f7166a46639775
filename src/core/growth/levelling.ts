import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { by_exp, type Feeding, feeds_of } from './curve'

/** A hero or a spirit with so much experience, on the way of its levels. Row n of LEVEL leads to level n + 1. */
export const levelling = (exp: number, elf = false): Feeding => ({
  curve: by_exp(ApiTool.getAPI('LEVEL'), (row) => [row.id + 1, elf ? row.elf_exp : row.hero_exp]),
  feeds: feeds_of(elf ? OZ_COMMON.ELF_ITEM : OZ_COMMON.EXP_ITEM, OZ_COMMON.EXP_EX),
  exp,
})

/** No player and no hero rises higher. */
export const highest_level = (): number => (ApiTool.getAPI('LEVEL').at(-1)?.id ?? Number.POSITIVE_INFINITY) + 1

/** A hero on the way beyond its levels. */
export const exceeding = (exp: number): Feeding => ({
  curve: by_exp(ApiTool.getAPI('HLCYLEVEL'), (row) => [row.level, row.exp]),
  feeds: feeds_of(OZ_COMMON.EXP_ITEM, OZ_COMMON.EXP_EX),
  exp,
})

export const exceed_cap = (mid: number): number =>
  ApiTool.getAPINode('HLCYMAXLV', { Talent: ApiTool.getAPINode('HERO', { id: mid })?.Talent ?? 0 })
    ?.max_level_advance ?? OZ_COMMON.CY_MAX_LEVEL
