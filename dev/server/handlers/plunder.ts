/*
 * Runs the raids between palaces: the lists of whom to raid, the raid itself, and the points,
 * shelter, sanctions and bounties around it. Lasting state sits in a player's Fort, reached
 * through `fort_of`, or `own_fort` for her own; the counts of a day sit in `today`.
 * CS_LUEDUO_FIGHT checks with `refused` and leaves a grant in `raids`, which CS_LUEDUO_RESULT uses
 * up before `settle` changes the raided fort. `catch_up` also goes through `settle`, with no
 * grant, for the daily raid by a resident.
 */
import { gold, item, silver, zijin } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import type { Bounty, PlunderLog, PlunderRecord, PlunderTarget } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import {
  bounty_setting,
  points_purchase,
  protection,
  raid_check,
  raid_start,
  sanctioning,
  seclusion,
  target_look,
} from '#social/state/plunder/outcomes'
import {
  GRUDGE,
  LEAST_BOUNTY,
  OPEN_RANK,
  OVERWHELMING,
  POINTS,
  POINTS_BOUGHT,
  points_price,
} from '#social/state/plunder/rules'
import { DAY } from '../calendar'
import { captives, capture, events_of } from '../captives'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { combat, head_of, portrait, power } from '../faces'
import {
  close_palace,
  defence,
  type Fort,
  fort,
  full_defence,
  HOLD,
  is_secluded,
  loot,
  type Raid,
  REST,
  record,
  SHELTER,
  strike,
  treasury,
} from '../forts'
import { give, take } from '../give'
import { grants } from '../grants'
import { as_sent, household } from '../household'
import { wounds } from '../looks'
import { everybody, is_resident, manner, player_of, shuffled } from '../others'
import { note, RAID } from '../palace_log'
import { profile } from '../profile'
import { rows } from '../rows'
import { relation_flag } from '../schools'
import { find_tie, tie, ties_of } from '../ties'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { bag } from './bag'
import { lineups } from './heroes'
import { outfit } from './wardrobe'

/** The lists: whom she might plunder, her enemies, who has raided her, and who has a price on her head. */
const TARGETS = 1
const ENEMIES = 2
const RAIDS = 3
const WANTED = 4
const SUGGESTED = 10
const MEMBERS = 4
const PAGE = 5
/** Raids on one player, and bounties and sanctions in a day. */
const RAIDS_A_DAY = 10
const BOUNTIES_A_DAY = 5
const SANCTIONS_A_DAY = 3
/** States of a palace: somebody can be captured there, or nobody. */
const OPEN = 2
const SHUT = 4

const today = daily('plunder_today', () => ({
  raided: {} as Record<number, number>,
  bought: 0,
  bounties: 0,
  sanctions: 0,
  /** A resident has raided her. */
  visited: false,
}))

/** `quick`: it is won without a battle. */
const raids = grants<{ quick: boolean }>('raid')

const fort_of = ({ world, now }: Visit, player: Player): Fort => fort(world, player, now)

/** Her own: points that were given as things are counted. */
function own_fort(visit: Visit): Fort {
  const own = fort_of(visit, visit.player)
  const things = bag(visit.player)
  // The things are deleted right after they are counted, so calling this several times in one
  // request adds them once. Whoever shows or spends her points has to come through here, or points
  // still in the bag are missed.
  own.points += things[OZ_ITEM.ldd] ?? 0
  delete things[OZ_ITEM.ldd]
  return own
}

const rank = (player: Player): number => profile(player).user_xlv
/**
 * The lower of the two ranks decides, so a high raider captures nobody from a low palace, nor a
 * low raider from a high one.
 */
const can_capture = ({ player }: Visit, other: Player): boolean => Math.min(rank(player), rank(other)) >= OPEN_RANK

function bounty_of(own: Fort, { user_id }: Player): Bounty | undefined {
  // Entries of 200 and 300 give a total of 500. With no entries the sum is 0 and the result
  // undefined, which lets callers leave the bounty fields out altogether.
  const total = own.bounties.reduce((sum, { num }) => sum + num, 0)
  const reward_list = own.bounties.map(({ time, num }) => ({ time, num }))
  return total ? { user_id, reward_list, total, free_total: total } : undefined
}

/** How both sides of a raid are shown. */
function party(player: Player) {
  const { name, level, vip, avatar, noble_id, grade_id, is_biguo } = portrait(player)
  return { name, level, vip, avatar, noble_id, grade_id, is_biguo }
}

function entry_of(visit: Visit, other: Player): PlunderTarget {
  const { world, player, now } = visit
  const own = fort_of(visit, other)
  const home = household(other)
  const bond = find_tie(world, player, other)
  const reward_info = bounty_of(own, other)
  // This is false once the hold has run out, and undefined when the holder is not found. Spreading
  // either below adds no `guishu`.
  const holder = own.holder.until > now && player_of(world, own.holder.id)
  return {
    user_id: other.user_id,
    ...party(other),
    fangyu: defence(own, other),
    xian_level: rank(other),
    guoku: treasury(own, other),
    baohu: own.protected,
    xiuyang: own.rests,
    qinmi: bond?.qinmi ?? 0,
    relation_flag: relation_flag(world, player, other),
    haizi_num: home.children.length,
    edf_num: home.consorts.length,
    ...(holder && { guishu: { name: holder.name, time: own.holder.until } }),
    ...(reward_info && { reward_info, total: reward_info.total }),
    ...(own.sanction.until > now && { zc_user_id: own.sanction.from }),
  }
}

function log_of({ world }: Visit, { from, time, won, left, qinmi, taken }: Raid): PlunderLog | undefined {
  const raider = player_of(world, from)
  if (!raider) return undefined
  // `jieguo` is 0 when the raider won and 1 when she failed. `left` is the defence that remained
  // after that raid, not what the palace has now.
  const told = { from_id: from, time, jieguo: Number(!won), self_fangyu: left, qinmi }
  return { ...party(raider), sid: raider.sid, ...told, ...(taken ?? { type: -1, str: '' }) }
}

function record_of(visit: Visit, raid: Raid): PlunderRecord | [] {
  const raider = player_of(visit.world, raid.from)
  const log = log_of(visit, raid)
  // An empty array makes `flatMap` in `listed` drop the record, so a raid whose raider can't be
  // found does not show.
  if (!raider || !log) return []
  const { user_id: _, ...target } = entry_of(visit, raider)
  // The log is spread last on purpose: its `qinmi`, the change that this raid made, replaces the
  // standing between the two that `entry_of` put there. The raider's id travels as `from_id`, and
  // `id` is that of the raid, which comes back as `fuchou` for a revenge.
  return { ...target, ...log, id: raid.id }
}

/** Players of about her level, the same all day; members come before residents. */
function suggested(visit: Visit): Player[] {
  const { world, player } = visit
  const away = (other: Player): number => Math.abs(profile(other).user_lv - profile(player).user_lv)
  const near = everybody(world, player.sid)
    .filter((other) => other !== player)
    .sort((a, b) => away(a) - away(b))
  const members = near.filter((other) => !is_resident(other)).slice(0, MEMBERS)
  // Twice as many as the list holds are kept, so that the shuffle has a choice among those nearest
  // in level.
  const others = near.filter(is_resident).slice(0, 2 * SUGGESTED)
  // The seed is made of her id and the day, so asking again gives the same order while the levels
  // stand. With 4 members in front, 6 of the 20 residents still fit; with none, 10 do.
  return [...members, ...shuffled(others, player.user_id + day_of(visit))].slice(0, SUGGESTED)
}

function listed(visit: Visit, type: number): (PlunderTarget | PlunderRecord)[] {
  const { world, player } = visit
  const show = (all: Player[]) => all.map((other) => entry_of(visit, other))
  if (type === TARGETS) return show(suggested(visit))
  if (type === RAIDS) return own_fort(visit).raids.flatMap((raid) => record_of(visit, raid))
  // An enemy is anybody whose tie with her has fallen below zero, which the GRUDGE of a won raid
  // can bring about.
  if (type === ENEMIES) return show(ties_of(world, player).flatMap((each) => (each.tie.qinmi < 0 ? each.other : [])))
  // What is left is the WANTED list. Its ranks are given after sorting by total and before
  // `page_of` cuts it, so the second page goes on with 6.
  const wanted = everybody(world, player.sid).filter((other) => fort_of(visit, other).bounties.length)
  return show(wanted)
    .sort((a, b) => (b.total ?? 0) - (a.total ?? 0))
    .map((entry, place) => ({ ...entry, rank: place + 1 }))
}

function page_of(visit: Visit, type: number, wanted: Num = 1) {
  const all = listed(visit, type)
  const size = type === TARGETS ? SUGGESTED : PAGE
  // Zero and what is no number become 1, and too high a page becomes the last one: 12 entries at 5
  // a page make 3 pages, so page 9 shows entries 11 and 12. The outer `max` keeps an empty list,
  // which has 0 pages, on page 1.
  const page = Math.max(1, Math.min(Math.trunc(Number(wanted)) || 1, Math.ceil(all.length / size)))
  const shown = all.slice((page - 1) * size, page * size)
  return { [`list${type}`]: shown, [`page${type}`]: page, [`tot${type}`]: all.length }
}

interface Outcome {
  lost: number
  event?: ReturnType<typeof events_of>[number]
}

/** What a raid does to a palace. With its last defence somebody is taken, and it rests. */
function settle(visit: Visit, raider: Player, target: Player, won: boolean): Outcome {
  const { world, now } = visit
  const own = fort_of(visit, target)
  // Taken before `own.damage` grows, since the loss, the fall and the recorded remainder are all
  // worked out from the defence that the raider met.
  const before = defence(own, target)
  // A strike of 300 against 200 left takes 200 and the palace falls; against 500 it takes 300 and
  // the palace stands. A failed raid takes nothing, whatever the strike.
  const lost = won ? Math.min(before, strike(raider)) : 0
  // This sum only goes into the palace log. Paying the raider is left to CS_LUEDUO_RESULT, so a
  // resident's raid gives nobody an award here.
  const silver = loot(own, target)
  const falls = won && lost === before
  const prey = falls && Math.min(rank(raider), rank(target)) >= OPEN_RANK ? capture(raider, target) : undefined
  own.damage += lost
  if (won) {
    own.holder = { id: raider.user_id, until: now + HOLD }
    tie(world, raider, target).qinmi -= GRUDGE
    const { avatar } = head_of(portrait(raider))
    // The log line is bare text joined by commas, so the order of these five values is their only
    // meaning; a new one in the middle would shift the rest.
    const told = [raider.user_id, raider.name, avatar, silver, lost]
    note(household(target), { msg_id: RAID, id: raider.user_id, str: told.join(',') })
  }
  if (falls) {
    own.rests = now + REST
    if (!is_resident(target)) wounds({ player: target, now }, REST)
  }
  const qinmi = won ? -GRUDGE : 0
  // Failed raids are recorded too, with a `qinmi` of 0, and so they can be avenged like won ones.
  // `taken` is present only if somebody was captured.
  record(own, { from: raider.user_id, time: now, won, left: before - lost, qinmi, ...(prey && { taken: prey.taken }) })
  return { lost, ...(prey && { event: prey.event }) }
}

/** Each day a resident raids a palace that is open and unprotected. */
function catch_up(visit: Visit): void {
  const { player, now } = visit
  const own = own_fort(visit)
  // These checks come before the day is marked, so a palace that is sheltered or resting now can
  // still be raided later the same day.
  if (today(visit).visited || rank(player) < OPEN_RANK || own.protected > now || own.rests > now) return
  // Marked before a raider is looked for: if no willing one is among the suggested, the day is
  // over all the same.
  today(visit).visited = true
  const raider = suggested(visit).find((other) => manner(other) === 'willing')
  // No battle is fought; the greater power wins and a tie goes to her. Her side counts the lineup
  // set for plunder, the raider's the default one.
  if (raider) settle(visit, raider, player, power(raider, lingyao_team.default) > power(player, lingyao_team.lueduo))
}

/** Why she cannot look at a palace to plunder it. */
function hidden(visit: Visit, other: Player): keyof typeof target_look | undefined {
  const own = fort_of(visit, other)
  // The order decides which reason she hears. Her own palace passes this line and, unless it is
  // secluded or protected, is answered as if it were resting.
  if (other.sid !== visit.player.sid) return 'elsewhere'
  if (is_secluded(other)) return 'secluded'
  if (own.protected > visit.now) return 'protected'
  return other === visit.player || own.rests > visit.now ? 'resting' : undefined
}

const is_holder = ({ player, now }: Visit, { holder }: Fort): boolean =>
  holder.id === player.user_id && holder.until > now

/**
 * Whoever holds the palace may skip the battle however strong its owner is. Anybody else must
 * exceed OVERWHELMING times the power of the owner's plunder lineup; exactly that much is not
 * enough.
 */
const may_skip = (visit: Visit, other: Player): boolean =>
  is_holder(visit, fort_of(visit, other)) || power(visit.player) > OVERWHELMING * power(other, lingyao_team.lueduo)

/** Why she cannot raid. */
function refused(
  visit: Visit,
  other: Player,
  { fuchou, type }: { fuchou?: Num; type?: Num },
): keyof typeof raid_start | undefined {
  const own = own_fort(visit)
  const theirs = fort_of(visit, other)
  // A revenge needs the id of a raid in her own records that came from this very player. Without
  // `fuchou` the number is NaN, which equals no id.
  const revenge = own.raids.some(({ id, from }) => id === Number(fuchou) && from === other.user_id)
  if (other === visit.player || other.sid !== visit.player.sid) return 'no_target'
  if (is_secluded(visit.player)) return 'own_secluded'
  if (is_secluded(other)) return 'secluded'
  if (theirs.protected > visit.now) return 'protected'
  if (theirs.rests > visit.now) return 'resting'
  // A revenge lifts this one bar, her own rest. The target's shelter and rest, the daily count and
  // the price hold for it as well.
  if (own.rests > visit.now && !revenge) return 'bad'
  if ((today(visit).raided[other.user_id] ?? 0) >= RAIDS_A_DAY) return 'used_up'
  if (own.points < POINTS.raid) return 'short'
  // A `type` other than zero asks for a quick raid, and only then does the difference in power
  // count. Nothing has been paid up to here.
  return Number(type) && !may_skip(visit, other) ? 'too_strong' : undefined
}

/** Takes what a raid costs. */
function pay_raid(visit: Visit, { user_id }: Player): void {
  // The count is kept for each target, so ten raids on one player leave those on another open.
  // `refused` has to come first, as nothing is checked here.
  const { raided } = today(visit)
  own_fort(visit).points -= POINTS.raid
  raided[user_id] = (raided[user_id] ?? 0) + 1
}

/** Only a lower VIP level; with the lower ones of her own also only who has raided her. */
function may_sanction(visit: Visit, other: Player): boolean {
  const [own, theirs] = [visit.player, other].map((player) => profile(player).user_vip)
  // The row is looked up by her exact VIP level; a level without a row can sanction nobody.
  const row = rows('LDVIPLIMIT').find(({ type, punisher_vip }) => type === 1 && punisher_vip === own)
  if (!row || (theirs ?? 0) > row.punished_vip) return false
  return !row.if_invaded || own_fort(visit).raids.some(({ from }) => from === other.user_id)
}

const purchases = ({ player }: Visit): number => vip_limit(player, 'zhengzhan_buy_limit')

export const handlers: Handlers = {
  CS_LUEDUO_MINE({ type }, visit) {
    const { world, player, now } = visit
    // Has to run before the fort is read, so that the defence, rest and events below already show
    // today's raid by a resident.
    catch_up(visit)
    const own = own_fort(visit)
    const home = household(player)
    const teams = lineups(player)
    const judge = own.sanction.until > now ? player_of(world, own.sanction.from) : undefined
    const reward_info = bounty_of(own, player)
    // Read before `children` is replaced on the next line, so the answer is built from what stood
    // there until now.
    const data = events_of(player)
    if (type) captives(player).children = []
    return {
      state: plain_outcome.done,
      ...(type && { type: Number(type) }),
      fangyu: defence(own, player),
      lueduo: own.points,
      guoku: treasury(own, player),
      xiuyang: own.rests,
      baohu: own.protected,
      jinji: own.closable,
      ...(reward_info && { reward_info }),
      ...(judge && { zhicai: { user_id: judge.user_id, name: judge.name } }),
      data,
      z_num: home.children.length,
      f_num: 0,
      user_battle: teams[lingyao_team.lueduo] ?? teams[lingyao_team.default],
    }
  },

  CS_LUEDUO_LDDZT(_, visit) {
    const own = own_fort(visit)
    return { lueduo: own.points, time: own.points_since + POINTS.back, buy: today(visit).bought }
  },

  CS_LUEDUO_OTHER({ type, page }, visit) {
    catch_up(visit)
    const wanted = Number(type)
    // A number from 1 to 4 asks for one list. Anything outside that, or no number, brings all
    // four, with the same page asked of each and fitted to its own length.
    const types = wanted >= TARGETS && wanted <= WANTED ? [wanted] : [TARGETS, ENEMIES, RAIDS, WANTED]
    const own = own_fort(visit)
    const lists = types.map((each) => page_of(visit, each, page))
    const known = { fangyu: defence(own, visit.player), lueduo: own.points, ...(wanted > 0 && { type: wanted }) }
    // The keys carry the number of the list, such as `list3` and `tot3`, so four lists merge into
    // one answer without overwriting each other.
    return Object.assign(known, ...lists)
  },

  CS_LUEDUO_TRXQ({ id }, visit) {
    const other = player_of(visit.world, id)
    if (!other) return { state: target_look.bad }
    const refusal = hidden(visit, other)
    if (refusal) return { state: target_look[refusal] }
    const own = fort_of(visit, other)
    // The first bounty is shown because it is the one that the next won raid pays out.
    const [bounty] = own.bounties
    const data = { ...entry_of(visit, other), fangyu_max: full_defence(other), kuyin_kou: loot(own, other) }
    return {
      state: target_look.told,
      data,
      combatData: combat(other, lingyao_team.lueduo),
      mylueduo: own_fort(visit).points,
      is_biguo: 0,
      clothes: outfit(other),
      hg_zt: { zhuangtai: can_capture(visit, other) ? OPEN : SHUT },
      ...(bounty && { reward_info: { reward2: bounty.num } }),
    }
  },

  CS_LUEDUO_XIANGQ({ id }, visit) {
    const other = player_of(visit.world, id)
    if (!other) return { state: plain_outcome.refused }
    const logs = fort_of(visit, other).raids.flatMap((raid) => {
      const log = log_of(visit, raid)
      // Entries are keyed by the id of the raid; one whose raider can't be found is left out.
      return log ? [[raid.id, log] as const] : []
    })
    return { state: plain_outcome.done, data: Object.fromEntries(logs) }
  },

  CS_LUEDUO_CHECK({ id }, visit) {
    const other = player_of(visit.world, id)
    if (!other) return { state: raid_check.changed }
    const own = fort_of(visit, other)
    if (is_secluded(visit.player)) return { state: raid_check.own_secluded }
    if (own.rests > visit.now) return { state: raid_check.resting }
    // A hold of her own does not count as held, nor does one that has run out. Either way she
    // hears that the palace is free.
    const holder = own.holder.until > visit.now && !is_holder(visit, own) && player_of(visit.world, own.holder.id)
    const found = { id: other.user_id }
    return holder
      ? { state: raid_check.held, ...found, name: holder.name, time: own.holder.until }
      : { state: raid_check.free, ...found }
  },

  CS_LUEDUO_FIGHT(ask, visit) {
    const other = player_of(visit.world, ask.id)
    if (!other) return { state: raid_start.no_target }
    const refusal = refused(visit, other, ask)
    if (refusal) return { state: raid_start[refusal] }
    // The choice made here is stored in the grant, and CS_LUEDUO_RESULT goes by that and not by
    // what is reported later.
    const quick = !!Number(ask.type)
    // Nobody fights a quick raid: it costs her nothing until its spoils are here.
    if (!quick) pay_raid(visit, other)
    raids.grant(visit.player, other.user_id, { quick })
    return { state: raid_start.done, type: quick ? other.user_id : 0 }
  },

  CS_LUEDUO_RESULT({ id, sl }, visit) {
    const other = player_of(visit.world, id)
    // Using up the grant is what keeps a result from being reported twice; a second report finds
    // none and is refused before anything changes.
    const raid = raids.settle(visit.player, id)
    if (!other || !raid) return { state: plain_outcome.refused }
    if (raid.quick) pay_raid(visit, other)
    // A quick raid is won whatever `sl` says. For a fought one the reported outcome counts, and
    // anything but 'succ' is a defeat.
    const won = raid.quick || sl === 'succ'
    const own = fort_of(visit, other)
    // The loot is worked out before `settle` adds the damage, so it comes from the palace as she
    // found it.
    const looted = loot(own, other)
    // New bounties are pushed at the end, so the oldest is paid first, and one won raid pays one
    // of them. A lost raid leaves them standing.
    const price = won ? own.bounties.shift() : undefined
    const { lost, event } = settle(visit, visit.player, other, won)
    const spoils = [silver(looted), ...(price ? [zijin(price.num)] : [])]
    return {
      state: plain_outcome.done,
      name: other.name,
      lost,
      fangyu: defence(own, other),
      cost: POINTS.raid,
      lueduo: own_fort(visit).points,
      qinmi: won ? -GRUDGE : 0,
      xiuyang: own.rests,
      ...(won && { awards: give(visit, spoils, 'add') }),
      ...(event && { data: [event] }),
    }
  },

  CS_LUEDUO_GMLDD({ num }, visit) {
    const own = own_fort(visit)
    const day = today(visit)
    const count = Number(num)
    // Written as a negation so that NaN is refused too, along with fractions, zero and negative
    // counts.
    if (!(Number.isSafeInteger(count) && count > 0)) return { state: points_purchase.too_poor }
    // The whole count must fit: with a limit of 5 and 4 bought, asking for 2 is refused and not
    // cut down to 1.
    if (day.bought + count > purchases(visit)) return { state: points_purchase.used_up }
    // The price depends on how many were bought today, so it is worked out before `day.bought`
    // grows. Points and count change only once the payment went through.
    if (!take(visit, [gold(points_price(day.bought, count))])) return { state: points_purchase.too_poor }
    own.points += POINTS_BOUGHT * count
    day.bought += count
    return { state: points_purchase.done }
  },

  CS_LUEDUO_USEBHL(_, visit) {
    const own = own_fort(visit)
    // Shelter is not added up: while it lasts another is refused, before the thing is taken from
    // her.
    if (own.protected > visit.now) return { state: protection.twice }
    if (!take(visit, item(OZ_ITEM.bhl))) return { state: protection.bad }
    own.protected = visit.now + SHELTER
    return { state: protection.done, baohu: own.protected }
  },

  CS_LUEDUO_BGSG(_, visit) {
    const own = own_fort(visit)
    if (rank(visit.player) < OPEN_RANK) return { state: seclusion.low_rank }
    if (own.closable > visit.now) return { state: seclusion.too_soon }
    // Closing needs a shelter that is still running, so a palace has to be protected first and
    // closed after.
    if (own.protected <= visit.now) return { state: seclusion.unprotected }
    close_palace(own, visit.player, visit.now)
    return { state: seclusion.done }
  },

  CS_LUEDUO_SANCTION({ to_user }, visit) {
    const { world, player, now } = visit
    const other = player_of(world, to_user)
    const own = other && fort_of(visit, other)
    const day = today(visit)
    // Only a palace that rests can be sanctioned. The missing player is checked first, since `own`
    // is then undefined too.
    if (!other || !own || own.rests <= now || !may_sanction(visit, other)) return { state: sanctioning.bad }
    if (own.sanction.until > now) return { state: sanctioning.twice_5 }
    if (day.sanctions >= SANCTIONS_A_DAY) return { state: sanctioning.used_up }
    day.sanctions++
    // The sanction ends together with the rest during which it was laid.
    own.sanction = { from: player.user_id, until: own.rests }
    return { state: sanctioning.done, to_user: other.user_id, from_user: player.user_id }
  },

  CS_SET_POST_REWARD({ id, num }, visit) {
    const other = player_of(visit.world, id)
    const day = today(visit)
    const sum = Number(num)
    if (!other || !Number.isSafeInteger(sum)) return { state: bounty_setting.bad }
    if (other === visit.player) return { state: bounty_setting.herself }
    if (is_secluded(other)) return { state: bounty_setting.secluded }
    if (sum < LEAST_BOUNTY) return { state: bounty_setting.too_little }
    if (day.bounties >= BOUNTIES_A_DAY) return { state: bounty_setting.used_up }
    const own = fort_of(visit, other)
    // She can have one open bounty on a head at a time; others may add theirs beside it.
    if (own.bounties.some(({ from }) => from === visit.player.user_id)) return { state: bounty_setting.twice }
    // Payment is the last check, so a refusal for another reason costs nothing and does not count
    // towards the day.
    if (!take(visit, [zijin(sum)])) return { state: bounty_setting.too_poor }
    day.bounties++
    own.bounties.push({ from: visit.player.user_id, num: sum, time: visit.now + DAY })
    return { state: bounty_setting.done, user_id: other.user_id, reward_info: bounty_of(own, other) }
  },

  CS_OTHER_ZINV({ id, page: wanted }, { world, now }) {
    const other = player_of(world, id)
    const all = other ? household(other).children : []
    // An unknown player counts as having no children: the page is then 1, the total 0 and the list
    // empty.
    const page = Math.max(1, Math.min(Number(wanted) || 1, Math.ceil(all.length / OZ_COMMON.PAGE_NUM)))
    const shown = all.slice((page - 1) * OZ_COMMON.PAGE_NUM, page * OZ_COMMON.PAGE_NUM)
    return { tot: all.length, page, zinv: shown.map((child) => ({ ...as_sent(child, now) })) }
  },
}
