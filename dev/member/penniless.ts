import type { Visit } from '../server/define'
import { bag } from '../server/handlers/bag'
import { purse } from '../server/handlers/purse'

/** Takes all her money, and all that her bag holds. */
export function penniless({ player }: Visit): void {
  for (const owned of [purse(player), bag(player)] as Record<string, number>[])
    for (const id of Object.keys(owned)) owned[id] = 0
}
