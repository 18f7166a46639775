/*
 * Tells which gems and treasures a player holds, and says how an award of either kind reaches her.
 * The gives send just what was gained, while the two handlers answer with the whole casket.
 */
import { itemtype } from '#core/names/items'
import type { Handlers } from '../define'
import { casket, new_gem, new_treasures, told_gems } from '../gems'
import type { Gives } from '../give'

/** New gems and stacks come after the answer that brought them. */
export const gives: Gives = {
  [itemtype.GEM]({ player, add }, { id, shuliang }) {
    // An award of three makes three separate gems, whereas treasures arrive as one stack.
    const gained = Array.from({ length: shuliang }, () => new_gem(player, id))
    add('SC_GEM_AWARD', { data: told_gems(gained) })
  },
  [itemtype.ZHENBAO]: ({ player, add }, { id, shuliang }) =>
    add('SC_ZHENBAO_ADD', { data: [new_treasures(player, id, shuliang)] }),
}

export const handlers: Handlers = {
  CS_GEM_INFO: (_, { player }) => ({ data: told_gems(casket(player).gems) }),
  CS_ZHENBAO_INFO: (_, { player }) => ({ data: casket(player).treasures }),
}
