import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { draws_for_wish, type pool_kind, pool_row, pool_rows } from './pool_rules'

export interface Wish {
  /** 0 for none. */
  id: number
  cloth_id: number
  /** Draws until it is certain. */
  num: number
}

interface Sent {
  pool?: number
  wish?: number
  luck?: number
  today_pick_num?: number
}

/** One of the two pools of the clothes draw, as it runs now. */
export class Pool {
  pool_id = 0
  today_pick_num = 0
  lucky_data: Wish = { id: 0, cloth_id: 0, num: 0 }

  constructor(readonly kind: pool_kind) {}

  get row() {
    return pool_row(this.kind, this.pool_id)
  }

  /** Its suits, the best first. */
  get _suit_arr_all() {
    return pool_rows('CLOTHPOOLSUIT', this.kind, this.pool_id).toSorted(
      (one, other) => other.suit_star - one.suit_star || one.id - other.id,
    )
  }

  get wishes() {
    return pool_rows('CLOTHPOOLWISH', this.kind, this.pool_id)
  }

  /** How many draws a new wish takes at most. */
  get wish_every(): number {
    return draws_for_wish(this.kind, this.pool_id)
  }

  init({ pool = 0, today_pick_num = 0, ...wish }: Sent): void {
    this.pool_id = pool
    this.today_pick_num = today_pick_num
    this.change_wish(wish)
  }

  change_wish({ wish: id = 0, luck = 0 }: Sent): void {
    const cloth_id = this.wishes.find((wish) => wish.id === id)?.cloth_id ?? 0
    this.lucky_data = { id, cloth_id, num: draws_for_wish(this.kind, this.pool_id, luck) }
  }

  /** Where her luck is not told, each draw has brought her wish nearer by one. */
  drawn(draws: number, told: Sent): void {
    const { id, num } = this.lucky_data
    this.today_pick_num += draws
    this.change_wish(told)
    if (id && id === told.wish && told.luck === undefined) this.lucky_data.num = Math.max(0, num - draws)
  }

  /** Is there something left to wish for? */
  check_xyuan_cloth(): boolean {
    return this.wishes.some(({ cloth_id }) => !retrv('ClothesProxy').get_cloth_detail(cloth_id))
  }

  /** The suit that a pool suit stands for: their ids differ. */
  config_of(pool_suit: number) {
    const suit_id = this._suit_arr_all.find(({ id }) => id === pool_suit)?.suit_id
    return suit_id === undefined ? undefined : ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })
  }
}
