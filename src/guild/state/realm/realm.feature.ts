/*
 * Ties the guild's secret realm to the rest of the client. Answers of the server, the battle
 * report, the reasons against a fight and what is asked for at home all go through one Realm, kept
 * as UnionProxy and looked up anew at each call, so that no handler here keeps state of its own.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { tries_counters } from '#core/tools/tries'
import { Realm } from './Realm'

declare module '../UnionProxy' {
  interface UnionProxy extends Realm {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Realm() },
  start() {
    union().endings.push(() => union().forget_realm())
    // The count grows by num and is not replaced by it: 3 and then 2 more make 5.
    tries_counters.set(OZ_ITEM.mjys, (num) => {
      union().hasbuy_mjys += num
    })
  },
  command: {
    [OZ_NETS.SC_UNIONMJ_MAIN]: (reply) => union().union_mijing_main(reply),
    [OZ_NETS.SC_UNIONMJ_KAIQI]: (reply) => union().union_mijing_kaiqi(reply),
    [OZ_NETS.SC_UNIONMJ_ACHIVE]: (reply) => union().union_mijing_achive(reply),
    [OZ_NETS.SC_UNIONMJ_ACHIVELQ]: (reply) => union().union_mijing_achivelq(reply),
    [OZ_NETS.SC_UNIONMJ_FIGHT_JS]: (reply) => union().mj_jiesuan(reply),
    [OZ_NETS.SC_UNIONMJ_SFDH]: (reply) => union().on_unionmj_sfdh(reply),
    [OZ_NETS.SC_UNIONMJ_SFRANK]: (reply) => union().on_unionmj_sfrank(reply),
    [OZ_NETS.SC_UNIONMJ_BUYMJYS]: (reply) => union().buy_mjys_cb(reply),
  },
  reports: {
    [battle_mode.ghsecret]: {
      t: OZ_NETS.CS_UNIONMJ_FIGHT_JS,
      // mj_cjiu is spread last, so a stage_id in it would win over that of the battle.
      fields: (b, { mj_cjiu }) => ({ stage_id: b.stage_id, ...mj_cjiu }),
    },
  },
  challenges: {
    [battle_mode.ghsecret]: {
      refusal: ({ id = 0 }) => union().why_no_fight(id),
      tables: ['GHSECRETSTAGE', 'GHSECRETBATTLE'],
    },
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_UNIONMJ_MAIN }],
      tables: ['GHSECRETSTAGE', 'GHSECRETACHIEVEMENT'],
      due: () => !!union().union_id,
    },
  ],
}
