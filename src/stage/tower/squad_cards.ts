import { retrv } from '#core/facade/proxies'
import type { TowerCardData } from '../common/TeamHeroHpRender'

/** Heroes of the squad with their health, energy and supplies. */
export function squad_cards(ids: readonly number[], width: number): TowerCardData[] {
  const tower = retrv('PickStarProxy')
  const { heroes } = retrv('HeroProxy')
  return ids.flatMap((id) => {
    const hero = heroes[id]
    const state = tower.team_data[id]
    return hero && state ? { ...hero, ...state, buji: tower.get_attr_add(id), width } : []
  })
}
