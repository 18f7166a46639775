/** What members do for their guild, and the gift that each of them gets every day. */
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { DAILY_GIFT, daily_gift, guild_deed, task_claim } from '#guild/state/tasks/rules'
import { claim } from '../claims'
import { daily } from '../daily'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give } from '../give'
import { DAWN, guild_of } from '../guilds'
import { rows } from '../rows'
import { corner } from '../World'
import { best_against_puppet } from './guild_puppet'
import { best_damage } from './guild_realm'

/**
 * Shows members their progress in guild tasks, pays for finished ones and hands out the daily
 * gift. The counters function gathers the progress from the player's deeds and her best blows, and
 * both the overview reply and the claim read it. Claimed ids stay in the player's corner, with no
 * reset here, while the gift's flag is kept by day.
 */
const claimed = corner('guild_tasks', () => ({ ids: [] as number[] }))
const today = daily('guild_gift', () => ({ taken: false }), DAWN)

/**
 * The return type demands an entry for every guild_deed, so a new deed will not compile until it
 * is counted here. The two damage entries are her best blows, not sums, and so never add up over
 * several fights.
 */
function counters({ player }: Visit): Record<guild_deed, number> {
  return {
    [guild_deed.signed_in]: deeds(player, 'sign'),
    [guild_deed.stamina]: deeds(player, 'stamina'),
    [guild_deed.silver]: deeds(player, 'ybi'),
    [guild_deed.gold]: deeds(player, 'ybao'),
    [guild_deed.donations]: deeds(player, 'jz_donate'),
    [guild_deed.trials]: deeds(player, 'jz_trial'),
    [guild_deed.treasures]: deeds(player, 'treasure'),
    [guild_deed.summons]: deeds(player, 'fz_sq'),
    [guild_deed.selections]: deeds(player, 'pick'),
    [guild_deed.damage]: best_damage(player),
    [guild_deed.puppets]: deeds(player, 'jz_pp'),
    [guild_deed.puppet_damage]: best_against_puppet(player),
  }
}

export const dots: Dots = {
  // Lit while a member has yet to take today's gift; finished tasks do not light it.
  jiazu_jzmj_task: (visit) => !!guild_of(visit) && !today(visit).taken,
}

export const handlers: Handlers = {
  CS_UNIONTL_ACHIEVEMENT(_, visit) {
    if (!guild_of(visit)) return { state: plain_outcome.refused }
    const done = counters(visit)
    return {
      state: plain_outcome.done,
      has_sign: Number(today(visit).taken),
      lq: claimed(visit.player).ids,
      data: {
        sign_num: done[guild_deed.signed_in],
        tili_num: done[guild_deed.stamina],
        coin_num: done[guild_deed.silver],
        diamond_num: done[guild_deed.gold],
        jx_num: done[guild_deed.donations],
        shilian: done[guild_deed.trials],
        xunbao: done[guild_deed.treasures],
        zhaojian: done[guild_deed.summons],
        feizi: done[guild_deed.selections],
      },
      max_damage: done[guild_deed.damage],
      hero_sl_num: done[guild_deed.puppets],
      hero_sl_damage: done[guild_deed.puppet_damage],
    }
  },

  CS_UNIONTL_LQAC({ ach_id }, visit) {
    if (!guild_of(visit)) return { state: task_claim.no_member }
    // Widened to plain numbers so that a type from the table can serve as key.
    const done: Record<number, number> = counters(visit)
    // A type that nobody counts stands at 0. A row that needs 10 of a deed done 7 times goes to
    // claim as now 7, need 10.
    const list = rows('GHACHIEVEMENT').map((row) => ({ ...row, now: done[row.type] ?? 0, need: row.num }))
    const { outcome } = claim(visit, list, claimed(visit.player).ids, ach_id)
    return { state: task_claim[outcome], ach_id: Number(ach_id) }
  },

  CS_UNIONTL_SIGN(_, visit) {
    if (!guild_of(visit)) return { state: daily_gift.no_member }
    if (today(visit).taken) return { state: daily_gift.twice }
    // Marked before the gift is given, so that a further request on the same day ends in twice.
    today(visit).taken = true
    give(visit, awards.get_award(DAILY_GIFT))
    return { state: daily_gift.done }
  },
}
