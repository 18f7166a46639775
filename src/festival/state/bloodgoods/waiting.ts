import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import type { ActyBloodBaseModel } from '../blood/ActyBloodBaseModel'
import { has_tasks, MIXING_ACT } from '../blood/acts'
import { can_mix } from '../blood/mixing'
import { hour_at } from '../bloodboss/rules'
import { chapters_of, hero_feats, listed_chapters, point_feats, sign_days, streak_days } from './feats'

/** Without them nobody can say whether something waits. */
export const WAITING_TABLES = [
  'ACTAVGAWARD',
  'ACTY154CHENGJIU',
  'ACTY78SIGN',
  'ACTY82CHENGJIU',
  'ACTY97SIGN',
  'NEWBLOODBOSSDAILY',
] as const

/** Does something wait for her there? By the place to which an activity leads. */
export const WAITING = {
  charge: ({ charge }) => charge > 0,
  mix: ({ act_id }) => act_id === MIXING_ACT && can_mix(),
  streak: (acty) => any_ready(streak_days(acty, hour_at(server_clock.s_time))),
  rank: (acty) => any_ready(point_feats(acty)),
  /** The gift for her arrival, which comes by itself when she enters, and never after the end. */
  arrival: (acty) => any_ready(chapters_of(acty).filter(({ chapter }) => chapter === 0)),
  story: (acty) => any_ready([...listed_chapters(acty), ...hero_feats(acty)]),
  sign: (acty) =>
    has_tasks(acty.act_id)
      ? !!fronts.get_tishi(event_dot(acty.act_id, 'task'))
      : any_ready(sign_days(acty, retrv('GameProxy').user_vip)),
} as const satisfies Record<string, (acty: ActyBloodBaseModel) => boolean>

/** These can be claimed also when the activity is over. */
const LATE = [WAITING.rank, WAITING.story]

export const waits = (acty: ActyBloodBaseModel, running: boolean): boolean =>
  (running ? Object.values(WAITING) : LATE).some((test) => test(acty))
