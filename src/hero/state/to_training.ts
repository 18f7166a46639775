import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import type { HeroRecord } from './record'

/** The tabs of the training screen to which tasks lead. */
export enum training {
  level = 0,
  star = 1,
  equipment = 2,
  skills = 3,
}

/** What grows there, and the last word of the red dot that a hero of the lineup has when it can grow now. */
const TABS: Readonly<Record<training, { grown(hero: HeroRecord): number; dot?: string }>> = {
  [training.level]: { grown: ({ level }) => level },
  [training.star]: { grown: ({ star }) => star, dot: 'star' },
  [training.equipment]: { grown: ({ quality }) => quality, dot: 'equip' },
  [training.skills]: { grown: ({ level }) => -level, dot: 'skill' },
}

/** Opens the tab with the hero of the lineup who can grow there now, or who has most left to grow. */
export function to_training(tab: training): void {
  const heroes = retrv('HeroProxy')
  const { grown, dot } = TABS[tab]
  const led = heroes
    .get_team()
    .flatMap((id) => heroes.heroes[id] ?? [])
    .sort((one, other) => grown(one) - grown(other))
  const lit = led.find(({ id }) => dot && retrv('DataProxy').get_tishi(`bbu_battle_${id}_${dot}`))
  const net = heroes.c_skill_info ? [] : [{ t: OZ_NETS.CS_INIT_SKILL }]
  fronts.scene_change('HeroTrainScreen', { id: (lit ?? led[0])?.id, tab_inx: tab, net })
}
