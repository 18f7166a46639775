import type { Command } from '#core/facade/commands'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { tries_counters } from '#core/tools/tries'
import { type PickStarProxy, pick_star_proxy } from './PickStarProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    PickStarProxy: PickStarProxy
  }
}

const tower = () => retrv('PickStarProxy')

const PickStarCommand: Command = {
  [OZ_NETS.SC_TOWER_MAIN]: (reply) => tower().tower_main(reply),
  [OZ_NETS.SC_TOWER_HERO]: (reply) => tower().tower_team_select(reply),
  [OZ_NETS.SC_TOWER_CHUZHAN]: (reply) => tower().tower_team_chuzhan(reply),
  [OZ_NETS.SC_TOWER_JIESUAN]: (reply) => tower().tower_jiesuan(reply),
  [OZ_NETS.SC_TOWER_CHENGJIU]: (reply) => tower().tower_cjiu(reply),
  [OZ_NETS.SC_TOWER_AWARD]: (reply) => tower().tower_award(reply),
  [OZ_NETS.SC_TOWER_PHANG]: (reply) => tower().tower_paihang(reply),
  [OZ_NETS.SC_TOWER_BJI]: (reply) => tower().tower_bji(reply),
  [OZ_NETS.SC_TOWER_MAP]: (reply) => tower().tower_map(reply),
  [OZ_NETS.SC_TOWER_LIANXING]: (reply) => tower().tower_lianxing(reply),
  [OZ_NETS.SC_TOWER_SAODANG]: (reply) => tower().tower_saodang(reply),
  [OZ_NETS.SC_TOWER_TF]: (reply) => tower().tower_tf(reply),
  [OZ_NETS.SC_TOWER_SZ]: (reply) => tower().tower_sz(reply),
  [OZ_NETS.SC_TOWER_YJSD]: (reply) => tower().tower_yjsd(reply),
}

export const feature: Feature = {
  state: { PickStarProxy: pick_star_proxy },
  command: PickStarCommand,
  start: () =>
    void tries_counters.set(OZ_ITEM.tyao, (num) => {
      tower().buy_num += num
    }),
}

/** A floor that is passed without a result, and a refusal of the map, say all by their state. */
export const complete = ['SC_TOWER_JIESUAN', 'SC_TOWER_MAP']
