import type { Award } from '#core/names/messages/fields'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'

/** What a boss that was felled without a battle has brought. */
export interface SweptRaid {
  name: string
  /** How often it was felled, and the points of a season. */
  num?: number
  score?: number
  /** Points for talents. */
  talents: number
  awards: readonly Award[]
  /** Raids that she still has today. */
  left: number
  again: (() => void) | undefined
}

/** The window that has asked her gives way to the result. One that is still open shows the next. */
export function show_swept_raid(result: SweptRaid): void {
  fronts.close_pop('JJCKuaFu4SDPreAlert')
  if (checks.check_view_state('JJCKuaFu4KSRESAlert', 'alert')) fronts.fresh_view(result, 'JJCKuaFu4KSRESAlert')
  else fronts.pop_view('JJCKuaFu4KSRESAlert', result)
}
