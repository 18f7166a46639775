/*
 * Opens a pop-up that lists the parts of her rider's speed in two blocks, own and extra.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Race } from '../state/stables/Race'

const line = (name: string, speed: number): string => `${name}：+${speed}m/s`

/** What her rider's speed is made of. */
export function show_speeds({ own, extra }: Race): void {
  // The names decide how many lines there are: a name without a speed shows +0m/s.
  const parts = (names: readonly string[], speeds: readonly number[]) =>
    names.map((name, place) => line(name, speeds[place] ?? 0)).join('\n')
  Tools.pop_view('GeneralExplainAlert', {
    title: Lang.race_speeds,
    textFlow: [{ text: `${parts(Lang.racing01, own)}\n\n${parts(Lang.race_extra, extra)}` }],
  })
}
