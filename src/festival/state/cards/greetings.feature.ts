import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { act_tid } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { blessing, card_claim } from '../outcomes'

const ACTS = Object.values(act_tid).filter((act) => typeof act === 'number')
const activities = () => retrv('Acty2Proxy')

/** What payments and her play have brought, and which awards are hers by now, the server knows. */
const ask_again = (): void => fronts.cs_data({ t: OZ_NETS.CS_LOONGCARD_MAIN, difinfo: true })

/** Greeting cards. */
export const feature: Feature = {
  command: {
    [OZ_NETS.SC_YXHK_FL]: answer<'SC_YXHK_FL'>({
      [card_claim.closed]: 'znq_award_receive_tip.0',
      [card_claim.done]: ask_again,
      [card_claim.early]: 'acty14627',
    }),
    [OZ_NETS.SC_NYHK_QIAN]: answer<'SC_NYHK_QIAN'>({
      [blessing.closed]: 'znq_award_receive_tip.0',
      [blessing.twice]: 'acty_nyhk08',
      other: (reply, { request }) => {
        if (reply.award) activities().on_blessing(reply, Number(request.act_id))
      },
    }),
  },
  events: [
    {
      acts: ACTS,
      tables: ['YXFL', 'ACTY146_LIBAO'],
      asks: () => [{ t: OZ_NETS.CS_LOONGCARD_MAIN, difinfo: true }],
      enter: ({ act_id }) => retrv('Acty146Proxy').enter(act_id),
      // A card that is hers gives something every day, whatever has become of its event.
      dot_when_over: true,
      paid: ask_again,
    },
  ],
}
