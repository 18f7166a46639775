/*
 * Connects the fight against an event's boss to messages, battles and the list of events. The
 * server's answers are sorted by their outcome: refusals become texts, and successes go to the
 * Boss state inside Acty2Proxy. The report after a battle and the check before one read that same
 * state, so both depend on which boss she has entered.
 */
import { blood_line } from '#battle/state/challenges'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { refused, refused_otherwise } from '#stage/state/settling'
import { why_ended } from '../entry'
import { boss_challenge, boss_claim } from '../outcomes'
import { Boss } from './Boss'
import { BOSS_ACTS } from './bosses'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Boss {}
}

/**
 * Looked up at each use, because `state` below is not registered yet while this module loads.
 */
const events = () => retrv('Acty2Proxy')

const fought = answer<'SC_ACTBOSS_FIGHT'>({
  [boss_challenge.done]: (reply, { request }) => events().actboss_fought(reply, request.act_id),
  [boss_challenge.short]: refused('actboss09'),
  other: refused_otherwise,
})
/**
 * A sweep is answered by the same message as a battle, but needs its own texts: `short` says
 * actboss05 here and actboss09 there.
 */
const swept = answer<'SC_ACTBOSS_FIGHT'>({
  [boss_challenge.unfought]: 'actboss04',
  [boss_challenge.short]: 'actboss05',
  [boss_challenge.unfought_4]: 'actboss04',
  [boss_challenge.over]: refused('fight06'),
  [boss_challenge.done]: (reply, { request }) => events().actboss_swept(reply, request.act_id),
  other: refused_otherwise,
})
/** Neither a battle nor a sweep. */
const over = answer<'SC_ACTBOSS_FIGHT'>({ other: refused('hd147') })
const SETTLED: Readonly<Record<number, typeof fought>> = { 1: fought, 2: swept }

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Boss() },
  command: {
    [OZ_NETS.SC_ACTBOSS_MAIN]: answer<'SC_ACTBOSS_MAIN'>({
      [plain_outcome.refused]: 'p0013',
      // Whatever is not a refusal is taken as the boss's data.
      other: (reply) => events().init_actboss_main(reply),
    }),
    [OZ_NETS.SC_ACTBOSS_FIGHT]: (reply: Replies['SC_ACTBOSS_FIGHT']) => {
      // The reply's own type comes first, then that of the request. A bare `{ state: 2 }` to a
      // request of type 1 thus goes to `fought`; a type that is neither 1 nor 2, or none at all,
      // ends in `over`.
      const settled = SETTLED[reply.type ?? Number(asked().type)] ?? over
      settled(reply)
    },
    [OZ_NETS.SC_ACTBOSS_AWARD]: answer<'SC_ACTBOSS_AWARD'>({
      [boss_claim.closed]: 'p0013',
      [boss_claim.twice]: 'p0045',
      [boss_claim.early]: 'zhongqiu0004',
      [boss_claim.nothing]: 'acty14627',
      [boss_claim.done]: (reply) => events().actboss_award_lqu(reply),
    }),
  },
  reports: {
    [battle_mode.nianshou]: {
      t: OZ_NETS.CS_ACTBOSS_FIGHT,
      fields: () => ({ type: 1, act_id: events().check_acty_by_type(events().actboss_type) }),
    },
  },
  challenges: {
    [battle_mode.nianshou]: {
      ...blood_line,
      // The end of the event is told before a lack of tries; undefined lets the battle begin.
      refusal: () => why_ended(events().actboss_type) ?? (events().actboss_tries > 0 ? undefined : Lang.actboss09),
    },
  },
  events: [
    {
      acts: BOSS_ACTS,
      tables: ['ACTBOSSACHIEVEMENT', 'JMWJEQUIP', 'ACTY146_LIBAO'],
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_ACTBOSS_MAIN, act_id, difinfo: true }],
      enter: ({ act_id }) => router.check_screen('Acty152Screen', { act_id, P_NAME: 'ActyScreen' }),
      // Her achievements can still be claimed.
      dot_when_over: true,
    },
  ],
}
