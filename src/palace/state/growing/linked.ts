import { retrv } from '#core/facade/proxies'
import type { Person } from '../records'

/** The power of the hero whom she attends has changed. */
export function show_linked_power({ is_associated: [mid = 0] }: Person, add: boolean): void {
  const heroes = retrv('HeroProxy')
  const hero = mid ? heroes.get_hero_by_mid(mid) : undefined
  if (hero && heroes.check_in_team(hero.id)) heroes.addzl({ add })
}
