/** What players give each other. */
import { gift_listing, giving, taking, WAR_GIFTS } from '#guild/state/gifts/channels'
import type { Handlers } from '../define'
import { add_gifts, gift_log, gifts_asked } from '../gifts'

// The channels are added as the module loads, before a handler can be asked for one.
for (const channel of WAR_GIFTS) add_gifts(channel)

export const handlers: Handlers = {
  CS_JZSZ_RANK(ask, visit) {
    // An ask that fits no channel is answered as closed. The secret and act_id go back with either
    // answer, as 0 when they are no number.
    const answer = gifts_asked(ask)?.desk.list(visit, ask) ?? { state: gift_listing.closed }
    return { ...answer, secret: Number(ask.secret) || 0, act_id: Number(ask.act_id) || 0 }
  },

  CS_JZSZ_SEND: (ask, visit) => gifts_asked(ask)?.desk.send(visit, ask) ?? { state: giving.bad },

  CS_JZSZ_RECV(ask, visit) {
    const answer = gifts_asked(ask)?.desk.take(visit, ask) ?? { state: taking.bad }
    return { ...answer, secret: Number(ask.secret) || 0 }
  },

  CS_JZSZ_LOG: (ask, visit) => gift_log(visit, ask),
}
