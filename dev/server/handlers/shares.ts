/*
 * Pays out rewards for sharing and for putting the game on the desktop, each no more often than
 * its record allows: by week, by day and kind, or once. The handlers look at the record, mark it
 * and only then give.
 */
import { desktop_gift } from '#player/state/game/outcomes'
import { share_gift } from '#player/state/outcomes'
import { SHARE_GIFT } from '#player/state/shares'
import { DAY } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { spread_word } from '../invitations'
import type { Login } from '../logins'
import { end_event, offer_events } from '../share_events'
import { corner } from '../World'

const WEEK = 7 * DAY
const DESKTOP_GIFT = '4#2000#5|4#2010#1|2#0#188'

/**
 * No real week has the number -1, so the first claim always passes.
 */
const weekly = corner('weekly_share', () => ({ week: -1 }))
const today = daily('daily_shares', (): Record<string, boolean> => ({}))
const desktop = corner('desktop', () => ({ claimed: false }))

/**
 * Each kind has its own mark, so a game share and a post can both be rewarded on one day.
 */
function reward(visit: Visit, kind: string) {
  const shared = today(visit)
  if (shared[kind]) return { state: share_gift.twice }
  shared[kind] = true
  give(visit, SHARE_GIFT)
  return { state: share_gift.done }
}

/** A login offers again what is not over. */
export const login: Login = (visit) => {
  offer_events(visit)
  return {}
}

export const handlers: Handlers = {
  CS_SHARE_WEEK(_, visit) {
    const own = weekly(visit.player)
    // Weeks change at fixed multiples of seven days, not seven days after her last claim.
    const week = Math.floor(visit.now / WEEK)
    if (own.week === week) return { state: share_gift.twice }
    own.week = week
    give(visit, SHARE_GIFT, 'wait')
    return { state: share_gift.done }
  },
  CS_WB_YBNL_LQ(_, visit) {
    // Runs before the reward is checked, so word is spread even when today's gift is already
    // taken.
    spread_word(visit)
    return reward(visit, 'game')
  },
  CS_DY_JIBAN: (_, visit) => reward(visit, 'post'),
  CS_WB_SJ_SHARE_LQ({ id, lq }, visit) {
    const { state, reward } = end_event(visit, Number(id), Number(lq) === 0)
    if (reward) give(visit, reward)
    return { state }
  },
  CS_ADD_DESKTOP(_, visit) {
    const own = desktop(visit.player)
    if (own.claimed) return { state: desktop_gift.twice }
    own.claimed = true
    give(visit, DESKTOP_GIFT)
    return { state: desktop_gift.done }
  },
}
