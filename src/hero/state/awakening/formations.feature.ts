/*
 * Connects the server's replies about formations to the state that `Formations` keeps and to the
 * texts a player is shown. Most commands pass through `answer`, whose table gives each outcome a
 * text key, a handler, or a pair of both. In these tables only the `done` outcomes have a handler,
 * so a refusal leads to a text and leaves the state as it was. Where the handler takes the request
 * as well, the reply alone does not say what was asked for.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Formations } from './Formations'
import { reset } from './formation_rules'
import {
  barrier_growth,
  formation_art,
  formation_breakdown,
  formation_choice,
  formation_eye,
  formation_growth,
  formation_making,
  formation_refining,
  formation_reset,
  soul_exchange,
} from './outcomes'

/**
 * Declaration merging makes the methods of `Formations` callable on `HeroProxy`. It adds types
 * only; the object itself comes from the `state` entry below.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends Formations {}
}

/**
 * Looked up at each call, not once at import, so that loading this module does not need the proxy
 * to exist.
 */
const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new Formations() },
  command: {
    [OZ_NETS.SC_ZHENFA_GET_DUILIE]: (reply) => heroes().get_team_zhenfa(reply),
    [OZ_NETS.SC_ZHENFA_SUIPIAN_FENJIE]: answer<'SC_ZHENFA_SUIPIAN_FENJIE'>({
      [formation_breakdown.failed]: 'shitu51',
      [formation_breakdown.short]: 'acty_sd007',
      // The reply is ignored here: what was broken down is read from the request that it answers.
      [formation_breakdown.done]: (_, { request }) => heroes().zhenfa_spfj(request),
    }),
    [OZ_NETS.SC_ZHENFA_DH]: answer<'SC_ZHENFA_DH'>({
      [formation_making.bad]: 'err01',
      [formation_making.done]: ['h0081', (reply) => heroes().mix_zhenfa(reply)],
      [formation_making.twice]: 'zhenfa07.0',
      [formation_making.short]: 'zhenfa06.1',
      [formation_making.too_poor]: 'znqh6',
    }),
    [OZ_NETS.SC_ZHENFA_UP]: answer<'SC_ZHENFA_UP'>({
      [formation_growth.bad]: 'err01',
      [formation_growth.done]: (reply, { request }) => heroes().update_zhenfa(reply, request),
      [formation_growth.unknown]: 'zhenfa07.1',
      [formation_growth.short]: 'zhenfa06.0',
      [formation_growth.too_poor]: 'znqh6',
    }),
    [OZ_NETS.SC_ZF_EYESJ]: answer<'SC_ZF_EYESJ'>({
      [formation_eye.bad]: 'err01',
      [formation_eye.unknown]: 'zhenfa07.1',
      [formation_eye.top]: 'zfyan07',
      [formation_eye.short]: 'znqh5',
      [formation_eye.done]: (reply, { request }) => heroes().update_zfyan(reply, request),
    }),
    [OZ_NETS.SC_ZHENFA_JINGLIAN_SHENGJI]: answer<'SC_ZHENFA_JINGLIAN_SHENGJI'>({
      [formation_refining.bad]: 'err01',
      [formation_refining.unknown]: 'zhenfa07.1',
      [formation_refining.low_level]: 'zhenfa19.2',
      [formation_refining.capped]: 'zhenfa19.0',
      [formation_refining.failed]: 'shitu51',
      [formation_refining.short]: 'zhenfa19.1',
      [formation_refining.too_poor]: 'znqh6',
      [formation_refining.done]: (reply, { request }) => heroes().zhenfa_jl(reply, request),
    }),
    [OZ_NETS.SC_ZJUE_SJ]: answer<'SC_ZJUE_SJ'>({
      [formation_art.bad]: 'err01',
      [formation_art.unknown]: 'zhenfa07.1',
      [formation_art.early]: 'zhenfaj07',
      [formation_art.early_3]: 'zhenfaj07',
      [formation_art.early_4]: 'zhenfaj07',
      [formation_art.short]: 'zhenfaj15',
      [formation_art.too_poor]: 'znqh6',
      [formation_art.done]: (reply, { request }) => heroes().zjue_sj(reply, request),
    }),
    [OZ_NETS.SC_ZHENFA_CHONGZHI]: answer<'SC_ZHENFA_CHONGZHI'>({
      [formation_reset.bad]: 'acty153108.0',
      // Formation and type of reset come from the request, whereas the next command reads both
      // from its reply.
      [formation_reset.done]: (_, { request }) => heroes().zhenfa_chongzhi(request),
      [formation_reset.needless]: 'master39',
    }),
    [OZ_NETS.SC_ZHENJUE_CZ]: answer<'SC_ZHENJUE_CZ'>({
      [formation_reset.bad]: 'acty153108.0',
      // The type is narrowed to two values: 1 stays `reset.refining`, and anything else is passed
      // on as `reset.eyes`. From there it takes the same path as the reset above.
      [formation_reset.done]: ({ way_id, type }) =>
        heroes().zhenfa_chongzhi({ way_id, type: type === reset.refining ? reset.refining : reset.eyes }),
      [formation_reset.needless]: 'master39',
    }),
    [OZ_NETS.SC_ZHENFA_SUIPIAN_DH]: answer<'SC_ZHENFA_SUIPIAN_DH'>({
      [soul_exchange.bad]: 'err01',
      [soul_exchange.done]: ['h0192', (_, { request }) => heroes().zf_zhuanhua_hp(request)],
      [soul_exchange.short]: 'h0191',
    }),
    [OZ_NETS.SC_ZHENFA_SET_DUILIE]: answer<'SC_ZHENFA_SET_DUILIE'>({
      [formation_choice.bad]: 'err01',
      [formation_choice.done]: (reply) => heroes().set_team_zhenfa(reply),
      [formation_choice.unknown]: 'zhenfa07.1',
      [formation_choice.bad_lineup]: 'zhenfa07.3',
      [formation_choice.locked]: 'zhenfa07.4',
    }),
    [OZ_NETS.SC_ZHENFAJJ_JJ]: answer<'SC_ZHENFAJJ_JJ'>({
      // The request goes along with the reply, as for levels, eyes, refining and the art.
      [barrier_growth.done]: (reply, { request }) => heroes().zhenfajj_jj(reply, request),
      [barrier_growth.short]: 'sq15',
      other: null,
    }),
  },
}
