/** The lines of growth that only spirits have. */
import { get_elf_supportlv_apis } from '#core/battle/power/sources/supports'
import { sum } from '#core/growth/cost'
import { by_exp, type Feeding, feeds_of } from '#core/growth/curve'
import { by_segments, type Ladder, together } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'

/** From this talent on a spirit may train its body, and have assistants. */
export const BODY_FROM = 4
export const HOST_FROM = 5
/** Only with this hero. */
export const BODY_TRAINER = 196

export const body_line = (exp: number): Feeding => ({
  curve: by_exp(ApiTool.getAPI('ELF_BODY_LEVEL'), (row) => [row.level, row.exp_sum]),
  feeds: feeds_of(OZ_COMMON.ELF_BODY_ITEM, OZ_COMMON.ELF_BODY_EXP),
  exp,
  exact: 'always',
})

const SUPPORTED = 6

/** The hero whom a spirit of that kind can call, and what that takes. */
export const support_of = (elf_id: number, talent: number) =>
  talent >= SUPPORTED ? ApiTool.getAPINode('ELFSUPPORT', { elf_id }) : undefined

/** The levels of that support: the first is unlocked, the others cost an item and silver. */
export function support_ladder(elf_id: number): Ladder {
  const rows = get_elf_supportlv_apis(elf_id)
  const { equip_id = 0, cost: unlocking } = ApiTool.getAPINode('ELFSUPPORT', { elf_id }) ?? {}
  const levels = together(
    by_segments(rows, { item: equip_id }),
    by_segments(rows, { key: 'yinbi_cost', item: 'silver' }),
  )
  return {
    top: levels.top,
    cost: (from, to) => sum(from < 1 && to > 0 ? unlocking : [], levels.cost(Math.max(1, from), Math.max(1, to))),
  }
}

/** Assistants of one sort, and the levels of the host that open their places. */
export interface AssistGroup {
  takes(talent: number): boolean
  opens: readonly number[]
}

/** Whom a host of that talent may have. */
export function assist_groups(talent: number): readonly AssistGroup[] {
  if (talent < HOST_FROM) return []
  if (talent === HOST_FROM) return [{ takes: (other) => other < HOST_FROM, opens: [1, 30, 60, 90] }]
  return [
    { takes: (other) => other === 4, opens: [1, 15, 30, 45] },
    { takes: (other) => other === 5, opens: [60, 80, 100, 120] },
  ]
}

export const open_places = ({ opens }: AssistGroup, level: number): number => opens.filter((at) => at <= level).length
