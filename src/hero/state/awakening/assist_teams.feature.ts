import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/system/answer'
import { AssistTeams } from './AssistTeams'

declare module '../HeroProxy' {
  interface HeroProxy extends AssistTeams {}
}

const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new AssistTeams() },
  command: {
    [OZ_NETS.SC_SUPPORT_UNLOCK]: answer<'SC_SUPPORT_UNLOCK'>({
      5: (reply) => heroes().support_unlock(reply),
      other: entry_by_state('zy108'),
    }),
    [OZ_NETS.SC_SUPPORT_LVUP]: answer<'SC_SUPPORT_LVUP'>({
      1: 'zy06',
      3: 'ccskill43',
      5: (reply, { request }) => heroes().support_lvup(reply, request),
    }),
    [OZ_NETS.SC_SUPPORT_SELECT]: answer<'SC_SUPPORT_SELECT'>({
      4: (reply, { request }) => heroes().support_select(reply, request),
      other: entry_by_state('zy110'),
    }),
  },
}
