import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'

/** The name of a hero for whom something waits; nothing once she has that hero, or where it waits for none. */
export const missing_hero = (hero_id = 0): string | undefined =>
  !hero_id || retrv('HeroProxy').get_hero_by_mid(hero_id) ? undefined : get_hero(hero_id)?.hero_name
