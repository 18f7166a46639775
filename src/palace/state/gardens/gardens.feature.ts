/*
 * Ties the garden classes to the rest of the game. It creates the two states, hands server replies
 * to their handlers, and names the requests to send at the start with the tables and modules they
 * depend on. Changes in certain items and timers that fall due lead back to the same states,
 * mostly to renew dots. The imperial garden and its hive appear outside as one YhyProxy, so each
 * can reach the other's methods through that name.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { HONEY, ROYAL_JELLY } from '../hive'
import { Garden } from './Garden'
import { GYuanProxy } from './GYuanProxy'
import { Hive } from './Hive'

/** The imperial garden. */
export interface YhyProxy extends Garden, Hive {}

/**
 * Adds both names to the shared type, which is how retrv and find_proxy know what they return for
 * them.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    GYuanProxy: GYuanProxy
    YhyProxy: YhyProxy
  }
}

/**
 * Looked up at each call instead of once, since this module is loaded before the states have been
 * created.
 */
const retreat = () => retrv('GYuanProxy')
const garden = () => retrv('YhyProxy')

export const feature: Feature = {
  state: {
    GYuanProxy: () => new GYuanProxy(),
    // Two objects behind one name. Hive relies on it when it calls check_yhy_tishi, and Garden
    // when it asks is_fchao_upgrade or calls check_hive.
    YhyProxy: () => join({}, new Garden(), new Hive()),
  },
  command: {
    [OZ_NETS.SC_GONGYUAN_DATA]: (reply) => retreat().gyuan_init_data(reply),
    [OZ_NETS.SC_GONGYUAN_ANZHI]: (reply) => retreat().gyuan_fresh_anzhi(reply),
    [OZ_NETS.SC_GONGYUAN_ADD]: (reply) => retreat().gyuan_add_seat(reply),
    [OZ_NETS.SC_GONGYUAN_ZHAOHUI]: (reply) => retreat().gyuan_zhaohui(reply),
    [OZ_NETS.SC_GONGYUAN_SC]: (reply) => retreat().gyuan_shangci(reply),
    [OZ_NETS.SC_GONGYUAN_HX]: (reply) => retreat().gyuan_hx(reply),
    [OZ_NETS.SC_GONGYUAN_JYQH]: (reply) => retreat().gyuan_jyqh(reply),
    [OZ_NETS.SC_YHYUAN_DATA]: (reply) => garden().init_yhy_data(reply),
    [OZ_NETS.SC_YHYUAN_PQ]: (reply) => garden().yhy_pq_cb(reply),
    [OZ_NETS.SC_YHYUAN_LQ]: (reply) => garden().yhy_lq_cb(reply),
    // Goes straight to the screen, as no state keeps it. The page number comes from the request
    // and is made a number, whatever form it was sent in.
    [OZ_NETS.SC_YHYUAN_YZP]: (reply, { request }) =>
      fronts.fresh_view({ ...reply, page: Number(request.page) }, 'YHYuanYzpScreen'),
    [OZ_NETS.SC_YHYUAN_BUY]: (reply) => garden().yhy_buy_cb(reply),
    [OZ_NETS.SC_YHYUAN_ZHH]: (reply) => garden().yhy_zhh_cb(reply),
    [OZ_NETS.SC_FENGCHAO_INFO]: (reply) => garden().yhy_fchao_info(reply),
    [OZ_NETS.SC_FENGCHAO_FEED]: (reply) => garden().yhy_fchao_feed(reply),
    [OZ_NETS.SC_FENGCHAO_SKILL_SJ]: (reply) => garden().yhy_fchao_skill_sj(reply),
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_YHYUAN_DATA }, { t: OZ_NETS.CS_FENGCHAO_INFO }],
      tables: ['YUHUAYUAN'],
      module: MODULE_NAME.yhy1,
    },
    { asks: [{ t: OZ_NETS.CS_GONGYUAN_DATA }], tables: ['GARDENSJLOCK'], module: MODULE_NAME.palatialgarden },
  ],
  once: { [OZ_NETS.CS_YHYUAN_DATA]: 'never', [OZ_NETS.CS_GONGYUAN_DATA]: 'never' },
  things: [
    { ids: [OZ_ITEM.hjj1], changed: () => retreat().check_hjjy_red() },
    { ids: [OZ_ITEM.hjj2], changed: () => retreat().check_hjjy_red2() },
    { ids: [HONEY.id], changed: () => retrv('YhyProxy').check_hive() },
    { ids: [ROYAL_JELLY], changed: () => retrv('YhyProxy').check_fchao_skill_red() },
  ],
  places: {
    [scene_type.yhy]: to_scene('YHYuanScreen', MODULE_NAME.yhy1),
  },
  ways: {
    [get_way.yhy]: in_place(scene_type.yhy),
  },
  timers: {
    // Both garden timers share one method, which tells them apart by the `type` of the record: one
    // lights the dot, the other lets a building grow.
    [auto_type.yhy]: (due) => garden().auto_cb(due),
    [auto_type.yhy_b]: (due) => garden().auto_cb(due),
    // The record is not needed: the check goes through the members itself and sets the timer for
    // the next one.
    [auto_type.wine]: () => retrv('GYuanProxy').check_hx_red(),
  },
}
