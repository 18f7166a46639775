import { retrv } from '#core/facade/proxies'
import { lacking, sum } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import { event_dot } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import type { Builder } from '#core/names/messages/timed'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { count_bought } from '#core/tools/bought'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { left } from '#core/tools/wares'
import { is_over, is_running } from '../entry'
import { is_loaded } from '../loaded'
import { BUILDING, type BuildRecordEntry, COIN, PITY } from './rules'

const activities = () => retrv('Acty2Proxy')

/** The tower to the stars is built: draws, a shop for points, and a ranking. */
export class Building {
  /** Which tower it is: its pools, wares and prizes are rows of this number. Nothing before the server has told it. */
  edition = 0
  /** By pool: draws until a hero is sure. */
  zxp_baodi: number[] = []
  /** How often she has used each exchange, and bought each ware. */
  readonly zxp_duihuan = keyed<number>()
  readonly shop_info = keyed<number>()
  /** Coins that wait in the box. */
  zhenxin_lq_num = 0
  my_num = 0
  /** Who leads, and she herself. */
  rank_arr: Builder[] = []
  rank_self: Builder | undefined = undefined
  /** One page of what has happened, and how many records there are. */
  zx_record_arr: BuildRecordEntry[] = []
  zx_cur_page = 1
  zx_all_record = 0
  /** She has not seen today what can be exchanged. */
  tishi = true

  /** 0 while she has no place. */
  get my_rank(): number {
    return this.rank_self?.rank ?? 0
  }

  get act_over(): boolean {
    const run = activities().get_acty(BUILDING)
    return !!run && is_over(run)
  }

  init_zhenxing_data(reply: Told<'SC_ZHENXING_DATA'>): void {
    const { act_id, pick_hero = [], exchange, exchange2, gift_buy, lq_num } = reply
    if (!act_id) return
    this.edition = act_id
    this.zxp_baodi = pick_hero.map((missed) => Math.max(0, PITY - missed))
    for (const { ex_id, num } of exchange2 ?? []) this.zxp_duihuan[ex_id] = num
    for (const { ex_id, num } of exchange ?? []) this.shop_info[ex_id] = num
    this.zhenxin_lq_num = lq_num ?? 0
    retrv('Acty146Proxy').format_libao(gift_buy, BUILDING)
    this.light_building()
  }

  init_zhenxing_rank({ self, rank_arr }: Told<'SC_ZHENXING_RANK'>): void {
    if (!self || !rank_arr) return
    this.rank_self = self
    this.my_num = self.build_value || 0
    this.rank_arr = rank_arr
  }

  init_zhenxing_jilu({ total, log }: Told<'SC_ZHENXING_JILU'>, page: number): void {
    if (!log) return
    this.zx_cur_page = page || 1
    this.zx_all_record = total ?? 0
    this.zx_record_arr = log
  }

  onZxPick({ type, pool_type, pick_hero, awards }: Replies['SC_ZHENXING_PICK']): void {
    if (!awards) return
    this.zxp_baodi[pool_type] = PITY - pick_hero
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.zxjb, num: awards.length }])
    this.light_building()
    const act_id = retrv('Acty2Proxy').check_acty_by_type(BUILDING)
    const again = { t: OZ_NETS.CS_ZHENXING_PICK, type, pool_type, act_id, xh: true }
    fronts.pop_view('XXiuResAlert', { items: awards, again })
  }

  onZxPdh({ id, num }: Replies['SC_ZHENXING_PDUIHUAN']): void {
    count_bought(this.zxp_duihuan, id, num)
    this.light_building()
  }

  buy_zhenxing_shop({ id, num }: Replies['SC_ZHENXING_DUIHUAN']): void {
    const row = ApiTool.getAPINode('ACTBUILDSHOP', { id })
    const count = num || 1
    if (!row) return
    count_bought(this.shop_info, id, count)
    retrv('PackProxy').change_item([{ item_id: COIN, num: row.cost * count }])
  }

  get_zhenxing_money(): void {
    this.zhenxin_lq_num = 0
    this.light_building()
  }

  /** She has seen what can be exchanged: until tomorrow no dot tells of it. */
  seen_exchanges(): void {
    this.tishi = false
    this.light_building()
  }

  /** Coins in the box, and something that she can exchange. */
  light_building(): void {
    const run = activities().get_acty(BUILDING)
    const running = !!run && is_running(run)
    light(event_dot(BUILDING, 'lingqu'), running && this.zhenxin_lq_num > 0)
    light(event_dot(BUILDING, 'dh'), running && this.tishi && this.#can_exchange())
  }

  #can_exchange(): boolean {
    if (!is_loaded('ACTBUILDEX')) return false
    const { user_vip } = retrv('GameProxy')
    const rows = ApiTool.getAPINodes('ACTBUILDEX', { act_id: this.edition }) ?? []
    return rows.some(
      ({ id, vip, num, cost }) =>
        user_vip >= Number(vip) && left({ limit: num, bought: this.zxp_duihuan[id] }) > 0 && !lacking(sum(cost)),
    )
  }
}
