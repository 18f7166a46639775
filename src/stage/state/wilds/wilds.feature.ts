/*
 * Joins six stores into the one HYProxy and leads the server's replies to it. The main reply
 * passes through the init methods of all six, while each later reply goes to a single method.
 * Beside that it registers what a finished battle reports, how an item's way leads to the screen,
 * what is asked for at home and which checks are run on a look.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { in_screen } from '#core/tools/places'
import { Army } from './Army'
import { Districts } from './Districts'
import { Route } from './Route'
import { attack } from './route_rules'
import { Ship } from './Ship'
import { Story } from './Story'
import { Yield } from './Yield'

/**
 * Two of these classes may not give one member name unlike types, or this line no longer compiles.
 */
interface HYProxy extends Army, Districts, Route, Ship, Story, Yield {}

declare module '#core/facade/proxies' {
  interface Proxies {
    /**
     * The key has to match the one under `state`: this one serves the types, that one makes the
     * object.
     */
    HYProxy: HYProxy
  }
}

const domain = () => retrv('HYProxy')

/** All that is known of the wild domain is replaced. What can be opened depends on road and story. */
function enter_domain(reply: Replies['SC_HY_MAIN']): void {
  domain().init_army(reply)
  domain().init_yield(reply)
  domain().init_route(reply)
  domain().init_story(reply)
  domain().init_ship(reply)
  domain().init_districts(reply)
}

export const feature: Feature = {
  state: {
    // Fresh instances at each call, so nothing is carried over from an earlier state.
    HYProxy: () => join({}, new Army(), new Districts(), new Route(), new Ship(), new Story(), new Yield()),
  },
  command: {
    [OZ_NETS.SC_HY_MAIN]: enter_domain,
    // The method is called on the proxy and not passed bare, so that its `this` is the joined
    // object.
    [OZ_NETS.SC_HY_UNLOCK_STAGE]: (reply) => domain().unlock_hy_stage(reply),
    [OZ_NETS.SC_HY_RECRUIT]: (reply) => domain().recruit(reply),
    [OZ_NETS.SC_HY_ASSIGN]: (reply) => domain().after_assign(reply),
    [OZ_NETS.SC_HY_PQ_UNLOCK]: (reply) => domain().pq_unlock_cb(reply),
    [OZ_NETS.SC_HY_LQ_GY]: (reply) => domain().gy_lq(reply),
    [OZ_NETS.SC_HY_USE_FD]: (reply) => domain().use_gyld(reply),
    [OZ_NETS.SC_HY_FIGHT]: (reply) => domain().hy_fight(reply),
    [OZ_NETS.SC_HY_AVG]: (reply) => domain().avg_lq(reply),
    [OZ_NETS.SC_HY_JY]: (reply) => domain().jy_cb(reply),
    [OZ_NETS.SC_HY_GJSJ]: (reply) => domain().gj_levelup(reply),
    [OZ_NETS.SC_HY_SQSJ]: (reply) => domain().sq_levelup(reply),
    [OZ_NETS.SC_HY_MHUP]: (reply) => domain().mhua_up(reply),
  },
  reports: {
    [battle_mode.huangyu]: { t: OZ_NETS.CS_HY_FIGHT, fields: () => ({ type: attack.settle }) },
  },
  ways: { [get_way.hyzf]: in_screen('HYMainScreen', MODULE_NAME.huangyu) },
  home: [{ asks: [{ t: OZ_NETS.CS_HY_MAIN }], tables: ['HY_DISTRICT'], module: MODULE_NAME.huangyu }],
  look: () => {
    domain().check_gjsj_tishi()
    domain().check_unlock_red()
  },
}

export const complete = ['SC_HY_MAIN']
