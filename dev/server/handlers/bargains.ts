import { gift_accepted, gift_declined } from '#player/state/market/outcomes'
import { accept_gift, decline_gift, offer_gift } from '../bargains'
import type { Handlers } from '../define'

export const handlers: Handlers = {
  CS_CHAT_KANJIA: ({ to_id, zinv_id, pinli }, visit) => offer_gift(visit, to_id, zinv_id, Number(pinli)),

  CS_KANJIA_AGREE({ id, zinv_id, pinli }, visit) {
    const answer = accept_gift(visit, id, { child: String(zinv_id), pinli: Number(pinli) })
    if (typeof answer === 'string') return { state: gift_accepted[answer] }
    return { state: gift_accepted.done, feizi: answer }
  },

  CS_KANJIA_JUJUE({ id }, visit) {
    const answer = decline_gift(visit, id)
    return { state: gift_declined[answer === 'married' ? 'void' : answer] }
  },
}
