import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { COINS } from '#core/names/activity'
import type { Question, Told } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { count_bought } from '#core/tools/bought'
import { fronts } from '#core/tools/fronts'
import { is_running } from '../entry'
import { type CoinRecord, coin_exchange } from './rules'

/** The firefly coins: bought, and exchanged for heroes and things. */
export class Coins {
  /** Which edition it is: its heroes and its prizes are rows of this number, its wares those of the schedule id. */
  mhl_act_id = 0
  /** One page of what she has spent, and how many records there are. */
  mhl_records: CoinRecord[] = []
  mhl_page = 1
  mhl_total = 0

  readonly #exchanged = keyed<number>()
  #on_sale = false

  /** Can she buy coins now? */
  get mhl_can_buy(): boolean {
    const run = retrv('Acty2Proxy').get_acty(COINS)
    return this.#on_sale && !!run && is_running(run)
  }

  /** How often she has exchanged that. */
  get_dh_info_byid(id: Id): number {
    return this.#exchanged[id] ?? 0
  }

  init_mhl({ act_id, can_buy, log }: Told<'SC_MHL_MAIN'>): void {
    if (!log) return
    this.mhl_act_id = Number(act_id)
    this.#on_sale = !!can_buy
    for (const { id, num } of log) this.#exchanged[id] = num
  }

  /** Each outcome has its words. */
  mhl_dh({ state }: Told<'SC_MHL_DH'>, request: Question<'SC_MHL_DH'>): void {
    fronts.float(Lang.mhl_dh_cb_tips[Number(state)])
    const run = Number(retrv('Acty2Proxy').check_acty_by_type(COINS))
    const row = state === coin_exchange.done && ApiTool.getAPINode('MHL_SHOP', { act_id: run, id: Number(request.id) })
    if (!row) return
    const num = Number(request.num)
    count_bought(this.#exchanged, row.id, num)
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.fc, num: row.cost * num }])
  }

  init_mhl_log({ total, page, log }: Told<'SC_MHL_FC_LOG'>): void {
    if (!log) return
    this.mhl_total = total ?? 0
    this.mhl_page = page || 1
    this.mhl_records = log
  }
}
