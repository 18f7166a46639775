/** Who attends a player's heroes. The hero's `hz_equip` and each person's `is_associated` say the same. */
import { entry_of, link_of, person_of } from '#hero/state/attending'
import type { SentHero } from '#hero/state/record'
import type { Person } from '#palace/state/records'
import { people } from './household'
import type { Player } from './World'

/** In that relation, or in any. Who has left the palace does not count. */
export function attendants(player: Player, { hz_equip }: SentHero, flag?: number): Person[] {
  const entries = flag === undefined ? Object.values(hz_equip).flat() : (hz_equip[flag] ?? [])
  return entries.flatMap((entry) => person_of(entry, people(player)) ?? [])
}

/** These attend the hero in that relation from now on, and nobody else. */
export function attend(player: Player, hero: SentHero, flag: number, chosen: readonly Person[]): void {
  for (const who of attendants(player, hero, flag)) who.is_associated = [0]
  for (const who of chosen) who.is_associated = [hero.mid, flag]
  hero.hz_equip[flag] = chosen.map((who) => entry_of(link_of(who)))
}
