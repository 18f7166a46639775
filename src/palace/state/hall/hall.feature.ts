/*
 * Joins five separate parts into one proxy and connects it to the rest of the program. Replies and
 * notices arrive under `command` and are handed to the method that deals with them, so the parts
 * themselves register nothing here. `home` names the requests and tables that the hall wants, and
 * `things` recomputes the painting's dot when the amount of its material changes.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { keyed } from '#core/keyed'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { Achievements } from './Achievements'
import { Announcements } from './Announcements'
import { Collections } from './Collections'
import { Gallery } from './Gallery'
import { SUNLIT_SAND } from './painting'
import { Relic } from './Relic'

/** The collection hall. */
export interface CangJingGeProxy extends Collections, Announcements, Achievements, Relic, Gallery {}

/**
 * Merged into the shared interface, so that `retrv('CangJingGeProxy')` is typed with the members
 * of all five parts.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    CangJingGeProxy: CangJingGeProxy
  }
}

/**
 * Looks the proxy up at each call, so nothing is fetched while this module is still loading.
 */
const hall = () => retrv('CangJingGeProxy')

export const feature: Feature = {
  state: {
    CangJingGeProxy: () =>
      join({}, new Collections(), new Announcements(), new Achievements(), new Relic(), new Gallery()),
  },
  command: {
    [OZ_NOTICE.CHENGJIU_FINISH]: (report) => hall().chengjiu_finish(report),
    // Lets the codex tell its gains again after `hold_news(true)` has held them back.
    [OZ_NOTICE.CHENGJIU_JINDU]: () => {
      hall().tujian_tip_flag = false
    },
    [OZ_NETS.SC_TUJIAN_INFO]: (reply) => {
      hall().init_likes(reply)
      hall().init_tujian(reply)
    },
    [OZ_NETS.SC_TUJIAN_READ]: (reply) => hall().tujian_read_cb(reply),
    [OZ_NETS.SC_TUJIAN_DETAIL]: (reply) => hall().init_lihui(reply),
    [OZ_NETS.SC_TUJIAN_ZAN]: (reply) => hall().tujian_zan_cb(reply),
    [OZ_NETS.SC_TUJIAN_PINL]: (reply) => hall().tujian_pinlun_cb(reply),
    [OZ_NETS.SC_PINLUN_ZAN]: (reply) => hall().pinlun_zan_cb(reply),
    [OZ_NETS.SC_CHENGJIU_MAIN]: (reply) => hall().init_chengjiu(reply),
    [OZ_NETS.SC_CHENGJIU_LQ]: (reply) => hall().chengjiu_lq_cb(reply),
    [OZ_NETS.SC_CHENGJIU_YJLQ]: (reply) => hall().yj_lq(reply),
    [OZ_NETS.SC_SHICONG_SIYU]: ({ mid, type, voices }) => {
      if (!voices) return
      // Stored before the view opens, since the view is handed `mid` and `type` but not the
      // voices. A reply without voices changes nothing and opens nothing.
      retrv('PalaceProxy').hero_sy_info[mid] = keyed(voices)
      fronts.pop_view('TuJianShiCongAlert', { mid, type })
    },
    [OZ_NETS.SC_DQ_MAIN]: (reply) => hall().dq_main(reply),
    [OZ_NETS.SC_DQ_JS]: (reply) => hall().dq_js(reply),
    [OZ_NETS.SC_DQ_SJ]: (reply) => hall().dq_sj(reply),
  },
  home: [
    { asks: [{ t: OZ_NETS.CS_TUJIAN_INFO }, { t: OZ_NETS.CS_DQ_MAIN }], tables: ['travel_cig', 'elf_cig'] },
    { asks: [{ t: OZ_NETS.CS_CHENGJIU_MAIN }] },
  ],
  once: { [OZ_NETS.CS_CHENGJIU_MAIN]: 'never' },
  things: [{ ids: [SUNLIT_SAND], changed: () => retrv('CangJingGeProxy').cal_dq_red() }],
}
