import { ApiTool } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import type { Adds } from './rules'

/** The speed training counts in battles only, against players otherwise than against monsters. */
export function speed_add(level = 0): Adds | undefined {
  if (!level) return undefined
  const fraction = (key: string): number => levels.cal_fd_val(ApiTool.getAPI('SPEEDLV'), level, key) / 100
  return { 'AttactSpeed#pvp_mul': fraction('pvp_add'), 'AttactSpeed#pve_mul': fraction('pve_add') }
}
