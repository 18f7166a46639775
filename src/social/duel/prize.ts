/*
 * Builds the cell data for the prize of an outcome.
 */
import { itemtype } from '#core/names/items'
import { DUEL_PRIZES, type duel_outcome } from '../state/duels'

export const prize_cell = (outcome: duel_outcome) => ({ type: itemtype.HICON, id: DUEL_PRIZES[outcome], chicun: 100 })
