/*
 * Adds the assist teams to the hero state and routes the server's three support replies by
 * outcome. A done outcome reaches the state's own method, and the other outcomes go to a keyed
 * entry or, for a level-up, may do nothing.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { AssistTeams } from './AssistTeams'
import { assist_choice, assist_growth, assist_joining } from './outcomes'

declare module '../HeroProxy' {
  interface HeroProxy extends AssistTeams {}
}

const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new AssistTeams() },
  command: {
    [OZ_NETS.SC_SUPPORT_UNLOCK]: answer<'SC_SUPPORT_UNLOCK'>({
      [assist_joining.done]: (reply) => heroes().support_unlock(reply),
      other: entry_by_state('zy108'),
    }),
    [OZ_NETS.SC_SUPPORT_LVUP]: answer<'SC_SUPPORT_LVUP'>({
      [assist_growth.top]: 'zy06',
      [assist_growth.short]: 'ccskill43',
      [assist_growth.done]: (reply, { request }) => heroes().support_lvup(reply, request),
      other: null,
    }),
    [OZ_NETS.SC_SUPPORT_SELECT]: answer<'SC_SUPPORT_SELECT'>({
      // Releasing and choosing can be answered alike, so the request must tell which assist team
      // was meant.
      [assist_choice.done]: (reply, { request }) => heroes().support_select(reply, request),
      other: entry_by_state('zy110'),
    }),
  },
}
