/*
 * Connects the server's replies about forms to the state in `Forms`, which is registered as part
 * of `HeroProxy`. Each reply is sorted by its outcome: `done` updates the state, known refusals
 * show a text or open a way to get what is lacking, and in most tables `other` hands the rest to
 * `error_with_state`. The two holiness commands list their outcomes without such a fallback.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer, error_with_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { Forms } from './Forms'
import { form_awakening, form_holiness, form_skill, form_skill_reset, form_star, holiness_reset } from './outcomes'

/**
 * Types only: this lets `heroes()` be called with the methods of `Forms`, while the `state` entry
 * supplies the instance.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends Forms {}
}

const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => new Forms() },
  command: {
    [OZ_NETS.SC_CSJX_JIE]: answer<'SC_CSJX_JIE'>({
      [form_awakening.short]: [
        'scfy055',
        ({ equip_id }) => fronts.pop_view('GetWayView', { arr: [{ id: equip_id, type: itemtype.ITEM }] }),
      ],
      [form_awakening.done]: (reply) => heroes().onCsjxJie(reply),
      [form_awakening.too_poor]: jumps.offer_silver,
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_XUANZE]: answer<'SC_CSJX_XUANZE'>({
      // The chosen form's id is taken from the request, as the reply is not used.
      [plain_outcome.done]: (_, { request }) => heroes().csjxXz(request.id),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_LV]: answer<'SC_CSJX_LV'>({
      [form_skill.done]: (reply) => heroes().onCsjxLv(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_LVRE]: answer<'SC_CSJX_LVRE'>({
      // An empty handler on purpose: without this entry the outcome would fall to `other` and be
      // reported as an error.
      [form_skill_reset.needless]: () => {},
      // Here too the request, not the reply, tells the state what to reset.
      [form_skill_reset.done]: (_, { request }) => heroes().onCsjxLvre(request),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_STAR]: answer<'SC_CSJX_STAR'>({
      [form_star.top]: 'jq41',
      [form_star.short]: 'shine04',
      [form_star.too_poor]: jumps.offer_silver,
      [form_star.done]: (reply) => heroes().onCsjxStar(reply),
      other: error_with_state,
    }),
    [OZ_NETS.SC_CSJX_SMSJ]: answer<'SC_CSJX_SMSJ'>({
      [form_holiness.unknown]: 'scfy123',
      [form_holiness.unknown_1]: 'scfy123',
      [form_holiness.unknown_2]: 'scfy123',
      [form_holiness.top]: 'scfy124',
      [form_holiness.capped]: 'scfy124',
      [form_holiness.short]: 'scfy125',
      [form_holiness.done]: (reply) => {
        // The state is updated before the text floats up, so whatever is shown next to it is
        // already current.
        heroes().onCsjxSMSJ(reply)
        // Level 1 has a text of its own; level 2 and further ones share the other.
        fronts.float(reply.level === 1 ? Lang.scfy130 : Lang.scfy131)
      },
    }),
    [OZ_NETS.SC_CSJX_SMCZ]: answer<'SC_CSJX_SMCZ'>({
      [holiness_reset.needless]: 'scfy132',
      [holiness_reset.done]: ['scfy133', (reply) => heroes().onCsjxSMCZ(reply)],
    }),
  },
}
