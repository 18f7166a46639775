import { retrv } from '#core/facade/proxies'
import { asked } from '#core/net/dispatch'
import type { HeroRecord } from './record'

/** Whom an answer is about that names no hero: by now she may train another than the one for whom she asked. */
export function asked_hero(): HeroRecord | undefined {
  const heroes = retrv('HeroProxy')
  const { mid, h_id } = asked()
  return heroes.heroes[Number(h_id)] ?? heroes.get_hero_by_mid(Number(mid)) ?? heroes.get_chero_info()
}
