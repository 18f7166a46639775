import type { Question, Replies } from '#core/names/messages'
import { fronts } from '#core/tools/fronts'
import { event_look } from './outcomes'

type Told = 'SC_KG_RANK' | 'SC_ZDDY_RANK'

/** The ranking of explorers or of who fishes, over the screen from which she has asked for it. */
export function show_ranking({ state, rank = [], own }: Replies[Told], { act_id }: Question<Told>): void {
  if (state === event_look.told) fronts.pop_view('TeamFishRankAlert', { act_id: Number(act_id), rank, own })
}
