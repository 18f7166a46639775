import { get_elf, get_hero } from '#core/battle/lookup'
import { ApiTool, type Key, type Row } from '#core/tables/ApiTool'
import type { Rows } from '#core/tables/rows/Rows'

/** A row that only adorns a show: a battle that runs without its table does without it. */
export const row_in = <N extends keyof Rows>(table: N, key: Key<N>): Row<N> | undefined =>
  ApiTool.getAPI2(table) === undefined ? undefined : ApiTool.getAPINode(table, key)

export const unit_name = (mid = 0): string => String(get_hero(mid)?.hero_name ?? get_elf(mid)?.elf_name ?? '')
