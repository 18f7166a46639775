import type { Num } from '#core/names/messages/fields'
import type { Visit } from './define'
import { grants } from './grants'
import type { Player } from './World'

/** By act: may she fight for something of that player now? If so, what the fight costs is taken. */
export const theft_rules = new Map<number, (visit: Visit, victim: Player) => boolean>()

const granted = grants<{ act: number }>('theft')

export const grant_theft = (visit: Visit, act: number, { user_id }: Player): void =>
  granted.grant(visit.player, user_id, { act })

/** The fight is over. False when that act never granted it, or has settled it already. */
export const settle_theft = ({ player }: Visit, act: number, victim: Num): boolean =>
  granted.settle(player, victim)?.act === act
