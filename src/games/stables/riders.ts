import { ApiTool } from '#core/tables/ApiTool'
import { shown_in } from '#ui/people/figures'
import type { Starter } from '../state/stables/Race'

type Rider = Starter['racer']

/** Heroes and the game's own consorts have numbers below. */
const HEIRS = 1000
const COATS = 8

const row_of = (rider: Rider) =>
  ApiTool.getAPI('RACING_BUBBLE').find(({ lihui_id }) => lihui_id === String(shown_in(rider)))

/** Which horse she rides: her own, where one belongs to her portrait. */
const horse_of = (rider: Rider): number => row_of(rider)?.id ?? 1 + (Number(shown_in(rider)) % COATS)

/** What she says before a race. */
export const words_of = (rider: Rider): string | undefined => row_of(rider)?.bubble

/** The figure of a horse with its rider. */
export function mounted(rider: Rider): string {
  const figure = Number(shown_in(rider))
  return `horse_r_${horse_of(rider)}?rider:${figure < HEIRS ? figure : `heir${figure}`}`
}
