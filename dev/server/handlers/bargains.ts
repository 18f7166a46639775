/*
 * Passes gift bargains between players on to the bargains module and turns its answers into
 * states; agreeing or refusing first checks is_as_read, and a mismatch answers 'unknown' without
 * touching the gift.
 */
import { gift_accepted, gift_declined } from '#player/state/market/outcomes'
import { accept_gift, decline_gift, is_as_read, offer_gift } from '../bargains'
import type { Handlers } from '../define'

export const handlers: Handlers = {
  CS_CHAT_KANJIA: ({ to_id, zinv_id, pinli }, visit) => offer_gift(visit, to_id, zinv_id, Number(pinli)),

  CS_KANJIA_AGREE(request, visit) {
    const answer = is_as_read(visit, request) ? accept_gift(visit, request.id) : 'unknown'
    if (typeof answer === 'string') return { state: gift_accepted[answer] }
    return { state: gift_accepted.done, feizi: answer }
  },

  CS_KANJIA_JUJUE(request, visit) {
    const answer = is_as_read(visit, request) ? decline_gift(visit, request.id) : 'unknown'
    // The answer 'married' has no state of its own here and is told as 'void'.
    return { state: gift_declined[answer === 'married' ? 'void' : answer] }
  },
}
