/*
 * Shows one district at a time and sends what is decided there: recruiting workers, assigning or
 * recalling officers, collecting what has gathered. Which district it is stands as cur_district in
 * HYProxy, not in the popup, so getters and requests read it anew and turning to another one needs
 * no more than a new number and a refresh. fresh_cview fills the whole popup from the table row
 * and the record, while fresh_gy renews the gathered amount each second. Changes are asked for
 * through Tools.cs_data; the record itself is not touched here.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { kept } from '#palace/common/kept'
import { full_name, type Person } from '#palace/state/records'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import {
  coefficient,
  type District,
  district_row,
  type HYStageRecord,
  is_marrow,
  may_serve,
  officer_ids,
  open_slots,
  order,
  output_of,
  recruit_cost,
  slot_conditions,
  TEN,
  TEN_FROM,
} from '../state/wilds/district_rules'
import { battle_number, raises_workers } from '../state/wilds/route_rules'
import { landmark_of } from './district_words'
import { HYAssignRender, type Slot } from './HYAssignRender'
import skin from './HYRecruitAlert.skin.xml'
import { picture_of } from './HYStageUI'

const SECOND = 1000

const domain = () => retrv('HYProxy')

/**
 * Rounded to whole percents: a coefficient of 0.125 reads +13%.
 */
const percent = (who: Person): string => `+${Math.round(100 * coefficient(who))}%`

/** Where she recruits workers for a district, sends officers there and collects what has gathered. */
export class HYRecruitAlert extends popup(skin)<{ district?: number }> {
  static override readonly oz_support = () =>
    'HY_DISTRICT HY_BATTLE HY_LABOR_COST ASSIGN_NUM ASSIGN_COEF'.split(' ').map((table) => `api.${table}`)

  private get row(): District | undefined {
    return district_row(domain().cur_district)
  }

  private get record(): HYStageRecord | undefined {
    return domain().get_hystage_by_id(domain().cur_district)
  }

  /**
   * The position in this array is also the slot in which the officer is shown.
   */
  private get officers(): Person[] {
    return domain().get_bind_zn_byid(domain().cur_district)
  }

  /**
   * The district must be stored before fresh_cview runs, as all that is drawn depends on it.
   * Opened without one, the popup stays with the district last looked at.
   */
  override init_view_by_type(): void {
    domain().cur_district = this.adata.district ?? domain().cur_district
    this.assign_list.renderer = HYAssignRender
    this.oz_evter(this.assign_list, 'itemTap', this.slot_click)
    this.oz_interval(this.fresh_gy, this, SECOND)
    this.recruits_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.nzhe, add: true })
    this.places_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.lsi, add: true })
    this.register_click()
    this.fresh_cview()
  }

  /** The map goes on where she has looked for marrow. */
  override on_remove(): void {
    // After some turning this is the district shown last, not the one with which the popup was
    // opened.
    const { row } = this
    if (row && is_marrow(row)) Tools.fresh_view({ type: 'move', district: row.id }, 'HYMainScreen')
  }

  private register_click(): void {
    this.oz_evter(this.collect_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_HY_LQ_GY, stage: domain().cur_district }),
    )
    this.oz_evter(this.prev_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.next_b, 'touchTap', () => this.turn(1))
    this.oz_evter(this.one_b, 'touchTap', () => this.recruit(1))
    this.oz_evter(this.ten_b, 'touchTap', () => this.recruit(TEN))
    this.oz_evter(this.recall_b, 'touchTap', this.recall_all)
    this.oz_evter(this.assign_b, 'touchTap', this.assign_all)
  }

  /**
   * Without a row or a record it returns at once and leaves standing what was drawn before.
   */
  override fresh_cview(): void {
    const { row, record } = this
    if (!row || !record) return
    const { max_labor } = domain()
    const { human_num } = record
    this.alert_title_t.text = row.stage_name2
    this.goods_g.present = is_marrow(row)
    this.landmark_p.source = landmark_of(row)
    this.text_t.text = row.stage_text1
    this.thing_p.source = picture_of(row)
    // Number drops the zero that toFixed leaves: 40 at a rate of 1.25 reads 50, not 50.0.
    this.yield_t.text = `${Lang.hyassign01}${Number((output_of(row) * record.rate).toFixed(1))}`
    this.workers_t.text = `${Lang.hyassign02}${human_num}/${max_labor}`
    this.cap_t.text = human_num < max_labor ? Lang.wild_workers : this.why_full(human_num)
    this.one_b.set_price(this.price(1))
    this.ten_b.set_price(this.price(TEN))
    this.one_b.dimmed = !!this.why_not(1)
    this.ten_b.dimmed = !!this.why_not(TEN)
    this.fresh_list(row, record)
    this.fresh_gy()
  }

  /**
   * Part of a unit does not count: 0.9 gathered shows 0 and keeps the button dimmed.
   */
  private fresh_gy(): void {
    const gathered = Math.floor(domain().calculate_gy(domain().cur_district).outnum)
    this.gathered_t.text = amount_text(gathered)
    this.collect_b.dimmed = !gathered
  }

  /**
   * One entry for each slot condition: officers fill the first places, then come free places up to
   * the open count, then locked ones. With 5 conditions, 3 open and 2 officers, places 0 and 1
   * hold officers, 2 is free, 3 and 4 are locked.
   */
  private fresh_list(row: District, { human_num }: HYStageRecord): void {
    const { officers } = this
    const open = open_slots(row, human_num, domain().extra_pos[row.id])
    this.officers_t.text = `${Lang.hyassign12} ${officers.length}/${open}`
    this.assign_list.data = slot_conditions(row).map((need, place): Slot => {
      const who = officers[place]
      if (who) return { who, text: `${full_name(who)} ${percent(who)}`, home: () => this.ask(order.recall, [who]) }
      if (place < open) return { text: Lang.wild_slot }
      return { locked: true, text: Tools.format(Lang.wild_slot_needs[Number(is_marrow(row))], need) }
    })
  }

  /** The battle that lets her recruit more. */
  private why_full(workers: number): string {
    const battle = raises_workers(workers)
    return battle ? Tools.format(Lang.wild_workers_next, battle_number(battle)) : Lang.hyassign13
  }

  /**
   * Marrow districts are paid for with an item, the others with tribute. With no record the price
   * is 0.
   */
  private price(count: number) {
    const { row, record } = this
    const num = row && record ? recruit_cost(row.id, record.human_num, count) : 0
    return row && is_marrow(row) ? { type: itemtype.ITEM, id: OZ_ITEM.nzhe, num } : { type: itemtype.GY, id: 0, num }
  }

  /**
   * An empty string means that nothing stands in the way. fresh_cview dims the buttons by it and
   * recruit asks it again on the tap, so both follow the same rule.
   */
  private why_not(count: number): string {
    if (count === TEN && retrv('GameProxy').user_vip < TEN_FROM) return Lang.hyassign18
    return domain().why_full(domain().cur_district, count) ?? ''
  }

  private recruit(count: number): void {
    const refusal = this.why_not(count)
    if (refusal) Tools.float(refusal)
    else Tools.cs_data({ t: OZ_NETS.CS_HY_RECRUIT, stage: domain().cur_district, type: count === TEN ? 1 : 2 })
  }

  private ask(type: order, people: readonly Person[] = []): void {
    Tools.cs_data({
      t: OZ_NETS.CS_HY_ASSIGN,
      stage: domain().cur_district,
      type,
      zinv_id: officer_ids(people),
    })
  }

  /** The best of those who are free and those who already serve there, as long as there is a place. */
  private assign_all(): void {
    const { row, record, officers } = this
    if (!row || !record) return
    const open = open_slots(row, record.human_num, domain().extra_pos[row.id])
    // Past this point at least one place is free, so whoever is added need not push anyone out.
    if (officers.length >= open) {
      Tools.float(Lang.hyassign31)
      return
    }
    const { hzs_list1, mn_d } = retrv('PalaceProxy')
    // Those whom kept gives a text are held elsewhere and are passed over.
    const free = [...hzs_list1, ...Object.values(mn_d)].filter((who) => may_serve(who, row) && !kept(who).text)
    // Officers stand before the free ones and the sort is stable, so on a tie the one already
    // there goes first. With 3 open, officers of 30% and 10% and free ones of 20% and 5%, the
    // result is 30, 20, 10.
    const best = [...officers, ...free].sort((a, b) => coefficient(b) - coefficient(a)).slice(0, open)
    if (best.every((who) => officers.includes(who))) Tools.float(free.length ? Lang.wild_best : Lang.hyassign22)
    else this.ask(order.replace, best)
  }

  /**
   * The request names nobody, since order.recall_all is meant for the district as a whole; it is
   * handed to ask_first together with the question.
   */
  private recall_all(): void {
    const { cur_district: stage } = domain()
    if (!this.officers.length) Tools.float(Lang.hyassign28)
    else Tools.ask_first(Lang.hyassign27, { t: OZ_NETS.CS_HY_ASSIGN, stage, type: order.recall_all })
  }

  /** Another district of hers that yields the same. */
  private turn(by: number): void {
    // Goes round in a ring, by id, among the districts in all_stage that are alike in being marrow
    // or not.
    const { row } = this
    const alike = Object.values(domain().all_stage)
      .flatMap(({ stage }) => district_row(stage) ?? [])
      .filter((other) => row && is_marrow(other) === is_marrow(row))
      .sort((a, b) => a.id - b.id)
    const place = alike.findIndex(({ id }) => id === row?.id)
    // Adding the length keeps the index from going below zero: from place 0 of 4, one step back
    // gives (0 - 1 + 4) % 4 = 3. An empty list yields no entry, and the district stays.
    domain().cur_district = alike[(place + by + alike.length) % alike.length]?.id ?? domain().cur_district
    this.fresh_cview()
  }

  /**
   * An officer opens the training screen and a free place the picker. A locked place tells its
   * condition, except the next one to be bought in a marrow district: extra_pos serves as its
   * index, so with 2 it is the third place that asks for the unlocking.
   */
  private slot_click({ item, itemIndex }: ListEvent<Slot>): void {
    const { row, officers } = this
    const { cur_district: stage, extra_pos } = domain()
    if (!item || !row) return
    if (item.who) Tools.pop_view('HZhiTrainScreen2', { c_mn: item.who, xmgl_arr: officers })
    else if (!item.locked) Tools.pop_view('HYRecruitSelectAlert', { district: stage })
    else if (!is_marrow(row) || itemIndex !== extra_pos[stage]) Tools.float(item.text)
    else
      Tools.ask_first(Tools.format(Lang.wild_slot_ask, slot_conditions(row)[itemIndex]), {
        t: OZ_NETS.CS_HY_PQ_UNLOCK,
        stage,
      })
  }
}
