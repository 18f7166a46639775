import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { award, message } from '#social/state/chat/message'
import { is_running } from '../entry'
import { Acty230Proxy } from './Acty230Proxy'
import { LANTERNS } from './show'

declare module '#core/facade/proxies' {
  interface Proxies {
    Acty230Proxy: Acty230Proxy
  }
}

const show = () => retrv('Acty230Proxy')

export const feature: Feature = {
  state: { Acty230Proxy: () => new Acty230Proxy() },
  seen: { acty_xianshi_230_first: 'Acty230Denghui' },
  heard: {
    'chat acty230': message({
      fields: { big: award },
      live: true,
      means: (win, { sender }) => void show().add_big_record(sender.user_id, win),
    }),
  },
  command: {
    [OZ_NETS.SC_230_MAIN]: answer<'SC_230_MAIN'>({ 1: (reply) => show().onMain(reply) }),
    [OZ_NETS.SC_230_LQ]: answer<'SC_230_LQ'>({
      0: 'err01',
      2: 'p0017',
      3: 'jf017',
      5: 'zhongqiu006',
      1: (_, { request }) => show().onLq(request),
    }),
    [OZ_NETS.SC_230_SELECT]: answer<'SC_230_SELECT'>({
      0: 'err01',
      5: 'zhongqiu006',
      1: (_, { request }) => show().onSelect(request),
    }),
    [OZ_NETS.SC_230_XY]: answer<'SC_230_XY'>({
      0: 'err01',
      2: 'a203_7',
      3: 'a203_8',
      5: 'zhongqiu006',
      1: (reply, { request }) => show().onXy(reply, Number(request.type)),
    }),
  },
  events: [
    {
      acts: [LANTERNS],
      tables: ['LANTERNSHOWCOST', 'LANTERNSHOWAWARD'],
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_230_MAIN, act_id }],
      enter: ({ id: act_id }) => fronts.scene_change('Acty230Denghui', { net: [{ t: OZ_NETS.CS_230_MAIN, act_id }] }),
      paid: (money) => {
        const run = retrv('Acty2Proxy').get_acty(LANTERNS)
        if (run && is_running(run)) show().add_payment(money)
      },
    },
  ],
}
