import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, error_with_state } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { Forms } from './Forms'

declare module '../HeroProxy' {
  interface HeroProxy extends Forms {}
}

const heroes = () => retrv('HeroProxy')
const offer_silver = (): void => fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI)

export const feature: Feature = {
  state: { HeroProxy: () => new Forms() },
  command: {
    [OZ_NETS.SC_CSJX_JIE]: answer<'SC_CSJX_JIE'>({
      4: ['scfy055', ({ equip_id }) => fronts.pop_view('GetWayView', { arr: [{ id: equip_id, type: itemtype.ITEM }] })],
      5: (reply) => heroes().onCsjxJie(reply),
      6: offer_silver,
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_XUANZE]: answer<'SC_CSJX_XUANZE'>({
      1: (_, { request }) => heroes().csjxXz(request.id),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_LV]: answer<'SC_CSJX_LV'>({ 4: (reply) => heroes().onCsjxLv(reply), other: error_with_state }),
    [OZ_NETS.SC_CSJX_LVRE]: answer<'SC_CSJX_LVRE'>({
      1: () => {},
      2: (_, { request }) => heroes().onCsjxLvre(request),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_STAR]: answer<'SC_CSJX_STAR'>({
      1: 'jq41',
      2: 'shine04',
      4: offer_silver,
      3: (reply) => heroes().onCsjxStar(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_SMSJ]: answer<'SC_CSJX_SMSJ'>({
      0: 'scfy123',
      1: 'scfy123',
      2: 'scfy123',
      3: 'scfy124',
      4: 'scfy124',
      5: 'scfy125',
      6: (reply) => {
        heroes().onCsjxSMSJ(reply)
        fronts.float(reply.level === 1 ? Lang.scfy130 : Lang.scfy131)
      },
    }),
    [OZ_NETS.SC_CSJX_SMCZ]: answer<'SC_CSJX_SMCZ'>({
      0: 'scfy132',
      1: ['scfy133', (reply) => heroes().onCsjxSMCZ(reply)],
    }),
  },
}
