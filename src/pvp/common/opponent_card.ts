import type { Request } from '#core/names/messages'
import type { LadderPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { is_secret } from '#spirit/state/lineup_kinds'
import type { Action } from '#ui/base/act'
import { amount_text } from '#ui/cells/amounts'
import type { Ladder } from '../state/arena/Ladder'
import type { LadderCard } from './JJCRender'

/** Whom she may challenge on a ladder. `ask` is the question for what defends her place. */
export const opponent_card = (ladder: Ladder, place: LadderPlace, ask: Request, challenge: Action): LadderCard => ({
  place,
  challenge,
  powers: ladder.powers[place.user_id]?.map((power, team) =>
    is_secret(place.rank, team) ? Lang.arena_secret : amount_text(power),
  ),
  look_up: () => ladder.look_up(place.user_id, ask),
})
