/*
 * Sets up two states of the exchange popup for development, one with tokens and a purchase tapped
 * through, one without tokens.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'
import { arena_act } from '../state/arena_acts'

/** Tokens of the palaces' season and of the asura arena. */
const TOKENS = { [arena_act.palaces]: 85301, [arena_act.asura]: 1080 }

const exchange = (act_id: keyof typeof TOKENS, tokens: number, ...taps: string[]) =>
  member('JJCKuaFu2DHAlert', {
    who: `act${act_id}`,
    param: { act_id },
    // With 0 tokens the && stops before give, so nothing is put into the bag.
    prepare: (visit) => tokens && give(visit, item(TOKENS[act_id], tokens)),
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  asura: exchange(arena_act.asura, 900, '修罗场魁首觉醒令 > buy_b', 'BuyAlertView.ok_b'),
  palaces: exchange(arena_act.palaces, 0),
}
