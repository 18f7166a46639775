/** The cooking feast. */

import { chance } from '#core/chance'
import { item, zijin } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { lingyao_team } from '#core/names/hero'
import type { Requests } from '#core/names/messages'
import type { Num, Said } from '#core/names/messages/fields'
import type { Cooking, FeastRecord, Guest } from '#core/names/messages/games'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { damage_awards, FIGHTS_A_DAY, tiers_reached } from '#games/state/feast/challenge_rules'
import { CHANNELS } from '#games/state/feast/gifts'
import {
  cooking,
  curing,
  eating,
  feast_claim,
  feast_entry,
  feast_list,
  inviting,
  masking,
  pot_unlocking,
  serving,
  shty_claim,
  shty_fight,
  speeding,
  spicing,
  steal_end,
  suggesting,
  unmasking,
} from '#games/state/feast/outcomes'
import {
  CHOOSY_VIP,
  dish_of,
  feast_feat,
  feast_note,
  feast_setting,
  feast_task,
  HOURS,
  ingredient_of,
  LOOT,
  MOST_INTIMATE,
  mask,
  NOTE_TABS,
  NOTES_A_PAGE,
  PLATES,
  POTS,
  plate_state,
  pot_price,
  recipes,
  setting,
  speed_price,
} from '#games/state/feast/rules'
import { FEAST_ACTS, FEASTS } from '#games/state/feast/variants'
import { believed_damage } from '../blows'
import { act_run, fought_in, type Held, type Run } from '../calendar'
import { type ClaimRow, claim } from '../claims'
import { day_of, day_start, HOUR } from '../daily'
import { deeds_during } from '../deeds'
import type { Handlers, Visit } from '../define'
import {
  dish_name,
  type Feast,
  feast_of,
  feast_today,
  lay_table,
  note,
  own_feast,
  rob,
  season_dish,
  serve,
  thing_name,
} from '../feasts'
import { befriended, entry_of, friends_of } from '../friendships'
import { add_gifts } from '../gifts'
import { give, multiplied, owned, take } from '../give'
import { payments } from '../ledger'
import type { Login } from '../logins'
import { everybody, player_of, shuffled } from '../others'
import { mail_prize } from '../prizes'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { repeat_best } from '../repeats'
import { rows } from '../rows'
import { settle_theft, theft_rules } from '../thefts'
import { find_tie } from '../ties'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { exchanges_told } from './exchange'

const PLACES = 50
/** The awards of a tier may come so many times over. */
const MOST_TIMES = 3
const BEST = 3000
/**
 * The setting for illness is in minutes, while moments are kept in seconds.
 */
const MINUTE = 60
/** So many players are suggested at once. */
const SUGGESTED = 10

/**
 * The start is part of the key, so a feast that comes again under the same id begins with a
 * ranking of its own. Her present points go along with each look.
 */
const ranked = (visit: Visit, run: Held) =>
  ranking(visit, `feast ${run.id} ${run.start}`, own_feast(visit, run).point, {
    places: PLACES,
    best: BEST,
    during: run,
  })

const FEAST = {
  kind: acty_type.xianshi,
  days: 7,
  level: 10,
  // Mails her a prize by her own place, out of the tiers of this act alone.
  settle(visit: Visit, run: Held) {
    const tiers = rows('ACTY146_RANK').filter(({ act_id }) => act_id === run.act_id)
    mail_prize(visit.player, run.name, ranked(visit, run).own.rank, tiers)
  },
}

export const runs: Run[] = [
  { ...FEAST, act_id: 234, name: '尝春宴', text: '灶火一生，满城都来串门', banner: 7 },
  { ...FEAST, act_id: 245, name: '荷风宴', text: '荷叶当盘子，吃完还能当伞', banner: 7, poster: true },
  { ...FEAST, act_id: 256, name: '围炉宴', text: '请客的人最忙，也最高兴', banner: 7, usual: 'open', poster: true },
]

type Limit = 'act_zxsy_eat_limit' | 'act_zxsy_tc_limit' | 'act_zxsy_bt_limit' | 'act_zxsy_cook_limit'

/**
 * With a limit of 5 and 7 used this gives 0, not -2. Callers test the result as a truth value, so
 * 0 means that nothing is left.
 */
const left = (player: Player, column: Limit, used: number): number => Math.max(0, vip_limit(player, column) - used)

/** The feast of that act, or without one the feast that is listed. */
function feast_run(visit: Visit, act: Num): Held | undefined {
  // An act of 0, none, or one that is no number means any feast; a number that isn't a feast's is
  // filtered out on the next line and finds nothing.
  const acts = Number(act) ? [Number(act)] : FEAST_ACTS
  return acts.filter((each) => FEAST_ACTS.includes(each)).flatMap((each) => act_run(visit, each) ?? [])[0]
}

/**
 * Stricter than feast_run, which also finds a feast that is listed but not in progress. What goes
 * on between players asks here; what stays hers after the end asks feast_run.
 */
const running = (visit: Visit, act: Num): Held | undefined => {
  const run = feast_run(visit, act)
  return run?.running ? run : undefined
}

/**
 * The field ill holds the moment when the illness ends, so at that very moment she is well again.
 */
const is_ill = ({ ill }: Feast, { now }: Visit): boolean => ill > now

/**
 * Puts the feast into the client's field names. The table stands as long as until lies ahead,
 * which k_type tells as 1.
 */
const record_of = (own: Feast, { now }: Visit): FeastRecord => ({
  point: own.point,
  k_type: Number(own.until > now),
  type_time: own.until,
  pot_num: own.pots,
  is_friend: own.friends_only,
  is_qinmi: own.qinmi,
  ann_open: Number(own.masked),
})

const illness = (own: Feast, visit: Visit) => ({ is_ill: Number(is_ill(own, visit)), time: own.ill })

/**
 * A feat that hasn't been counted yet starts from 0. Points have no counter here; feat_counts
 * takes them from the feast itself.
 */
function count(own: Feast, feat: feast_feat): void {
  own.feats[feat] = (own.feats[feat] ?? 0) + 1
}

type Paid = ReturnType<typeof payments>
/**
 * Two payments on one day make one day.
 */
const paid_days = (paid: Paid): number => new Set(paid.map(({ time }) => day_of({ now: time }))).size
const sum_of = (paid: Paid): number => paid.reduce((sum, { num }) => sum + num, 0)

/** How far tasks of each kind have come. */
function task_counts(visit: Visit, run: Held, own: Feast): Record<feast_task, number> {
  const { player } = visit
  // Payments and deeds count from this run alone, whereas the VIP level is what she has now.
  const paid = payments(player, run)
  return {
    [feast_task.visits]: own.days.length,
    [feast_task.paid_days]: paid_days(paid),
    [feast_task.vip]: profile(player).user_vip,
    [feast_task.battles]: deeds_during(player, 'fuben1', run),
    [feast_task.court]: deeds_during(player, 'fz_sq', run),
    [feast_task.activity]: deeds_during(player, 'hydu', run),
    [feast_task.paid]: sum_of(paid),
  }
}

/** Without what her page knows from elsewhere. */
function own_counts(visit: Visit, run: Held, own: Feast): Record<number, number> {
  // Taking these three out by name leaves the rest in counts. What she has paid travels in fields
  // of its own in the answer of CS_ZXSY_INIT.
  const {
    [feast_task.paid_days]: _days,
    [feast_task.vip]: _vip,
    [feast_task.paid]: _paid,
    ...counts
  } = task_counts(visit, run, own)
  return counts
}

/**
 * Points come last, so the feast's current number holds.
 */
const feat_counts = (own: Feast): Record<number, number> => ({ ...own.feats, [feast_feat.points]: own.point })

/** May she eat there? */
function invited({ world, player }: Visit, host: Player, { friends_only, qinmi }: Feast): boolean {
  if (!friends_only) return true
  const tie = find_tie(world, player, host)
  const guild = profile(player).union_id
  // A friend needs at least the intimacy that the host has set; a member of the same guild
  // doesn't. The test of guild itself keeps two players without a guild from passing as members of
  // one.
  return (befriended(tie) && (tie?.qinmi ?? 0) >= qinmi) || (!!guild && guild === profile(host).union_id)
}

/**
 * Both sides of a visit, for one and the same run: own takes her points, feats and illness, theirs
 * the plates, guests, spices and notes of the host.
 */
interface Visited {
  run: Held
  host: Player
  own: Feast
  theirs: Feast
}

/** Somebody whose feast she can look at now. */
function visited(visit: Visit, act: Num, to_id: Num): Visited | undefined {
  const run = running(visit, act)
  const host = player_of(visit.world, to_id)
  // Her own feast doesn't count as a visit. A feast that isn't running, an unknown host and a host
  // without a feast all end in undefined as well, so callers who must tell these apart ask running
  // again.
  const theirs = run && host && host !== visit.player ? feast_of(visit, host, run) : undefined
  return run && host && theirs && { run, host, own: own_feast(visit, run), theirs }
}

/** Why she cannot take anything from that kitchen. */
function guarded(visit: Visit, { host, own }: Visited): Said<typeof steal_end> | undefined {
  // Her own hindrances come first, then those of the host. Callers compare the result with
  // undefined, so that a state of 0 would still be a refusal.
  if (is_ill(own, visit)) return steal_end.ill
  if (!left(visit.player, 'act_zxsy_tc_limit', feast_today(visit).steals)) return steal_end.used_up
  // The day's record is asked for with the host as the player, since this limit is on what the
  // host may lose and not on what she may take.
  const { stolen } = feast_today({ player: host, now: visit.now })
  return left(host, 'act_zxsy_bt_limit', stolen) ? undefined : steal_end.guarded
}

for (const act of FEAST_ACTS)
  theft_rules.set(act, (visit, host) => {
    // The same checks stand here and in CS_ZXSY_VEGETEAL, which asks guarded again when the theft
    // is settled.
    const there = visited(visit, act, host.user_id)
    if (!there || guarded(visit, there) !== undefined) return false
    const { own } = there
    // A mask is used up just when she has masking switched on. If she has none left the theft
    // still goes on, but undisguised. The result stays in her feast until CS_ZXSY_VEGETEAL writes
    // the host's note.
    own.disguised = own.masked && take(visit, item(OZ_ITEM.stjm))
    return true
  })

/** What she may not do to a plate, or the plate. */
function to_eat(
  visit: Visit,
  { host, own, theirs }: Visited,
  plate_id: Num,
  plainly: boolean,
): Said<typeof eating> | undefined {
  const plate = theirs.plates.find((each) => each.plate_id === Number(plate_id))
  if (!plate) return eating.bad
  // Eating needs a table that still stands, the reverse of spicing.
  if (theirs.until <= visit.now) return eating.over
  if (is_ill(own, visit)) return eating.ill
  if (plate.state !== plate_state.full) return eating.gone
  // One meal per guest at a table: guests holds user ids, whichever plate they ate from.
  if (theirs.guests.includes(visit.player.user_id)) return eating.twice
  // Whoever has spiced a plate can't eat from it, though the other plates remain open to her.
  if (!invited(visit, host, theirs) || theirs.spiced[plate.plate_id]?.includes(visit.player.user_id))
    return eating.uninvited
  // The day's limit holds for plain meals; one with the antidote isn't held back by it.
  return plainly && !left(visit.player, 'act_zxsy_eat_limit', feast_today(visit).meals) ? eating.used_up : undefined
}

const guest_of =
  (visit: Visit, run: Held) =>
  (other: Player): Guest | [] => {
    const theirs = feast_of(visit, other, run)
    // An empty list makes flatMap drop this player, so callers need no filter.
    if (!theirs) return []
    return { ...entry_of(visit, other), k_type: Number(theirs.until > visit.now), type_time: theirs.until }
  }

/** The dishes that she wants, by recipe; nothing when the request makes no sense. */
function order_of({ cook_id, num }: Requests['CS_ZXSY_COOK']) {
  // Two lists run side by side: cook_id '3|5' with num '2|1' means recipe 3 twice and recipe 5
  // once. A missing number counts as 0.
  const counts = String(num).split('|').map(Number)
  const order = String(cook_id)
    .split('|')
    .map((id, place) => ({ recipe: recipes().find((row) => row.id === Number(id)), num: counts[place] ?? 0 }))
  // One entry per dish, as each dish takes a pot. The cut at POTS + 1 keeps a huge number from
  // making a huge list, and still leaves more dishes than there can be pots, so that CS_ZXSY_COOK
  // turns the order down.
  const wanted = order.flatMap(({ recipe, num: dishes }) =>
    recipe && Number.isSafeInteger(dishes) && dishes > 0
      ? Array<typeof recipe>(Math.min(dishes, POTS + 1)).fill(recipe)
      : [],
  )
  // A single unknown recipe spoils the whole order. A recipe with a count of 0 or less, or no
  // whole number, just drops out, unless nothing else remains.
  return order.every(({ recipe }) => recipe) && wanted.length ? wanted : undefined
}

/** Each day of the feast brings some, and each tier that she has claimed. */
const fights_left = ({ day }: Held, { tiers, fights }: Feast): number =>
  Math.max(0, day * FIGHTS_A_DAY + tiers.length - fights)

for (const channel of CHANNELS) add_gifts(channel)

export const login: Login = (visit) => {
  const run = running(visit, 0)
  // This runs at login and just while a feast is in progress; the answer to the login gets no
  // fields from it.
  if (run) rob(visit, run)
  return {}
}

export const handlers: Handlers = {
  CS_ZXSY_INIT({ act_id }, visit) {
    const run = feast_run(visit, act_id)
    if (!run) return { state: feast_entry.unopened }
    const { player } = visit
    const own = own_feast(visit, run)
    const day = feast_today(visit)
    // Opening the page is what counts as a visit, once a day. It has to happen before the counts
    // are told below, or today would be missing from them.
    if (run.running && !own.days.includes(run.day)) own.days.push(run.day)
    const paid = payments(player, run)
    // Tasks and feats travel in one list, and is_achi tells them apart, since their types and ids
    // may coincide.
    const told = (counts: Record<number, number>, is_achi: feast_list) =>
      Object.entries(counts).map(([type, num]) => ({ type: Number(type), num, is_achi }))
    const ids = (list: readonly number[], is_achi: feast_list) => list.map((task_id) => ({ task_id, is_achi }))
    return {
      state: feast_entry.open,
      zxsy_data: record_of(own, visit),
      ill_data: illness(own, visit),
      cook_data: own.cooking,
      plate_data: own.until > visit.now ? own.plates : [],
      treatment_num: day.cures,
      eat_num: day.meals,
      cook_num: day.hurried,
      my_res: left(player, 'act_zxsy_tc_limit', day.steals),
      my_stolen: left(player, 'act_zxsy_bt_limit', day.stolen),
      pay_total_day: paid_days(paid),
      today_pay: sum_of(paid.filter(({ time }) => day_of({ now: time }) === day_of(visit))),
      pay_sum_day: sum_of(paid),
      act_zxsy_task_data: [
        ...told(own_counts(visit, run, own), feast_list.tasks),
        ...told(own.feats, feast_list.feats),
      ],
      act_zxsy_task_award_data: [...ids(own.tasks, feast_list.tasks), ...ids(own.claimed, feast_list.feats)],
      userNumData: { challenge_num: fights_left(run, own), damage: own.best },
      userLog: own.tiers,
      ex_data: exchanges_told(run),
    }
  },

  CS_SHTY_JFLQ({ act_id }, visit) {
    const run = feast_run(visit, act_id)
    // Some feasts may have no challenge; for those, as for an unlisted one, the claim is closed.
    if (!run || !FEASTS[run.act_id]?.challenge) return { state: shty_claim.closed }
    const own = own_feast(visit, run)
    // The tiers reached are the first rows of the table, so its order matters. With 3 reached and
    // the first already claimed, the second and third are ready.
    const ready = rows('ACTPEACHSTAGETASK')
      .slice(0, tiers_reached(own.point))
      .filter(({ id }) => !own.tiers.includes(id))
    if (!ready.length) return { state: shty_claim.early }
    // Each claimed tier also adds a fight, so this must be noted before fights_left is told in the
    // answer.
    own.tiers.push(...ready.map(({ id }) => id))
    const awardsShow = ready.map(({ award }) => {
      // The number is drawn for each tier anew, and told as times beside what came of it.
      const times = 1 + chance.below(MOST_TIMES)
      return { times, awards: give(visit, multiplied(award, times), 'add') }
    })
    return {
      state: shty_claim.done,
      get_id: ready.map(({ id }) => id),
      awardsShow,
      challenge_num: fights_left(run, own),
    }
  },

  CS_SHTY_FIGHT({ act_id, num, saodang, damage }, visit) {
    const sweeps = !!Number(saodang)
    // A sweep has no battle behind it and takes the feast as it is listed; a battle goes through
    // fought_in. Both still need the feast to be running.
    const run = sweeps ? feast_run(visit, act_id) : fought_in(visit, feast_run(visit, act_id))
    if (!run?.running || !FEASTS[run.act_id]?.challenge) return { state: shty_fight.closed }
    const own = own_feast(visit, run)
    // From here on left is this number and not the function of that name.
    const left = fights_left(run, own)
    // A sweep repeats her best, so the damage in the request is ignored. For a battle the reported
    // damage goes through believed_damage, and undefined means that it isn't accepted.
    const dealt = sweeps ? own.best : believed_damage(visit.player, lingyao_team.shty, damage)
    if (dealt === undefined) return { state: shty_fight.bad }
    // A battle hands over one more than it dealt, so even a battle without damage hands over 1. A
    // sweep hands over her best as it is, which makes 0 stand for nothing to repeat.
    const repeated = repeat_best({
      damage: sweeps ? dealt : dealt + 1,
      left,
      asked: sweeps ? num : 1,
      // Counts the fight and returns its awards together, so what is won and what is spent keep
      // step.
      settle() {
        own.fights++
        return damage_awards(run.act_id, dealt)
      },
    })
    if (repeated.outcome !== 'done')
      return { state: repeated.outcome === 'spent' ? shty_fight.used_up : shty_fight.bad }
    // A weaker battle leaves her best alone, and a later sweep is worth the best one.
    own.best = Math.max(own.best, dealt)
    const things = awards.costhb(repeated.won.flat())
    return {
      state: shty_fight.done,
      act_id: run.act_id,
      num: repeated.won.length,
      damage: dealt,
      saodang: Number(sweeps),
      update: { challenge_num: fights_left(run, own), finish_num: own.fights },
      awards: give(visit, things, 'add'),
    }
  },

  CS_ZXSY_UNLOCK({ act_id, pot_id }, visit) {
    const run = running(visit, act_id)
    if (!run) return { state: pot_unlocking.closed }
    const own = own_feast(visit, run)
    // Pots open in order: with 2 open, pot 3 is the one that can be asked for.
    if (own.pots >= POTS || Number(pot_id) !== own.pots + 1) return { state: pot_unlocking.bad }
    // The price depends on how many are open already, so it is taken before the number goes up.
    if (!take(visit, [zijin(pot_price(own.pots))])) return { state: pot_unlocking.no_money }
    own.pots++
    return { state: pot_unlocking.done, pot_num: own.pots }
  },

  CS_ZXSY_COOK(ask, visit) {
    const run = running(visit, ask.act_id)
    const order = order_of(ask)
    if (!run) return { state: cooking.closed }
    if (!order) return { state: cooking.bad }
    const own = own_feast(visit, run)
    // Pots are numbered from 1. With 4 pots and a dish in pot 2, pots 1, 3 and 4 are idle. A dish
    // that is ready but not yet fetched still holds its pot.
    const idle = Array.from({ length: own.pots }, (_, place) => place + 1).filter(
      (pot) => !own.cooking.some(({ pot_id }) => pot_id === pot),
    )
    // An order too large is turned down as a whole, before anything is paid.
    if (order.length > idle.length) return { state: cooking.few_pots }
    const cost = order.map(ingredient_of)
    if (!take(visit, cost)) return { state: cooking.short }
    // The dishes fill the idle pots in order. Here id names this one dish, by which it is fetched
    // later, and cook_id its recipe.
    const begun = order.map(
      ({ id: cook_id, time }, place): Cooking => ({
        pot_id: idle[place] ?? 0,
        id: own.next++,
        cook_id,
        time: visit.now + time,
      }),
    )
    own.cooking.push(...begun)
    const use_arr: Record<string, number> = {}
    // Two dishes that need 5 of the same ingredient are told as one entry of 10.
    for (const { id, num } of cost) use_arr[id] = (use_arr[id] ?? 0) + num
    return { state: cooking.done, cook_data: begun, use_arr }
  },

  CS_ZXSY_SPEED({ act_id, pot_id }, visit) {
    const run = running(visit, act_id)
    if (!run) return { state: speeding.closed }
    const dish = own_feast(visit, run).cooking.find((each) => each.pot_id === Number(pot_id))
    const day = feast_today(visit)
    if (!dish) return { state: speeding.bad }
    if (dish.time <= visit.now) return { state: speeding.ready }
    if (!left(visit.player, 'act_zxsy_cook_limit', day.hurried)) return { state: speeding.bad }
    // The price follows from the time still to go, so it must be worked out before the next line
    // sets that time to now.
    if (!take(visit, [zijin(speed_price(dish.time - visit.now))])) return { state: speeding.no_money }
    // A dish counts as ready when its time isn't ahead, so CS_ZXSY_GET will hand it out at once.
    dish.time = visit.now
    day.hurried++
    return { state: speeding.done, cook_num: day.hurried, cook_data: [dish] }
  },

  /** What has been cooked in time is hers also after the end. */
  CS_ZXSY_GET({ act_id, id }, visit) {
    const run = feast_run(visit, act_id)
    if (!run) return { state: serving.closed }
    const own = own_feast(visit, run)
    const dish = own.cooking.find((each) => each.id === Number(id))
    // Without a dish there is no cook_id to match, so recipe stays undefined too and the next line
    // refuses both cases.
    const recipe = recipes().find((row) => row.id === dish?.cook_id)
    if (!dish || !recipe) return { state: serving.bad }
    if (dish.time > visit.now) return { state: serving.early }
    // Taking the dish off the list is what frees its pot, and keeps it from being fetched twice.
    own.cooking = own.cooking.filter((each) => each !== dish)
    count(own, feast_feat.dishes)
    give(visit, recipe.award, 'add')
    return { state: serving.done, id: dish.id }
  },

  CS_ZXSY_KX({ act_id, is_friend, is_qinmi }, visit) {
    const run = running(visit, act_id)
    if (!run) return { state: inviting.closed }
    const own = own_feast(visit, run)
    const start = day_start(visit)
    // A new table can't be laid while the last one still stands.
    if (own.until > visit.now) return { state: inviting.twice }
    // The hours are counted from the start of today, and both ends belong to them.
    if (visit.now < start + HOURS.first * HOUR || visit.now > start + HOURS.last * HOUR)
      return { state: inviting.wrong_hour }
    if (is_ill(own, visit)) return { state: inviting.ill }
    // A feast takes the dish of every recipe, so one missing kind is enough to stop it.
    if (!take(visit, recipes().map(dish_of))) return { state: inviting.short }
    const choosy = Number(is_friend) && profile(visit.player).user_vip >= CHOOSY_VIP
    own.friends_only = Number(!!Number(is_friend))
    // Only a choosy host can ask for intimacy. Below CHOOSY_VIP it is 0, which lets in any friend.
    // Fractions are cut off, anything above MOST_INTIMATE is brought down to it, and -3 or text
    // that is no number becomes 0.
    own.qinmi = choosy ? Math.max(0, Math.min(MOST_INTIMATE, Math.floor(Number(is_qinmi)) || 0)) : 0
    own.point += setting(feast_setting.invite)
    count(own, feast_feat.feasts)
    lay_table(own, visit.now)
    season_dish(visit, own)
    return { state: inviting.done, zxsy_data: record_of(own, visit), plate_data: own.plates }
  },

  CS_ZXSY_CURE({ act_id }, visit) {
    // Illness can outlast the feast, so a cure asks for a feast that is listed, not one that is
    // running.
    const run = feast_run(visit, act_id)
    const own = run && own_feast(visit, run)
    if (!own) return { state: curing.bad }
    if (!is_ill(own, visit)) return { state: curing.healthy }
    const day = feast_today(visit)
    const free =
      rows('VIPLIMIT')
        .find(({ name }) => name === 'act_zxsy_free_limit')
        ?.limit.split('#') ?? []
    // The limit is a list by VIP level: '1#1#2' gives level 2 two free cures, so her third of the
    // day costs. A level without an entry pays from the first.
    const pays = day.cures >= Number(free[profile(visit.player).user_vip] ?? 0)
    if (pays && !take(visit, [zijin(setting(feast_setting.cure_price))])) return { state: curing.no_money }
    own.ill = 0
    day.cures++
    return { state: curing.done }
  },

  /** What she has reached stays hers for as long as the feast is listed. */
  CS_ZXSY_TASKLQ({ act_id, is_type, task_id, achi_type }, visit) {
    const run = feast_run(visit, act_id)
    // A feast can be listed before it starts; nothing can be claimed then.
    if (!run || visit.now < run.start) return { state: feast_claim.closed }
    const own = own_feast(visit, run)
    const tasks = Number(is_type) === feast_list.tasks
    const counts: Record<number, number> = tasks ? task_counts(visit, run, own) : feat_counts(own)
    // The flag that picks the table here also picks the counts above and the list of claimed ids
    // below, and the three must agree. Without achi_type rows of every type stay in.
    const list = rows(tasks ? 'ZXSYTASK' : 'ZXSYCJ')
      .filter(({ type }) => !achi_type || type === Number(achi_type))
      .map(({ id, type, num, award }): ClaimRow => ({ id, award: String(award), now: counts[type] ?? 0, need: num }))
    const { outcome, ids } = claim(visit, list, tasks ? own.tasks : own.claimed, task_id || undefined)
    return { state: feast_claim[outcome], is_type: tasks ? feast_list.tasks : feast_list.feats, lq_id: ids }
  },

  CS_ZXSY_RECORD({ act_id, tab, page }, visit) {
    const run = feast_run(visit, act_id)
    // An unknown tab has no types, which gives an empty page with a total of 0.
    const types = NOTE_TABS[Number(tab)] ?? []
    const notes = run ? own_feast(visit, run).notes.filter(({ type }) => types.includes(type)) : []
    // Page 1 starts at the first note and page 3 skips two pages. A page of 0, below 0 or no
    // number is read as page 1.
    const from = (Math.max(1, Math.floor(Number(page)) || 1) - 1) * NOTES_A_PAGE
    return { data: notes.slice(from, from + NOTES_A_PAGE), total: notes.length }
  },

  CS_ZXSY_RANK({ act_id }, visit) {
    const run = feast_run(visit, act_id)
    if (!run) return {}
    const { rows: list, own: self } = ranked(visit, run)
    return { list, self }
  },

  /** Strangers, others each time; those come first who have guests. */
  CS_ZXSY_SUIJI({ act_id }, visit) {
    const { world, player, now } = visit
    const run = running(visit, act_id)
    if (!run) return { state: suggesting.closed }
    const known = friends_of(world, player)
    const strangers = everybody(world, player.sid).filter((other) => other !== player && !known.includes(other))
    // Players without a feast drop out before the cut, so they don't use up places among those
    // suggested.
    const guests = shuffled(strangers, player.user_id + now)
      .flatMap(guest_of(visit, run))
      .slice(0, SUGGESTED)
    // A standing table has k_type 1 and an empty one 0, so the larger goes first.
    return { state: suggesting.done, data: guests.sort((a, b) => b.k_type - a.k_type) }
  },

  CS_ZXSY_OTHERROOM({ act_id, to_id }, visit) {
    const there = visited(visit, act_id, to_id)
    if (!there) return {}
    const { host, theirs } = there
    const { user_id } = visit.player
    const feasting = theirs.until > visit.now
    return {
      k_type: Number(feasting),
      type_time: theirs.until,
      plate_data: feasting ? theirs.plates : [],
      feeding: Object.keys(theirs.spiced)
        .map(Number)
        .filter((plate) => theirs.spiced[plate]?.includes(user_id)),
      can_eat: Number(feasting && invited(visit, host, theirs) && !theirs.guests.includes(user_id)),
    }
  },

  CS_ZXSY_OTHERCOOK({ act_id, to_id }, visit) {
    const there = visited(visit, act_id, to_id)
    if (!there) return {}
    const { host } = there
    // A copy of the visit with the host as player, so that owned and feast_today read the host's
    // things and not hers.
    const kitchen = { ...visit, player: host }
    const stock = recipes().map((recipe) => [ingredient_of(recipe).id, owned(kitchen, ingredient_of(recipe))])
    return {
      items: Object.fromEntries(stock),
      to_stolen: left(host, 'act_zxsy_bt_limit', feast_today(kitchen).stolen),
      my_res: left(visit.player, 'act_zxsy_tc_limit', feast_today(visit).steals),
    }
  },

  CS_ZXSY_VEGETEAL({ act_id, to_id, item_id, sl }, visit) {
    const there = visited(visit, act_id, to_id)
    if (!there) return { state: steal_end.closed }
    const { host, own, theirs } = there
    const thing = recipes()
      .map(ingredient_of)
      .find(({ id }) => id === Number(item_id))
    // The theft is settled before the item is looked at, so a request with an unknown item uses it
    // up as well.
    if (!settle_theft(visit, there.run.act_id, to_id) || !thing) return { state: steal_end.bad }
    const refusal = guarded(visit, there)
    if (refusal !== undefined) return { state: refusal }
    const told = { to_id: host.user_id, item_id: thing.id }
    const { player, now } = visit
    const won = sl === 'succ'
    // A failed attempt counts against her day like a successful one, and so does one that finds
    // the stock empty below.
    feast_today(visit).steals++
    // The loot is paid from the host's own stock; if the host has too little, neither side gets a
    // note.
    if (won && !take({ ...visit, player: host }, item(thing.id, LOOT))) return { state: steal_end.gone }
    const face = own.disguised ? mask.worn : mask.none
    const loot = thing_name(thing.id)
    if (!won) {
      // The host reads of the attempt, with the mask if she wore one, but a failed theft doesn't
      // count against what the host may lose today.
      note(theirs, feast_note.defended, now, loot, player, face)
      return { state: steal_end.lost, ...told }
    }
    feast_today({ player: host, now }).stolen++
    note(theirs, feast_note.robbed, now, loot, player, face)
    count(own, feast_feat.steals)
    return { state: steal_end.won, ...told, awards: give(visit, item(thing.id, LOOT), 'add') }
  },

  CS_ZXSY_SETANON({ act_id, ann_open }, visit) {
    const run = running(visit, act_id)
    if (!run) return { state: masking.closed }
    const own = own_feast(visit, run)
    // Just a switch: no mask is used up here, but when a theft begins.
    own.masked = !!Number(ann_open)
    return { state: masking.done }
  },

  CS_ZXSY_SHOWANON({ act_id, id }, visit) {
    const run = feast_run(visit, act_id)
    const record = run && own_feast(visit, run).notes.find((each) => each.id === Number(id))
    // Only a note whose thief still wears the mask can be opened, so one already lifted isn't paid
    // for again.
    if (record?.is_ann !== mask.worn) return { state: unmasking.closed }
    if (!take(visit, item(OZ_ITEM.stjm))) return { state: unmasking.short }
    record.is_ann = mask.lifted
    return { state: unmasking.done }
  },

  CS_ZXSY_PUT({ act_id, plate_id, to_id }, visit) {
    const there = visited(visit, act_id, to_id)
    const plate = Number(plate_id)
    // An undefined visit has several causes; asking for the feast again tells a closed feast from
    // a host who can't be visited.
    if (!there) return { state: running(visit, act_id) ? spicing.nobody : spicing.closed }
    const { run, own, theirs } = there
    const { player, now } = visit
    const before = theirs.spiced[plate] ?? []
    if (!(plate >= 1 && plate <= PLATES && Number.isInteger(plate))) return { state: spicing.bad }
    if (is_ill(own, visit)) return { state: spicing.ill }
    // Spice goes on while no table stands, to wait for the next feast; once the plates are out it
    // is too late.
    if (theirs.until > now) return { state: spicing.changed }
    if (before.includes(player.user_id)) return { state: spicing.twice }
    if (!take(visit, item(FEASTS[run.act_id]?.spice ?? 0))) return { state: spicing.short }
    // Spicers are kept by user id. The list stops her from spicing the plate twice here, and from
    // eating from it in to_eat.
    theirs.spiced[plate] = [...before, player.user_id]
    note(theirs, feast_note.spiced, now, dish_name(plate), player)
    own.point += setting(feast_setting.spice)
    count(own, feast_feat.spices)
    return { state: spicing.done, point: own.point, plate_id: plate }
  },

  CS_ZXSY_EAT({ act_id, plate_id, to_id, type }, visit) {
    const there = visited(visit, act_id, to_id)
    if (!there) return { state: running(visit, act_id) ? eating.nobody : eating.closed }
    // A type other than 0 means eating plainly, without the antidote.
    const plainly = !!Number(type)
    const refusal = to_eat(visit, there, plate_id, plainly)
    if (refusal !== undefined) return { state: refusal }
    const { run, own, theirs } = there
    // The antidote is taken after the checks of to_eat, so a refused meal doesn't cost one.
    if (!plainly && !take(visit, item(FEASTS[run.act_id]?.antidote ?? 0))) return { state: eating.short }
    const plate = theirs.plates.find((each) => each.plate_id === Number(plate_id))
    const spiced = !!plate && serve(theirs, plate, visit.player, visit.now)
    // A plain meal uses up one of the day and carries the risk: from a spiced plate she falls ill,
    // and a setting of 30 would make that 1800 seconds from now. With the antidote she gets points
    // of another setting, stays well, and the meal counts towards the feat.
    if (plainly) {
      feast_today(visit).meals++
      own.point += setting(spiced ? feast_setting.eat_ill : feast_setting.eat)
      if (spiced) own.ill = visit.now + setting(feast_setting.illness) * MINUTE
    } else {
      own.point += setting(feast_setting.eat_safely)
      count(own, feast_feat.meals)
    }
    return {
      state: eating.done,
      my_point: own.point,
      type: Number(plainly),
      add_feed: Number(spiced),
      ill_data: illness(own, visit),
    }
  },
}
