/*
 * Turns the server's answers about rankings, awards, chapters and the shop into changes of state
 * or into a text for her. The state number of an answer picks an entry from its table: a string is
 * the key of a text, a function takes the reply. What changes an activity goes through `line()`,
 * while rankings go through `show_ranking` to the views. Several commands share `ranked`, `signed`
 * and `read`, so a change to one of these reaches all of its commands.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { BloodPlace, BloodRanking } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { line_of } from '../blood/lines'
import {
  blood_day,
  blood_feat,
  blood_purchase,
  blood_ranking,
  clothes_claim,
  damage_ranking,
  tale_gift,
} from '../outcomes'
import { Goods } from './Goods'

/**
 * Merges the methods of Goods into BloodLine for the type checker only, so that `line().onBuy`
 * compiles. It creates nothing at runtime, where the factories under `state` make the Goods
 * objects.
 */
declare module '../blood/blood.feature' {
  interface BloodLine extends Goods {}
}

/**
 * Looked up anew at each call, by the `act_id` of the request being answered, because an answer
 * need not repeat it.
 */
const line = () => line_of(Number(asked().act_id))

/** Her own line, where an answer tells no more of her than her place, or leaves her out. */
function own_place(told?: Pick<BloodPlace, 'rank' | 'point'>): BloodPlace {
  const { user_name: name, user_lv: level, user_avatar, user_txkuang, user_vip: vip } = retrv('GameProxy')
  // `told` is spread last, so its values replace the zeros: `{ rank: 7, point: 70 }` gives 7 and
  // 70, and without it both stay 0.
  return {
    user_id: Number(Main.USER_ID),
    sid: Number(Main.SER_ID),
    name,
    level,
    vip,
    avatar: [user_avatar, user_txkuang].map(Number),
    rank: 0,
    point: 0,
    ...told,
  }
}

/** Whichever of them is open keeps it, if it has asked. */
function show_ranking(told: BloodRanking): void {
  if (!told.listMsg) return
  const reply = { ...told, myRankData: told.myRankData ?? own_place() }
  for (const name of [
    'Acty139RankEnter',
    'Acty139RankAlert',
    'Acty82RankAlert',
    'Acty86RankAlert',
    'MsjPhAlert',
  ] as const)
    fronts.fresh_view(reply, name)
}
/**
 * `other` takes the states that have no entry of their own; `show_ranking` then drops a reply
 * without a list.
 */
const ranked = answer<'SC_ACTY75_RANK'>({ [blood_ranking.closed]: 'znq_award_receive_tip.0', other: show_ranking })

const signed = answer<'SC_ACTY99_SIGN_LQ'>({
  [blood_day.closed]: 'bhhd028',
  [blood_day.done]: (reply) => line().onSignLq(reply),
  [blood_day.bad]: 'znq_award_receive_tip.0',
  [blood_day.early]: 'acty_ty010',
  [blood_day.twice]: 'p0014',
})

const read = answer<'SC_139_AVGLQ'>({
  [tale_gift.closed]: 'bhhd028',
  [tale_gift.twice]: 'p0014',
  [tale_gift.bad]: 'err01',
  [tale_gift.early]: 'h0047',
  // The chapter is read from the request; the reply itself is passed over.
  [tale_gift.done]: (_, { request }) => line().onHhLq(request),
  [tale_gift.over]: 'bhhd028',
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
    [OZ_NETS.SC_139_RANK_BOSS]: answer<'SC_139_RANK_BOSS'>({
      [damage_ranking.closed]: 'bhhd028',
      [damage_ranking.bad]: 'err01',
      [damage_ranking.done]: show_ranking,
      [damage_ranking.also_done]: show_ranking,
      [damage_ranking.early]: 'acty_ty004',
    }),
    [OZ_NETS.SC_ACTY178_RANK]: answer<'SC_ACTY178_RANK'>({
      [blood_ranking.closed]: 'znq_award_receive_tip.0',
      // Here `rank` is the list and `myrank` her place, so both are renamed to the shape that the
      // views get.
      other: ({ rank: listMsg, myrank: rank, myScore: point }) =>
        show_ranking({ listMsg, myRankData: own_place({ rank, point }) }),
    }),
    [OZ_NETS.SC_ACTY82_RANK]: ranked,
    [OZ_NETS.SC_ACTY89_RANK]: ranked,
    [OZ_NETS.SC_ACTY94_RANK]: ranked,
    [OZ_NETS.SC_139_AVGLQ]: read,
    [OZ_NETS.SC_HH_LQ]: read,
    [OZ_NETS.SC_ACTY82_AVGLQ]: read,
    [OZ_NETS.SC_ACTY97_SIGN_LQ]: signed,
    [OZ_NETS.SC_ACTY99_SIGN_LQ]: signed,
    [OZ_NETS.SC_154_LQ]: answer<'SC_154_LQ'>({
      [clothes_claim.closed]: 'bhhd028',
      [clothes_claim.bad]: 'err01',
      [clothes_claim.unknown]: 'err01',
      [clothes_claim.early]: 'err01',
      [clothes_claim.twice]: 'err01',
      [clothes_claim.done]: (reply) => line().on154Lq(reply),
    }),
    [OZ_NETS.SC_ACTY82_LQ]: answer<'SC_ACTY82_LQ'>({
      [blood_feat.closed]: 'bhhd028',
      [blood_feat.bad]: 'err01',
      [blood_feat.early]: 'hd026',
      [blood_feat.twice]: 'hd009',
      [blood_feat.done]: (reply) => line().onChengjiuLq(reply),
    }),
    [OZ_NETS.SC_BLOODSHOP_BUY]: answer<'SC_BLOODSHOP_BUY'>({
      [blood_purchase.closed]: 'bhhd028',
      [blood_purchase.unknown]: 'err01',
      [blood_purchase.bad]: 'err01',
      [blood_purchase.low_vip]: 'p0021',
      [blood_purchase.over]: 'hd033',
      [blood_purchase.sold_out]: 'hs0031',
      [blood_purchase.short]: 'pick011',
      // The request goes along because it names the ware, and also how many when the reply leaves
      // `num` out or tells 0.
      [blood_purchase.done]: (reply, { request }) => line().onBuy(reply, request),
      [blood_purchase.too_poor]: jumps.offer_gold,
    }),
  },
}
