/*
 * Keeps the opened districts with their workers, rates and bought places, and applies the server's
 * answers to them. The main reply rebuilds everything, while later answers pass through
 * parse_stage_info, which merges single records. Balances, road and tales are reached through
 * HYProxy, and the officers stay with the palace. The dot for a further district depends on road
 * and tales too, so these should be up to date before it is checked.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { address_of } from '#palace/state/address'
import type { Person } from '#palace/state/records'
import {
  district_row,
  gathered,
  type HYStageRecord,
  is_marrow,
  new_district,
  officers_in,
  output_of,
  PRODUCE,
  type SentDistrict,
  TEN,
} from './district_rules'
import { assigning, district_opening, recruiting, seat_purchase, speeding, yield_claim } from './outcomes'
import { is_reached, limits, type Reached, raises_workers } from './route_rules'

/** Of the task for everybody who collects. */
const COLLECTING = 49
const ENTRY = 'huangyu_unlock'

/** What the last collection has brought, by district. */
export interface Harvest {
  stage: number
  outnum: number
  outtime: number
}

/** The districts of the wild domain that are hers. */
export class Districts {
  /**
   * Holds opened districts only; a missing entry means that the district is not open.
   */
  all_stage: Record<string, HYStageRecord> = keyed()
  /** District > places for officers that she has bought. */
  extra_pos: Record<string, number> = keyed()
  /** The district whose officers are shown. */
  cur_district = 0
  lq_gy_list: readonly Harvest[] = []

  init_districts({ stage_info, extra_pos }: Replies['SC_HY_MAIN']): void {
    // Emptied first, because parsing only merges: a district that the reply leaves out would
    // otherwise stay.
    this.all_stage = keyed()
    this.parse_stage_info(stage_info)
    this.extra_pos = keyed(Object.fromEntries((extra_pos ?? []).map(({ stage, num }) => [stage, num])))
    this.check_unlock_red()
  }

  get_hystage_by_id(id: Id): HYStageRecord | undefined {
    return this.all_stage[id]
  }

  /** Some of them have changed. Where no rate is told, the officers are the same as before. */
  parse_stage_info(records: readonly SentDistrict[] | undefined): void {
    for (const record of records ?? []) {
      // A rate of 0 counts as untold too. If 3 is known and none is sent, 3 stays; a district not
      // yet known gets 1. All other fields are replaced by the new record.
      const rate = record.rate || this.all_stage[record.stage]?.rate || 1
      this.all_stage[record.stage] = { ...record, rate }
    }
  }

  /** Who serves there. The palace keeps them. */
  get_bind_zn_byid(district: number): Person[] {
    // The palace may not be there yet; then nobody serves.
    const palace = find_proxy('PalaceProxy')
    return palace ? officers_in([...palace.hzs_list1, ...Object.values(palace.mn_d)], district) : []
  }

  /** What has gathered there by now. */
  calculate_gy(id: number): Pick<HYStageRecord, 'outnum' | 'outtime'> {
    const record = this.all_stage[id]
    // Worked out afresh from the record, the server's time and the limit of minutes that her
    // progress allows. Nothing is stored, so it can be called at will.
    return record
      ? gathered(record, limits(retrv('HYProxy').progress).minutes, server_clock.s_time)
      : { outnum: 0, outtime: 0 }
  }

  /** All districts together, a minute; in tribute, or in marrow. */
  total_output(marrow: boolean): number {
    return Object.values(this.all_stage).reduce((sum, { stage, rate }) => {
      const row = district_row(stage)
      // A district counts only for its own kind. With an output of 10 and a rate of 1.5 it adds
      // 15.
      return row && is_marrow(row) === marrow ? sum + output_of(row) * rate : sum
    }, 0)
  }

  /** Why a district has no place for so many more workers. */
  why_full(district: Id, count: number): string | undefined {
    const workers = this.all_stage[district]?.human_num ?? 0
    const free = retrv('HYProxy').max_labor - workers
    // With room for 30 and 25 at work, 5 more fit and give undefined, while 10 get the text for
    // too little room. With no room left, the text depends on whether raises_workers holds for the
    // present number.
    if (free >= count) return undefined
    if (free > 0) return Lang.hyassign21
    return raises_workers(workers) ? Lang.hyassign14 : Lang.hyassign13
  }

  get reached(): Reached {
    const { normal_fb_stage, tg_stage_id } = retrv('GameProxy')
    const domain = retrv('HYProxy')
    // max_stage is one past the last victory, so 1 is taken off. Of the two ordinary stages the
    // higher counts, and a missing one counts as 0.
    return {
      battle: domain.max_stage - 1,
      story: domain.get_xshy_stage(),
      stage: Math.max(Number(normal_fb_stage) || 0, Number(tg_stage_id) || 0),
    }
  }

  check_unlock(id: number): boolean {
    const row = district_row(id)
    return !!row && is_reached(row, this.reached)
  }

  /** Can a further district be opened? */
  check_unlock_red(): void {
    // Without the table the dot stays as it was.
    if (!ApiTool.getAPI2('HY_DISTRICT')) return
    // The getter works it out at each access, so it is read once for all rows.
    const { reached } = this
    light(
      ENTRY,
      ApiTool.getAPI('HY_DISTRICT').some((row) => !this.all_stage[row.id] && is_reached(row, reached)),
    )
  }

  /** Officers have grown or are gone: only the server knows what that makes of the yield. */
  ask_again(): void {
    fronts.cs_data({ t: OZ_NETS.CS_HY_MAIN })
  }

  readonly unlock_hy_stage = answer<'SC_HY_UNLOCK_STAGE'>({
    [district_opening.bad]: 'hy_unlock_tips.0',
    [district_opening.early]: 'hy_unlock_tips.1',
    [district_opening.twice]: ['hy_unlock_tips.2', () => this.ask_again()],
    [district_opening.done]: ({ stage }) => {
      const row = district_row(stage)
      if (!row) return
      // The reply names only the district, so its record is made here, starting at the server's
      // time. It must be in place before the dot is checked, or the district would still count as
      // unopened.
      this.all_stage[stage] = new_district(stage, server_clock.s_time)
      if (is_marrow(row)) this.extra_pos[stage] = 1
      this.check_unlock_red()
      fronts.float(Lang.hy_unlock_tips[3])
    },
  })

  readonly recruit = answer<'SC_HY_RECRUIT'>({
    [recruiting.bad]: 'bhhd060',
    // If by the count kept here there is room after all, the general text is shown.
    [recruiting.full]: (_, { request }) => fronts.float(this.why_full(request.stage ?? 0, TEN) ?? Lang.hyassign21),
    [recruiting.no_fortune]: 'hyassign15',
    [recruiting.done]: ({ data, cost_gy, cost_item }, { request }) => {
      if (!data) return
      // The district is taken from the request, and the rate stays as it was unless the reply
      // tells one.
      this.parse_stage_info([{ ...data, stage: Number(request.stage) }])
      // cost_gy is the amount in both cases: of the item if one is named, otherwise of tribute.
      if (cost_item) awards.check_xh({ id: cost_item, num: cost_gy })
      else retrv('HYProxy').change_gy_num(-cost_gy)
      fronts.float(Lang.hyassign16)
    },
    [recruiting.short]: 'hyassign33',
    other: null,
  })

  /** They are sent to the district, or home. */
  readonly after_assign = answer<'SC_HY_ASSIGN'>({
    [assigning.done]: ({ bind = [], rate, stage_info }) => {
      const [record] = stage_info ?? []
      if (!record) return
      const palace = retrv('PalaceProxy')
      // Everybody there is released first, and then those in the reply are bound. Whoever stays
      // passes through both steps; in reverse order the newly bound would be sent home again.
      for (const who of this.get_bind_zn_byid(record.stage)) palace.change_assign_state(address_of(who, 'dispatch'), 0)
      for (const { type, zinv_id: id } of bind) palace.change_assign_state({ type, id }, record.stage)
      // An untold rate becomes 1 here, since parse_stage_info would otherwise keep the rate of the
      // former officers.
      this.parse_stage_info([{ ...record, rate: rate || 1 }])
      fronts.close_pop('HYRecruitSelectAlert')
    },
    other: entry_by_state('hyassign30'),
  })

  readonly gy_lq = answer<'SC_HY_LQ_GY'>({
    [yield_claim.bad]: 'hy_gy_lq_tip.0',
    [yield_claim.done]: ({ data, gy_add = 0, ds_add = 0, lq }, { request }) => {
      if (!data) return
      const domain = retrv('HYProxy')
      this.parse_stage_info(data)
      // Only whole tribute is booked: 812.7 adds 812.
      domain.change_gy_num(Math.floor(gy_add))
      domain.change_ds_num(ds_add)
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: COLLECTING, num: 1 })
      // Set before the pop-up opens, so that a view can read it at once. The keys of the reply are
      // the districts.
      this.lq_gy_list = Object.entries(lq ?? {}).map(([id, harvest]) => ({ stage: Number(id), ...harvest }))
      // A single district gets a short message; without one in the request the pop-up shows the
      // sums.
      if (request.stage) fronts.float(Lang.hy_gy_lq_tip[1])
      else fronts.pop_view('HYGYYJLQ', { gy_add, ds_add })
    },
    [yield_claim.nothing]: 'hy_gy_lq_tip.2',
    [yield_claim.locked]: 'hy_gy_lq_tip.3',
  })

  readonly use_gyld = answer<'SC_HY_USE_FD'>({
    [speeding.bad]: 'hy_usefd_tips.0',
    [speeding.resting]: ({ cd }) => fronts.float(texts.format(Lang.hy_usefd_tips[1], cd)),
    [speeding.short]: 'hy_usefd_tips.2',
    [speeding.done]: ({ data, item_num }) => {
      if (!data) return
      // item_num replaces the stored number and is not taken off it.
      awards.set_item_num(PRODUCE, item_num)
      this.parse_stage_info(data)
      fronts.float(Lang.hy_usefd_tips[3])
    },
  })

  readonly pq_unlock_cb = answer<'SC_HY_PQ_UNLOCK'>({
    [seat_purchase.bad]: 'err01',
    [seat_purchase.done]: ({ cost }, { request: { stage } }) => {
      awards.check_xh(cost)
      const district = Number(stage)
      // A district without an entry counts as having 1, so the first purchase makes 2 and the next
      // 3.
      this.extra_pos[district] = (this.extra_pos[district] ?? 1) + 1
    },
    [seat_purchase.short]: 'znzban010',
  })
}
