import { item } from '#core/growth/cost'
import { BRAWLS } from '#pvp/state/brawl_rules'
import { act_run } from '../server/calendar'
import type { Visit } from '../server/define'
import { give } from '../server/give'
import { brawl_duels, kept } from '../server/handlers/brawl'

/** For pictures and tests: she has been in the brawl, as far as `standing` says, and has these things. */
export const in_brawl =
  (standing: Partial<ReturnType<typeof kept>> = {}, things: readonly number[] = []) =>
  (visit: Visit): void => {
    const run = act_run(visit, BRAWLS[0] ?? 0)
    if (!run) throw new Error('No brawl runs')
    // Today's rest is behind her.
    brawl_duels.CS_DX_MAIN({ act_id: run.act_id }, visit)
    Object.assign(kept(run), standing)
    for (const id of things) give(visit, item(id, 20), 'add')
  }
