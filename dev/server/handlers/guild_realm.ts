/** The secret realm of a guild, and what its two special bosses leave. */

import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { support_count } from '#core/tools/support'
import { tier_of } from '#core/tools/tier_of'
import { REALM_GIFTS } from '#guild/state/gifts/channels'
import { is_manager } from '#guild/state/offices'
import { guild_look, ranking_look } from '#guild/state/outcomes'
import {
  check_special_mj,
  heroes_of,
  key_purchase,
  type RealmStage,
  realm_claim,
  realm_exchange,
  realm_fight,
  realm_opening,
  SPECIAL_STAGES,
  STARS_OF_GUILD,
  STARS_OF_HERO,
  standing_of,
  support_percent,
} from '#guild/state/realm/rules'
import { by_damage } from '../bosses'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { portrait } from '../faces'
import { add_gifts, gifts_wait } from '../gifts'
import { give, lacking, multiplied, owned, take } from '../give'
import { guild_places } from '../guild_places'
import { DAWN, type Guild, guild_of, joined_today, members, office_of, track_percent } from '../guilds'
import {
  best_blow,
  counts,
  deeds_with,
  life_of,
  open_boss,
  open_now,
  opened_today,
  realm_stage,
  strike_boss,
  supports_of,
  told_boss,
  weekly_damage,
} from '../realms'
import { repeat_best } from '../repeats'
import { stars_of } from '../rivals'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'
import { count_tries, ration, tries_bought } from './tries'

// Answers the requests about the guild's special bosses, where a manager opens a stage, members
// fight it with keys and then claim achievements, trade and compare ranks. What the guild shares,
// such as open bosses, their life and the weekly damage, is reached through the realms module,
// while each player's own corner keeps her best damage by stage and her claimed ids. A fight
// passes its checks, pays, collects awards, and then raises her best and strikes the boss. Sweeps
// and the guild tasks read that best later, so it must hold damage with the guild's bonuses
// already in it.
add_gifts(REALM_GIFTS)

export const dots: Dots = {
  [REALM_GIFTS.dot]: (visit) => gifts_wait(visit, REALM_GIFTS),
}

/** What the guild has built raises what its members deal here. */
const TRACK = 5
/**
 * The longest rankings told: the members' list is cut after its places are numbered, the guilds'
 * limit goes along to guild_places.
 */
const PLACES = { members: 50, guilds: 10 }

/** Her best damage by stage, and the achievements that she has claimed. */
const own_realm = corner('realm', () => ({ best: {} as Record<number, number>, claimed: [] as number[] }))

/**
 * One function serves both the ration and the check in CS_UNIONMJ_BUYMJYS, so that the limit shown
 * and the limit enforced cannot drift apart.
 */
const keys_a_day = ({ player }: Visit): number => vip_limit(player, 'secret_key')
ration(OZ_ITEM.mjys, { limit: keys_a_day, dawn: DAWN })

/** The members' stars of the heroes that count for the special bosses. */
function awakenings({ world }: Visit, guild: Guild): Record<string, Record<string, number>> {
  // Covers the heroes of every special stage at once, because helps reads the same table and picks
  // the heroes of its one stage from it.
  const heroes = SPECIAL_STAGES.flatMap(heroes_of)
  return Object.fromEntries(
    members(world, guild).map((member) => [
      member.user_id,
      Object.fromEntries(heroes.map((hero) => [hero, stars_of(member, hero)])),
    ]),
  )
}

/** How often the guild's heroes help against that boss. */
function helps(visit: Visit, guild: Guild, stage: number): number {
  // Flattens the table into one star count per member and hero, with 0 for a hero that the table
  // lacks. Two members with two heroes each give four entries, such as [3, 0, 5, 2].
  const stars = Object.values(awakenings(visit, guild)).flatMap((own) => heroes_of(stage).map((hero) => own[hero] ?? 0))
  // The position serves as key, here { 0: 3, 1: 0, 2: 5, 3: 2 }. Keyed by hero id, the members'
  // entries would overwrite one another.
  return support_count(Object.fromEntries(stars.entries()), STARS_OF_GUILD[stage])
}

/** What a fight brings by its damage. */
function spoils(stage: RealmStage, damage: number) {
  // When tier_of finds no tier for the damage, the stage's last row pays, so a blow beyond the
  // highest dps_max still earns something. This relies on the table listing the highest tier last.
  const tiers = rows('GHSECRETAWARDDPS').filter(({ gonghui_secret_id }) => gonghui_secret_id === stage.id)
  return awards.get_award((tier_of(tiers, damage, { below: 'dps_max' }) ?? tiers.at(-1))?.award)
}

/** What her own stars of the heroes add to each fight, by hero. */
function extras({ player }: Visit, stage: number) {
  // A row with a point gives that item and all of the extra items. Without one, the hero's place
  // picks a single extra item: the second hero has place 1 and gets slice(1, 2), the second thing.
  // A star count without a row adds nothing.
  return heroes_of(stage).flatMap((sc_id, place) => {
    const star = stars_of(player, sc_id)
    const row = rows('KFJJCCSJJ').find((each) => each.type === STARS_OF_HERO[stage] && each.star === star)
    if (!row) return []
    const more = awards.get_award(row.extra_item)
    const things = row.point ? [item(row.point, row.num), ...more] : more.slice(place, place + 1)
    return things.map((thing) => ({ ...thing, sc_id }))
  })
}

/** One fight that has been paid for. */
function settle(visit: Visit, stage: RealmStage, damage: number) {
  // Takes no keys itself, so call it once for each payment that went through. The fight's spoils
  // and the heroes' extras are given apart, because the reply lists them apart.
  const won = give(visit, spoils(stage, damage), 'add')
  const extra = extras(visit, stage.id)
  give(visit, extra, 'add')
  return { won, extra: extra.map(({ type, id, num, sc_id }) => ({ type, id, shuliang: num, sc_id })) }
}

/**
 * Gives the row itself, or undefined, and accepts the id as text or number.
 */
const has_row = (id: unknown) => rows('GHSECRETSHOP').find((row) => row.id === Number(id))

export const handlers: Handlers = {
  CS_UNIONMJ_MAIN(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: guild_look.no_member }
    const { best } = own_realm(visit.player)
    // max_damage comes from the guild's record and secret_damage_max from her own. Object keys are
    // text, hence the way back through Number for stage_id.
    return {
      state: guild_look.told,
      data: opened_today(guild, visit).map((boss) => told_boss(guild, visit, boss)),
      hasbuy: tries_bought(visit, OZ_ITEM.mjys),
      max_damage: best_blow(guild, visit),
      gh_awake_data: awakenings(visit, guild),
      secret_damage_max: Object.entries(best).map(([stage_id, damage]) => ({ stage_id: Number(stage_id), damage })),
    }
  },

  CS_UNIONMJ_KAIQI({ stage_id }, visit) {
    const guild = guild_of(visit)
    if (!guild || !is_manager(office_of(guild, visit.player))) return { state: realm_opening.no_right }
    // open_boss answers with an outcome number when it refuses and with the boss when it opens, so
    // the type alone tells the two apart.
    const opened = open_boss(guild, visit, stage_id)
    return typeof opened === 'number'
      ? { state: opened }
      : { state: realm_opening.done, data: told_boss(guild, visit, opened) }
  },

  CS_UNIONMJ_ACHIVE(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: guild_look.no_member }
    const told = opened_today(guild, visit).map((boss) => ({ ...boss, ...deeds_with(guild, visit, boss) }))
    // A has_battle of -1 marks a boss that is still untouched; otherwise it is the number of
    // members in the order, which also fills rank.
    return {
      state: guild_look.told,
      has_lq: own_realm(visit.player).claimed,
      my: told.flatMap(({ boss_id: stage_id, feats }) =>
        Object.entries(feats).map(([type, num]) => ({ stage_id, type: Number(type), num })),
      ),
      data: told.map(({ boss_id: stage_id, untouched, order, kills }) => ({
        stage_id,
        has_battle: untouched ? -1 : order.length,
        sum_kill: kills,
        rank: order.map((user_id) => ({ user_id })),
      })),
    }
  },

  CS_UNIONMJ_ACHIVELQ({ stage_id, key_id }, visit) {
    const guild = guild_of(visit)
    const stage = realm_stage(stage_id)
    if (!guild) return { state: realm_claim.no_member }
    if (!stage) return { state: realm_claim.bad }
    // Achievements count only while the boss is open. Without one, feats stays undefined and every
    // row is marked as not reached.
    const boss = open_now(guild, visit, stage.id)
    const feats = boss && deeds_with(guild, visit, boss)
    const list = rows('GHSECRETACHIEVEMENT')
      .filter(({ boss_id }) => boss_id === stage.id)
      .map((row) => ({ ...row, ...(feats ? standing_of(row, stage.HP, feats) : { reached: false }) }))
    // A key_id that is missing, 0 or not a number becomes undefined, which asks for no single
    // achievement; "7" becomes 7.
    const { outcome, ids } = claim(visit, list, own_realm(visit.player).claimed, Number(key_id) || undefined)
    const { done, twice, early, bad } = realm_claim
    return { state: { done, twice, early, bad }[outcome], stage_id: stage.id, key_id: ids }
  },

  /** A fight is reported when it is over, and takes its keys then. */
  CS_UNIONMJ_FIGHT_JS(ask, visit) {
    const guild = guild_of(visit)
    const stage = realm_stage(ask.stage_id)
    if (!guild) return { state: realm_fight.no_member }
    if (joined_today(visit)) return { state: realm_fight.joined_today }
    // An unknown stage and a stage without an open boss get the same answer. None of the refusals
    // down to the payment costs a key.
    const boss = stage && open_now(guild, visit, stage.id)
    if (!stage || !boss) return { state: realm_fight.unopened }
    if (!life_of(guild, visit, boss)) return { state: realm_fight.felled }
    if (visit.now > boss.end_time) return { state: realm_fight.over }
    const { best } = own_realm(visit.player)
    const swept = Number(ask.saodang) === 1
    // The two percentages are added before they are applied: 15 and 10 make 25, so a reported 1001
    // is booked as floor(1251.25) = 1251.
    const more = track_percent(guild, TRACK) + support_percent(supports_of(guild, visit, stage.id))
    const booked = Math.floor(Number(ask.damage) * (1 + more / 100))
    // A sweep ignores the reported damage and repeats her best, which already holds the bonuses of
    // its day; raising it again would let it grow with each sweep.
    const damage = swept ? (best[stage.id] ?? 0) : booked
    // Written as a negated comparison so that NaN, from damage that is no number, is refused as
    // well as negatives. The second test stops Infinity.
    if (!(damage >= 0) || !Number.isFinite(damage)) return { state: realm_fight.bad }
    const costs = awards.get_award(stage.cost_equip)
    // The scarcest cost decides: 7 of a thing that takes 2 and 5 of one that takes 1 allow min(3,
    // 5) = 3 fights.
    const left = Math.min(...costs.map((cost) => Math.floor(owned(visit, cost) / cost.num)))
    const pay = () => !lacking(visit, costs) && take(visit, costs)
    // Both ways end in the same form, an outcome and a list with one entry for each settled fight,
    // so the code below need not ask which it was.
    const fights = swept
      ? repeat_best({ damage, left, asked: ask.cishu, pay, settle: () => settle(visit, stage, damage) })
      : pay()
        ? { outcome: 'done' as const, won: [settle(visit, stage, damage)] }
        : { outcome: 'spent' as const }
    if (fights.outcome !== 'done') return { state: fights.outcome === 'spent' ? realm_fight.no_keys : realm_fight.bad }
    // Comes after the payment, so a refused fight never sets a best. A sweep cannot raise it.
    best[stage.id] = Math.max(best[stage.id] ?? 0, damage)
    const times = fights.won.length
    // The fight's counts go along only when she really fought; spreading false adds no field for a
    // sweep.
    strike_boss(guild, visit, boss, { damage, times, ...(!swept && { counted: counts(ask) }) })
    return {
      state: realm_fight.done,
      stage_id: stage.id,
      damage,
      res_hp: life_of(guild, visit, boss),
      saodang: Number(swept),
      cishu: times,
      awards_show: fights.won.map(({ won }) => won),
      awards_show_extra: fights.won.map(({ extra }) => extra),
    }
  },

  CS_UNIONMJ_BUYMJYS({ num }, visit) {
    const row = rows('GHSECRETEQUIP').find(({ equip_id }) => equip_id === OZ_ITEM.mjys)
    const count = Number(num)
    // Zero and negatives must stop here: with 3 bought, a count of -1 would make 2 and pass the
    // daily limit below.
    if (!row || !Number.isSafeInteger(count) || count < 1) return { state: key_purchase.bad }
    // All or nothing: with a limit of 5 and 3 bought, 2 more pass and 3 more are refused whole.
    // The try is counted only after the price is taken.
    if (tries_bought(visit, OZ_ITEM.mjys) + count > keys_a_day(visit)) return { state: key_purchase.enough_today }
    if (!take(visit, row.cost, count)) return { state: key_purchase.too_poor }
    count_tries(visit, OZ_ITEM.mjys, count)
    give(visit, item(OZ_ITEM.mjys, count))
    return { state: key_purchase.done }
  },

  CS_UNIONMJ_SFDH({ id, num }, visit) {
    const guild = guild_of(visit)
    const row = has_row(id)
    if (!guild || !row) return { state: realm_exchange.bad }
    // Two separate locks: the guild must have enough helping heroes against the row's boss, and
    // she herself enough stars of hero_id1. A row without hero_id1 skips the second.
    const few = row.hero_awake_ceng > helps(visit, guild, row.gonghui_secret_id)
    const dim = row.hero_id1 && row.hero_awake_star > stars_of(visit.player, row.hero_id1)
    if (few || dim) return { state: realm_exchange.locked }
    if (!take(visit, row.cost, num)) return { state: realm_exchange.too_few }
    give(visit, multiplied(row.award, Number(num)))
    return { state: realm_exchange.done, id: row.id, num: Number(num) }
  },

  /** The members by what they have dealt this week, or the guilds of all servers by what theirs have. */
  CS_UNIONMJ_SFRANK({ type, stage_id }, visit) {
    const guild = guild_of(visit)
    const stage = Number(stage_id)
    if (!guild || !check_special_mj(stage)) return { state: ranking_look.no_member }
    const damage_in = (each: Guild) => by_damage(weekly_damage(each, visit, stage))
    // A type of 0, or one that is missing or no number, asks for the members; anything else asks
    // for the guilds.
    if (!Number(type)) {
      const rank = damage_in(guild).map(({ player, damage }, place) => ({
        ...portrait(player),
        damage,
        rank: place + 1,
      }))
      return { state: ranking_look.told, type: 0, rank: rank.slice(0, PLACES.members) }
    }
    // Handed to guild_places as the measure of a guild: the sum of its members' damage at this
    // stage this week.
    const all = (each: Guild) => damage_in(each).reduce((sum, { damage }) => sum + damage, 0)
    return { state: ranking_look.told, type: 1, rank: guild_places(visit, guild, all, PLACES.guilds) }
  },
}

/** Her best blow against any boss of the realm. */
export const best_damage = (player: Player): number => Math.max(0, ...Object.values(own_realm(player).best))
