import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import type { LadderPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import type { ShownPet } from '#core/tools/players'
import { is_secret } from '#spirit/state/lineup_kinds'
import { amount_text } from '#ui/cells/amounts'
import type { Ladder } from '../state/arena/Ladder'
import type { LadderCard } from './JJCRender'

/** The pet that follows her, as far as it is known. */
const pet_of = ({ pets }: Ladder, user_id: number): ShownPet | undefined =>
  user_id === Main.USER_ID ? retrv('ClothesProxy').follower : pets[user_id]

/** Somebody on a ladder. `ask` is the question for her lineup. */
export const ladder_card = (ladder: Ladder, place: LadderPlace, ask: Request): LadderCard => ({
  place,
  pet: pet_of(ladder, place.user_id),
  powers: ladder.powers[place.user_id]?.map((power, team) =>
    is_secret(place.rank, team) ? Lang.arena_secret : amount_text(power),
  ),
  look_up: () => ladder.look_up(place.user_id, ask),
})
