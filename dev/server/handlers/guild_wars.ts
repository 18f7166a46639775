/** What the members of a guild do in its battles against guilds of other servers. */

import { total } from '#core/battle/power/sources/rules'
import { item, zijin } from '#core/growth/cost'
import type { Requests } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { support_count } from '#core/tools/support'
import { HONOUR_EXP } from '#guild/state/contest/rules'
import { is_manager } from '#guild/state/offices'
import { keepers_list } from '#guild/state/outcomes'
import { boss_damage, boss_prize } from '#guild/state/seasons/beasts'
import { awakening_gain, keepsake_gains, saint_gains, star_gains } from '#guild/state/seasons/star_gains'
import {
  FOOD,
  GUILD_WARS,
  type GuildWar,
  gain_of,
  guild_war,
  HALL,
  helpers_of,
  LOSS_POINTS,
  list_meant,
  meal_exp,
  ransom,
  renewal_price,
  SEASON_DOT,
  SEASONS,
  sign_up,
  spoils_of,
  war_duel,
  war_entry,
  war_like,
  war_list,
  war_log,
  war_meal,
  war_ranking,
  war_release,
  war_renewal,
  war_result,
  war_state,
  win_points,
  winners_of,
  wins_at_once,
} from '#guild/state/seasons/wars'
import { kept_fight } from '#pvp/state/outcomes'
import type { Rival } from '#pvp/state/rivals'
import { believed_damage } from '../blows'
import { act_run, type Held, type Run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { type Dots, is_seen_since } from '../dots'
import { combat, portrait, power } from '../faces'
import { give, multiplied, take } from '../give'
import { grants } from '../grants'
import {
  beast_exp,
  counted,
  effort,
  type Fighting,
  fighting,
  give_exp,
  given_by,
  hour_of,
  is_hour,
  kept,
  puppet_fighters,
  renew_beaten,
  renew_list,
  rivals_in,
  SIGN_UP,
  seats,
  takes_part,
  today,
  told,
  told_guilds,
  told_rivals,
} from '../guild_wars'
import { guild_of, joined_today, mates, members, office_of } from '../guilds'
import { like_in_hall } from '../halls'
import { honours } from '../honours'
import { keepsakes } from '../keepsakes'
import { is_resident, player_of, residents, shuffled } from '../others'
import { repeat_best } from '../repeats'
import {
  awakenings,
  type FightLog,
  keep_fight,
  new_log,
  own_numbers,
  stars_of,
  stored_fight,
  told_fights,
} from '../rivals'
import { arena_lists, like_in_season, mail_season_prize, season_scores, season_zone } from '../season_boards'
import { season_visits } from '../season_visits'
import { honour_guild } from '../trophies'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { hero_of, lineups } from './heroes'

/**
 * The id is spread in so that a run without one has no id key at all, instead of a key that holds
 * undefined. Of the five runs below, sszf alone passes one.
 */
const war_run = (act_id: guild_war, name: string, id?: number): Run => ({
  act_id,
  ...(id && { id }),
  name,
  level: 30,
  usual: 'open',
  days: 7,
  results: 2,
  settle(visit, run) {
    mail_season_prize(visit, run)
    honour_guild(visit, run)
  },
})

export const runs: Run[] = [
  war_run(guild_war.hysz, '幻妖圣战'),
  war_run(guild_war.gxsz, '冠绶之争'),
  war_run(guild_war.sszf, '四圣争锋', 20_001),
  war_run(guild_war.jzjj, '家族竞技'),
  war_run(guild_war.xzjj, '疆域争霸'),
]

/**
 * Links the two halves of a duel: CS_UNIONPVP_INFO grants one under the rival's id with its event
 * and list, and ended_duel settles it by the pvp_id in the report. The list comes from the grant,
 * so the report need not name it.
 */
const duels = grants<{ act: guild_war; list: war_list }>('guild_duel')

const list_of = (visit: Visit, { war }: Fighting, ask: { is_develop?: Num }): war_list =>
  list_meant(war, ask, hour_of(visit))

/** What the beast eats comes with the first visit of a day. */
function supply(visit: Visit): void {
  // The mark is set before the food is given, so further visits on the same day return early. The
  // amount is the same VIP limit that CS_UNIONPVP_TW sets for a day's meals.
  const day = today(visit)
  if (day.supplied) return
  day.supplied = true
  give(visit, item(FOOD, vip_limit(visit.player, 'hysz_free_feed')), 'add')
}

/**
 * Keyed by the strings that fighting returns in place of a guild, run and war. A new reason there
 * needs an entry here, or CS_UNIONPVP_MAIN2 answers without a state.
 */
const ENTRIES = {
  closed: war_entry.over,
  no_member: war_entry.no_member,
  not_listed: war_entry.not_listed,
}

/**
 * There are two ways of counting. A list without a fights rule is limited by how often its present
 * draw was used, and has no limit if tries is absent too. A list with the rule is limited per day
 * by VIP level, whatever was drawn. With tries of 5, for example, the fifth duel is allowed at
 * used 4, and at 5 she has to renew.
 */
const has_tries = (visit: Visit, run: Held, war: GuildWar, list: war_list): boolean => {
  const { fights, tries = Infinity } = war.rivals[list] ?? {}
  if (!fights) return (kept(run).lists[list]?.used ?? 0) < tries
  return (today(visit).fought[counted(war, list)] ?? 0) < vip_limit(visit.player, fights)
}

type Report = Requests['CS_UNIONPVP_FIGHTJS']

/** The stars of her own that add to what she wins there. */
const war_stars = (player: Player, war: GuildWar): number => total(winners_of(war), (hero) => stars_of(player, hero))

/** What her awakened heroes in the lineup against the demons add to the awards of the saints' boss. */
function awakened_gain(player: Player): number {
  // Two tests apply to a helper: she must own the hero, and its id must stand in the lineup saved
  // for hysz. Helpers are named by mid but lineups hold ids, hence the step through hero_of.
  // Without that event or a saved lineup the sum is 0.
  const demons = GUILD_WARS.get(guild_war.hysz)
  const fighting = demons ? (lineups(player)[demons.team] ?? []) : []
  return total(demons ? helpers_of(demons) : [], (mid) => {
    const hero = hero_of(player, { mid })
    return hero && fighting.includes(hero.id) ? awakening_gain(mid, hero.csjx?.[1]) : 0
  })
}

/** What so much damage to the boss or the beast is worth to her now. */
function prize_of(visit: Visit, { guild, run, war }: Fighting, damage: number, awakened = 0) {
  // The guild's experience is read at the moment of the call, so experience given afterwards does
  // not raise this prize. Nothing is handed out here: the callers add the points and give the
  // things.
  const stars = war_stars(visit.player, war)
  const exp = beast_exp(guild, visit, run, 'fed')
  const { point, awards: won, gifts } = boss_prize(war.act, damage, exp, stars, awakened)
  return { point, things: [...won, ...gifts] }
}

/** All that keeps her from a duel with that opponent now; nothing when she may begin. */
function why_no_duel(visit: Visit, { run, war }: Fighting, list: war_list, rival: Rival | undefined) {
  // Undefined means she may begin. Hours are tested first, then the opponent, whose state must
  // still be unset, then her tries. Events other than xzjj stop there. In xzjj the day's boss
  // fight ends all duels, and a full set of captives leaves no seat for another.
  const rules = war.rivals[list]
  if (!rules || !is_hour(visit, rules.hours)) return war_duel.closed
  if (!rival || rival.state || !has_tries(visit, run, war, list)) return war_duel.gone
  if (war.act !== guild_war.xzjj) return undefined
  if (today(visit).boss[war.act]) return war_duel.closed
  return kept(run).captives.length < seats(visit) ? undefined : war_duel.gone
}

/**
 * Both counts go up, because has_tries reads one or the other depending on the rules of the list.
 * The count for the draw is skipped when that list has none yet, while the count for the day is
 * made in either case.
 */
function count_duel(visit: Visit, run: Held, war: GuildWar, list: war_list): void {
  const { fought } = today(visit)
  const count = counted(war, list)
  const drawn = kept(run).lists[list]
  fought[count] = (fought[count] ?? 0) + 1
  if (drawn) drawn.used++
}

/** The duel that has ended: one that was fought, or that she is too strong for. */
function ended_duel(visit: Visit, at: Fighting, ask: Report): { list: war_list; rival: Rival } | war_result {
  // Without trap the duel must have been granted by CS_UNIONPVP_INFO, for the same event, and its
  // opponent must still be in the list. With trap no such request came before, so the checks and
  // the counting that it would have done happen here, on the open list. A number as the result is
  // the refusal to send.
  const { run, war } = at
  const find = (list: war_list): Rival | undefined =>
    rivals_in(visit, run, war, list).find(({ id }) => id === Number(ask.pvp_id))
  if (!Number(ask.trap)) {
    const granted = duels.settle(visit.player, ask.pvp_id)
    const rival = granted?.act === war.act ? find(granted.list) : undefined
    return granted && rival ? { list: granted.list, rival } : war_result.gone
  }
  const list = war_list.open
  const rival = find(list)
  if (!rival || why_no_duel(visit, at, list, rival)) return war_result.gone
  const own = power(visit.player, war.team)
  // The client offered the instant win from the power it knew. Power is reckoned anew here, and if
  // it no longer suffices she is told so before a try is counted.
  if (!wins_at_once(war.act, own, war_stars(visit.player, war), rival)) return war_result.changed
  count_duel(visit, run, war, list)
  return { list, rival }
}

/**
 * Both honours grow in step with the opponent's level: a win at level 3 adds three times each
 * value of HONOUR_EXP.
 */
function raise_honours(player: Player, bx_level: number): void {
  const own = honours(player)
  own.badge += HONOUR_EXP.badge * bx_level
  own.frame += HONOUR_EXP.frame * bx_level
}

/** Her battles in that event. Her guild sees them as well. */
function log_of(visit: Visit, { act_id }: Held): FightLog {
  // The run is looked up again for the player in the visit, who may be a mate and not the one who
  // asked. If that player has no run, a new log stands in. The first id is set once from the
  // player, which matters because CS_UNIONPVP_ZBXQ searches the joined logs of several players by
  // id alone.
  const run = act_run(visit, act_id)
  const log = run ? season_visits(run).log : new_log()
  log.last_id ||= own_numbers(visit.player)
  return log
}

/**
 * Finds out which duel ended, reckons points and beast prize, then records the result and at last
 * gives the spoils. Scores, captives and log are changed only after ended_duel has accepted the
 * report.
 */
function settle_duel(visit: Visit, at: Fighting, ask: Report) {
  const { guild, run, war } = at
  const ended = ended_duel(visit, at, ask)
  // A number is a refusal code and goes straight back. An object is the duel to settle.
  if (typeof ended === 'number') return { state: ended }
  const { list, rival } = ended
  const own = kept(run)
  const won = ask.sl === 'succ' || !!Number(ask.trap)
  const bx_level = won ? rival.bx_level : 1
  const scores = season_scores(run)
  // Who has won goes on against the beast of the other guild.
  const meets_beast = won && war.act === guild_war.hysz && list === war_list.open
  // Damage that believed_damage does not accept counts as 0 here and the duel still stands,
  // whereas settle_boss refuses the whole report.
  const damage = meets_beast ? (believed_damage(visit.player, war.team, ask.damage ?? 0) ?? 0) : 0
  // Reckoned before give_exp below, so the experience won in this duel does not raise its own
  // beast prize.
  const prize = meets_beast ? prize_of(visit, at, damage) : undefined
  // Level multiplies the win, not the beast's points: a win at level 3 brings three times
  // win_points() plus the prize points. A loss brings LOSS_POINTS flat.
  const point = (won ? win_points() * bx_level : LOSS_POINTS) + (prize?.point ?? 0)
  own[won ? 'wins' : 'losses']++
  own.best = Math.max(own.best, damage)
  // The two scores differ in kind: user_rank is a running sum, while damage_rank is overwritten
  // with the best single damage. Where no beast was met damage is 0 and the best stays as it was.
  scores.user_rank += point
  scores.damage_rank = own.best
  if (won) own.lists[list]?.beaten.push(rival.to_id)
  // Captives stay until CS_UNIONPVP_RELEASE empties the list. Their level is kept with them
  // because the ransom is reckoned from the captive.
  if (won && war.act === guild_war.xzjj) own.captives.push({ to_id: rival.to_id, bx_level })
  const star_of = (hero: number): number => keepsakes(visit.player).find(({ hero_id }) => hero_id === hero)?.star ?? 0
  const shared = total(keepsake_gains(war, bx_level, star_of), (share) => share.exp)
  const exp = won ? gain_of(war, list, bx_level) + shared : 0
  // Winning in hysz goes to 'taught', apart from the 'fed' experience that meals bring, and
  // CS_UNIONPVP_TWLIST lists the two separately. In the other events duels add to 'fed'. After a
  // loss the amount is 0.
  give_exp(guild, visit, run, war.act === guild_war.hysz ? 'taught' : 'fed', exp)
  keep_fight(log_of(visit, run), {
    other: rival.to_id,
    won,
    time: visit.now,
    detail: String(ask.detail ?? ''),
  })
  // These extras are added once for a duel. Only spoils_of is multiplied by the opponent's level
  // in the line that joins them.
  const extra = [
    ...star_gains(war.act, war_stars(visit.player, war)).duel,
    ...saint_gains(war, list, (hero) => stars_of(visit.player, hero)).flatMap(({ things }) => things),
  ]
  const spoils = [...multiplied(spoils_of(war.act, list), bx_level), ...extra, ...(prize?.things ?? [])]
  if (won && war.act === guild_war.jzjj) raise_honours(visit.player, bx_level)
  return {
    state: war_result.done,
    sl: won ? 'succ' : 'fail',
    beast_skill_exp: exp,
    damage,
    awards: [won ? give(visit, awards.costhb(spoils), Number(ask.trap) ? undefined : 'add') : []],
  }
}

/** Her blows count for more, the higher the level of what her guild has raised. */
function settle_boss(visit: Visit, { guild, run, war }: Fighting, ask: Report) {
  // Unlike a duel, a boss fight needs no grant. Hours, captives, remaining fights and damage are
  // checked in turn, and nothing is counted or scored until repeat_best has reported success.
  const { boss } = war
  const own = kept(run)
  const day = today(visit)
  if (!boss || !is_hour(visit, boss.hours)) return { state: war_result.closed }
  // A boss without a fights rule has to be earned: every seat must hold a captive first. Such a
  // boss can then be fought once a day, as the next line puts 1 in place of the VIP limit.
  if (!boss.fights && own.captives.length < seats(visit)) return { state: war_result.not_ready }
  const left = (boss.fights ? vip_limit(visit.player, boss.fights) : 1) - (day.boss[war.act] ?? 0)
  if (left < 1) return { state: war_result.no_tries }
  const swept = !!Number(ask.saodang)
  const dealt = believed_damage(visit.player, boss.team, ask.damage ?? 0)
  if (dealt === undefined) return { state: war_result.bad }
  const exp = beast_exp(guild, visit, run, 'fed')
  // A sweep reuses her best damage as it stands. That figure already passed through boss_damage
  // when it was set, so applying the guild's experience again would count it twice.
  const damage = swept ? own.best : boss_damage(war.act, dealt, exp, war_stars(visit.player, war))
  // A sweep brings what its question has told.
  const awakened = war.act === guild_war.sszf && !swept ? awakened_gain(visit.player) : 0
  const { point, things } = prize_of(visit, { guild, run, war }, damage, awakened)
  // A sweep uses up all fights left today, a fight by hand just one. With a limit of 3 and one
  // fight done, a sweep asks for 2.
  const fights = repeat_best({
    damage,
    left: swept ? left : 1,
    settle: () => give(visit, things, 'add'),
  })
  if (fights.outcome !== 'done') return { state: war_result.not_now }
  const { won } = fights
  // Counted by what was really settled, not by what was asked, so day count and points agree with
  // the awards sent. Two settled fights worth 40 points each, for example, add 2 and 80.
  day.boss[war.act] = (day.boss[war.act] ?? 0) + won.length
  own.best = Math.max(own.best, damage)
  season_scores(run).user_rank += point * won.length
  season_scores(run).damage_rank = own.best
  return { state: war_result.done, damage, awards: won }
}

/**
 * One message reports both kinds of battle: with a pvp_id it is a duel, without one it is the
 * boss. The flag for fighting is true just when neither a sweep nor an instant win is reported.
 */
function settle(ask: Report, visit: Visit) {
  const at = fighting(visit, ask.act_id, !Number(ask.saodang) && !Number(ask.trap))
  if (typeof at === 'string') return { state: at === 'closed' ? war_result.closed : war_result.bad }
  return ask.pvp_id ? settle_duel(visit, at, ask) : settle_boss(visit, at, ask)
}

const LOGGED = 12
/** How a keeper is marked who is in the guild no more. */
const LEFT = 1
/** The last of them fought so many seconds ago, the others so long before her. */
const RECENT = 900
/**
 * The place among the mates sets the time: the first fought 900 seconds ago, the second 900 + 2700
 * = 3600, the third 6300.
 */
const APART = 2700

/** The battles of the other members. Residents fight when nobody looks. */
function mates_fights(visit: Visit, run: Held): Fight[] {
  const abroad = residents(visit.world).filter(({ sid }) => sid !== visit.player.sid)
  // Real players have their stored log read. A resident gets a log made up for this answer, of one
  // fight at most. Opponent and result follow from user_id and day, so they stay the same within a
  // day, though the time moves along with the clock.
  const fights_of = (player: Player, place: number): FightLog => {
    if (!is_resident(player)) return log_of({ ...visit, player }, run)
    const log = new_log()
    const [other] = shuffled(abroad, player.user_id + run.day)
    const time = visit.now - RECENT - APART * place
    // Two days out of three are won: a sum of 9 leaves 0 and is lost, while 10 and 11 are won.
    const won = (player.user_id + run.day) % 3 > 0
    // Mates far down the list would have fought before the season began, so they get no fight at
    // all.
    if (other && time > run.start) keep_fight(log, { other: other.user_id, won, time, detail: '' })
    return log
  }
  const fights = mates(visit).flatMap((player, place) => told_fights({ ...visit, player }, fights_of(player, place)))
  // Sorted across all mates before the cut, so the twelve newest remain whoever fought them.
  return fights.sort((one, other) => other.time - one.time).slice(0, LOGGED)
}

export const handlers: Handlers = {
  // Asks only for a guild and a run, not for a place in the war, so members of a guild that did
  // not sign up can look too. is_first stays 1 until CS_UNIONPVP_MAIN2 has let her in once.
  CS_UNIONPVP_MAIN({ act_id }, visit) {
    const war = GUILD_WARS.get(Number(act_id))
    const run = war && act_run(visit, war.act)
    const guild = guild_of(visit)
    if (!run || !guild) return { state: war_state.bad }
    return {
      state: war_state.open,
      ...told(visit, { guild, run, war }),
      is_first: Number(!season_visits(run).been),
      war_list: season_zone(visit, run),
    }
  },

  CS_UNIONPVP_MAIN2(ask, visit) {
    const at = fighting(visit, ask.act_id)
    if (typeof at === 'string') return { state: ENTRIES[at] }
    const { run, war } = at
    // One list within its hours is enough to enter, and so is the boss. Whether the list she then
    // picks may be fought is tested again in why_no_duel.
    const open = Object.values(war.rivals).some(({ hours }) => is_hour(visit, hours))
    if (!open && !(war.boss && is_hour(visit, war.boss.hours))) return { state: war_entry.resting }
    if (war.act === guild_war.hysz) supply(visit)
    const list = list_of(visit, at, ask)
    // Has to come before told_rivals, so that the answer shows the list as it is after renewal.
    renew_beaten(run, war, list)
    season_visits(run).been = true
    return { state: war_entry.open, pvp_data: told_rivals(visit, run, war, list), ...told_guilds(visit, at) }
  },

  CS_UNIONPVP_APPLY({ act_id }, visit) {
    const war = GUILD_WARS.get(Number(act_id))
    const run = war && act_run(visit, war.act)
    const guild = guild_of(visit)
    if (!run) return { state: sign_up.closed }
    if (!guild) return { state: sign_up.no_member }
    // Signing up ends at the very second the run starts. After that the answer depends on whether
    // the run still goes on.
    if (visit.now >= run.start) return { state: run.running ? sign_up.begun : sign_up.over }
    if (!is_manager(office_of(guild, visit.player))) return { state: sign_up.no_right }
    if (takes_part(guild, visit, run)) return { state: sign_up.twice }
    if (members(visit.world, guild).length < SIGN_UP.members) return { state: sign_up.too_few }
    // The mark is made on the guild's effort and not on the player, so one manager signs up for
    // all.
    effort(guild, visit, run).signed = true
    return { state: sign_up.done }
  },

  CS_UNIONPVP_ENTRY(_, visit) {
    const guild = guild_of(visit)
    return { union_pp_num: guild ? puppet_fighters(guild, visit) : 0 }
  },

  CS_UNIONPVP_TW({ act_id, type }, visit) {
    const at = fighting(visit, act_id)
    // Tested before the result of fighting, so a newcomer hears this reason even if the guild is
    // not in the war.
    if (joined_today(visit)) return { state: war_meal.joined_today }
    if (typeof at === 'string') return { state: war_meal.not_listed }
    const { guild, run, war } = at
    const hours = war.rivals[war_list.raising]?.hours
    if (!hours || !is_hour(visit, hours)) return { state: war_meal.resting }
    const { meals } = today(visit)
    const left = vip_limit(visit.player, 'hysz_free_feed') - (meals[war.act] ?? 0)
    if (left < 1) return { state: war_meal.enough }
    let num = 0
    // Food is taken piece by piece until the wish is met or the store is empty. If she may still
    // feed 5 times but has 3 pieces, a request for all feeds 3 and succeeds. Only when not one
    // could be taken is it refused.
    while (num < (Number(type) ? left : 1) && take(visit, item(FOOD))) num++
    if (!num) return { state: war_meal.too_few }
    meals[war.act] = (meals[war.act] ?? 0) + num
    give_exp(guild, visit, run, 'fed', num * meal_exp())
    return {
      state: war_meal.done,
      user_today_feed_num: meals[war.act] ?? 0,
      cost_num: num,
      beast_exp: beast_exp(guild, visit, run, 'fed'),
    }
  },

  CS_UNIONPVP_TWLIST({ act_id, is_develop }, visit) {
    const war = GUILD_WARS.get(Number(act_id))
    const run = war && act_run(visit, war.act)
    const guild = guild_of(visit)
    if (!run || !guild) return { state: keepers_list.no_member }
    const kind = Number(is_develop) ? 'taught' : 'fed'
    const own = members(visit.world, guild)
    // Contributors who have left the guild are added from the effort, and ids that lead to no
    // player drop out. The set and the includes test compare player objects, so both sources have
    // to yield the same object for one player.
    const helpers = Object.keys(effort(guild, visit, run)[kind]).flatMap((id) => player_of(visit.world, id) ?? [])
    const keepers = [...new Set([...own, ...helpers])].map((player) => ({
      ...portrait(player),
      position: office_of(guild, player),
      ...(!own.includes(player) && { state: LEFT }),
      feed_num: given_by(guild, visit, run, player, kind),
    }))
    return { state: keepers_list.told, userFeedList: keepers.filter(({ feed_num }) => feed_num > 0) }
  },

  CS_UNIONPVP_SX(ask, visit) {
    const at = fighting(visit, ask.act_id)
    if (typeof at === 'string') return { state: at === 'closed' ? war_renewal.over : war_renewal.not_listed }
    const { run, war } = at
    const list = list_of(visit, at, ask)
    const rules = war.rivals[list]
    if (!rules || !is_hour(visit, rules.hours)) return { state: war_renewal.too_early }
    const { renewed } = today(visit)
    const count = counted(war, list)
    const made = renewed[count] ?? 0
    // A list with limited tries cannot be renewed while some are left, which keeps her from
    // passing over opponents at will.
    if (rules.tries && has_tries(visit, run, war, list)) return { state: war_renewal.too_early }
    // The price depends on how many renewals were made today and how many are free to her. Lists
    // without a free rule cost nothing, and a price of 0 skips the payment.
    const price = rules.free ? renewal_price(rules, made, vip_limit(visit.player, rules.free)) : 0
    if (price && !take(visit, [zijin(price)])) return { state: war_renewal.too_poor }
    // Counted and redrawn only once the price is paid, and before told_rivals, which has to show
    // the new list.
    renewed[count] = made + 1
    renew_list(run, list)
    return {
      state: war_renewal.done,
      data: told_rivals(visit, run, war, list),
      pvp_refresh_data: { num: renewed[count] ?? 0 },
    }
  },

  CS_UNIONPVP_INFO(ask, visit) {
    const at = fighting(visit, ask.act_id)
    if (typeof at === 'string') return { state: war_duel.over }
    const { run, war } = at
    const list = list_of(visit, at, ask)
    const rival = rivals_in(visit, run, war, list).find(({ to_id }) => to_id === Number(ask.to_id))
    const refusal = why_no_duel(visit, at, list, rival)
    const other = rival && player_of(visit.world, rival.to_id)
    // A rival can be in the list while the player behind it is not found. Then there is no refusal
    // code, and 'gone' is sent.
    if (refusal !== undefined || !other) return { state: refusal ?? war_duel.gone }
    // The try is spent when the duel begins, so one that is left without a report still counts.
    // The grant is filed under the rival's id, although the request named the opponent by to_id.
    count_duel(visit, run, war, list)
    duels.grant(visit.player, rival.id, { act: war.act, list })
    const gh_awake_data = awakenings({ ...visit, player: other }, ...helpers_of(war))
    return { state: war_duel.done, combatData: { ...combat(other, war.team), gh_awake_data } }
  },

  /** The power of a lineup is reckoned here when somebody asks for it. */
  CS_UNIONPVP_TEAM: () => ({}),
  CS_UNIONPVP_FIGHTJS: settle,

  CS_UNIONPVP_RELEASE({ act_id }, visit) {
    const at = fighting(visit, act_id)
    if (typeof at === 'string' || at.war.act !== guild_war.xzjj) return { state: war_release.bad }
    const { run, war } = at
    const own = kept(run)
    // Captives are needed to reach the boss, so they can be let go only after today's fight with
    // it. As why_no_duel refuses xzjj duels after that fight, no new ones are caught until the
    // next day.
    if (!today(visit).boss[war.act]) return { state: war_release.too_early }
    if (!own.captives.length) return { state: war_release.nobody }
    // The count of supporting heroes is taken once and holds for every ransom in this release.
    const supports = support_count(awakenings(visit, ...helpers_of(war)), war.support)
    const left = own.captives.flatMap((captive) => give(visit, ransom(supports, captive), 'add'))
    own.captives = []
    return { state: war_release.done, awards: left }
  },

  CS_UNIONPVP_RANK({ act_id }, visit) {
    const { user_rank = [], gh_rank = [], damage_rank = [], own = {}, likeNum = {} } = arena_lists(visit, act_id)
    return {
      state: war_ranking.told,
      personalListMsg: user_rank,
      familyListMsg: gh_rank,
      damageListMsg: damage_rank,
      own,
      likeNum,
    }
  },

  CS_UNIONPVP_ZAN(ask, visit) {
    if (Number(ask.type) === HALL) return like_in_hall(visit, ask)
    return like_in_season(visit, ask, war_like)
  },

  CS_UNIONPVP_ZB({ act_id, type }, visit) {
    const run = act_run(visit, act_id)
    if (!run) return { data: [] }
    // Any type but the guild's falls back to her own battles.
    const own = Number(type) !== war_log.guild
    return { data: own ? told_fights(visit, log_of(visit, run)) : mates_fights(visit, run) }
  },

  CS_UNIONPVP_ZBXQ({ act_id, id }, visit) {
    const run = act_run(visit, act_id)
    if (!run) return { state: kept_fight.gone }
    // A battle shown in the guild's list may belong to a mate, so her own log and those of all
    // mates are joined before the search by id.
    const logs = [visit.player, ...mates(visit)].map((player) => log_of({ ...visit, player }, run))
    return stored_fight({ fights: logs.flatMap(({ fights }) => fights) }, id)
  },
}

/** Her guild fights, and she has not looked since that season began. All seasons share the dot, which goes out in any of them. */
export const dots: Dots = {
  [SEASON_DOT]: (visit) =>
    SEASONS.some((act) => {
      const at = fighting(visit, act)
      return typeof at !== 'string' && !is_seen_since(at.run.start, SEASON_DOT, visit)
    }),
}
