/** Badge, frame, name and notice of a guild: its leader decides. */
import { gold } from '#core/growth/cost'
import { plain } from '#core/tools/plain'
import { has_name_form } from '#core/tools/words'
import { BADGES, badge_price, FRAMES, owned_until } from '#guild/state/badges'
import { guild_event } from '#guild/state/events'
import { LONGEST_NAME, LONGEST_NOTICE } from '#guild/state/joining'
import { badge_change, frame_change, notice_change, renaming } from '#guild/state/outcomes'
import type { Handlers, Visit } from '../define'
import { take } from '../give'
import { type Guild, guilds_of, led, log_event, show_changes } from '../guilds'
import { rows } from '../rows'

/**
 * In gold, and the same for each renaming.
 */
const RENAMING_PRICE = 500

/**
 * Entries in the log name the leader who made the change.
 */
function changed({ player, now }: Visit, guild: Guild, remark: guild_event): void {
  log_event(guild, { remark, u_name: player.name, time: now })
}

/** A badge or frame that the guild may wear now. */
export function wearable({ now }: Visit, guild: Guild, type: number, id: unknown) {
  // Type and id must both match, so a frame's id cannot be passed off as a badge. The id comes
  // from the client and may be text.
  const row = rows('GONGHUIHUIZHANG').find((each) => each.type === type && each.id === Number(id))
  const until = row && owned_until(row, { dynamic_logo: guild.timed_badges, owned_frame: guild.timed_frames })
  // At the very second its time runs out, it can no longer be chosen.
  return until && until > now ? row : undefined
}

export const handlers: Handlers = {
  CS_UNION_LOG({ logo }, visit) {
    const guild = led(visit)
    if (!guild) return { state: badge_change.no_right }
    const badge = wearable(visit, guild, BADGES, logo)
    if (!badge) return { state: badge_change.not_owned }
    // Choosing the badge already worn is free, and a price of 0 skips the payment below.
    const price = badge.id === guild.badge ? 0 : badge_price(badge)
    if (price && !take(visit, [gold(price)])) return { state: badge_change.too_poor }
    // A badge without a time limit is noted as `pro_logo` in the guild's timed badges. Choosing a
    // timed badge leaves these notes as they are.
    if (!badge.limit_time) for (const timed of guild.timed_badges) timed.pro_logo = badge.id
    guild.badge = badge.id
    changed(visit, guild, guild_event.badge)
    return { state: badge_change.done, logo: badge.id }
  },

  // Unlike a badge, a frame costs nothing to put on and leaves no entry in the log.
  CS_UNION_FRAME({ frame_id }, visit) {
    const guild = led(visit)
    if (!guild) return { state: frame_change.no_right }
    const frame = wearable(visit, guild, FRAMES, frame_id)
    if (!frame) return { state: frame_change.not_owned }
    guild.frame = frame.id
    // At most the frame now worn is marked 1 and the others go to 0; with a frame that is not
    // among the timed ones, all become 0.
    for (const timed of guild.timed_frames) timed.state = Number(timed.frame_id === frame.id)
    return { state: frame_change.done, frame_id: frame.id }
  },

  CS_UNION_RENAME(ask, visit) {
    const guild = led(visit)
    const name = String(ask.name ?? '').trim()
    if (!guild) return { state: renaming.no_right }
    if (!has_name_form(name)) return { state: renaming.bad_name }
    if ([...name].length > LONGEST_NAME) return { state: renaming.too_long }
    // The guild itself is among those compared, so its present name is also answered as taken.
    if (guilds_of(visit.world, guild.sid).some((other) => other.name === name)) return { state: renaming.taken }
    if (!take(visit, gold(RENAMING_PRICE))) return { state: renaming.too_poor }
    guild.name = name
    // Comes after the new name is set, so that what is shown already carries it.
    show_changes(visit.world, guild)
    changed(visit, guild, guild_event.renamed)
    return { state: renaming.done, name }
  },

  CS_UNION_GONGGAO(ask, visit) {
    const guild = led(visit)
    if (!guild) return { state: notice_change.no_right }
    // The reply returns this stored text, not the one sent, since `plain` is given a longest
    // length and may change it.
    guild.notice = plain(ask.content, LONGEST_NOTICE)
    guild.notice_time = visit.now
    changed(visit, guild, guild_event.notice)
    return { state: notice_change.done, content: guild.notice }
  },
}
