import type { Feature } from '#core/facade/feature'
import type { BloodRanking } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { line_of } from '../blood/lines'
import { Goods } from './Goods'

declare module '../blood/blood.feature' {
  interface BloodLine extends Goods {}
}

const line = () => line_of(Number(asked().act_id))

/** Whichever of them is open keeps it, if it has asked. */
function show_ranking(reply: BloodRanking): void {
  if (!reply.listMsg) return
  for (const name of [
    'Acty139RankEnter',
    'Acty139RankAlert',
    'Acty82RankAlert',
    'Acty86RankAlert',
    'MsjPhAlert',
  ] as const)
    fronts.fresh_view(reply, name)
}
const ranked = answer<'SC_ACTY75_RANK'>({ 0: 'znq_award_receive_tip.0', other: show_ranking })

const read = answer<'SC_139_AVGLQ'>({
  0: 'bhhd028',
  1: 'p0014',
  2: 'err01',
  3: 'h0047',
  4: (reply) => line().onHhLq(reply),
  5: 'bhhd028',
})

export const feature: Feature = {
  state: {
    Acty75Proxy: () => new Goods(),
    Acty139Proxy: () => new Goods(),
  },
  command: {
    [OZ_NETS.SC_ACTY75_RANK]: ranked,
    [OZ_NETS.SC_ACTY99_RANK]: ranked,
    [OZ_NETS.SC_139_RANK_POINT]: ranked,
    [OZ_NETS.SC_139_RANK_BOSS]: ranked,
    [OZ_NETS.SC_ACTY82_RANK]: ranked,
    [OZ_NETS.SC_ACTY89_RANK]: ranked,
    [OZ_NETS.SC_ACTY94_RANK]: ranked,
    [OZ_NETS.SC_139_AVGLQ]: read,
    [OZ_NETS.SC_HH_LQ]: read,
    [OZ_NETS.SC_ACTY82_AVGLQ]: read,
    [OZ_NETS.SC_ACTY99_SIGN_LQ]: answer<'SC_ACTY99_SIGN_LQ'>({
      0: 'bhhd028',
      1: (reply) => line().onSignLq(reply),
      2: 'znq_award_receive_tip.0',
      3: 'acty_ty010',
      4: 'p0014',
    }),
    [OZ_NETS.SC_154_LQ]: answer<'SC_154_LQ'>({
      0: 'bhhd028',
      5: (reply) => line().on154Lq(reply),
      other: 'err01',
    }),
    [OZ_NETS.SC_ACTY82_LQ]: answer<'SC_ACTY82_LQ'>({
      0: 'bhhd028',
      1: 'err01',
      2: 'hd026',
      3: 'hd009',
      4: (reply) => line().onChengjiuLq(reply),
    }),
    [OZ_NETS.SC_BLOODSHOP_BUY]: answer<'SC_BLOODSHOP_BUY'>({
      0: 'bhhd028',
      1: 'err01',
      2: 'err01',
      3: 'p0021',
      4: 'hd033',
      5: 'hs0031',
      6: 'pick011',
      7: (reply) => line().onBuy(reply),
      8: () => jumps.open_shop_inquiry(),
    }),
  },
}
