/*
 * Tells from the server clock whether a royal card still runs and whether its award of today is
 * unclaimed.
 */
import type { RoyalCard } from '#core/names/messages/activity'
import { Card_Type } from '#core/names/player'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'

/**
 * The second end_time itself still counts; a life card ignores it.
 */
export const is_active = ({ type, end_time }: RoyalCard): boolean =>
  type === Card_Type.LIFE_CARD || server_clock.s_time <= end_time

/** Has she not yet had what it gives today? */
export const is_due = (card: RoyalCard): boolean => is_active(card) && times.get_hour_time() > card.lq_time
