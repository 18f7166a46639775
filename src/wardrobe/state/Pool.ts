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

  /** Where her luck is not told, each of her `draws` has brought the wish that she has already nearer by one. */
  change_wish({ wish: id = 0, luck }: Sent, draws = 0): void {
    const known = this.lucky_data
    const cloth_id = this.wishes.find((wish) => wish.id === id)?.cloth_id ?? 0
    const goes_on = luck === undefined && id > 0 && id === known.id
    const num = goes_on ? Math.max(0, known.num - draws) : draws_for_wish(this.kind, this.pool_id, luck)
    this.lucky_data = { id, cloth_id, num }
  }

  drawn(draws: number, told: Sent): void {
    this.today_pick_num += draws
    this.change_wish(told, draws)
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
