/** Donations raise a guild track by track. */

import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Said } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { guild_event } from '#guild/state/events'
import { donating } from '#guild/state/outcomes'
import { donation_asked, GUILD_LEVEL, TRACK_ITEMS, TRACK_TABLES } from '#guild/state/tracks'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import type { Dots } from '../dots'
import { lacking, take } from '../give'
import { build, contribute, contribution } from '../guild_work'
import { DAWN, type Guild, guild_of, log_event, show_changes, track_level } from '../guilds'
import { purse } from './purse'

/**
 * Both handlers and the dot read this one counter, so they agree on how many donations she has
 * made today.
 */
const today = daily('guild_donations', () => ({ made: 0 }), DAWN)

/** What the log calls a donation of money, by its kind. */
const MONEY: Readonly<Record<number, guild_event>> = {
  1: guild_event.gave_silver,
  2: guild_event.gave_gold,
  3: guild_event.gave_gold,
  12: guild_event.gave_beams,
}

/** What she is told is short, by its kind; else it is a thing. */
const SHORT: Readonly<Record<number, Said<typeof donating>>> = {
  [itemtype.YINBI]: donating.no_silver,
  [itemtype.YBAO]: donating.no_gold,
}

/**
 * The track becomes part of the field's name: track 2 with 150 points gives `exp2: 150`. A track
 * without any donation yet gives 0.
 */
const told_of = (guild: Guild, track: number): Record<string, number> => ({ [`exp${track}`]: guild.exp[track] ?? 0 })

export const dots: Dots = {
  jiazu_jzjx: (visit) => !!guild_of(visit) && today(visit).made < OZ_COMMON.UNION_DONATE_TIMES,
}

export const handlers: Handlers = {
  CS_UNION_DONATE_INFO(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: plain_outcome.refused }
    // Has to run before the tracks and the level are read, as the reply is put together from the
    // guild as it stands afterwards.
    build(visit.world, guild, visit)
    const tracks = Object.keys(TRACK_TABLES).map((track) => told_of(guild, Number(track)))
    // Each track gives an object of its own; they are merged with the level into one flat
    // `gh_info`.
    return {
      state: plain_outcome.done,
      jiazubi: purse(visit.player)[itemtype.JIAZU] ?? 0,
      has_jx: today(visit).made,
      gh_info: Object.assign({ level: track_level(guild, GUILD_LEVEL) }, ...tracks),
    }
  },

  CS_UNION_DONATE(ask, visit) {
    const { player, now } = visit
    const guild = guild_of(visit)
    const track = Number(ask.type)
    if (!guild) return { state: donating.no_member }
    const donation = donation_asked(ask)
    if (!donation) return { state: donating.bad }
    // Checked before anything is taken, so that a donation over the limit costs her nothing.
    if (today(visit).made >= OZ_COMMON.UNION_DONATE_TIMES) return { state: donating.no_more_today }
    // The last step that can refuse. What follows assumes that the cost is paid, so a new check
    // belongs above it.
    if (!take(visit, [donation.cost])) {
      // Only the reason for the answer is sought here. Silver and gold have answers of their own;
      // another kind, or none found, ends at `no_thing`.
      const short = lacking(visit, [donation.cost])?.type
      return { state: SHORT[short ?? itemtype.ITEM] ?? donating.no_thing }
    }
    today(visit).made++
    contribute(player, visit, donation.gain)
    const own_purse = purse(player)
    // The same gain is booked as her contribution, as guild coins and as experience of the track:
    // a gain of 100 adds 100 coins and 100 points to the track.
    own_purse[itemtype.JIAZU] = (own_purse[itemtype.JIAZU] ?? 0) + donation.gain
    guild.exp[track] = (guild.exp[track] ?? 0) + donation.gain
    show_changes(visit.world, guild)
    deed(visit, 'jz_donate')
    // For a track with items the event is counted up from `gave_things`, so track 2 logs
    // `gave_things + 2` and these events have to stay in the order of the tracks. Otherwise the
    // kind decides, where 2 and 3 are both gold, and an unknown kind logs 0.
    const remark = TRACK_ITEMS[track] ? guild_event.gave_things + track : (MONEY[donation.kind] ?? 0)
    log_event(guild, { remark, u_name: player.name, num: donation.num ?? 0, time: now })
    // Read after `contribute`, so that the week and the total already hold this donation.
    const own = contribution(player, visit)
    return {
      state: donating.done,
      type: track,
      jiazubi: purse(player)[itemtype.JIAZU] ?? 0,
      myinfo: { count: own.week, lj_hy: own.total },
      gh_up: told_of(guild, track),
    }
  },
}
