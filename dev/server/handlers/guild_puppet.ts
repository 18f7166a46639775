/** What a member does with the puppet of her guild, and what sugar buys. */

import { get_puppet_jifen } from '#core/battle/puppet_points'
import { generator } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { error_code } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { puppet_day, ranking_look } from '#guild/state/outcomes'
import {
  drop,
  feat_standing,
  feeding,
  HERO_BONUS,
  puppet_award,
  puppet_claim,
  puppet_claims,
  puppet_day_claim,
  puppet_fight,
  puppet_guild_claim,
  type SugarWare,
  TRIES,
} from '#guild/state/puppet/rules'
import { dealt_by, dealt_by_all, strike } from '../bosses'
import { claim } from '../claims'
import { DAY, daily, day_of, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { guild_places } from '../guild_places'
import { DAWN, type Guild, guild_of, joined_today, members } from '../guilds'
import {
  DAYS,
  day_of_puppet,
  day_places,
  fed_by,
  feed,
  fights_of_all,
  pot,
  pot_percent,
  week_damage,
  week_places,
  weekday,
} from '../puppets'
import { repeat_best } from '../repeats'
import { rows } from '../rows'
import { is_resting, was_resting } from '../trials'
import { corner, type Player } from '../World'
import { sell } from '../wares'
import { bag } from './bag'
import { hero_of } from './heroes'
import { purse } from './purse'

/**
 * Handed to `guild_places` as the size of the ranking.
 */
const GUILDS = 10
const HELPERS = 3
/** Coins of the guild for each point of experience in the pot. */
const COINS = 2

/** What sugar and badges buy, how good her best fight has to be, and how often each week. */
const WARES: readonly Omit<SugarWare, 'has_exchange_num'>[] = [
  { cost: '4#86201#10', award: '4#1001#2', damage: 0, num: 5 },
  { cost: '4#86203#10', award: '4#1003#2', damage: 0, num: 5 },
  { cost: '4#86202#8', award: '4#617#20', damage: 5, num: 5 },
  { cost: '4#86204#8', award: '4#1095#2', damage: 10, num: 3 },
  { cost: '4#86200#15', award: '4#974#1', damage: 20, num: 3 },
  { cost: '4#86200#8|4#86204#10', award: '4#965#5', damage: 50, num: 2 },
  { cost: '4#86200#12|4#86202#20', award: '4#1048#25', damage: 100, num: 1 },
]

/**
 * Her best damage, with the bonuses in it. It does not start anew with the week, and it opens the
 * wares and feeds the repeated fights.
 */
const best = corner('puppet', () => ({ damage: 0 }))
const claims = daily('puppet_today', () => ({ claimed: [] as number[] }), DAWN)
/**
 * What she did in one week, where `week` tells which. Read it through `this_week`, or last week's
 * claims and purchases would still count.
 */
const kept = corner('puppet_week', () => ({
  week: 0,
  days: [] as number[],
  guild: false,
  bought: {} as Record<number, number>,
  /** Sugar that she has put into the pot, by its kind. */
  fed: {} as Record<number, number>,
}))

/**
 * There is no timer that clears the week: the first read in a new week does it. The record is
 * changed in place, so callers can write to what they get and it is kept.
 */
function this_week(visit: Visit) {
  const own = kept(visit.player)
  const week = week_start(visit, DAWN)
  if (own.week !== week) {
    own.week = week
    own.days = []
    own.guild = false
    own.bought = {}
    own.fed = {}
  }
  return own
}

/** The achievements that she has claimed. A Sunday still has the fights of Saturday, and so their claims. */
const claimed = (visit: Visit): number[] =>
  claims({ player: visit.player, now: Math.min(visit.now, week_start(visit, DAWN) + DAYS * DAY - 1) }).claimed

/** Three heroes, others each day. */
function helpers(visit: Visit) {
  // Copied because `splice` takes the drawn heroes out. So no hero is drawn twice, and the table
  // itself stays whole.
  const heroes = [...rows('WL_BUFF')]
  // The day is the seed, so players on the same day get the same heroes, and the bonus in a fight
  // fits the heroes shown in `CS_UNIONPP_MAIN`.
  const next = generator(day_of(visit, DAWN))
  return Array.from({ length: HELPERS }).flatMap(() => heroes.splice(Math.floor(next() * heroes.length), 1))
}

/**
 * The cap keeps the last day of fighting in view once it is over: on a Sunday, weekday 7, this is
 * still Saturday.
 */
const struggle_today = (guild: Guild, visit: Visit) => day_of_puppet(guild, visit, Math.min(DAYS, weekday(visit)))

/** What is left to her, and to the guild. */
function fights_left(guild: Guild, visit: Visit) {
  const struggle = struggle_today(guild, visit)
  // Someone who has not fought that day has no entry, which counts as no fights.
  const own = struggle.blows.dealt[visit.player.user_id]?.times ?? 0
  // Her own tries and the guild's common ones are separate limits, and a fight needs both. The
  // guild's number never goes below 0.
  return { num: TRIES - own, gh_res: Math.max(0, OZ_COMMON.UNIONPP_ALLTRIALNUM - fights_of_all(struggle)) }
}

/** Her places on the days that are over. */
const day_ranks = (guild: Guild, visit: Visit): number[] =>
  Array.from({ length: weekday(visit) - 1 }, (_, place) => {
    // Place 0 of the list is day 1. On weekday 3 there are two entries, for days 1 and 2; on
    // weekday 1 there are none. A day without a place for her gives 0.
    const places = day_places(day_of_puppet(guild, visit, place + 1))
    return places.findIndex(({ user_id }) => Number(user_id) === visit.player.user_id) + 1
  })

/**
 * Ordered by the damage of the week. The same list is shown to the members and used for the
 * guild's award, so both agree.
 */
const guild_ranking = (guild: Guild, visit: Visit) =>
  guild_places(visit, guild, (each) => week_damage(each, visit), GUILDS)

/** Only when the week's fights are over. */
const guild_rank = (guild: Guild, visit: Visit): number =>
  weekday(visit) > DAYS ? (guild_ranking(guild, visit).find(({ id }) => id === guild.id)?.rank ?? 0) : 0

/**
 * One fight: her blow is booked, the deed counted and the award given. The award follows from the
 * points of this one fight, not from her sum for the day.
 */
function settle(visit: Visit, guild: Guild, damage: number) {
  strike(struggle_today(guild, visit), visit.player, damage, Infinity)
  deed(visit, 'jz_pp')
  return give(visit, puppet_award(rows('GHTRIALPUPPETDROP'), drop.fight, get_puppet_jifen(damage)), 'add')
}

/** The achievements of a kind, or one of them. */
function claim_feats(visit: Visit, guild: Guild, { type, id }: { type?: number; id?: number }) {
  // Measured by the fights of the day that `struggle_today` gives, so the sums of guild and member
  // both belong to a single day.
  const struggle = struggle_today(guild, visit)
  const now = {
    gh_damage: get_puppet_jifen(dealt_by_all(struggle)),
    all_trial_num: fights_of_all(struggle),
    personal_all_num: struggle.blows.dealt[visit.player.user_id]?.times ?? 0,
  }
  // A type of 0, a missing one or NaN lets all kinds through, and `claim` may then take from the
  // whole list. Each row is joined with how far it is reached.
  const list = rows('GHTRIALPUPPETACHIEVE')
    .filter((row) => !type || row.type === type)
    .map((row) => ({ ...row, ...feat_standing(row, now) }))
  return claim(visit, list, claimed(visit), id)
}

/**
 * Raw damage; the replies here divide it by `WLM_DMG` before showing it.
 */
export const best_against_puppet = (player: Player): number => best(player).damage

/** Sugar that she has given sweetens the guild's pot, and earns her guild coins. */
function sweeten(guild: Guild, visit: Visit, { equip_id, exp }: Row<'GHTLSUPPLY'>, num: number): void {
  // The caller must have taken the sugar already. With 5 points each, 4 pieces add 20 to the pot
  // and 40 coins to her purse.
  feed(guild, visit, exp * num)
  const { fed } = this_week(visit)
  // Counted by kind for the week, so that `CS_UNIONPP_MAIN` can show what she gave.
  fed[equip_id] = (fed[equip_id] ?? 0) + num
  const own = purse(visit.player)
  own[itemtype.JIAZU] = (own[itemtype.JIAZU] ?? 0) + COINS * exp * num
}

export const handlers: Handlers = {
  CS_UNIONPP_MAIN(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: ranking_look.no_member }
    const struggle = struggle_today(guild, visit)
    const { num, gh_res } = fights_left(guild, visit)
    const own = this_week(visit)
    // Days are counted from 0 for the client: claims for days 1 and 3 become `{ 0: 1, 2: 1 }`.
    // Damage to the puppet is shown as points, but her best fight in units of `WLM_DMG`.
    return {
      state: ranking_look.told,
      hero_id: helpers(visit).map(({ id }) => id),
      num_res: num,
      gh_res,
      personal_damage: get_puppet_jifen(dealt_by(struggle, visit.player)),
      gh_damage: get_puppet_jifen(dealt_by_all(struggle)),
      max_damage: best(visit.player).damage / OZ_COMMON.WLM_DMG,
      personal_all_num: TRIES - num,
      awards_lq: claimed(visit),
      has_lq: Object.fromEntries(own.days.map((day) => [day - 1, 1])),
      rank_lq: Number(own.guild),
      donate_sum: pot(guild, visit),
      donate_data: Object.entries(own.fed).map(([item_id, num]) => ({ item_id: Number(item_id), num })),
    }
  },

  CS_UNIONPP_FIGHT({ type, damage }, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: puppet_fight.no_member }
    // Type 0 or none reports a fight she has fought; other types repeat her best. The two are held
    // to different checks of the resting time.
    if (Number(type) ? is_resting(visit) : was_resting(visit)) return { state: puppet_fight.closed }
    if (joined_today(visit)) return { state: puppet_fight.joined_today }
    const { num, gh_res } = fights_left(guild, visit)
    if (num < 1) return { state: puppet_fight.no_tries }
    if (gh_res < 1) return { state: puppet_fight.guild_tired }
    const own = best(visit.player)
    const way = Number(type ?? 0)
    // Percent from the guild's pot, and `HERO_BONUS` for each of today's helpers that she owns.
    const more =
      pot_percent(guild, visit) +
      HERO_BONUS * helpers(visit).filter(({ hero_id: mid }) => hero_of(visit.player, { mid })).length
    // With 20 percent more, 1001 becomes 1201, rounded down. A repeat uses her best as it is,
    // because the bonus was already in it when it was stored.
    const dealt = way ? own.damage : Math.floor(Number(damage) * (1 + more / 100))
    // Missing or unreadable damage becomes NaN and ends here, before a blow is booked.
    if (!Number.isFinite(dealt)) return { state: puppet_fight.invalid }
    // Type 2 uses up all tries at once, as far as the guild's also last: 3 of her own and 2 of the
    // guild make 2 fights. Other types make one.
    const left = way === 2 ? Math.min(num, gh_res) : 1
    const fights = repeat_best({ damage: dealt, left, settle: () => settle(visit, guild, dealt) })
    if (fights.outcome !== 'done') return { state: puppet_fight.invalid }
    // Raised only after the fights went through, and never lowered.
    own.damage = Math.max(own.damage, dealt)
    // What is left is counted again, since `num` and `gh_res` from above are from before the
    // fights.
    return {
      state: puppet_fight.done,
      type: way,
      ...fights_left(guild, visit),
      damage: dealt / OZ_COMMON.WLM_DMG,
      awards_show: fights.won,
    }
  },

  CS_UNIONPP_AWARD_LQ({ id }, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: puppet_claim.no_member }
    // Goes by the id alone, without a type, so the achievement may be of any kind.
    const { outcome } = claim_feats(visit, guild, { id: Number(id) })
    return { state: puppet_claim[outcome], id: Number(id) }
  },

  CS_UNIONPP_AWARD_YJLQ({ type }, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: puppet_claims.no_member }
    // Takes what can be claimed of the kind asked. If nothing was, the empty list decides the
    // answer, not the outcome.
    const { ids } = claim_feats(visit, guild, { type: Number(type) })
    return ids.length ? { state: puppet_claims.done, lq: ids } : { state: puppet_claims.nothing }
  },

  CS_UNIONPP_MYRANK({ weekday: day }, visit) {
    const guild = guild_of(visit)
    // Days to come are not known yet, and after the last day of fighting the cap holds. NaN fails
    // both comparisons.
    const known = Number(day) >= 1 && Number(day) <= Math.min(DAYS, weekday(visit))
    if (!guild) return { state: puppet_day.no_member }
    if (!known) return { state: puppet_day.empty }
    const struggle = day_of_puppet(guild, visit, Number(day))
    const data = day_places(struggle)
    // Taken from the full list of the day; without a place there, her rank and damage are shown as
    // 0.
    const own = data.find(({ user_id }) => Number(user_id) === visit.player.user_id)
    return {
      state: puppet_day.told,
      weekday: Number(day),
      data,
      gh_today_num: fights_of_all(struggle),
      my_rank: own?.rank ?? 0,
      my_damage: own?.damage ?? 0,
    }
  },

  CS_UNIONPP_XQING(_, visit) {
    const guild = guild_of(visit)
    return guild ? { state: ranking_look.told, data: week_places(guild, visit) } : { state: ranking_look.no_member }
  },

  CS_UNIONPP_GHRANK(_, visit) {
    const guild = guild_of(visit)
    return guild ? { state: ranking_look.told, data: guild_ranking(guild, visit) } : { state: ranking_look.no_member }
  },

  CS_UNIONPP_MYRANK_LQ({ weekday: day }, visit) {
    const guild = guild_of(visit)
    const own = this_week(visit)
    if (!guild) return { state: puppet_day_claim.no_member }
    // `day_ranks` holds only days that are over. Today, a day to come and a wrong number give
    // undefined, and a day without a place gives 0; all of them are answered with `no_place`.
    const place = day_ranks(guild, visit)[Number(day) - 1]
    if (!place) return { state: puppet_day_claim.no_place }
    if (own.days.includes(Number(day))) return { state: puppet_day_claim.twice }
    // Noted before the award is given. The list is emptied with the new week, so each day can be
    // claimed once a week.
    own.days.push(Number(day))
    give(visit, puppet_award(rows('GHTRIALPUPPETDROP'), drop.member, place))
    return { state: puppet_day_claim.done, weekday: Number(day) }
  },

  CS_UNIONPP_GHRANK_LQ(_, visit) {
    const guild = guild_of(visit)
    const own = this_week(visit)
    if (!guild) return { state: puppet_guild_claim.no_member }
    // 0 while the week's fights go on, and also if the guild is not in the ranking afterwards;
    // both are answered with `early`.
    const place = guild_rank(guild, visit)
    if (!place) return { state: puppet_guild_claim.early }
    if (own.guild) return { state: puppet_guild_claim.twice }
    // Kept for each member: all of them can claim the guild's award, each once a week.
    own.guild = true
    give(visit, puppet_award(rows('GHTRIALPUPPETDROP'), drop.guild, place))
    return { state: puppet_guild_claim.done }
  },

  CS_UNIONTL_SUGAR_JX({ item_id, num }, visit) {
    const guild = guild_of(visit)
    const row = rows('GHTLSUPPLY').find(({ equip_id }) => equip_id === Number(item_id))
    if (!guild || !row) return { state: feeding.bad }
    if (joined_today(visit)) return { state: feeding.joined_today }
    // The cost is written for one piece and `num` is handed over beside it. Nothing reaches the
    // pot unless this succeeds.
    if (!take(visit, `${itemtype.ITEM}#${row.equip_id}#1`, num)) return { state: feeding.too_few }
    sweeten(guild, visit, row, Number(num))
    // `cost_num` is what is left in her bag, `num` what she gave.
    return {
      state: feeding.done,
      item_id: row.equip_id,
      cost_num: bag(visit.player)[row.equip_id] ?? 0,
      num: Number(num),
      jiazubi: purse(visit.player)[itemtype.JIAZU] ?? 0,
    }
  },

  CS_UNIONTL_SUGAR_FEED(_, visit) {
    const guild = guild_of(visit)
    // Noted before anything is taken, because the reply still needs the amounts once the bag is
    // empty. Kinds she has none of are left out.
    const owned = rows('GHTLSUPPLY').flatMap((row) => {
      const num = bag(visit.player)[row.equip_id] ?? 0
      return num ? { row, num } : []
    })
    if (!guild || joined_today(visit) || !owned.length) return { state: error_code.refused }
    // Each kind is taken whole and then booked, in the same way as a single gift.
    for (const { row, num } of owned) {
      take(visit, `${itemtype.ITEM}#${row.equip_id}#1`, num)
      sweeten(guild, visit, row, num)
    }
    // `addExp` is the sum over all kinds: 3 pieces of 10 points and 2 of 20 make 70.
    return {
      state: error_code.done,
      need: owned.map(({ row, num }) => ({ type: itemtype.ITEM, id: row.equip_id, shuliang: num })),
      jiazubi: purse(visit.player)[itemtype.JIAZU] ?? 0,
      addExp: owned.reduce((sum, { row, num }) => sum + row.exp * num, 0),
    }
  },

  CS_UNIONTL_SUGAR_DHINFO(_, visit) {
    const { bought } = this_week(visit)
    if (!guild_of(visit)) return { state: error_code.refused }
    // A ware's id is its place in `WARES`, and `bought` is kept by that id. Changing the order of
    // the list would move this week's purchases to other wares.
    return {
      state: error_code.done,
      datas: WARES.map((ware, id) => ({ ...ware, has_exchange_num: bought[id] ?? 0 })),
      damage: best(visit.player).damage / OZ_COMMON.WLM_DMG,
    }
  },

  CS_UNIONTL_SUGAR_DH({ id, num }, visit) {
    // An id outside the list, or one that is no number, finds no ware and is refused as locked.
    const ware = WARES[Number(id)]
    // The wares name damage in units of `WLM_DMG`, while her best is stored raw. A ware with 5
    // opens at 5 times that unit; one with 0 is open from the start.
    const locked = !ware || ware.damage * OZ_COMMON.WLM_DMG > best(visit.player).damage
    if (!guild_of(visit) || locked) return { state: error_code.refused }
    const goods = { id: Number(id), cost: ware.cost, award: ware.award, limit: ware.num }
    // The purchases handed over are those of this week, which makes the limit a weekly one.
    const { outcome } = sell(visit, goods, num, this_week(visit).bought)
    if (outcome !== 'done') return { state: error_code.refused }
    // The cost is for one, so it is multiplied for the reply: `4#86201#10` bought twice shows 20.
    // A cost of two parts gives two entries.
    const need = awards
      .get_award(ware.cost)
      .map(({ type, id: item, num: each }) => ({ type, id: item, shuliang: each * Number(num) }))
    return { state: error_code.done, need, id: Number(id), num: Number(num) }
  },

  CS_UNIONTL_SUGAR_PH(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: ranking_look.no_member }
    // Covers those who are members now, in the order of the members; nothing is sorted here.
    const data = members(visit.world, guild).map((player) => ({
      user_id: player.user_id,
      donate: fed_by(guild, visit, player),
      time: 0,
    }))
    // Members who gave nothing are left out, so the list can be empty.
    return { state: ranking_look.told, data: data.filter(({ donate }) => donate > 0) }
  },
}
