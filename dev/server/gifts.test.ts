/*
 * Plays gifts between two members of one guild through the real request handlers. The first test
 * follows a gift from the giver's bag to the receiver's, with the refusals on the way. The second
 * shows what leaving the guild or naming an unknown channel does.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { gift_listing, giving, taking } from '#guild/state/gifts/channels'
import { DAY } from './daily'
import { give } from './give'
import { admit, guild_of } from './guilds'
import { bag } from './handlers/bag'
import { handlers } from './handlers/gifts'
import { profile } from './profile'
import { two_roles } from './two_roles'
import { type Player, seconds } from './World'

const REALM = { secret: 1 }
const GIFT = OZ_ITEM.blbd

/** Two members of one guild. */
function two_members() {
  const { world, her, other, as } = two_roles()
  const guild = guild_of(as(her))
  if (!guild) throw new Error('She has no guild')
  admit(world, guild, other, seconds())
  return { her, other, as }
}

// The refusals come first on purpose: the gift of 3 that follows succeeds only if none of them has
// used up her turn for the day or taken anything from her bag.
test('a gift is paid, reaches the other member alone, and is taken once', () => {
  const { her, other, as } = two_members()
  bag(her)[GIFT] = 5
  bag(other)[GIFT] = 0
  const send = (num: number, later = 0, more: object = {}) =>
    handlers.CS_JZSZ_SEND?.({ ...REALM, to_id: other.user_id, item_id: GIFT, num, ...more }, as(her, later)).state
  expect([send(6), send(-1), send(1, 0, { item_id: OZ_ITEM.mjys }), send(1, 0, { to_id: her.user_id })]).toEqual([
    giving.too_few,
    giving.too_few,
    giving.bad,
    giving.no_member,
  ])
  // A second gift to the same member fails on the same day and succeeds a day later. Of 5 things,
  // 3 and 1 are paid, which leaves 1.
  expect([send(3), send(1), send(1, DAY)]).toEqual([giving.done, giving.twice, giving.done])
  expect(bag(her)[GIFT]).toBe(1)

  // Residents of the guild may give something of their own, so only gifts from her are counted.
  const waiting = (player: Player) => {
    const { can_get = [] } = handlers.CS_JZSZ_RANK?.(REALM, as(player)) ?? {}
    return can_get.filter(({ user_id }) => user_id === her.user_id)
  }
  const [gift] = waiting(other)
  expect([waiting(her), gift]).toMatchObject([[], { num: 3, item_id: GIFT }])
  // The same id is tried by the giver, by the receiver and by the receiver again. Only the second
  // try pays out, so his bag goes from 0 to 3 while the later gift of 1 still waits.
  const take = (player: Player) => handlers.CS_JZSZ_RECV?.({ ...REALM, id: gift?.id ?? 0 }, as(player)).state
  expect([take(her), take(other), take(other)]).toEqual([taking.nothing, taking.done, taking.nothing])
  expect(bag(other)[GIFT]).toBe(3)
})

test('who has left the guild gets and gives nothing, and a channel that nobody keeps is closed', () => {
  const { her, other, as } = two_members()
  give(as(her), item(GIFT))
  // Membership is read from the profile, so clearing this field is enough to leave.
  profile(other).union_id = 0
  const to_other = { to_id: other.user_id, item_id: GIFT, num: 1 }
  expect(handlers.CS_JZSZ_SEND?.({ ...REALM, ...to_other }, as(her)).state).toBe(giving.no_member)
  expect(handlers.CS_JZSZ_RANK?.(REALM, as(other)).state).toBe(gift_listing.closed)
  expect(handlers.CS_JZSZ_RANK?.({ secret: 99 }, as(her)).state).toBe(gift_listing.closed)
})
