import { itemtype } from '#core/names/items'
import { type duel_outcome, duel_prizes } from '../state/duels'

export const prize_cell = (outcome: duel_outcome) => ({ type: itemtype.HICON, id: duel_prizes()[outcome], chicun: 100 })
