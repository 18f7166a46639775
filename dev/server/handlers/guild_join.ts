/** How players come into guilds, and out of them. */

import { gold } from '#core/growth/cost'
import type { GuildEntry } from '#core/names/messages/guild'
import { plain_outcome } from '#core/names/outcomes'
import { plain } from '#core/tools/plain'
import { has_name_form } from '#core/tools/words'
import { BADGES } from '#guild/state/badges'
import { guild_event } from '#guild/state/events'
import { FOUNDING_PRICE, join_rule, LONGEST_NAME, LONGEST_NOTICE, REST_AFTER_LEAVING } from '#guild/state/joining'
import { LEADER } from '#guild/state/offices'
import { application, departure, founding, quick_joining, withdrawal } from '#guild/state/outcomes'
import { GUILD_LEVEL } from '#guild/state/tracks'
import type { Handlers, Visit } from '../define'
import { take } from '../give'
import { is_full, join } from '../guild_applicants'
import { is_roster_closed } from '../guild_wars'
import { activity } from '../guild_work'
import {
  dismiss,
  find_guild,
  found,
  type Guild,
  guild_of,
  guilds_of,
  leader_of,
  log_event,
  members,
  membership,
  most_members,
  office_of,
  track_level,
} from '../guilds'
import { is_resident, shuffled } from '../others'
import { profile } from '../profile'
import { wearable } from './guild_looks'

/**
 * Guilds on one page of the ranking; the client sends only the number of the page.
 */
const PAGE = 50
const DRAWN = 10
const LEAST_LEVEL = 20
/**
 * Counted over the guilds of her server, not for each guild.
 */
const MOST_APPLICATIONS = 10
/** Seconds in which a resident thinks about an application. */
const THINKING = 600

/** The guilds of her server, the most active first. */
function ranked(visit: Visit): GuildEntry[] {
  const { world, player } = visit
  // Activity is worked out once for each guild before sorting, so the comparison does not have to
  // do it again. Equal activity falls back to the lower id, which keeps the order, and so the
  // pages, stable.
  const guilds = guilds_of(world, player.sid).map((guild) => ({ guild, active: activity(world, guild, visit) }))
  return guilds
    .sort((one, other) => other.active - one.active || one.guild.id - other.guild.id)
    .map(({ guild }) => entry_of(visit, guild))
}

/**
 * What a client sees of a guild in lists. `apply` is about the visitor: 1 if her application waits
 * there, else 0. A guild without a leader shows an empty name.
 */
function entry_of({ world, player }: Visit, guild: Guild): GuildEntry {
  return {
    gh_id: guild.id,
    name: guild.name,
    logo: guild.badge,
    frame_id: guild.frame,
    level: track_level(guild, GUILD_LEVEL),
    hz_name: leader_of(world, guild)?.name ?? '',
    ren: members(world, guild).length,
    maxren: most_members(guild),
    gonggao: guild.notice,
    kind: guild.join_rule,
    apply: Number(player.user_id in guild.applicants),
  }
}

/**
 * Founding, applying and quick joining all ask this. The wait counts from when she last left, and
 * is over at the very second it ends.
 */
const rests = ({ player, now }: Visit): boolean => now < membership(player).left + REST_AFTER_LEAVING

/** Residents who lead a guild accept her after a while. */
export function await_answers(visit: Visit): void {
  const { world, player, now } = visit
  // She may have come into a guild since she applied; then no answer is needed.
  if (profile(player).union_id) return
  // The first guild that fits takes her, at the earliest 600 seconds after she applied: applied at
  // 1000, accepted from 1600 on. A guild led by a real player is passed over, since its managers
  // decide themselves.
  const willing = guilds_of(world, player.sid).find((guild) => {
    const applied = guild.applicants[player.user_id]
    const leader = leader_of(world, guild)
    return applied && now >= applied + THINKING && leader && is_resident(leader) && !is_full(world, guild)
  })
  if (willing) join(world, willing, player, now)
}

/** Others each day. */
const drawn = (visit: Visit, seed: number): GuildEntry[] =>
  shuffled(ranked(visit), visit.player.user_id + seed).slice(0, DRAWN)

export const handlers: Handlers = {
  CS_UNION_RANK({ page = 1 }, visit) {
    const all = ranked(visit)
    // Missing, unreadable, zero and negative pages all become page 1, and fractions are cut off.
    // Page 3 starts at 100 and shows places 101 to 150; a page past the end is empty.
    const from = (Math.max(1, Math.trunc(Number(page)) || 1) - 1) * PAGE
    const { union_id } = profile(visit.player)
    const own = guilds_of(visit.world, visit.player.sid).find(({ id }) => id === union_id)
    // `findIndex` gives -1 if she has no guild in the list, so `paiming` is then 0, and otherwise
    // her guild's place from 1.
    return {
      page: from / PAGE + 1,
      total: all.length,
      data: all.slice(from, from + PAGE),
      paiming: all.findIndex(({ gh_id }) => gh_id === union_id) + 1,
      act_num: own ? activity(visit.world, own, visit) : 0,
    }
  },

  // The time is the seed of the shuffle, so a later request can show other guilds.
  CS_UNION_RANDTEN: (_, visit) => ({ state: plain_outcome.done, data: drawn(visit, visit.now) }),

  CS_UNION_SEARCH({ name }, visit) {
    // An empty search has to be caught, because every name includes the empty text and the whole
    // server would be found.
    const sought = String(name ?? '').trim()
    // A part of the name is enough, but an id must match in full.
    const fits = (guild: GuildEntry): boolean => guild.name.includes(sought) || String(guild.gh_id) === sought
    return { state: plain_outcome.done, data: sought ? ranked(visit).filter(fits) : [] }
  },

  CS_UNION_BUILD(ask, visit) {
    const { world, player, now } = visit
    const name = String(ask.name ?? '').trim()
    if (guild_of(visit)) return { state: founding.has_guild }
    if (profile(player).user_lv < LEAST_LEVEL) return { state: founding.low_level }
    // Spreading the name counts whole code points, so a character that takes two units in a string
    // counts as one.
    if (!has_name_form(name) || [...name].length > LONGEST_NAME) return { state: founding.bad_name }
    // Names are unique within a server only; the same name may exist on another.
    if (guilds_of(world, player.sid).some((guild) => guild.name === name)) return { state: founding.name_taken }
    if (rests(visit)) return { state: founding.resting }
    // Payment comes after all the other checks, so a refusal leaves her gold untouched.
    if (!take(visit, gold(FOUNDING_PRICE))) return { state: founding.too_poor }
    const guild = found(world, player, name, now)
    // `wearable` looks at what the guild owns, so the badge can be set only once the guild exists.
    // A badge that it may not wear leaves the one it was founded with.
    guild.badge = wearable(visit, guild, BADGES, ask.logo)?.id ?? guild.badge
    guild.notice = plain(ask.content, LONGEST_NOTICE)
    log_event(guild, { remark: guild_event.founded, u_name: player.name, time: now })
    return { state: founding.done }
  },

  CS_UNION_SHENQ({ gh_id }, visit) {
    const { world, player, now } = visit
    const guild = find_guild(world, gh_id)
    if (guild_of(visit)) return { state: application.has_guild }
    // A guild of another server, or one without members, is answered like one that does not exist.
    if (!guild || guild.sid !== player.sid || !members(world, guild).length) return { state: application.gone }
    if (guild.join_rule === join_rule.closed) return { state: application.closed }
    if (rests(visit)) return { state: application.resting }
    if (is_full(world, guild)) return { state: application.full }
    // Such a guild takes her at once and no application is stored. That is why fullness is checked
    // above, for both ways in.
    if (guild.join_rule === join_rule.at_once) {
      join(world, guild, player, now)
      return { state: application.joined, gh_id: guild.id }
    }
    // With ten waiting she is refused, even if one of the ten is for this same guild.
    const waiting = guilds_of(world, player.sid).filter(({ applicants }) => player.user_id in applicants)
    if (waiting.length >= MOST_APPLICATIONS) return { state: application.too_many }
    // The stored time is what `await_answers` counts from, so applying again to the same guild
    // starts the wait anew.
    guild.applicants[player.user_id] = now
    return { state: application.waits, gh_id: guild.id }
  },

  CS_UNION_CHEXIAO({ gh_id }, visit) {
    // If she is in a guild by now, there is nothing left to withdraw, and the client is told that
    // she was accepted.
    if (guild_of(visit)) return { state: withdrawal.accepted }
    const guild = find_guild(visit.world, gh_id)
    // Withdrawing twice, or from a guild that is gone, is also answered as done.
    if (guild) delete guild.applicants[visit.player.user_id]
    return { state: withdrawal.done }
  },

  CS_UNION_KSJR(_, visit) {
    const { world, player, now } = visit
    // Already being a member counts as success here, not as an error.
    if (guild_of(visit)) return { state: quick_joining.joined }
    if (rests(visit)) return { state: quick_joining.resting }
    // `ranked` puts the most active first, so the first open guild with a free seat is the most
    // active one she can enter.
    const open = ranked(visit).find(({ kind, ren, maxren }) => kind === join_rule.at_once && ren < maxren)
    // The list holds only entries for the client; joining needs the guild itself.
    const guild = find_guild(world, open?.gh_id)
    if (!guild) return { state: quick_joining.none_open }
    join(world, guild, player, now)
    return { state: quick_joining.joined }
  },

  CS_UNION_QUIT(_, visit) {
    const { world, player, now } = visit
    const guild = guild_of(visit)
    if (!guild) return { state: departure.no_member }
    // Counted before she is dismissed, as afterwards she would be missing from the number. Both
    // later answers use it to tell the client whether the guild ends with her.
    const alone = members(world, guild).length === 1
    // A leader has to hand over her office first, unless nobody else is left.
    if (office_of(guild, player) === LEADER && !alone) return { state: departure.leads }
    if (is_roster_closed(visit)) return { state: departure.closed, disband: Number(alone) }
    dismiss(guild, player, now)
    log_event(guild, { remark: guild_event.left, u_name: player.name, time: now })
    return { state: departure.done, disband: Number(alone) }
  },
}
