/** The rules of the hand game, which the server shares. */

import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import type { GiftChannel } from '#guild/state/gifts/channels'

/** Its channel among the gifts that players give each other. */
export const DUEL_CHANNEL = 2
export const DUELS: GiftChannel = { secret: DUEL_CHANNEL, items: [OZ_ITEM.lingtuq], dot: 'shouqi_hyou_lingtu' }
/** Each beats the next, and the last the first. */
export const HANDS = [1, 2, 3]

export enum duel_outcome {
  draw = 1,
  win = 2,
  lose = 3,
}

export enum duel_step {
  challenge = 1,
  answer = 2,
  claim = 3,
}

const { draw, win, lose } = duel_outcome

export const outcome_of = (own: number, other: number): duel_outcome =>
  own === other ? draw : (own % HANDS.length) + 1 === other ? win : lose

/** The avatar that each outcome brings. The texts name them: of a win, of a loss and of a draw. */
export function duel_prizes(): Record<duel_outcome, number> {
  const [of_win = 0, of_loss = 0, of_draw = 0] = Lang.ltuzl09.slice(-3).map(Number)
  return { [win]: of_win, [lose]: of_loss, [draw]: of_draw }
}
