/** Friends in events whose heroes fight beside each other. */
import type { Num } from '#core/names/messages/fields'
import { act_run } from '../calendar'
import type { Handlers } from '../define'
import { event_friends, helps } from '../event_helps'
import { player_of } from '../others'
import { BEAST_HEROES } from './beast'
import { SIEGE_HEROES } from './siege'

/**
 * The siege table is asked first, then the first entry of the beast row; an act in neither gives
 * 0, which stands for no hero.
 */
const hero_in = (act: Num): number => SIEGE_HEROES[Number(act)] ?? BEAST_HEROES[Number(act)]?.[0] ?? 0

export const handlers: Handlers = {
  CS_DNS_HELP_LIST({ act_id }, visit) {
    // A hero of 0 skips the calendar, so an act without one gets an empty list, as does an act
    // without a run.
    const hero = hero_in(act_id)
    const run = hero ? act_run(visit, act_id) : undefined
    return { data: run ? event_friends(visit, run, hero) : [] }
  },

  CS_DNS_HELP_LOG({ act_id }, visit) {
    const run = hero_in(act_id) ? act_run(visit, act_id) : undefined
    const log = run ? helps(run).log : []
    // A player who can no longer be found stays in the log with an empty name.
    return { data: log.map(({ user_id, time }) => ({ name: player_of(visit.world, user_id)?.name ?? '', time })) }
  },
}
