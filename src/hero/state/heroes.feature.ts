/*
 * Registers the hero state and its replies with the facade; `look` calls five methods of HeroProxy
 * in turn, and CS_HERO_INFO is marked 'never' under `once`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { HeroCommand } from './HeroCommand'
import { hero_proxy } from './HeroProxy'

export const feature: Feature = {
  state: { HeroProxy: hero_proxy },
  command: HeroCommand,
  once: { [OZ_NETS.CS_HERO_INFO]: 'never' },
  look() {
    const heroes = retrv('HeroProxy')
    heroes.init_main_2101()
    heroes.check_paiqian()
    heroes.init_dh_info()
    heroes.check_support_ts()
    heroes.cal_hj_hc()
  },
}
