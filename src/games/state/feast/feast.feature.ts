/*
 * Describes the feast as an event: the acts it runs under, the tables it loads, what is asked
 * before she enters, and when its data is asked for again. Replies, entering and checks of the
 * table all end in the one state that feast() looks up.
 */
import { is_running } from '#activity/state/entry'
import { is_loaded } from '#activity/state/loaded'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import type { ViewName } from '#core/views/names'
import './ActyZXSYProxy'
import { Feast } from './Feast'
import { dish_of, recipes } from './rules'
import { FEAST_ACTS } from './variants'

const feast = () => retrv('ActyZXSYProxy')

/** Two feasts have posters of their own. */
const POSTERS: Readonly<Record<string, ViewName>> = { 245: 'Acty245DLAlert', 256: 'Acty283DLAlert' }

export const feature: Feature = {
  state: { ActyZXSYProxy: () => new Feast() },
  seen: Object.fromEntries(FEAST_ACTS.map((act) => [event_dot(act, 'first'), 'ZXSYScreen'])),
  command: {
    [OZ_NETS.SC_ZXSY_INIT]: (reply) => feast().init_zxsy(reply),
    [OZ_NETS.SC_ZXSY_KX]: (reply) => feast().kx_cb(reply),
    [OZ_NETS.SC_ZXSY_CURE]: (reply) => feast().cure_cb(reply),
    [OZ_NETS.SC_ZXSY_TASKLQ]: (reply) => feast().tasklq_cb(reply),
  },
  events: [
    {
      acts: FEAST_ACTS,
      tables: ['ZXSYTASK', 'ZXSYCJ', 'ZXSYCOOK', 'ZXSYPOINT', 'ACTPEACHSTAGETASK'],
      family: FEAST_ACTS,
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_ZXSY_INIT, act_id }, ...feast().gift_asks],
      enter: (run) => feast().enter(run),
      poster: ({ act_id }) => POSTERS[act_id],
      dot_when_over: true,
      // Tasks count what she pays.
      paid() {
        // Run and act are read when she pays, not when this is set up. Outside a running feast
        // nothing is asked.
        const { run, act_id } = feast()
        if (run && is_running(run)) fronts.cs_data({ t: OZ_NETS.CS_ZXSY_INIT, act_id })
      },
    },
  ],
  things: [
    {
      // The check for ZXSYCOOK has to come first, since recipes() reads that table and things may
      // change before it is there.
      ids: (item) => is_loaded('ZXSYCOOK') && recipes().some((recipe) => Number(dish_of(recipe).id) === item),
      changed: () => feast().check_table(),
    },
  ],
  // Somebody has been in her kitchen.
  web_notices: {
    // Asks for the feast and for her pack as well; an empty list, while no feast is listed, asks
    // nothing.
    [WEB_NOTICE.acty234]: () =>
      feast().run ? [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: feast().act_id }, { t: OZ_NETS.CS_PACK_TYPE_ITEM }] : [],
  },
}
