/*
 * Fills one rider's row from a Place. The same row serves before a race, when place is missing and
 * the note is built from rank and kinship, and after it, when place picks the medal.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Starter } from '../state/stables/Race'
import skin from './HorseRunnerRender.skin.xml'

export interface Place {
  runner: Starter
  own: boolean
  /** From 1, once they have arrived. */
  place?: number
  note?: string
}

/** One of three riders, before a race or after it. */
export class HorseRunnerRender extends row(skin)<Place> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { runner, own, place, note } = this.data
    this.head.data = runner.racer
    this.name_t.text = runner.name
    this.name_t.textColor = own ? colors.gold : colors.ivory
    // An empty note stays empty; the built line steps in for null or undefined.
    this.note_t.text = note ?? before(runner, own)
    this.speed_t.text = `${Math.round(runner.speed)}m/s`
    // Place 2 gives medal-2_png; without a place the source is cleared.
    this.medal_p.source = place ? `medal-${place}_png` : ''
  }
}

/**
 * Friendship is looked at before own, and a rank of 0 shows the first text of racing16.
 */
function before({ is_friend, rank }: Starter, own: boolean): string {
  const who = is_friend ? Lang.race_friend : own ? Lang.race_own : Lang.race_rival
  return Tools.format(Lang.racing100, who, rank || Lang.racing16[0])
}
