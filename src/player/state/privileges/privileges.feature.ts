/*
 * Joins three pieces of player state into the one object behind GameProxy and hands the server's
 * messages to its methods. Each entry looks the proxy up only when a message arrives, so nothing
 * here holds on to an instance. The question about the returning player's programme is due only
 * while hzgl_time is above zero, and a refusal sets that field to zero in hzgl_main, which ends
 * the asking.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { to_popup } from '#core/tools/places'
import { state_changed } from '#core/views/changed'
import { Club } from './Club'
import { login_gift } from './outcomes'
import { Privileges } from './Privileges'
import { Returning } from './Returning'

/**
 * Gives the proxy's type what join gives the object at run time. A class added to or taken from
 * one of the two has to change in the other as well.
 */
declare module '../GameProxy' {
  interface GameProxy extends Privileges, Club, Returning {}
}

const player = () => retrv('GameProxy')

const login_gift_claimed = answer<'SC_SHIMING_LJLQ'>({
  [login_gift.done](_, { request: { act_id } }) {
    // The day claimed is read from the request, as the reply is not used. Number keeps the list
    // free of strings. Without an act_id nothing is recorded, though the screens are still told of
    // a change.
    if (act_id) player().sm_lq_rec.lq.push(Number(act_id))
    state_changed()
  },
  [login_gift.twice]: 'elfcy012',
  [login_gift.early]: 'elfcy013',
  other: 'err01',
})

export const feature: Feature = {
  state: { GameProxy: () => join({}, new Privileges(), new Club(), new Returning()) },
  command: {
    [OZ_NETS.SC_VIP_LIBAO]: (reply) => player().vip_libao_cb(reply),
    [OZ_NETS.SC_MERMAID_LQ]: (reply) => player().on_mermaid_get(reply),
    [OZ_NETS.SC_QIFU]: (reply) => player().qifu_cb(reply),
    [OZ_NETS.SC_LQ_JIJIN]: (reply) => player().lq_jijin_cb(reply),
    [OZ_NETS.SC_NHKQ_INFO]: (reply) => player().init_nhkq_info(reply),
    [OZ_NETS.SC_NHKQ_LQ]: (reply) => player().lq_nhkq_award(reply),
    [OZ_NETS.SC_CHAT_LIBAO]: (reply) => player().chatlibao_lq(reply),
    [OZ_NETS.SC_QKVIP_BD]: (reply) => player().qkvip_bd(reply),
    [OZ_NETS.SC_QKVIP_AWARD]: (reply) => player().qkvip_lq_cb(reply),
    [OZ_NETS.SC_HZGL_MAIN]: (reply) => player().hzgl_main(reply),
    [OZ_NETS.SC_HZGL_LQ]: (reply) => player().hzgl_lq(reply),
    [OZ_NETS.SC_ZHAOHUI_MAIN]: (reply) => player().zhaohui_main(reply),
    [OZ_NETS.SC_ZHAOHUI_LQ]: (reply) => player().zhaohui_lq(reply),
    [OZ_NETS.SC_SHIMING_LJLQ]: login_gift_claimed,
  },
  look() {
    player().mermaid_red_point()
    player().qkvip_hongdian()
  },
  home: [
    { asks: [{ t: OZ_NETS.CS_NHKQ_INFO }] },
    {
      asks: [{ t: OZ_NETS.CS_HZGL_MAIN }],
      tables: ['ACTRETURNTASK'],
      due: () => retrv('GameProxy').hzgl_time > 0,
    },
  ],
  places: {
    [scene_type.qifu]: to_popup('QiFuAlert'),
  },
}
