import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { weekly_type } from '#core/names/player'
import type { ViewName } from '#core/views/names'
import './ActyZXSYProxy'
import { Feast } from './Feast'
import { feast_task } from './rules'
import { FEAST_ACTS } from './variants'

const feast = () => retrv('ActyZXSYProxy')

/** What she does elsewhere that tasks of the feast ask for. */
const TASKS: { readonly [deed in weekly_type]?: feast_task } = {
  [weekly_type.fuben1]: feast_task.battles,
  [weekly_type.fz_sq]: feast_task.court,
}

/** Two feasts have posters of their own. */
const POSTERS: Readonly<Record<string, ViewName>> = { 245: 'Acty245DLAlert', 256: 'Acty283DLAlert' }

export const feature: Feature = {
  state: { ActyZXSYProxy: () => new Feast() },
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
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_ZXSY_INIT, act_id }, ...feast().gift_asks],
      enter: () => feast().enter(),
      poster: ({ act_id }) => POSTERS[act_id],
      dot_when_over: true,
      progress({ act_id, add }) {
        const task = TASKS[Number(act_id) as weekly_type]
        if (task) feast().add_task_data(task, Number(add) || 1)
      },
    },
  ],
  // Somebody has been in her kitchen.
  notices: {
    [WEB_NOTICE.acty234]: () =>
      feast().run ? [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: feast().act_id }, { t: OZ_NETS.CS_PACK_TYPE_ITEM }] : [],
  },
}
