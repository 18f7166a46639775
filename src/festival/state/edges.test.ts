/** What the festivals give on the days around them. */
import { expect, test } from 'vitest'
import { set_phase } from '#dev/server/calendar'
import type { Handlers } from '#dev/server/define'
import { handlers as anniversary } from '#dev/server/handlers/anniversary'
import { handlers as pass } from '#dev/server/handlers/battlepass'
import { handlers as blood } from '#dev/server/handlers/blood_goods'
import { handlers as cards } from '#dev/server/handlers/cards'
import { handlers as wheels } from '#dev/server/handlers/wishes'
import { book_payment } from '#dev/server/ledger'
import { two_roles } from '#dev/server/two_roles'
import { seconds } from '#dev/server/World'
import { blood_feat, tale_gift } from './outcomes'

/**
 * Seconds here, because it is taken from seconds().
 */
const DAY = 86_400
/**
 * The events whose phase is moved. Some requests below carry a hundred times the id: 8,500 for 85,
 * 23,800 for 238, 20,900 for 209. A claim added below needs its event in this list too, or its
 * phase stays as it was.
 */
const ACTS = [178, 89, 1320, 85, 238, 209]

/** Awards that she reaches by paying or by coming: who gives them, the request, and what it says when they are hers. */
const CLAIMS: readonly [Handlers, keyof Handlers, object, number][] = [
  [blood, 'CS_139_AVGLQ', { act_id: 178, box_id: 1 }, tale_gift.done],
  [blood, 'CS_ACTY82_LQ', { act_id: 89, id: 8901 }, blood_feat.done],
  [anniversary, 'CS_ZNQ_AWARD_RECEIVE', { act_id: 1 }, 1],
  [anniversary, 'CS_ZNQ_REVIEW_AWARD', {}, 1],
  [pass, 'CS_SHZL_LQ', { act_id: 8500, lq_id: 1, both: 0 }, 4],
  [cards, 'CS_YXHK_FL', { act_open_id: 23_800, type: 1 }, 1],
  [wheels, 'CS_146_TASK', { act_id: 20_900, page: 0 }, 1],
  [wheels, 'CS_NEWYEAR_LQ', { act_id: 20_900 }, 2],
]

test.each([
  ['an hour before they begin nothing', 'soon', []],
  ['in their last minutes all', 'ending', CLAIMS.map(([, name]) => name)],
  ['an hour after their end all', 'over', CLAIMS.map(([, name]) => name)],
] as const)('of what she has reached %s is hers', (_, phase, expected) => {
  const { her, as } = two_roles('old1')
  for (const act of ACTS) set_phase(her, act, phase)
  // Three payments of 2000, on the three days before now and none today, so that awards for paying
  // are reached before any claim is made.
  for (const days of [1, 2, 3]) book_payment({ player: her, now: seconds() - days * DAY }, 2000)
  const visit = as(her)
  // Handlers are called directly, without a connection. A name without a handler, or with a reply
  // in another state, drops out, which the last two rows would show. The names keep the order of
  // CLAIMS, as toEqual requires.
  const given = CLAIMS.flatMap(([handlers, name, request, done]) => {
    const answer = handlers[name]?.(request as never, visit) as { state?: number } | undefined
    return answer?.state === done ? name : []
  })
  expect(given).toEqual(expected)
})
