/*
 * Runs the request handlers of guilds against a small world with two roles, and checks the state
 * they answer with as well as what they leave in the guild, the purse and the profile. Every test
 * starts from `leader_and_other`, which gives a leader in her guild and a second role outside it.
 * A request is made by calling a handler with `as(player, later)`, where `later` moves the time on
 * by that many seconds, so that days pass without waiting. Steps within a test build on each
 * other, and calls inside an array literal run from left to right, so their order matters.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { guild_event } from '#guild/state/events'
import { join_rule } from '#guild/state/joining'
import { DEPUTY, LEADER, MEMBER } from '#guild/state/offices'
import {
  acceptance,
  application,
  appointment,
  departure,
  donating,
  removal,
  renaming,
  withdrawal,
} from '#guild/state/outcomes'
import { HOUR } from './calendar'
import { DAY } from './daily'
import { hear_recruiter } from './guild_applicants'
import { by_guild, DAWN, find_guild, type Guild, guild_of, guilds_of, leader_of, members, office_of } from './guilds'
import { handlers as entry } from './handlers/guild'
import { handlers as donations } from './handlers/guild_donations'
import { handlers as joining } from './handlers/guild_join'
import { handlers as looks } from './handlers/guild_looks'
import { handlers as deciding } from './handlers/guild_members'
import { purse } from './handlers/purse'
import { residents } from './others'
import { profile } from './profile'
import { two_roles } from './two_roles'
import { type Player, seconds } from './World'

/** Who leads the first guild, and a second role without one. */
function leader_and_other() {
  const { world, her: leader, other, as } = two_roles('old1')
  profile(other).user_lv = 40
  // This is more than a lookup: `guild_of` makes the guild's record on first use and lets
  // `take_seat` give the veteran the leader's office, from which a resident steps back. Without it
  // she would hold no office in the tests.
  const guild = guild_of(as(leader)) as Guild
  return { world, leader, other, as, guild }
}

test('a veteran leads the guild in which she is found, and decides who comes in', () => {
  const { world, leader, other, as, guild } = leader_and_other()
  expect([office_of(guild, leader), leader_of(world, guild)]).toEqual([LEADER, leader])
  // A guild of residents gets its rule from its id, so it is set here to keep the outcome
  // independent of the guild in which the leader is found.
  guild.join_rule = join_rule.by_application
  const apply_id = other.user_id
  const apply = () => joining.CS_UNION_SHENQ?.({ gh_id: guild.id }, as(other)).state
  expect([apply(), joining.CS_UNION_CHEXIAO?.({ gh_id: guild.id }, as(other)).state]).toEqual([
    application.waits,
    withdrawal.done,
  ])
  expect(deciding.CS_UNION_AGREE?.({ apply_id }, as(leader)).state).toBe(acceptance.withdrawn)
  // The first application was withdrawn, so she has to apply again before anybody can accept her.
  apply()
  expect(deciding.CS_UNION_AGREE?.({ apply_id }, as(other)).state).toBe(acceptance.no_right)
  expect(deciding.CS_UNION_AGREE?.({ apply_id }, as(leader)).state).toBe(acceptance.done)
  expect(members(world, guild)).toContain(other)

  // A member without an office decides nothing.
  const to_id = leader.user_id
  // By now she has been accepted, so these refusals are those of a plain member, not of a stranger
  // to the guild.
  const refused = [
    deciding.CS_UNION_TIREN?.({ to_id }, as(other)).state,
    deciding.CS_UNION_RENMING?.({ to_id, type: MEMBER }, as(other)).state,
    looks.CS_UNION_RENAME?.({ name: '新名' }, as(other)).state,
    looks.CS_UNION_GONGGAO?.({ content: '空' }, as(other)).state,
    deciding.CS_UNION_KIND?.({ kind: join_rule.closed }, as(other)).state,
  ]
  expect(refused).toEqual([removal.no_right, appointment.no_right, renaming.no_right, 0, 0])
})

test('whoever was removed is out of it at once, and joins no other guild for a day', () => {
  const { world, leader, other, as, guild } = leader_and_other()
  guild.join_rule = join_rule.at_once
  const join = (later: number) => joining.CS_UNION_SHENQ?.({ gh_id: guild.id }, as(other, later)).state
  expect(join(0)).toBe(application.joined)
  expect(deciding.CS_UNION_TIREN?.({ to_id: other.user_id }, as(leader)).state).toBe(removal.done)
  // `dismiss` clears the guild in her profile, and membership is read from there, so both lookups
  // change without a new login.
  expect([guild_of(as(other)), members(world, guild).includes(other)]).toEqual([undefined, false])
  expect(donations.CS_UNION_DONATE?.({ type: 1, juanx: 1 }, as(other)).state).toBe(donating.no_member)
  // The rest counts from the moment she left: a minute before the day is over she is still
  // refused, and at a full day she comes in.
  expect([join(DAY - 60), join(DAY)]).toEqual([application.resting, application.joined])
})

test.each([
  ['applies', join_rule.by_application, [0, 1]],
  ['joins', join_rule.at_once, [1, 0]],
  ['stays away', join_rule.closed, [0, 0]],
])('who hears in the chat that a guild seeks members %s, if one who may accept her has called', (_, rule, came) => {
  const { world, leader, other, guild } = leader_and_other()
  guild.join_rule = rule
  const before = members(world, guild).length
  const heard = (caller: Player) => {
    hear_recruiter(world, caller.user_id, seconds())
    return [members(world, guild).length - before, Object.keys(guild.applicants).length]
  }
  // Both counts are measured from the same start, so the caller without an office has to go first:
  // she must change nothing, and only then does the leader's call bring the expected member or
  // applicant.
  expect([heard(other), heard(leader)]).toEqual([[0, 0], came])
})

test('the leader hands over to one member, and an office has no more holders than seats', () => {
  const { world, leader, as, guild } = leader_and_other()
  // Plain members only, so that giving MEMBER to the first is no change, and neither of them
  // already sits in the office she is offered.
  const [first, second] = members(world, guild).filter((player) => office_of(guild, player) === MEMBER)
  const give = (player: Player | undefined, type: number) =>
    deciding.CS_UNION_RENMING?.({ to_id: player?.user_id ?? 0, type }, as(leader)).state
  expect([give(first, DEPUTY), give(leader, DEPUTY), give(first, 9), give(first, MEMBER)]).toEqual([
    appointment.no_seat,
    appointment.not_her,
    appointment.no_office,
    appointment.same,
  ])
  expect(joining.CS_UNION_QUIT?.({}, as(leader)).state).toBe(departure.leads)
  // The first call takes the office from the caller herself, so the second, made by the same
  // player, is refused for lack of right.
  expect([give(second, LEADER), give(first, LEADER)]).toEqual([appointment.done, appointment.no_right])
  expect(members(world, guild).filter((player) => office_of(guild, player) === LEADER)).toEqual([second])
})

test('members are told once who leads them now and what she has written; whoever did it knows', () => {
  const { leader, other, as, guild } = leader_and_other()
  guild.join_rule = join_rule.at_once
  joining.CS_UNION_SHENQ?.({ gh_id: guild.id }, as(other))
  const told = (player: Player, later: number) => {
    const { gonggao_up, last_tanhe } = entry.CS_UNION_MAIN?.({}, as(player, later)) ?? {}
    return [gonggao_up, last_tanhe]
  }
  // Written after the other has joined, because `admit` marks her as told of everything up to that
  // moment.
  looks.CS_UNION_GONGGAO?.({ content: '今晚赏月' }, as(leader, 10))
  expect([told(leader, 20), told(other, 20), told(other, 21)]).toEqual([
    [0, undefined],
    [1, undefined],
    [0, undefined],
  ])
  // The old leader is named first in the news and the new one second. It reaches the new leader
  // once, at 40, and is gone at 41.
  deciding.CS_UNION_RENMING?.({ to_id: other.user_id, type: LEADER }, as(leader, 30))
  const news = { remark: guild_event.handed_over, zhiwu: `${leader.name},${other.name}` }
  expect([told(leader, 40), told(other, 40), told(other, 41)]).toEqual([
    [0, undefined],
    [0, news],
    [0, undefined],
  ])
})

test('what she has contributed to one guild does not count in the next', () => {
  const { other, as, guild } = leader_and_other()
  guild.join_rule = join_rule.at_once
  const join = (later: number) => joining.CS_UNION_SHENQ?.({ gh_id: guild.id }, as(other, later)).state
  purse(other)[itemtype.YBAO] = 1000
  join(0)
  donations.CS_UNION_DONATE?.({ type: 1, juanx: 3 }, as(other, 1))
  const contributed = (later: number) => entry.CS_UNION_MAIN?.({}, as(other, later)).myinfo?.lj_hy
  expect(contributed(2)).toBe(200)
  joining.CS_UNION_QUIT?.({}, as(other, 3))
  // She left at 3, so DAY + 3 is the first second at which she may join again. `admit` then sets
  // her total to 0, and the 200 from before are not seen.
  expect([join(DAY + 3), contributed(DAY + 4)]).toEqual([application.joined, 0])
})

test('a donation is paid once, five times a day at most, and its day begins at dawn', () => {
  const { leader, as, guild } = leader_and_other()
  const own = purse(leader)
  // A copy, since donations change the purse in place and the difference is taken afterwards.
  const before = { ...own }
  const exp = guild.exp[1] ?? 0
  // Seconds since midnight at UTC+8, whatever zone the machine is in.
  const now = (seconds() + 8 * HOUR) % DAY
  // Seconds until the next dawn; adding DAY keeps the remainder from being negative. At 20:00 it
  // is 18000 - 72000 + 86400 = 32400, nine hours. Starting there gives the test a whole guild day,
  // whenever it runs.
  const dawn = (DAWN * HOUR - now + DAY) % DAY
  const donate = (later: number, ask: object = {}) =>
    donations.CS_UNION_DONATE?.({ type: 1, juanx: 2, ...ask }, as(leader, later)).state
  const { done, no_more_today, bad } = donating
  expect(Array.from({ length: 6 }, () => donate(dawn))).toEqual([done, done, done, done, done, no_more_today])
  // Five donations at 30 each; the sixth, refused, takes nothing. Likewise the 500 below are five
  // times 100.
  expect((before[itemtype.YBAO] ?? 0) - (own[itemtype.YBAO] ?? 0)).toBe(150)
  expect([own[itemtype.JIAZU], (guild.exp[1] ?? 0) - exp]).toEqual([500, 500])
  expect([donate(dawn + DAY - 1), donate(dawn + DAY)]).toEqual([no_more_today, done])
  // Neither another track's thing nor a number that nobody offers.
  expect([
    donate(dawn + DAY, { type: 9, juanx: 8, num: 1 }),
    donate(dawn + DAY, { type: 7, juanx: 7, num: -1 }),
  ]).toEqual([bad, bad])
})

test('who is found in a guild that others have opened before her is as strong by it as they are', () => {
  const { leader, other, as, guild } = leader_and_other()
  // Written straight into the profile, past `admit`, so her levels are not filled in until
  // `guild_of` seats her.
  profile(other).union_id = guild.id
  guild_of(as(other))
  // Checked first because two missing values would also count as equal in the next line.
  expect(profile(leader).union_levels).toHaveProperty('1')
  expect(profile(other).union_levels).toEqual(profile(leader).union_levels)
})

test('every guild of residents has a leader, and what it keeps for a week begins anew on Monday at dawn', () => {
  const { world, guild } = leader_and_other()
  const ids = new Set(residents(world).map((player) => profile(player).union_id))
  // 0 stands for having no guild.
  ids.delete(0)
  for (const id of ids) {
    const each = find_guild(world, id)
    expect(each && leader_of(world, each)).toBeDefined()
  }
  const weekly = by_guild('test_week', () => ({ count: 0 }), 'week')
  const monday = Date.parse('2026-12-28T05:00:00+08:00') / 1000
  weekly(guild, { now: monday - 1 }).count = 3
  // The earlier time has to be read first: a topic keeps one state only, and asking for the new
  // week replaces the 3 with an empty one.
  expect([monday - 60, monday].map((now) => weekly(guild, { now }).count)).toEqual([3, 0])
})

test('what the leader writes for others is refused or cut, and costs nothing then', () => {
  const { world, leader, as, guild } = leader_and_other()
  const own = purse(leader)
  const before = own[itemtype.YBAO]
  const rename = (name: unknown) => looks.CS_UNION_RENAME?.({ name: name as string }, as(leader)).state
  // A name from the same server, taken from a guild other than her own.
  const taken = guilds_of(world, guild.sid).find((other) => other !== guild)?.name
  const { bad_name, too_long, taken: in_use } = renaming
  // Empty, blank, with a space, with a digit, with an invisible direction mark, and no string at
  // all: these six are bad names. Then come eight characters, which are too many, and a name in
  // use.
  expect(['', ' ', '看 花', '第1家', '看花\u202e', {}, '看花看花看花看花', taken].map(rename)).toEqual([
    ...Array(6).fill(bad_name),
    too_long,
    in_use,
  ])
  expect(own[itemtype.YBAO]).toBe(before)
  const write = (content: unknown) => looks.CS_UNION_GONGGAO?.({ content: content as string }, as(leader)).content
  // The line break and the direction mark each turn into a space, what is no string becomes empty,
  // and 60 characters are cut to 50.
  expect([write('今晚\n赏月\u202e'), write({}), write('茶'.repeat(60))]).toEqual(['今晚 赏月 ', '', '茶'.repeat(50)])
})
