/*
 * Plays the seasons of war between guilds through their handlers, from signing up to the laurel of
 * the winner. Most tests build the same scene with `in_war`, whose helpers share one event and
 * differ only in the hour and the member who comes. A battle takes three steps: enter to see the
 * opponents, challenge one of them, then report the result. The hour matters, because the same
 * request may be answered differently by day, in the evening and at night.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import {
  guild_war,
  SEASON_DOT,
  sign_up,
  war_duel,
  war_entry,
  war_list,
  war_log,
  war_meal,
  war_release,
  war_renewal,
  war_result,
} from '#guild/state/seasons/wars'
import { act_run, type Phase, set_phase } from './calendar'
import { DAY, HOUR, week_start } from './daily'
import { fight_rivals } from './guild_duels'
import { guild_mates } from './guild_mates'
import { is_roster_closed } from './guild_wars'
import { dismiss, guild_of, membership } from './guilds'
import { bag } from './handlers/bag'
import { dots, handlers } from './handlers/guild_wars'
import { handlers as login } from './handlers/login'
import { purse } from './handlers/purse'
import { season_scores } from './season_boards'
import { type Player, seconds } from './World'

const { hysz, gxsz, xzjj } = guild_war
const FOOD = 9914

/** Two members of a guild; the event began two days ago, and hours are those of a Wednesday. */
function in_war(act_id: guild_war, phase: Phase = 'open') {
  // `guild_mates` admits the other member at the real present. This Wednesday, nine days after
  // Monday, lies at least two days later, so she has not joined on the day of the battle.
  const wednesday = week_start({ now: seconds() }) + 9 * DAY
  const { leader, other, as } = guild_mates(wednesday)
  for (const player of [leader, other]) set_phase(player, act_id, phase, wednesday + 9 * HOUR)
  const at = (hour: number, player = leader) => as(player, hour * HOUR)
  const enter = (hour: number, is_develop = 0, player = leader) =>
    handlers.CS_UNIONPVP_MAIN2?.({ act_id, is_develop }, at(hour, player)) ?? {}
  const challenge = (hour: number, to_id: number, is_develop = 0) =>
    handlers.CS_UNIONPVP_INFO?.({ act_id, to_id, is_develop }, at(hour)).state
  const report = (hour: number, ask: object) => handlers.CS_UNIONPVP_FIGHTJS?.({ act_id, ...ask }, at(hour)) ?? {}
  const standing = (hour: number) => handlers.CS_UNIONPVP_MAIN?.({ act_id }, at(hour)) ?? {}
  return { leader, other, at, enter, challenge, report, standing, act_id }
}

const opponents = (answer: { pvp_data?: { to_id: number }[] }) => answer.pvp_data?.map(({ to_id }) => to_id) ?? []

test('only who leads signs the guild up, once, and before it begins', () => {
  const { leader, other, at, act_id } = in_war(hysz, 'soon')
  const sign = (player: Player, hour = 9) => handlers.CS_UNIONPVP_APPLY?.({ act_id }, at(hour, player)).state
  // The leader has signed up already when she asks at eleven, yet hears that it has begun: that
  // answer goes before the one for signing twice.
  expect([sign(other), sign(leader), sign(leader), sign(leader, 11)]).toEqual([
    sign_up.no_right,
    sign_up.done,
    sign_up.twice,
    sign_up.begun,
  ])
})

test('the dot that all seasons share stays out once she has looked at one, until another begins', () => {
  const { leader, at } = in_war(hysz)
  const { now } = at(9)
  set_phase(leader, gxsz, 'open', now)
  // The second season is still ahead at eleven and has begun by one o'clock. That beginning is
  // what lights the dot again, although she looked at ten.
  set_phase(leader, xzjj, 'soon', now + 2 * HOUR)
  const is_lit = (hour: number) => dots[SEASON_DOT]?.(at(hour))
  // Read before the message at ten, which puts the dot out.
  const before = is_lit(9)
  login.CS_PUSH_TISHI?.({ msg: SEASON_DOT, type: '0', expire: '' }, at(10))
  expect([before, is_lit(11), is_lit(13)]).toEqual([true, false, true])
})

test('nobody leaves her guild before the battle begins, nor on a day on which she has fought for it', () => {
  const { other, at, challenge, enter, act_id } = in_war(gxsz, 'soon')
  const closed = (hour: number, member?: Player) => is_roster_closed(at(hour), member)
  expect([closed(9), closed(12)]).toEqual([true, false])
  // The leader has to sign up while the event is still ahead; at noon it has begun.
  handlers.CS_UNIONPVP_APPLY?.({ act_id }, at(9))
  const [rival = 0] = opponents(enter(12))
  expect(challenge(12, rival)).toBe(war_duel.done)
  // Only the leader has fought, so the roster is closed to her and open to the other. Hour 37 is
  // one o'clock on Thursday, when her battle no longer holds her.
  expect([closed(13), closed(13, other), closed(24 + 13)]).toEqual([true, false, false])
})

test('by day her guild raises its beast, in the evening it fights, and at night it rests', () => {
  const { enter, challenge, report, standing } = in_war(hysz)
  expect([enter(3).state, enter(9).state, enter(20).state]).toEqual([war_entry.resting, war_entry.open, war_entry.open])
  // This opponent comes from the evening's list, so a challenge by day is refused, while one from
  // the masked list is granted at the same hour.
  const [first = 0] = opponents(enter(20))
  const [masked = 0] = opponents(enter(9, war_list.masked))
  expect([challenge(9, first), challenge(9, masked, war_list.masked)]).toEqual([war_duel.gone, war_duel.done])
  // The huge damage is claimed on purpose: by day it must count for nothing, though the win itself
  // is accepted.
  const lesson = report(9, { pvp_id: 1, sl: 'succ', damage: 10 ** 9 })
  // The weakest of those who hide counts four times. By day no beast is fought.
  expect(lesson).toMatchObject({ state: war_result.done, beast_skill_exp: 90, damage: 0 })
  expect(standing(9).personData?.num).toBe(200)
})

test('a battle is granted before it is settled, once; who has beaten all three meets others', () => {
  const { enter, challenge, report } = in_war(hysz)
  const list = opponents(enter(20))
  const [first = 0, ...others] = list
  expect(report(20, { pvp_id: 1, sl: 'succ' }).state).toBe(war_result.gone)
  expect(challenge(20, first)).toBe(war_duel.done)
  // A result for another opponent is refused and must leave the grant in place, since the right
  // result is accepted directly afterwards.
  expect(report(20, { pvp_id: 2, sl: 'succ' }).state).toBe(war_result.gone)
  const won = report(20, { pvp_id: 1, sl: 'succ', damage: 1_500_000 })
  expect(won).toMatchObject({ state: war_result.done, damage: 1_500_000 })
  // The grant is used up by the first result, and a beaten opponent can't be challenged again.
  expect([report(20, { pvp_id: 1, sl: 'succ' }).state, challenge(20, first)]).toEqual([war_result.gone, war_duel.gone])
  for (const [place, to_id] of others.entries()) {
    challenge(20, to_id)
    // `others` starts with the second opponent, so index 0 is `pvp_id` 2.
    report(20, { pvp_id: place + 2, sl: 'succ' })
  }
  const next = opponents(enter(20))
  expect(next).toHaveLength(3)
  expect(next).not.toEqual(list)
})

test('whoever reads the log of her guild sees the battle that she has chosen, not one of her own', () => {
  const { leader, other, at, enter, act_id } = in_war(hysz)
  for (const player of [leader, other]) {
    const [to_id = 0] = opponents(enter(20, 0, player))
    handlers.CS_UNIONPVP_INFO?.({ act_id, to_id, is_develop: 0 }, at(20, player))
    // Both members win against place 1 and leave their own name as the recording. A lookup that
    // mixed up their battles would show the wrong name.
    handlers.CS_UNIONPVP_FIGHTJS?.({ act_id, pvp_id: 1, sl: 'succ', detail: player.name }, at(20, player))
  }
  const seen = (type: war_log) => {
    const { data = [] } = handlers.CS_UNIONPVP_ZB?.({ act_id, type }, at(21)) ?? {}
    const whole = data.filter(({ playback }) => playback)
    return whole.map(({ id }) => handlers.CS_UNIONPVP_ZBXQ?.({ act_id, id }, at(21)).detail)
  }
  // The leader reads both logs. Among the battles that can be replayed, the guild's log holds the
  // other member's and not her own.
  expect([seen(war_log.own), seen(war_log.guild)]).toEqual([[leader.name], [other.name]])
})

test('after some free lists of opponents each costs more than the last, and an empty purse changes nothing', () => {
  const { leader, at, enter, act_id } = in_war(gxsz)
  const own = purse(leader)
  own[itemtype.ZIJIN] = 10_000
  const renew = (): number => {
    const before = own[itemtype.ZIJIN] ?? 0
    expect(handlers.CS_UNIONPVP_SX?.({ act_id }, at(9)).state).toBe(war_renewal.done)
    return before - (own[itemtype.ZIJIN] ?? 0)
  }
  let first = renew()
  expect(first).toBe(0)
  // Renews until one costs something, so the test doesn't depend on how many are free. The limit
  // of 100 ends the loop if none ever does.
  for (let more = 0; !first && more < 100; more++) first = renew()
  // The second paid list costs twice the first: after one for 50 the next would take 100.
  expect([first > 0, renew()]).toEqual([true, 2 * first])
  own[itemtype.ZIJIN] = 0
  const before = opponents(enter(9))
  expect(handlers.CS_UNIONPVP_SX?.({ act_id }, at(9)).state).toBe(war_renewal.too_poor)
  expect(opponents(enter(9))).toEqual(before)
})

test('two members feed one beast, as often as they may, and nobody on the day on which she joins; who leaves is still named', () => {
  const { leader, other, at, enter, act_id } = in_war(hysz)
  const feed = (player: Player, type = 0) => handlers.CS_UNIONPVP_TW?.({ act_id, type }, at(9, player)) ?? {}
  // Moves her joining to a day before this Wednesday, so that she may feed the beast.
  Object.assign(membership(other), { joined: at(0).now - DAY, first: false })
  const raised = () => enter(9, war_list.raising).self_gh_info?.beast_exp ?? 0
  const before = raised()
  Object.assign(bag(leader), { [FOOD]: 9 })
  Object.assign(bag(other), { [FOOD]: 1 })
  // Type 1 feeds as often as the leader may in one request, and `cost_num` tells how many that
  // was. She is then stopped by her limit, with food to spare, while the other is stopped by
  // having no food.
  const { state, cost_num: num = 0 } = feed(leader, 1)
  expect([state, bag(leader)[FOOD], feed(leader).state]).toEqual([war_meal.done, 9 - num, war_meal.enough])
  expect([feed(other).state, feed(other).state]).toEqual([war_meal.done, war_meal.too_few])
  // Each meal adds 20 to the one beast they share: `num` from the leader and one from the other.
  // With three and one it would be 80.
  expect(raised()).toBe(before + 20 * (num + 1))
  // Joining today shuts her out of feeding and of the war, even though she has fed the beast
  // before.
  Object.assign(membership(other), { joined: at(8).now })
  expect([feed(other).state, enter(9, 0, other).state]).toEqual([war_meal.joined_today, war_entry.not_listed])
  const guild = guild_of(at(9))
  if (guild) dismiss(guild, other, at(9).now)
  const { userFeedList: keepers = [] } = handlers.CS_UNIONPVP_TWLIST?.({ act_id }, at(9)) ?? {}
  // `state` is set just for a keeper who has left, so the list keeps the dismissed member and
  // marks no one else.
  expect(keepers.flatMap(({ user_id, state }) => (state ? user_id : []))).toEqual([other.user_id])
})

test('the boss comes by night; her best blow is repeated for all that is left', () => {
  const { report } = in_war(gxsz)
  expect(report(9, { damage: 1000 }).state).toBe(war_result.closed)
  // There is no blow to repeat yet. Neither this refusal nor the next uses up her tries, as the
  // real battle after them is accepted.
  expect(report(20, { saodang: 1 }).state).toBe(war_result.not_now)
  expect(report(20, { damage: 'much' }).state).toBe(war_result.bad)
  // JavaScript reads this text as Infinity, so the damage has to be capped before it is booked.
  const fought = report(20, { damage: '1e999' })
  expect(fought.damage).toBeLessThan(10 ** 9)
  // The damage sent along is ignored: what counts is her best blow so far. Repeating it spends all
  // remaining tries, so the next battle is refused.
  const swept = report(20, { saodang: 1, damage: 10 ** 12 })
  expect([swept.damage, report(20, { damage: 1 }).state]).toEqual([fought.damage, war_result.no_tries])
  expect(swept.awards?.length).toBeGreaterThan(1)
})

/** She beats opponents until all her seats are taken. */
const fill_seats = ({ at, act_id, standing }: ReturnType<typeof in_war>): void =>
  fight_rivals(at(9), act_id, { won: standing(9).num ?? 0 })

test('who has captured as many as she has seats for meets the boss, once a day, and sets them free once', () => {
  const war = in_war(xzjj)
  const { enter, challenge, report, standing, at, act_id } = war
  const release = (hour: number) => handlers.CS_UNIONPVP_RELEASE?.({ act_id }, at(hour)) ?? {}
  expect([report(9, { damage: 1000 }).state, release(9).state]).toEqual([war_result.not_ready, war_release.too_early])
  fill_seats(war)
  // With all seats taken nobody else can be challenged, but the captives can't be released until
  // the boss has been fought.
  expect([challenge(9, opponents(enter(9))[0] ?? 0), release(9).state]).toEqual([war_duel.gone, war_release.too_early])
  expect([report(9, { damage: 1000 }).state, report(9, { damage: 1000 }).state]).toEqual([
    war_result.done,
    war_result.no_tries,
  ])
  const freed = release(9)
  // The captives are gone after the first release, so a second one finds nobody and brings no
  // awards.
  expect([freed.awards?.length, standing(9).finishPvp, release(9).state]).toEqual([3, [], war_release.nobody])
})

test('the best guild of a season wears its laurel for a while, and then its own badge again', () => {
  const { at, act_id } = in_war(gxsz)
  const run = act_run(at(12), act_id)
  const guild = guild_of(at(12))
  if (!run || !guild) throw new Error('There is no season')
  season_scores(run).user_rank = 10 ** 9
  // Both visits come a month later, when the season is over. The laurel must be handed out once,
  // however often members come by, hence the single entry below.
  for (const member of [at(24 * 30), at(24 * 30)]) act_run(member, act_id)
  const { badge: pro_logo } = guild
  // The entry keeps the badge that the guild gets back, and its time is the end of the season that
  // was won.
  expect(guild.timed_badges).toEqual([{ logo_id: 21, time: run.end, pro_logo }])
  expect(guild.timed_frames).toHaveLength(1)
})

test('nobody wins without a battle only because her client says so', () => {
  const { report } = in_war(xzjj)
  // No challenge comes before this report, so there is no granted battle that it could settle.
  expect(report(9, { pvp_id: 1, sl: 'succ', trap: 1 }).state).toBe(war_result.changed)
})
