/*
 * Connects the state of masters and apprentices to the server's replies and to the client's own
 * notices. A reply is passed by its code to a method of ShiTuProxy; homework checks and the
 * clearing of tasks come in through a mediator that start registers. The home entry and the
 * SHITUSQ notice ask the same ASK_SCHOOL requests, so a change to that list affects both.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { ShiTuProxy } from './ShiTuProxy'
import { ASK_SCHOOL } from './schools'

/**
 * Adds the name to the shared registry type, so that retrv('ShiTuProxy') is typed. It has no
 * effect at run time.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    ShiTuProxy: ShiTuProxy
  }
}

/**
 * Looked up at each use, because this module only hands over a factory and the state need not
 * exist yet when it loads.
 */
const school = () => retrv('ShiTuProxy')

export const feature: Feature = {
  state: { ShiTuProxy: () => new ShiTuProxy() },
  command: {
    [OZ_NETS.SC_SHITU_DATA]: (reply) => school().init_shitu_data(reply),
    [OZ_NETS.SC_SHITU_BAISHIFABU]: (reply) => school().baishi_fabu(reply),
    [OZ_NETS.SC_SHITU_SHOUTUFABU]: (reply) => school().shoutu_fabu(reply),
    // Hands on the second argument too, which the other handlers leave out.
    [OZ_NETS.SC_SHITU_BSSTINFO]: (reply, to) => school().baishishoutu_info(reply, to),
    [OZ_NETS.SC_SHITU_FIND]: (reply) => school().shitu_find(reply),
    [OZ_NETS.SC_SHITU_BSSTEND]: (reply) => school().baishishoutu_end(reply),
    [OZ_NETS.SC_SHITU_SHENGQIN]: (reply) => school().shenqing(reply),
    [OZ_NETS.SC_SHITU_SHENGQINEND]: (reply) => school().shenqing_end(reply),
    [OZ_NETS.SC_SHITU_SHITUMAIN]: (reply) => school().shitu_main(reply),
    [OZ_NETS.SC_SHITU_JIECHU]: (reply) => school().shitu_jiechu(reply),
    [OZ_NETS.SC_SHITU_QIANGZHIJIECHU]: (reply) => school().shitu_qzjiechu(reply),
    [OZ_NETS.SC_SHITU_CHUSHI]: (reply) => school().shitu_chushi(reply),
    [OZ_NETS.SC_SHITU_CHUANSOU]: (reply) => school().shitu_chuansou(reply),
    [OZ_NETS.SC_SHITU_BUHZHIZUOYE]: (reply) => school().shitu_buzhizuoye(reply),
    [OZ_NETS.SC_SHITU_ZUOYE]: (reply) => school().shitu_zuoye(reply),
    [OZ_NETS.SC_SHITU_JIAOZUOYE]: (reply) => school().shitu_jiaozuoye(reply),
    [OZ_NETS.SC_SHITU_QIECUO]: (reply) => school().shitu_qiecuo(reply),
    [OZ_NETS.SC_SHITU_QIECUOEND]: () => school().shitu_qiecuo_end(),
  },
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK, OZ_NOTICE.SHITU_TASK],
      handleNotification({ name, body }) {
        // Only two notices are subscribed to, so whatever is not SHITU_TASK is a TIME_CHECK, whose
        // body is compared as a kind of time. Kinds other than five are ignored here.
        if (name === OZ_NOTICE.SHITU_TASK) school().check_homework(body as NoticeBodies['SHITU_TASK'])
        else if (body === auto_type.five) school().clear_task()
      },
    })
  },
  home: [
    {
      asks: ASK_SCHOOL,
      tables: ['MASTERTASK'],
      module: MODULE_NAME.gzjian,
    },
  ],
  web_notices: { [WEB_NOTICE.SHITUSQ]: ASK_SCHOOL },
}

export const complete = ['SC_SHITU_SHENGQIN', 'SC_SHITU_SHENGQINEND']
