/*
 * Wires three activity halls into the facade. The replies with a hall's main data go straight to
 * the shared HeroProxy, while replies to a like are first sorted by their state, so that only the
 * done outcome changes that proxy and the others merely name a text. Rankings are not kept: they
 * open a popup at once. The events ask for the main data of a hall by its activities, and the
 * scheduled one lets the proxy check the halls.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { HALL_ACTS } from './famous'
import { type HallRanking, Halls } from './Halls'
import { guild_hall_like, seeker_like, tea_party_like } from './outcomes'

/**
 * Tells the compiler only; at run time the members of Halls come from the `state` factory below,
 * so the two must change together.
 */
declare module './HeroProxy' {
  interface HeroProxy extends Halls {}
}

const halls = () => retrv('HeroProxy')

/**
 * A reply without `lists` opens nothing. Names go by place, so a list beyond the last name gets an
 * empty text.
 */
const show_ranking = ({ lists }: HallRanking, names: readonly string[] = []): void => {
  if (lists)
    fronts.pop_view(
      'HallRankAlert',
      lists.map((list, place) => ({ ...list, txt: names[place] ?? '' })),
    )
}
/**
 * The tea party has a set of names for each of its activities. While none is current, the first id
 * stands in, so the lookup below still has a key.
 */
const tea_party = (): number => retrv('Acty2Proxy').current_act(HALL_ACTS.hzyc) ?? HALL_ACTS.hzyc[0]

export const feature: Feature = {
  state: { HeroProxy: () => new Halls() },
  command: {
    [OZ_NETS.SC_LDXR_MRT_MAIN]: (reply) => halls().ldxr_mrt_main(reply),
    [OZ_NETS.SC_HZYC_MRT_MAIN]: (reply) => halls().hzyc_mrt_main(reply),
    [OZ_NETS.SC_WJGZ_MRT_MAIN]: (reply) => halls().wjgz_mrt_main(reply),
    [OZ_NETS.SC_LDXR_MRT_ZAN]: answer<'SC_LDXR_MRT_ZAN'>({
      [seeker_like.closed]: 'kfjjc427',
      [seeker_like.over]: 'uniontrail127',
      [seeker_like.used_up]: 'xscb14',
      [seeker_like.nobody]: 'err01',
      [seeker_like.done]: ['xscb18', (reply) => halls().ldxr_mrt_zan(reply)],
    }),
    [OZ_NETS.SC_HZYC_MRT_ZAN]: answer<'SC_HZYC_MRT_ZAN'>({
      [tea_party_like.closed]: 'kfjjc427',
      [tea_party_like.over]: 'uniontrail127',
      [tea_party_like.nobody]: 'err01',
      [tea_party_like.used_up]: 'xscb14',
      [tea_party_like.done]: ['xscb18', (reply) => halls().hzyc_mrt_zan(reply)],
    }),
    [OZ_NETS.SC_WJGZ_MRT_ZAN]: answer<'SC_WJGZ_MRT_ZAN'>({
      [guild_hall_like.closed]: 'kfjjc427',
      [guild_hall_like.over]: 'uniontrail127',
      [guild_hall_like.used_up]: 'xscb14',
      [guild_hall_like.nobody]: 'err01',
      [guild_hall_like.done]: ['xscb18', (reply) => halls().wjgz_mrt_zan(reply)],
    }),
    [OZ_NETS.SC_LDXR_MRT_PH]: (reply) => show_ranking(reply, Lang.ldxr01),
    [OZ_NETS.SC_HZYC_MRT_PH]: (reply) => show_ranking(reply, Lang.hzyc01[tea_party()]),
    [OZ_NETS.SC_WJGZ_MRT_PH]: (reply) => show_ranking(reply),
  },
  events: [
    { acts: HALL_ACTS.ldxr, asks: () => [{ t: OZ_NETS.CS_LDXR_MRT_MAIN }] },
    { acts: HALL_ACTS.hzyc, asks: ({ id }) => [{ t: OZ_NETS.CS_HZYC_MRT_MAIN, act_open_id: id }] },
    { scheduled: () => halls().check_halls() },
    { acts: HALL_ACTS.wjgz, asks: ({ act_id }) => [{ t: OZ_NETS.CS_WJGZ_MRT_MAIN, act_id }] },
  ],
}
