/*
 * Hooks the lantern show into the program: it creates the proxy, sorts the server's replies by
 * outcome, and feeds in two things from elsewhere, wins told in the chat and payments. Refusals
 * end in a message or in silence; only a done outcome reaches the proxy.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { award, message } from '#social/state/chat/message'
import { is_running } from '../entry'
import { lantern_choice, lantern_lighting, lantern_purchase } from '../outcomes'
import { Acty230Proxy } from './Acty230Proxy'
import { LANTERNS, SHOW_TABLES } from './show'

/**
 * Adds the proxy to the shared list of types, so that retrv knows what it returns under this name.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    Acty230Proxy: Acty230Proxy
  }
}

/**
 * Looked up at each call, so nothing here needs the proxy while the module loads.
 */
const show = () => retrv('Acty230Proxy')

export const feature: Feature = {
  state: { Acty230Proxy: () => new Acty230Proxy() },
  seen: { [event_dot(LANTERNS, 'first')]: 'Acty230Denghui' },
  heard: {
    'chat acty230': message({
      fields: { big: award },
      live: true,
      // The winner is the sender of the message; the message itself carries only the prize.
      means: (win, { sender }) => void show().add_big_record(sender.user_id, win),
    }),
  },
  command: {
    [OZ_NETS.SC_230_MAIN]: answer<'SC_230_MAIN'>({
      [plain_outcome.refused]: null,
      [plain_outcome.done]: (reply) => show().onMain(reply),
    }),
    [OZ_NETS.SC_230_LQ]: answer<'SC_230_LQ'>({
      [lantern_purchase.bad]: 'err01',
      [lantern_purchase.used_up]: 'p0017',
      [lantern_purchase.short]: 'jf017',
      [lantern_purchase.over]: 'zhongqiu006',
      // What she claimed or bought is read from the request and added to her lanterns.
      [lantern_purchase.done]: (_, { request }) => show().onLq(request),
    }),
    [OZ_NETS.SC_230_SELECT]: answer<'SC_230_SELECT'>({
      [lantern_choice.bad]: 'err01',
      [lantern_choice.over]: 'zhongqiu006',
      [lantern_choice.done]: (_, { request }) => show().onSelect(request),
    }),
    [OZ_NETS.SC_230_XY]: answer<'SC_230_XY'>({
      [lantern_lighting.bad]: 'err01',
      [lantern_lighting.unchosen]: 'a203_7',
      [lantern_lighting.short]: 'a203_8',
      [lantern_lighting.over]: 'zhongqiu006',
      // The kind of lantern is known only from the request, and is made a number because the trees
      // and the tables are searched by it.
      [lantern_lighting.done]: (reply, { request }) => show().onXy(reply, Number(request.type)),
    }),
  },
  events: [
    {
      acts: [LANTERNS],
      tables: SHOW_TABLES,
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_230_MAIN, act_id }],
      // Entering asks for the main reply again, so the scene starts from the server's numbers and
      // not from what the page has added up.
      enter: ({ id: act_id }) => fronts.scene_change('Acty230Denghui', { net: [{ t: OZ_NETS.CS_230_MAIN, act_id }] }),
      paid: (money) => {
        const run = retrv('Acty2Proxy').get_acty(LANTERNS)
        // Payments outside the show must not count, as they would earn lanterns on the page.
        if (run && is_running(run)) show().add_payment(money)
      },
    },
  ],
}
