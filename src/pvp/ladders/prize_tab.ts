import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Ladder } from '../state/arena/Ladder'
import type { rank_prizes } from '../state/ladder_rules'

/** The rewards for her best place on a ladder, one after the other. */
export const prize_tab = (
  { best, rules }: Ladder,
  prizes: ReturnType<typeof rank_prizes>,
  claim: (id: number) => Request,
): ClaimTab => ({
  rows: prizes.map(({ id, rank, ...row }) => ({
    ...row,
    text: Tools.format(Lang.arena_reward, rank),
    too_early: best <= rank ? Lang.arena_reward_turn : Lang.jjc96,
    claim: claim(id),
  })),
  note: Tools.format(Lang.arena_best, best > rules.lowest ? Lang.wsb : best),
})
