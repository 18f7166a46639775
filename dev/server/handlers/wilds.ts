/*
 * Runs the districts of the wild domain: it opens them, hires workers, posts officers, sells
 * places for these and brings in the yield. All of it works on the one domain record that the
 * route, ship and tale handlers change too, so fortune brought in here pays for battles there.
 * Yield gathers with time at a district's rate, and settle brings a record up to the present; it
 * must run before a rate changes or a yield is read. Progress on the route sets how many workers
 * fit and how many minutes count.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { address_of } from '#palace/state/address'
import type { Person } from '#palace/state/records'
import {
  coefficient,
  district_row,
  type HYStageRecord,
  is_marrow,
  may_serve,
  new_district,
  officer_ids,
  open_slots,
  order,
  PRODUCE,
  rate_of,
  recruit_cost,
  settle,
  slot_conditions,
  TEN,
  TEN_FROM,
} from '#stage/state/wilds/district_rules'
import {
  assigning,
  district_opening,
  recruiting,
  seat_purchase,
  speeding,
  yield_claim,
} from '#stage/state/wilds/outcomes'
import { is_reached, limits } from '#stage/state/wilds/route_rules'
import { why_kept } from '../absences'
import { HOUR } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { type Gives, owned, spent, take } from '../give'
import { household } from '../household'
import { profile } from '../profile'
import { domain, officers, wilds } from '../wilds'
import { army } from './wild_army'
import { bosses_today } from './wild_route'
import { ship_of } from './wild_ship'

/** Local produce is the yield of so many minutes, and how long it takes until there is more to carry. */
const CARRIED = 120
const PAUSE = HOUR

export const gives: Gives = {
  [itemtype.GY]({ player }, { shuliang }) {
    wilds(player).guoyun += shuliang
  },
  [itemtype.MORENUM]({ player }, { id, shuliang }) {
    // Another id of this type adds nothing here.
    if (id === OZ_ITEM.dsui) wilds(player).marrow += shuliang
  },
}

/**
 * Districts are kept under their stage as text. One that is not opened gives undefined, and the
 * handlers refuse on that.
 */
const record_of = (visit: Visit, stage: unknown): HYStageRecord | undefined => domain(visit).districts[String(stage)]

const everybody = ({ player }: Visit): Person[] => [...household(player).consorts, ...household(player).children]

/** Takes what has gathered in a district. */
function collect(visit: Visit, record: HYStageRecord) {
  // Without this the time since the last settling would be missing from what she carries off.
  settle(record, limits(domain(visit).progress).minutes, visit.now)
  const { stage, outtime } = record
  // Only whole units leave: of 12.7 she gets 12, and 0.7 stays to count towards the next time.
  const outnum = Math.floor(record.outnum)
  record.outnum -= outnum
  record.outtime = 0
  return { stage, outnum, outtime }
}

export const handlers: Handlers = {
  CS_HY_MAIN(_, visit) {
    const own = domain(visit)
    return {
      mygy: own.guoyun,
      ds_num: own.marrow,
      gj_info: army(visit.player),
      battle_pass: own.progress,
      has_battle: bosses_today(visit).done,
      max_damage: { damage: own.damage },
      avg_lq: own.story > 20_000 ? [own.story] : [],
      stage_info: Object.values(own.districts),
      extra_pos: Object.entries(own.extra).map(([stage, num]) => ({ stage: Number(stage), num })),
      huangyu_ship: ship_of(visit),
    }
  },

  CS_HY_UNLOCK_STAGE({ stage }, visit) {
    const own = domain(visit)
    const row = district_row(stage)
    if (!row) return { state: district_opening.bad }
    if (own.districts[row.id]) return { state: district_opening.twice }
    const { progress, story } = own
    // While hp is above 0 the current stage still stands, so the last one won is the one before:
    // stage 5 with 30 hp left counts as 4, with 0 left as 5.
    const battle = progress.hp > 0 ? progress.stage - 1 : progress.stage
    const { tg_stage_id } = profile(visit.player)
    if (!is_reached(row, { battle, story, stage: tg_stage_id + 1 })) return { state: district_opening.early }
    own.districts[row.id] = new_district(row.id, visit.now)
    // Only marrow districts get this count, and its absence is how CS_HY_PQ_UNLOCK knows to refuse
    // the others.
    if (is_marrow(row)) own.extra[row.id] = 1
    return { state: district_opening.done, stage: row.id }
  },

  CS_HY_RECRUIT({ stage, type }, visit) {
    const own = domain(visit)
    const record = record_of(visit, stage)
    const row = district_row(stage)
    if (!record || !row) return { state: recruiting.bad }
    const count = Number(type) === 1 ? TEN : 1
    if (count > 1 && profile(visit.player).user_vip < TEN_FROM) return { state: recruiting.bad }
    // Ten are hired together or not at all: with 18 workers and a limit of 25, ten are refused
    // though seven would fit.
    if (record.human_num + count > limits(own.progress).workers) return { state: recruiting.full }
    // The price depends on how many already work there, so it is reckoned before human_num grows.
    const price = recruit_cost(row.id, record.human_num, count)
    if (is_marrow(row)) {
      // Workers in marrow districts are paid with an item, all others with fortune. The answer
      // carries the price as cost_gy in both cases.
      if (!take(visit, item(OZ_ITEM.nzhe, price))) return { state: recruiting.short }
      record.human_num += count
      return { state: recruiting.done, stage: row.id, data: record, cost_gy: price, cost_item: OZ_ITEM.nzhe }
    }
    if (own.guoyun < price) return { state: recruiting.no_fortune }
    own.guoyun -= price
    record.human_num += count
    return { state: recruiting.done, stage: row.id, data: record, cost_gy: price }
  },

  CS_HY_ASSIGN({ stage, type, zinv_id = '' }, visit) {
    const own = domain(visit)
    const record = record_of(visit, stage)
    const row = district_row(stage)
    if (!record || !row) return { state: assigning.bad }
    const wish = Number(type)
    const now_there = officers(visit.player, row.id)
    const named = everybody(visit).filter((who) => zinv_id.split('|').includes(officer_ids([who])))
    // The order is turned into three groups: who goes home, who stays and who is sent. With A and
    // B there and B and C named, add keeps A and B and sends C; replace keeps B, sends C and lets
    // A go; recall lets B go, as C is not there.
    const home = wish === order.recall_all ? now_there : wish === order.recall ? named : []
    const staying =
      wish === order.add ? now_there : now_there.filter((who) => wish === order.replace && named.includes(who))
    const sent = wish === order.add || wish === order.replace ? named.filter((who) => !now_there.includes(who)) : []
    if (!sent.length && !home.length && staying.length === now_there.length) return { state: assigning.nobody }
    // One person who may not go holds back the whole order. Nobody has been moved yet at this
    // point.
    if (sent.some((who) => !may_serve(who, row) || why_kept(visit, who))) return { state: assigning.kept }
    const open = open_slots(row, record.human_num, own.extra[row.id])
    if (sent.length && (now_there.length >= open || staying.length + sent.length > open))
      return { state: assigning.kept }
    // The time up to now is settled at the old rate first. If the rate changed before this, the
    // new officers would be paid for hours they did not serve.
    settle(record, limits(own.progress).minutes, visit.now)
    const gone = now_there.filter((who) => home.includes(who) || (wish === order.replace && !staying.includes(who)))
    for (const who of gone) who.hy_state = 0
    for (const who of sent) who.hy_state = row.id
    // The officers are read again, because now_there still holds those from before the move.
    const serving = officers(visit.player, row.id)
    record.rate = rate_of(serving)
    const bind = serving.map((who) => {
      const { type, id } = address_of(who, 'dispatch')
      return { type, zinv_id: id, rate: coefficient(who) }
    })
    return { state: assigning.done, bind, rate: record.rate, stage_info: [record] }
  },

  /** One more place for an officer where marrow is found. */
  CS_HY_PQ_UNLOCK({ stage }, visit) {
    const own = domain(visit)
    const row = district_row(stage)
    const open = own.extra[String(stage)]
    if (!row || !open || !own.districts[row.id]) return { state: seat_purchase.bad }
    // The number of open places is also the index of the next one's price: with 1 open, entry 1 is
    // asked. Past the end of the list there is no price and so no further place.
    const price = slot_conditions(row)[open]
    if (!price) return { state: seat_purchase.bad }
    const cost = [item(OZ_ITEM.lsi, price)]
    if (!take(visit, cost)) return { state: seat_purchase.short }
    own.extra[row.id] = open + 1
    return { state: seat_purchase.done, cost: spent(cost) }
  },

  CS_HY_LQ_GY({ stage }, visit) {
    const own = domain(visit)
    const chosen = stage ? record_of(visit, stage) : undefined
    if (stage && !chosen) return { state: yield_claim.locked }
    // Without a stage all districts are brought in together. A stage that is named but not opened
    // was refused above, so it cannot fall through to all of them.
    const lq = (chosen ? [chosen] : Object.values(own.districts)).map((record) => collect(visit, record))
    const sum = (marrow: boolean): number =>
      lq.reduce((all, each) => all + (marrow === is_marrow_district(each.stage) ? each.outnum : 0), 0)
    const gy_add = sum(false)
    const ds_add = sum(true)
    // The records are settled by now, but nothing is lost on refusal: what was too little for a
    // whole unit is still in them.
    if (!gy_add && !ds_add) return { state: yield_claim.nothing }
    own.guoyun += gy_add
    own.marrow += ds_add
    deed(visit, 'wild_yield')
    return {
      state: yield_claim.done,
      stage: Number(stage) || 0,
      gy_add,
      ds_add,
      lq: Object.fromEntries(lq.map(({ stage, ...harvest }) => [stage, harvest])),
      data: Object.values(own.districts),
    }
  },

  /** Each district gathers what it else would in two hours. */
  CS_HY_USE_FD(_, visit) {
    const own = domain(visit)
    // produce holds the moment from which it can be used again, and cd tells how long that still
    // is.
    if (own.produce > visit.now) return { state: speeding.resting, cd: own.produce - visit.now }
    // This comes before the payment, so that no produce is used up where there is no district to
    // gain by it.
    if (!Object.keys(own.districts).length) return { state: speeding.bad }
    if (!take(visit, item(PRODUCE))) return { state: speeding.short }
    own.produce = visit.now + PAUSE
    for (const record of Object.values(own.districts)) {
      const { outnum, outtime } = record
      // A copy with nothing in it and its clock set back 120 minutes is settled, which yields just
      // what two hours bring. The record's own clock is not touched, so the time it is already
      // gathering still counts in full.
      const more = { ...record, outnum: 0, outtime: 0, time: visit.now - CARRIED * 60 }
      settle(more, CARRIED, visit.now)
      Object.assign(record, { outnum: outnum + more.outnum, outtime })
    }
    return {
      state: speeding.done,
      item_num: owned(visit, { type: itemtype.ITEM, id: PRODUCE }),
      data: Object.values(own.districts),
    }
  },
}

/**
 * A stage without a row counts as no marrow, so its yield would be added to fortune.
 */
const is_marrow_district = (stage: number): boolean => {
  const row = district_row(stage)
  return !!row && is_marrow(row)
}
