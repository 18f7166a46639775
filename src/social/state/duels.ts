/** The rules of the hand game, which the server shares. */

import { OZ_ITEM } from '#core/names/named-items'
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

/** The avatar that an outcome brings. */
export const DUEL_PRIZES = { [win]: 2098, [lose]: 2099, [draw]: 2100 }
