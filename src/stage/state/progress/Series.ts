import type { battle_mode } from '#core/battle/battle_mode'
import type { Award } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'

interface BattleResult {
  mode: battle_mode
  cost_info?: { id: number; type?: number; num: number }
  /** Enemies defeated. */
  die_num?: number
  awards?: readonly { type: number; id?: number; shuliang: number }[]
}

/** The sums of `num` battles. */
export interface SeriesSummary extends BattleResult {
  num: number
  die_num: number
  awards: Award[]
}

/** What battles that follow each other without a tap have cost and brought. */
export class Series {
  auto_tz_result_info: SeriesSummary | undefined = undefined

  push_result_info({ mode, cost_info, die_num = 0, awards: won = [] }: BattleResult): void {
    const before = this.auto_tz_result_info
    const cost = before?.cost_info ?? cost_info
    const gained = won.map((award) => ({ ...award, type: Number(award.type), id: Number(award.id ?? 0) }))
    this.auto_tz_result_info = {
      mode,
      num: (before?.num ?? 0) + 1,
      cost_info: cost && { ...cost, num: (before?.cost_info?.num ?? 0) + (cost_info?.num ?? 0) },
      die_num: (before?.die_num ?? 0) + die_num,
      awards: awards.costhb([...(before?.awards ?? []), ...gained], { numkey: 'shuliang' }),
    }
  }

  /** The series is over: its summary is shown once. */
  show_result_info(): void {
    const summary = this.auto_tz_result_info
    this.auto_tz_result_info = undefined
    if (summary) fronts.pop_view('FastFightResultAlert', summary)
  }
}
