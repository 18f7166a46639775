import { answer_bargain, offer_gift } from '../bargains'
import type { Handlers } from '../define'

const AGREED = { unknown: 0, void: 1, answered: 2, married: 3, gone: 4, busy: 7, full: 8, refused: 0 }
const REFUSED = { unknown: 0, void: 1, answered: 2, married: 1, gone: 3, busy: 5, full: 5, refused: 4 }

export const handlers: Handlers = {
  CS_CHAT_KANJIA: ({ to_id, zinv_id, pinli }, visit) => offer_gift(visit, to_id, zinv_id, Number(pinli)),

  CS_KANJIA_AGREE({ id, zinv_id, pinli }, visit) {
    const answer = answer_bargain(visit, id, true, { child: String(zinv_id), pinli: Number(pinli) })
    return typeof answer === 'string' ? { state: AGREED[answer] } : { state: 6, feizi: answer }
  },

  CS_KANJIA_JUJUE({ id }, visit) {
    const answer = answer_bargain(visit, id, false)
    return { state: typeof answer === 'string' ? REFUSED[answer] : 0 }
  },
}
