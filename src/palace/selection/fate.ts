/*
 * Gathers what the fate draw shows from the tables and the player's proxy: the prize pool, a
 * hero's name with her wenhua in words, and the cycle's two outer days. Nothing is stored, so a
 * call reads the proxy as it stands.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { fate_pool, type Prize } from '../state/draws'

export const fate_prizes = (): Prize[] => fate_pool(ApiTool.getAPI('YUANFEN_PICKAWARDS'), retrv('XXiuProxy').hero_id)

export function hero_info(id: number): { name: string; xuetong: string } {
  // An id without a row falls back to an empty name and wenhua 0.
  const { hero_name: name = '', wenhua = 0 } = ApiTool.getAPINode('SYSFZINFO', { id }) ?? {}
  return { name, xuetong: Tools.get_wh_name(wenhua) }
}

/** The first and the last day of the cycle, in words. */
export const cycle_days = (): string[] =>
  [0, OZ_COMMON.YUANFEN_CYCLE - 1].map((days) =>
    date_text(retrv('XXiuProxy').cycle_start + days * OZ_COMMON.TIMESTAMP_DAY, 'yr'),
  )
