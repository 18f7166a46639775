/*
 * Declares the household to the application: it joins the parts of the state into one PalaceProxy
 * and leads replies, notices and timers to its methods. At home it asks for the general
 * information, then for the consorts and children of each palace together with the tables they
 * need. The handlers hold no state of their own; they look the proxy up and pass on what came.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { WEB_NOTICE } from '#core/names/chat'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import type { PalaceProxy } from '../PalaceProxy'
import { is_child } from '../records'
import { PALACES } from '../seats'
import { Births } from './Births'
import { Candidates } from './Candidates'
import { Children } from './Children'
import { Codex } from './Codex'
import { Consorts } from './Consorts'
import { Links } from './Links'
import { Lists } from './Lists'
import { Quarters } from './Quarters'
import { Seats } from './Seats'

/**
 * Merged into the registry's interface, so that retrv('PalaceProxy') has its type wherever it is
 * called.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    PalaceProxy: PalaceProxy
  }
}

/**
 * A function and not a constant: the proxy is looked up when a handler runs, not while this module
 * loads.
 */
const palace = () => retrv('PalaceProxy')

/** The palaces of the consorts and of the children are asked for one by one. */
const of_each_palace = <T extends string>(t: T) => PALACES.map((palace_id) => ({ t, palace_id }))

export const feature: Feature = {
  state: {
    // The parts work on one joined object. Seats, for one, reads mn_d and hzs_total1_all from it,
    // which it does not fill itself.
    PalaceProxy: () =>
      join(
        join({}, new Consorts(), new Lists(), new Seats(), new Codex()),
        join({}, new Children(), new Quarters(), new Births(), new Links(), new Candidates()),
      ),
  },
  command: {
    [OZ_NETS.SC_YXD_DATA]: (reply) => palace().init_yxd_mn_d(reply),
    // The request goes along, because a page asked for under an earlier filter must be told from
    // one that fits the present filter.
    [OZ_NETS.SC_HZS_DATA]: (reply, to) => palace().init_hzs_data(reply, to),
    [OZ_NETS.SC_HOUGONG_INFO]: (reply) => palace().init_hougong_info(reply),
    [OZ_NETS.SC_FZ_NEW]: ({ feizi }) => palace().add_new_fz(feizi),
    [OZ_NETS.SC_HZS_BABY]: (reply) => palace().add_hzs_baby(reply),
    [OZ_NETS.SC_HS_ZINV_INFO]: (reply) => palace().query_hszinv(reply),
    [OZ_NETS.SC_XUEMAI_DEL]: (reply) => palace().check_xuemai(reply),
    [OZ_NETS.SC_COUNTDOWN_HS]: (reply) => palace().deals_ended(reply),
    [OZ_NETS.SC_XIWEI]: (reply) => palace().onXiwei(reply),
    [OZ_NETS.SC_YXD_GBZTAI]: (reply) => palace().gbztai_cb(reply),
    // Whom she has chosen to go with her lives in her palace from now on.
    [OZ_NETS.SC_GUIDE_STEP]: answer<'SC_GUIDE_STEP'>({
      // No outcome has its own entry, so what decides is the request: only a step that carried a
      // choice in slt loads palace 0 again.
      other: (_, { request }) => {
        if (request.slt) fronts.cs_data({ t: OZ_NETS.CS_YXD_DATA, palace_id: 0, skip: true })
      },
    }),
    [OZ_NOTICE.YXD_ADD_MN]: (consort) => palace().add_new_fz(consort),
    [OZ_NOTICE.SET_FZ_DATA]: (fields) => palace().set_fz_data(fields),
    [OZ_NOTICE.SET_HZ_DATA]: (fields) => palace().up_hz_data(fields),
    [OZ_NOTICE.SET_CXG_FZ]: (shown) => {
      palace().cur_cxgfz = shown
    },
    [OZ_NOTICE.HZ_UPDATE]: (child, change) => {
      // A consort may come with this notice too and is passed over. The change is handed on as
      // text, whatever type it had.
      if (is_child(child)) palace().hz_info_change(child, String(change))
    },
  },
  home: [
    { asks: [{ t: OZ_NETS.CS_HOUGONG_INFO }] },
    {
      asks: [...of_each_palace(OZ_NETS.CS_YXD_DATA), ...of_each_palace(OZ_NETS.CS_HZS_DATA)],
      tables: [
        'son_cig',
        'YUANFEN_PICKAWARDS',
        'PALACEMAIN',
        'HEROHOUGONG',
        'SYSFZINFO',
        'JINJI',
        'MEILIMAIN',
        'HERO_RELA_NUM',
      ],
    },
  ],
  // Whose portraits she may unlock depends on her consorts, who come after them.
  look: () => palace().check_tstj_red(),
  once: { [OZ_NETS.CS_YXD_DATA]: 'never', [OZ_NETS.CS_HZS_DATA]: 'never' },
  web_notices: {
    [WEB_NOTICE.ADDFZ]: [{ t: OZ_NETS.CS_YXD_DATA }, { t: OZ_NETS.CS_SHIJIAN_INFO }],
    [WEB_NOTICE.SHUHUI]: of_each_palace(OZ_NETS.CS_HZS_DATA),
  },
  places: {
    [scene_type.yxd]: to_scene('YXDianScreen'),
  },
  ways: {
    [get_way.yxd]: in_place(scene_type.yxd),
    [get_way.fzxq]: in_place(scene_type.yxd),
    [get_way.suzhao]: in_place(scene_type.yxd),
  },
  timers: {
    // The three kinds of timer share one callback, which is handed what is due.
    [auto_type.qn2cn]: (due) => palace().auto_cb(due),
    [auto_type.hysc]: (due) => palace().auto_cb(due),
    [auto_type.zyz]: (due) => palace().auto_cb(due),
  },
}
