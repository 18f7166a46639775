import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { parser_data } from '#core/net/dispatch'
import { next_turn } from '#core/net/doubts'
import { is_on_its_way, NetLoader } from '#core/net/NetLoader'
import type { NetReply } from '#core/net/order'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { attempt } from '#engine/attempt'
import { just_given } from './just_given'

/** Claims what the server gives only one by one. All that it brings is shown at once, when the last answer has come. */
export function claim_together(requests: readonly Request[]): void {
  const data = retrv('DataProxy')
  const won: Award[] = []
  // After a second tap the first answers are still on their way.
  const claims = requests.filter((request) => !is_on_its_way({ ...request }))
  let open = claims.length
  for (const request of claims) {
    const since = next_turn()
    const take = (reply?: NetReply): void => {
      data.last_award = undefined
      data.award_type = 'add'
      attempt(() => parser_data(reply, { ...request }, since))
      data.award_type = undefined
      won.push(...just_given())
      open--
      if (!open && won.length) fronts.pop_view('PRewardAlert', awards.costhb(won, { numkey: 'shuliang' }))
    }
    NetLoader.GET_OZ_LOADER({ type: 'net', nop: true, param: { ...request, skip: true }, cb: take })
  }
}
