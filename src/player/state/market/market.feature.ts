/*
 * Joins four market states into the one HeiShiProxy and connects it to the rest of the game.
 * Server answers go to its methods, notices from other players make the client ask the server
 * again, and both places lead in through enter_market. Apart from the answer to the exchange of
 * gold, the handlers here only pass replies on, some with a number that tells apart answers
 * sharing a method.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { WEB_NOTICE } from '#core/names/chat'
import type { Request } from '#core/names/messages'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { Bargains } from './Bargains'
import { CHILD_DEALS, Children } from './Children'
import { Deals } from './Deals'
import { enter_market } from './door'
import { Goods } from './Goods'
import { gold_for_zijin } from './outcomes'

declare module '#core/facade/proxies' {
  interface Proxies {
    /**
     * These must be the classes that join gets below. One that is added to only one of the two
     * places is either missing at run time or unknown to the type checker.
     */
    HeiShiProxy: Goods & Children & Deals & Bargains
  }
}

/**
 * Looks the state up at each call, so that nothing is fetched while this module loads.
 */
const market = () => retrv('HeiShiProxy')
/** Modes of the goods market whose lists come here, and kinds of its records. */
const GOODS = 1
const OWN_GOODS = 2
const SPIRITS = 3
const OWN_SPIRITS = 4
/**
 * Numbered apart from the modes above: spirits are 2 here, but 3 among the modes.
 */
const SOLD = { goods: 1, spirits: 2, weapons: 3 }

/** What has come of her offers. A server may tell nothing but prices there. */
const DEALS: Request = { t: OZ_NETS.CS_XYD_MAIN }

export const feature: Feature = {
  state: { HeiShiProxy: () => join({}, new Goods(), new Children(), new Deals(), new Bargains()) },
  command: {
    [OZ_NETS.SC_HS_SELL_ZN]: (reply) => market().hs_sell_zn(reply),
    [OZ_NETS.SC_HS_GUA_ZN]: (reply) => market().hs_gua_zn(reply),
    [OZ_NETS.SC_HS_XYEND]: (reply) => market().hs_xy_end(reply),
    [OZ_NETS.SC_HS_BUY_DATA]: (reply) => market().hs_buy_data(reply),
    [OZ_NETS.SC_HS_BUY_ZN]: (reply) => market().hs_buy_zn(reply),
    [OZ_NETS.SC_HS_REJECT_ZJB]: (reply) => market().reject_zjb_callback(reply),
    // Four answers fill the same list, so the mode is all that tells the market whose offers and
    // which wares it opens with.
    [OZ_NETS.SC_MIBAO_BUY]: (reply) => market().take_offers(reply, GOODS),
    [OZ_NETS.SC_MIBAO_SELL]: (reply) => market().take_offers(reply, OWN_GOODS),
    [OZ_NETS.SC_ELF_BUY]: (reply) => market().take_offers(reply, SPIRITS),
    [OZ_NETS.SC_ELF_MYINFO]: (reply) => market().take_offers(reply, OWN_SPIRITS),
    [OZ_NETS.SC_MIBAO_BUYRC]: (reply) => market().take_records(reply, SOLD.goods),
    [OZ_NETS.SC_ELF_SELLRE]: (reply) => market().take_records(reply, SOLD.spirits),
    [OZ_NETS.SC_WQJY_JL]: (reply) => market().take_records(reply, SOLD.weapons),
    [OZ_NETS.SC_MIBAO_SELL2]: (reply) => market().mibao_sell(reply),
    [OZ_NETS.SC_MIBAO_BUY_DEAL]: (reply) => market().mibao_buy(reply),
    [OZ_NETS.SC_ELF_SELL]: (reply) => market().elf_sell(reply),
    [OZ_NETS.SC_ELF_BUY_DEAL]: (reply) => market().elf_buy(reply),
    // Comes for the request under home and after every notice below, as both DEALS and CHILD_DEALS
    // ask for CS_XYD_MAIN.
    [OZ_NETS.SC_XYD_MAIN]: (reply) => market().take_deals(reply),
    [OZ_NETS.SC_XYD_AWARD_LQ]: (reply) => market().xyd_award_lq(reply),
    [OZ_NETS.SC_XYD_INFO]: (reply) => market().take_failures(reply),
    [OZ_NETS.SC_XYD_INFO_DEAL]: (reply) => market().failures_dealt(reply),
    [OZ_NETS.SC_CHAT_KANJIA]: (reply) => market().init_kanjia_cb(reply),
    [OZ_NETS.SC_KANJIA_AGREE]: (reply) => market().kanjia_agree_cb(reply),
    [OZ_NETS.SC_KANJIA_JUJUE]: (reply) => market().kanjia_jujue_cb(reply),
    [OZ_NETS.SC_HSB_DH]: answer<'SC_HSB_DH'>({
      [gold_for_zijin.too_poor]: 'mb0006',
      // Nothing is read from the reply here; the window is just drawn again.
      [gold_for_zijin.done]: () => fronts.fresh_view(undefined, 'HeiShiBiBuyAlert'),
    }),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_XYD_MAIN }], module: MODULE_NAME.xyd }],
  web_notices: {
    [WEB_NOTICE.XIAPIN]: CHILD_DEALS,
    [WEB_NOTICE.ELF]: [DEALS, { t: OZ_NETS.CS_LINGYAO_INFO }],
    [WEB_NOTICE.wuqi]: [DEALS, { t: OZ_NETS.CS_SPACEWEAPON_MAIN }],
    [WEB_NOTICE.zjbjy]: CHILD_DEALS,
    // A proposal is among her palace's events.
    [WEB_NOTICE.addZjbjy]: [DEALS, { t: OZ_NETS.CS_SHIJIAN_INFO }],
  },
  places: {
    [scene_type.heishi]: { enter: enter_market },
    [scene_type.xyd]: { enter: enter_market },
  },
}
