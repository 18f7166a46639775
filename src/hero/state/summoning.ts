import { get_hero } from '#core/battle/lookup'
import type { Offer } from '#core/system/monitors'
import { ApiTool } from '#core/tables/ApiTool'

/** What calls a hero of that kind: `need` of the fragment `eid`, and silver. Nothing for one who cannot be called. */
export function summoning(mid: number): (Omit<Offer, 'now'> & { eid: number }) | undefined {
  const kind = get_hero(mid)
  if (!kind?.equip_id || String(kind.Enable) === 'false') return undefined
  const row = ApiTool.getAPINode('HEROSTARS', { ID: kind.InitialStars })
  return row && { eid: kind.equip_id, need: Number(row.Summon_Fragments) || 0, coin: row.Summon_Price }
}
