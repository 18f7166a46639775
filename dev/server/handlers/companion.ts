/*
 * Looks after the bond between two companions: feeding, daily notes, weekly tasks with a shared
 * count, parting and a ranking of couples. The bond lies in the tie that both share, with what
 * belongs to one person kept under her user_id. Time passes only when somebody asks: catch_up
 * drops a request to part that has run out and lets a resident act, so handlers that show the bond
 * call it first. It may end the bond on the way, which is why its result must be tested.
 */
import { chance } from '#core/chance'
import { item, zijin } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { CompanionBond, PairScore, PlayerCard, SentTask } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { gepao_type } from '#core/names/social'
import { awards } from '#core/tools/awards'
import { is_ready } from '#core/tools/claims'
import { pack_opening } from '#player/state/bag/outcomes'
import { BOXES_A_DAY, DAYS_AWAY, LONGEST_NOTE, MOST_FOODS, SUNDAY } from '#social/state/companions'
import {
  companion_donation,
  companion_feeding,
  companion_look,
  companion_parting,
  companion_task_claim,
  note_reading,
  note_sending,
} from '#social/state/outcomes'
import { DAY } from '../calendar'
import {
  add_food,
  COLD,
  cold,
  item_of,
  last_expiry,
  note_visit,
  type Pair,
  pair_of,
  share,
  week_of,
} from '../companionships'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { last_login, portrait } from '../faces'
import { give, take } from '../give'
import { everybody, manner, residents, shuffled } from '../others'
import { rows } from '../rows'
import type { Companionship } from '../ties'
import type { Player, World } from '../World'
import { bag } from './bag'
import { openers } from './gift_items'
import { change } from './purse'
import { outfit } from './wardrobe'

/** A food that has spoiled brings so much silver. */
const SILVER = 2000
/** One that is eaten brings as many of these as it fills. */
const THANKS = 901
/**
 * What a resident's bond begins with, so that the larder isn't empty on the first visit.
 */
const FIRST_FOODS = 17
/**
 * Twelve couples are made up from residents, and ten are sent to the screen.
 */
const PAIRS = 12
const RANKED = 10
/**
 * These two are values of the type column in IFWEEKTASK, and also the keys under which
 * CS_TPXZ_MAIN sends the lists.
 */
const DEEDS = 1
const DONATIONS = 2
const NOTES = [
  '今日御膳房做了桂花糕，给你留了两块，又吃了一块。',
  '雨停了。你那边的伞若还开着，可以收了。',
  '昨夜梦见与你下棋，醒来发现输的是枕头。',
]

/**
 * Boxes opened, counted for her and not for the couple.
 */
const boxes = daily('companion_boxes', () => ({ opened: 0 }))

/** Day 0 was a Thursday, the fourth. */
const weekday = (visit: Visit): number => ((day_of(visit) + 3) % 7) + 1

/**
 * The card that the screens show for a person; without a second avatar entry the frame is 0.
 */
const partner = (player: Player): PlayerCard => {
  const seen = portrait(player)
  return { ...seen, last_login: last_login(player), frame_id: seen.avatar[1] ?? 0 }
}

/** A resident writes every day, and answers a wish to part. */
function catch_up(visit: Visit): Pair | undefined {
  const { world, player, now } = visit
  note_visit(visit)
  const pair = pair_of(world, player)
  if (!pair) return undefined
  const { bond, other } = pair
  // An unanswered request lapses here and the bond goes on. This comes before the resident's
  // answer, so a lapsed request is no longer answered.
  if (bond.parting && now >= bond.parting.until) delete bond.parting
  // No manner means that the companion isn't a resident, and nothing is done in another member's
  // name.
  if (!manner(other)) return pair
  // Foods are dated 0, 9000, 18000, 27000 and 36000 before now in turn, so they don't all spoil at
  // the same moment. The counter takes the place of chance, which gives the same foods for each
  // new bond.
  if (!bond.last_food) for (let food = 0; food < FIRST_FOODS; food++) add_food(bond, now - (food % 5) * 9000, food)
  const today = day_of(visit)
  // Written once a day. Without this test each request would replace the note and set it back to
  // unread. On day 10 the text is the second, as 10 % 3 is 1.
  if (bond.notes[other.user_id]?.day !== today)
    bond.notes[other.user_id] = { day: today, text: NOTES[today % NOTES.length] ?? '', read: false }
  // A resident answers only a request that came from the player. A silent one leaves it to lapse,
  // an unwilling one strikes it out, and others agree, which ends the bond at once.
  if (bond.parting?.from !== player.user_id || manner(other) === 'silent') return pair
  delete bond.parting
  if (manner(other) === 'unwilling') return pair
  end(world, pair, player, now)
  return undefined
}

/**
 * Removes the bond but not the tie, so the qinmi kept on the tie stays. Both sides get the same
 * waiting time, and its end is returned for the answer.
 */
function end(_: World, { tie, other }: Pair, player: Player, now: number): number {
  delete tie.companions
  for (const each of [player, other]) cold(each).until = now + COLD
  return now + COLD
}

function record(visit: Visit, pair: Pair | undefined): Partial<CompanionBond> {
  const { player, now } = visit
  // Without a bond the flags are zero, and what matters is cold_time, the end of her wait after a
  // parting.
  if (!pair)
    return { has_marry: '0', marry_user_id: '', leave_time: '0', has_leave: '0', cold_time: cold(player).until }
  const { bond, other, tie } = pair
  const { parting, notes } = bond
  // Notes lie under their writer's id: her own shows whether she has written today, the other's
  // whether something is unread.
  const own = notes[player.user_id]
  const hers = notes[other.user_id]
  const seen = partner(other)
  return {
    has_marry: '1',
    marry_user_id: String(other.user_id),
    marry_time: bond.since,
    qinmi: String(tie.qinmi),
    leave_time: parting?.from === player.user_id ? parting.until : '0',
    has_leave: Number(parting?.from === other.user_id),
    has_send_remark: Number(own?.day === day_of(visit)),
    has_remark: Number(!!hers && !hers.read),
    cold_time: 0,
    food_last_expire_time: last_expiry(bond, now),
    lihe_num: boxes(visit).opened,
    other: { ...seen, last_login_time: seen.last_login ?? 0, dress: outfit(other) },
  }
}

/** Takes out what has spoiled, and pays for it. */
function store(visit: Visit, bond: Companionship) {
  // Spoiled means expiry at or before now, while feeding takes what expires after now. So a food
  // belongs to one side or the other, even at the exact moment.
  const spoiled = bond.foods.filter(({ expire_time }) => expire_time <= visit.now)
  // Removed in the same call that pays, so asking again brings no second payment. Three spoiled
  // foods give 6000 silver and three entries in coin_list.
  bond.foods = bond.foods.filter((food) => !spoiled.includes(food))
  if (spoiled.length) change(visit, { [itemtype.YINBI]: SILVER * spoiled.length })
  return {
    food_list: bond.foods,
    coin_list: spoiled.map(() => SILVER),
    food_last_expire_time: last_expiry(bond, visit.now),
    full_level: Object.values(bond.full).reduce((sum, each) => sum + each, 0),
  }
}

/**
 * Fullness and foods eaten are kept for each person; somebody who hasn't fed yet counts as 0.
 */
const appetite = ({ full, fed }: Companionship, { user_id }: Player) => ({
  full_level: full[user_id] ?? 0,
  feed_food_num: fed[user_id] ?? 0,
})

function tasks_of(visit: Visit, { bond, other }: Pair, kind: number): SentTask[] {
  // Claims are kept by week and by person, so one companion's claim doesn't use up the other's.
  const claimed = week_of(bond, visit).claimed[visit.player.user_id] ?? []
  return rows('IFWEEKTASK')
    .filter(({ type }) => type === kind)
    .map(({ id }) => {
      // Both shares count towards one goal: 2 of hers and 3 of the companion's make 5. A missing
      // share counts as 0.
      const [mine, hers] = [visit.player, other].map((who) => share(bond, who, id, visit.now))
      const shares = { my_finish_num: mine ?? 0, other_finish_num: hers ?? 0, finish_num: (mine ?? 0) + (hers ?? 0) }
      return { id, task_id: id, is_get: Number(claimed.includes(id)), ...shares }
    })
}

/** Members' bonds, and some among residents. */
function couples({ world, player }: Visit): PairScore[] {
  // A couple would turn up twice, once from each end. Marking both ids when the first is met keeps
  // the pair single, and also keeps a resident who is already bound out of the made-up couples.
  const seen = new Set<number>()
  const real = everybody(world, player.sid).flatMap((one): PairScore | [] => {
    const pair = seen.has(one.user_id) ? undefined : pair_of(world, one)
    if (!pair) return []
    for (const each of [one, pair.other]) seen.add(each.user_id)
    return { num: pair.tie.qinmi, list: [partner(one), partner(pair.other)] }
  })
  // Unbound residents of her own server, in an order that depends on the sid.
  const free = shuffled(residents(world), player.sid).filter(
    ({ user_id, sid }) => sid === player.sid && !seen.has(user_id),
  )
  // Neighbours in the list form couples: place 0 takes residents 0 and 1, place 1 takes 2 and 3.
  // Their scores fall as 26000, 13000, 8667. When residents run out, the short lists are dropped
  // below.
  const made = Array.from({ length: PAIRS }, (_, place) => ({
    num: Math.round(26_000 / (place + 1)),
    list: free.slice(place * 2, place * 2 + 2).map(partner),
  }))
  return [...real, ...made].filter(({ list }) => list.length === 2).sort((a, b) => b.num - a.num)
}

/**
 * findIndex gives -1 for somebody who isn't listed, so adding 1 makes places start at 1 and leaves
 * 0 for no place.
 */
const rank_in = (all: readonly PairScore[], { user_id }: Player): number =>
  all.findIndex(({ list }) => list.some((each) => each.user_id === user_id)) + 1

/** Her place among all companions; 0 for who has none. */
export const companion_rank = (visit: Visit): number => rank_in(couples(visit), visit.player)

// Opening a box puts food into the shared larder instead of the bag, which is why awards is empty
// and the foods are sent beside it.
openers.set(OZ_ITEM.zxlh, (visit, count) => {
  const pair = pair_of(visit.world, visit.player)
  const today = boxes(visit)
  // The tighter of two limits holds: with 3 boxes left today but space for 2 foods, she may open
  // 2. Without a companion there is no room.
  const room = pair ? Math.min(BOXES_A_DAY - today.opened, MOST_FOODS - pair.bond.foods.length) : 0
  // Written as a negated comparison so that a count of NaN is refused too. The boxes are taken
  // last in the chain, after the other conditions hold.
  if (!pair || !(count <= room) || !take(visit, item(OZ_ITEM.zxlh), count)) return { state: pack_opening.short }
  // Each box becomes one food, and the random number decides which.
  for (let box = 0; box < count; box++) add_food(pair.bond, visit.now, chance.below(1e6))
  today.opened += count
  const res_num = bag(visit.player)[OZ_ITEM.zxlh] ?? 0
  const stored = { foods_list: pair.bond.foods, userNum: today.opened }
  return { state: pack_opening.done, item_id: OZ_ITEM.zxlh, res_num, awards: [], ...stored }
})

export const dots: Dots = {
  shouqi_hyou_tpao_xiezuo_1: (visit) => any_claim(visit, DEEDS),
  shouqi_hyou_tpao_xiezuo_2: (visit) => any_claim(visit, DONATIONS),
}

/**
 * A task is ready when the joint count reaches the need in the table and she hasn't claimed it.
 */
const ready = ({ task_id, finish_num, is_get }: SentTask): boolean =>
  is_ready({ now: Number(finish_num), need: rows('IFWEEKTASK').find(({ id }) => id === task_id)?.num, done: is_get })

function any_claim(visit: Visit, kind: number): boolean {
  // Even a look at the dots runs catch_up, so it can change the bond or end it.
  const pair = catch_up(visit)
  return !!pair && tasks_of(visit, pair, kind).some(ready)
}

export const handlers: Handlers = {
  CS_TONGPAO_INFO: (_, visit) => ({ state: companion_look.told, info: record(visit, catch_up(visit)) }),

  CS_TONGPAO_TWEI_INFO(_, visit) {
    const pair = catch_up(visit)
    return pair ? { state: companion_look.told, info: store(visit, pair.bond) } : { state: companion_look.no_companion }
  },

  CS_TONGPAO_FOOD_DAOQI(_, visit) {
    const pair = catch_up(visit)
    return pair ? { state: companion_look.told, info: store(visit, pair.bond) } : { state: companion_look.no_companion }
  },

  CS_TONGPAO_TWEI(_, visit) {
    const { player, now } = visit
    const pair = pair_of(visit.world, player)
    if (weekday(visit) === SUNDAY) return { state: companion_feeding.rest_day }
    if (pair?.bond.parting?.from === player.user_id) return { state: companion_feeding.parting }
    // Spoiled foods are left in the larder for store, which pays for them. Without a pair the list
    // is empty, and the next line answers for both cases.
    const fresh = pair?.bond.foods.filter(({ expire_time }) => expire_time > now) ?? []
    if (!pair || !fresh.length) return { state: companion_feeding.nothing }
    const { bond } = pair
    const info = fresh.map(({ id, food_id }) => {
      const full_level = rows('IF_FOOD').find(({ equip_id }) => equip_id === food_id)?.full ?? 0
      return { id, food_id, full_level, awards: { type: itemtype.ITEM, id: THANKS, shuliang: full_level } }
    })
    const own = bag(player)
    // The thanks equal the fullness: foods that fill 10 and 15 add 25 to the bag and 25 to her
    // full count, while her fed count rises by 2.
    own[THANKS] = info.reduce((sum, each) => sum + each.awards.shuliang, own[THANKS] ?? 0)
    bond.foods = bond.foods.filter((food) => !fresh.includes(food))
    bond.fed[player.user_id] = (bond.fed[player.user_id] ?? 0) + info.length
    bond.full[player.user_id] = info.reduce((sum, each) => sum + each.full_level, bond.full[player.user_id] ?? 0)
    return { state: companion_feeding.done, info, food_last_expire_time: last_expiry(bond, now) }
  },

  CS_TONGPAO_GEPAO({ type }, visit) {
    const { world, player, now } = visit
    const pair = pair_of(world, player)
    const kind = Number(type)
    if (!pair) return { state: companion_parting.present }
    const { parting } = pair.bond
    // While a request is pending, its sender can't part in another way, and the other side is told
    // to answer it first. One whose time is over counts as none, as catch_up hasn't run here.
    if (parting && now < parting.until) {
      if (parting.from !== player.user_id) return { state: companion_parting.asked }
      return { state: kind === gepao_type.xygp ? companion_parting.twice : companion_parting.parting }
    }
    // This kind only opens a request for three days. The bond goes on until the other side agrees.
    if (kind === gepao_type.xygp) {
      pair.bond.parting = { from: player.user_id, until: now + 3 * DAY }
      return { state: companion_parting.done, info: { type: kind, leave_expire_time: pair.bond.parting.until } }
    }
    // Parting free of charge is for a companion who has been away for at least DAYS_AWAY days.
    if (kind === gepao_type.szgp && now - last_login(pair.other) < DAYS_AWAY * DAY)
      return { state: companion_parting.present }
    const price = [zijin(OZ_COMMON.TONGPAO_QZGP)]
    // What is neither a request nor the free kind costs zijin and needs no consent. The price is
    // taken before the bond ends, so too little money leaves it as it was.
    if (kind !== gepao_type.szgp && !take(visit, price)) return { state: companion_parting.too_poor }
    return { state: companion_parting.done, info: { type: kind, cold_time: end(world, pair, player, now) } }
  },

  CS_TONGPAO_XYGP_DAOQI(_, visit) {
    // Since catch_up drops a request that has run out, leave_time is 0 once its time is over.
    const info = record(visit, catch_up(visit))
    return { state: companion_look.told, info: { leave_time: Number(info.leave_time) } }
  },

  CS_TPGP_SQ({ type }, visit) {
    const { world, player, now } = visit
    const pair = pair_of(world, player)
    // Only the person who was asked may answer; the sender of the request is refused.
    if (!pair || pair.bond.parting?.from !== pair.other.user_id) return { state: error_code.refused }
    if (Number(type) === 1)
      return { state: error_code.done, info: { type: 1, cold_time: end(world, pair, player, now) } }
    // With any type but 1 the request is struck out and the two remain companions.
    delete pair.bond.parting
    return { state: error_code.done, info: { type: 0 } }
  },

  CS_TONGPAO_JIYU_INFO(_, visit) {
    const note = pair_of(visit.world, visit.player)?.bond.notes[visit.player.user_id]
    if (!pair_of(visit.world, visit.player)) return { state: companion_look.no_companion }
    // A note from an earlier day counts as none, so she sees an empty field and may write again.
    return { state: companion_look.told, content: note?.day === day_of(visit) ? note.text : '' }
  },

  CS_TONGPAO_SEND_JIYU({ content = '' }, visit) {
    const pair = pair_of(visit.world, visit.player)
    const { player } = visit
    const today = day_of(visit)
    if (!pair) return { state: note_sending.no_companion }
    // Spreading the text splits it by code points, so the cut can't break a character made of two
    // units, such as an emoji. Text of blanks alone becomes empty and is refused.
    const text = [...String(content).trim()].slice(0, LONGEST_NOTE).join('')
    if (!text) return { state: note_sending.empty }
    if (pair.bond.notes[player.user_id]?.day === today) return { state: note_sending.twice }
    // One note per writer is kept, so today's replaces the last one and starts unread.
    pair.bond.notes[player.user_id] = { day: today, text, read: false }
    return { state: note_sending.done }
  },

  CS_TONGPAO_SHOW_JIYU(_, visit) {
    const pair = catch_up(visit)
    const note = pair?.bond.notes[pair.other.user_id]
    if (!note) return { state: note_reading.nothing }
    // Turns off has_remark in record, which is 1 while the companion's note is unread.
    note.read = true
    return { state: note_reading.told, remark: note.text }
  },

  CS_TONGPAO_PH(_, visit) {
    const all = couples(visit)
    const own = pair_of(visit.world, visit.player)
    // The place is sought in the whole list, not just in the part sent, so somebody at place 14
    // sees 14 though the screen lists ten.
    const rank = rank_in(all, visit.player)
    const list = own ? [partner(visit.player), partner(own.other)] : [partner(visit.player)]
    return {
      state: companion_look.told,
      info: { own_info: { rank, num: own?.tie.qinmi ?? 0, list }, rank_info: all.slice(0, RANKED) },
    }
  },

  CS_TONGPAO_XQING(_, visit) {
    const pair = catch_up(visit)
    if (!pair) return { state: companion_look.no_companion }
    const other = { ...partner(pair.other), ...appetite(pair.bond, pair.other) }
    return { state: companion_look.told, info: { me: appetite(pair.bond, visit.player), other } }
  },

  CS_TPXZ_MAIN(_, visit) {
    const pair = catch_up(visit)
    if (!pair) return { state: companion_look.no_companion }
    const info = { 1: tasks_of(visit, pair, DEEDS), 2: tasks_of(visit, pair, DONATIONS) }
    return { state: companion_look.told, info, has_pay: 0, first_login: 0 }
  },

  CS_TPXZ_LQ({ type, id, task_type }, visit) {
    const pair = catch_up(visit)
    const kind = Number(task_type)
    // Type 1 claims the one task named by id, other types claim whatever is ready among the tasks
    // of this kind.
    const one = Number(type) === 1
    if (!pair) return { state: companion_task_claim.no_companion }
    const asked = tasks_of(visit, pair, kind).filter((task) => !one || task.id === Number(id))
    const done = asked.filter(ready)
    // With nothing to give, the answer tells why: no such task, each one claimed already, or at
    // least one not finished yet.
    if (!done.length)
      return {
        state: !asked.length
          ? companion_task_claim.changed
          : asked.every(({ is_get }) => Number(is_get))
            ? companion_task_claim.twice
            : companion_task_claim.early,
      }
    const ids = done.map((task) => Number(task.id))
    const table = rows('IFWEEKTASK').filter((row) => ids.includes(row.id))
    const { claimed } = week_of(pair.bond, visit)
    // The claims are noted before the prizes are given, and tasks_of reads them back as is_get.
    claimed[visit.player.user_id] = [...(claimed[visit.player.user_id] ?? []), ...ids]
    const qinmi = table.reduce((sum, row) => sum + row.qinmi, 0)
    // The qinmi goes to the shared tie, so a claim by either companion raises the score of both in
    // the ranking.
    pair.tie.qinmi += qinmi
    const given = give(visit, awards.costhb(table.flatMap(({ award }) => awards.get_award(award))), 'add')
    return {
      state: companion_task_claim.done,
      info: { id: Number(id) || 0, type: one ? 1 : 2, task_type: kind, qinmi, awards: [given] },
    }
  },

  CS_TPXZ_JX({ id, item_id, num }, visit) {
    const pair = catch_up(visit)
    if (!pair) return { state: companion_donation.no_companion }
    const task = tasks_of(visit, pair, DONATIONS).find((each) => each.id === Number(id))
    const row = rows('IFWEEKTASK').find((each) => each.id === Number(id))
    // The item that a task wants is read from its task_name, and the item in the request must
    // match it.
    if (!task || !row || item_of(row.task_name) !== Number(item_id)) return { state: companion_donation.changed }
    // What both have given counts: of 20 wanted, 5 from her and 8 from the companion leave 7.
    // Offering 8 is refused with the 7 sent back, and nothing is taken.
    const left_num = row.num - Number(task.finish_num)
    if (left_num <= 0) return { state: companion_donation.finished }
    if (Number(num) > left_num) return { state: companion_donation.too_many, info: { left_num } }
    if (!take(visit, item(item_id), num)) return { state: companion_donation.short }
    const { donated } = week_of(pair.bond, visit)
    // Added to her own share for this week and this task, so repeated gifts build up beside the
    // companion's.
    const own = donated[visit.player.user_id] ?? {}
    donated[visit.player.user_id] = { ...own, [row.id]: (own[row.id] ?? 0) + Number(num) }
    return {
      state: companion_donation.done,
      info: { num: Number(num), equip_id: Number(item_id), left_num: left_num - Number(num) },
    }
  },
}
