import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Duels } from './arena/Duels'
import { arena_act } from './arena_acts'
import { season } from './seasons'

declare module './JingJiProxy' {
  interface JingJiProxy extends Duels {}
}

const arenas = () => retrv('JingJiProxy')

export const complete = ['SC_KFJJC5_CLEAR_CD', 'SC_KFJJC5_FIGHT_JS']

export const feature: Feature = {
  reports: {
    [battle_mode.kfjjc5]: {
      t: OZ_NETS.CS_KFJJC5_FIGHT_JS,
      kept: true,
      fields: () => ({ act_id: arena_act.duels, to_id: arenas().cur_enemy.user_id }),
    },
  },
  state: { JingJiProxy: () => join({}, new Duels()) },
  command: {
    [OZ_NETS.SC_KFJJC5_MAIN]: (reply) => arenas().duels_entered(reply),
    [OZ_NETS.SC_KFJJC5_FRESH]: ({ enemy, rank }) => {
      if (enemy) arenas().duels.take({ opponents: enemy, rank })
    },
    [OZ_NETS.SC_KFJJC5_FIGHT]: (reply) => arenas().duel_begun(reply),
    [OZ_NETS.SC_KFJJC5_FIGHT_JS]: (reply) => arenas().duel_settled(reply),
    [OZ_NETS.SC_KFJJC5_BATTLEYJ]: (reply) => arenas().duels_fought(reply),
    [OZ_NETS.SC_KFJJC5_CLEAR_CD]: (reply) => arenas().duel_rest_over(reply),
    [OZ_NETS.SC_KFJJC5_CJLQ]: (reply) => arenas().duels_claimed(reply),
    [OZ_NETS.SC_KFJJC5_SET_DECLARE]: (reply) => arenas().duels_declared(reply),
    [OZ_NETS.SC_KFJJC5_BATTLEZB]: ({ list }) => {
      season(arena_act.duels).fights = list ?? []
    },
  },
  /** The best of the season greet her each day while it runs. */
  greetings: () =>
    retrv('Acty2Proxy').check_act_open_by_type(arena_act.duels)
      ? [{ view: 'JJCKuaFu5DLAlert', mark: 'kfjjc5', once: 'a day' }]
      : [],
}
