/*
 * Adds the hand game to UnionProxy, in its type and its state, opens the duels' gift channel at
 * the start and hands the lingtu reply on.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { DUELS } from './duels'
import { HandGames } from './HandGames'

declare module '#guild/state/UnionProxy' {
  interface UnionProxy extends HandGames {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new HandGames() },
  // A copy, so the shared DUELS stays without answers.
  start: () => void union().gift_channels.push({ ...DUELS, answers: union().duel_answers }),
  command: {
    [OZ_NETS.SC_LINGTU_RECV]: (reply) => union().on_lingtu_recv(reply),
  },
}
