/*
 * Answers the chat's requests: a player mutes herself or another, claims a gift, or sets how she
 * deals with strangers. Mutes are kept as end times in the voice record of the muted player, and a
 * new one never shortens one that lasts longer.
 */
import { plain_outcome } from '#core/names/outcomes'
import { chat_gift } from '#player/state/privileges/outcomes'
import { mute_seconds } from '#social/state/mutes'
import { muting } from '#social/state/outcomes'
import { HOUR } from '../calendar'
import { struck, voice } from '../chat_rules'
import { claim } from '../claims'
import type { Handlers } from '../define'
import { player_of } from '../others'
import { profile } from '../profile'
import { corner } from '../World'

/**
 * How long a player has to wait after muting somebody before she may mute again.
 */
const MUTE_PAUSE = 600

/** What lines of the customer service bring, once each. */
const GIFTS = [{ id: 1, award: '2#0#100|4#1001#1', now: 1, need: 1 }]
const opened = corner('chat_gifts', () => ({ ids: [] as number[] }))

export const handlers: Handlers = {
  CS_CHAT_BANSELF(_, { player, now }) {
    voice(player).muted = Math.max(voice(player).muted, now + HOUR)
    return { state: plain_outcome.done }
  },

  CS_CHAT_JINYAN({ to_id, bankey = '' }, { world, player, now }) {
    const other = player_of(world, to_id)
    // The VIP levels of both decide the length; no seconds means that she may not mute this
    // player.
    const seconds = other && mute_seconds(profile(player).user_vip, profile(other).user_vip)
    if (!other || !seconds) return { state: muting.refused }
    if (now < voice(player).can_time) return { state: muting.too_soon }
    const ban_time = Math.max(voice(other).muted, now + seconds)
    const can_time = now + MUTE_PAUSE
    // A line is struck only if its key begins with the id of the muted player. The underscore
    // keeps player 12 apart from 123.
    const hers = bankey.startsWith(`${other.user_id}_`)
    voice(other).muted = ban_time
    voice(player).can_time = can_time
    if (hers) struck(world).push(bankey)
    return { state: muting.done, to_id: other.user_id, ban_time, can_time, bankey: hers ? bankey : '' }
  },

  CS_CHAT_LIBAO({ gift_id }, visit) {
    // A missing id becomes 0, which fits no gift.
    const { outcome } = claim(visit, GIFTS, opened(visit.player).ids, gift_id ?? 0)
    return { state: outcome === 'done' ? chat_gift.done : chat_gift.bad }
  },

  CS_CHAT_STRANGER(ask, { player }) {
    voice(player).stranger = Number(Number(ask.stranger) === 1)
    return { state: plain_outcome.done }
  },
}
