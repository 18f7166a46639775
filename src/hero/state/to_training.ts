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

/** Last word of the red dot of a hero in the lineup who has something to do there. */
const DOTS: Partial<Record<training, string>> = {
  [training.star]: 'star',
  [training.equipment]: 'equip',
  [training.skills]: 'skill',
}

function can_grow({ id, level }: HeroRecord, tab: training): boolean {
  const dot = DOTS[tab]
  return dot ? !!retrv('DataProxy').get_tishi(`bbu_battle_${id}_${dot}`) : level < retrv('GameProxy').user_lv
}

/** Opens the tab with a hero who can grow there now: one of the lineup, if there is one. */
export function to_training(tab: training): void {
  const heroes = retrv('HeroProxy')
  const led = heroes.get_team().flatMap((id) => heroes.heroes[id] ?? [])
  const all = [...led, ...heroes.get_heroes_by_type('all')]
  const { id } = all.find((hero) => can_grow(hero, tab)) ?? all[0] ?? {}
  const net = heroes.c_skill_info ? [] : [{ t: OZ_NETS.CS_INIT_SKILL }]
  fronts.scene_change('HeroTrainScreen', { id, tab_inx: tab, net })
}
