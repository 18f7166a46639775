/*
 * Takes a guild's realm through opening, fighting, claiming and buying keys by calling the
 * handlers directly. Each test gets a leader and another member from `at_the_gate`, with closures
 * that act for either of them at a chosen second. Both see the same boss, so a blow by one shows
 * in what the other is told. The steps build on each other and cannot be reordered freely.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { key_purchase, realm_claim, realm_fight, realm_opening } from '#guild/state/realm/rules'
import { DAY, day_start, HOUR } from './daily'
import { guild_mates } from './guild_mates'
import { track_percent } from './guilds'
import { bag } from './handlers/bag'
import { handlers } from './handlers/guild_realm'
import { purse } from './handlers/purse'
import { type Player, seconds } from './World'

const FIRST = 101

/** Who leads a guild and another member of it, and how either comes to the server so long after eight in the morning. */
function at_the_gate() {
  // The clock starts tomorrow at eight, the first second at which a boss may be opened; a `later`
  // of -1 is just too early.
  const { leader, other, guild, as } = guild_mates(day_start({ now: seconds() }) + DAY + 8 * HOUR)
  for (const player of [leader, other]) bag(player)[OZ_ITEM.mjys] = 10
  const open = (player: Player, stage_id = FIRST, later = 0) =>
    handlers.CS_UNIONMJ_KAIQI?.({ stage_id }, as(player, later)).state
  const fight = (player: Player, ask: object, later = 0) =>
    handlers.CS_UNIONMJ_FIGHT_JS?.({ stage_id: FIRST, damage: 0, ...ask }, as(player, later)) ?? { state: 0 }
  // With no boss opened the answer is -1, which keeps it apart from the 0 of a felled one.
  const life = (player: Player, later = 0) => handlers.CS_UNIONMJ_MAIN?.({}, as(player, later)).data?.[0]?.hp ?? -1
  return { leader, other, guild, as, open, fight, life }
}

test('a boss is opened by who may, from eight on, one at a time, the next stage behind the one before', () => {
  const { leader, other, open } = at_the_gate()
  const { no_right, closed, locked, done, busy } = realm_opening
  // Stage 102 is locked because 101 has not been cleared. Stage 201 is refused as busy, since an
  // open boss is looked for before the stage's own conditions.
  expect([open(other), open(leader, FIRST, -1), open(leader, FIRST + 1), open(leader), open(leader, 201)]).toEqual([
    no_right,
    closed,
    locked,
    done,
    busy,
  ])
})

test('two members strike the same boss: it falls once, for both, and nobody pays for a blow that comes too late', () => {
  const { leader, other, guild, open, fight, life, as } = at_the_gate()
  expect(fight(leader, { damage: 1000 }).state).toBe(realm_fight.unopened)
  open(leader)
  const full = life(leader)
  const first = fight(leader, { damage: 100_000 })
  // Track 5 of the guild adds its percentage to what the client reports, rounded down. The blow
  // falls in the second of the opening, so no time has passed in which residents could take life
  // too.
  const booked = Math.floor(100_000 * (1 + track_percent(guild, 5) / 100))
  expect([first, life(other)]).toMatchObject([{ state: realm_fight.done, damage: booked }, full - booked])

  // What she has done herself is repeated, whatever her client says.
  expect(fight(other, { saodang: 1, cishu: 3, damage: 1e9 }).state).toBe(realm_fight.bad)
  // The blow is as large as the boss's full life, more than is left, and the life told stops at 0.
  expect(fight(other, { damage: full }, 1)).toMatchObject({ state: realm_fight.done, res_hp: 0 })
  const keys = bag(leader)[OZ_ITEM.mjys]
  // The keys are counted again after the refused blow and must be as many as before it.
  expect([fight(leader, { damage: 1000 }, 2).state, bag(leader)[OZ_ITEM.mjys]]).toEqual([realm_fight.felled, keys])
  // For stage 101 this gives 10103.
  const felled = FIRST * 100 + 3
  const claim = (player: Player, later = 3) =>
    handlers.CS_UNIONMJ_ACHIVELQ?.({ stage_id: FIRST, key_id: felled }, as(player, later)).state
  // Each member claims for herself: the second claim of one does not use up the other's.
  expect([claim(other), claim(other), claim(leader)]).toEqual([realm_claim.done, realm_claim.twice, realm_claim.done])
  // Stages 101 and 102 belong to one group, which opens once a day. The cleared stage is kept
  // beyond the day, so 102 opens on the next.
  expect([open(leader, FIRST + 1, 4), open(leader, FIRST + 1, DAY)]).toEqual([
    realm_opening.enough_today,
    realm_opening.done,
  ])
})

test('time ends a fight, keys are bought up to the limit, and a best fight is repeated as long as there are keys', () => {
  const { leader, open, fight, as } = at_the_gate()
  open(leader)
  // Gives her a fight of her own to repeat; without it `saodang` is refused.
  fight(leader, { damage: 1000 })
  bag(leader)[OZ_ITEM.mjys] = 2
  // Five repeats are asked for, but two keys pay for only two, and none is left for the next
  // fight.
  expect(fight(leader, { saodang: 1, cishu: 5 }, 1)).toMatchObject({ state: realm_fight.done, cishu: 2 })
  expect(fight(leader, { damage: 1000 }, 2).state).toBe(realm_fight.no_keys)
  // She still has no keys, yet hears that the time is over: that is judged first.
  expect(fight(leader, { damage: 1000 }, 2 * HOUR + 1).state).toBe(realm_fight.over)
  purse(leader)[itemtype.YBAO] = 10_000
  const buy = (num: number) => handlers.CS_UNIONMJ_BUYMJYS?.({ num }, as(leader)).state
  expect([buy(-1), buy(1), buy(99)]).toEqual([key_purchase.bad, key_purchase.done, key_purchase.enough_today])
})
