/*
 * Connects the jigsaw to the rest of the game: it registers the state, passes server replies to
 * their handlers, and describes the event, from what it asks and counts to where entering it
 * leads. Handlers that need to know whom or what she asked about get the request along with the
 * reply.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { theft_end } from '../explorations/rules'
import { ask_shop, to_ranking } from '../explorations/ways'
import { Jigsaw } from './Jigsaw'
import { JIGSAW, JIGSAW_GIFTS } from './rules'

/**
 * Concerns types alone: it lets Jigsaw's members be called on Acty533Proxy. The object itself
 * comes from the state entry below.
 */
declare module '../Acty533Proxy' {
  interface Acty533Proxy extends Jigsaw {}
}

const jigsaw = () => retrv('Acty533Proxy')

const MAIN = { t: OZ_NETS.CS_PT_MAIN, act_id: JIGSAW } as const

export const feature: Feature = {
  state: { Acty533Proxy: () => new Jigsaw() },
  command: {
    [OZ_NETS.SC_PT_MAIN]: (reply) => jigsaw().on_pt_main_cb(reply),
    [OZ_NETS.SC_PT_UNLOCK]: (reply) => jigsaw().on_pt_unlock_cb(reply),
    [OZ_NETS.SC_PT_DAILY_LQ]: (reply) => jigsaw().on_pt_daily_cb(reply),
    [OZ_NETS.SC_PT_OTHER]: ({ userMsg, stolen_picture_num }, { request }) =>
      jigsaw().loot_told(request.to_id, userMsg, stolen_picture_num),
    /** An answer may say by its outcome alone that the fight was lost. */
    [OZ_NETS.SC_PT_FIGHT_JS]: ({ state, sl: told, userJigsaw, awards }, { request }) => {
      const sl = told ?? request.sl
      // The reply's own sl goes before the one that she sent. If the state says won but sl is
      // 'fail', the theft is passed on as lost; other states stay as they are.
      const end = state === theft_end.won && sl === 'fail' ? theft_end.lost : state
      jigsaw().stolen(JIGSAW, end, userJigsaw?.steal_picture_num, awards)
    },
    [OZ_NETS.SC_PT_LOG]: (reply, { request }) => jigsaw().theft_log_cb(reply, request),
  },
  events: [
    {
      acts: [JIGSAW],
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO'],
      asks: () => [MAIN],
      counts: () => [itemtype.ZIJIN],
      // Spending counts for the jigsaw only while its own screen is the current scene.
      spent: (_, zijin) => AppConfig.CURR_SCENE_ID === 'Acty538Screen' && jigsaw().spent(JIGSAW, zijin),
      dot: () => !!fronts.get_tishi(`acty${JIGSAW}`),
      at_once: [JIGSAW],
      // What she has paid unlocks more, and counts for achievements.
      paid: () => retrv('Acty2Proxy').check_act_open_by_type(JIGSAW, 2) && fronts.cs_data({ ...MAIN, skip: true }),
      enter(run, running) {
        if (running)
          fronts.scene_change('Acty538Screen', { net: [ask_shop(run), { t: OZ_NETS.CS_PT_MAIN, act_id: JIGSAW }] })
        else to_ranking(run)
      },
    },
  ],
  start() {
    retrv('UnionProxy').gift_channels.push(JIGSAW_GIFTS)
  },
}
