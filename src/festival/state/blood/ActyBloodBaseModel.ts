import { keyed } from '#core/keyed'
import type { BloodMain } from '#core/names/messages/festival'
import type { Feats } from '../bloodgoods/feats'
import { NOBODY } from './acts'
import { draw_terms } from './prizes'

export const POOLS = [0, 1]

/** How she stands with one activity of the blood lines. */
export class ActyBloodBaseModel implements Feats {
  /** The pool that she looks at, from 0. */
  pool_type = 0
  /** By pool: draws until a hero is sure, and all that she has made. */
  readonly baodi: number[] = POOLS.map(() => 0)
  readonly total_pick_num: number[] = POOLS.map(() => 0)
  /** The hero whom she draws for, or NOBODY. */
  selectHero = NOBODY
  /** Draws that payments have earned, and what is paid towards the next. */
  charge = 0
  money_left = 0
  /** On the wheel for these draws, by pool: the place of the prize that she has chosen, or -1. */
  readonly wish_pick_data: number[] = []
  point = 0
  /** Points that her children have brought. */
  point_xt = 0
  /** From 1; 0 where there are none. */
  phase = 0
  /** By hero: how often she was drawn. */
  heroNum = keyed<number>()
  boxes_id: number[] = []
  hhPoint = 0
  /** By item: how many her play has brought today. */
  drop = keyed<number>()
  sign_day = 0
  sign_pay = 0
  sign_lq: number[] = []
  heroLq: number[] = []
  chengjiu_ylq: number[] = []
  dayNum = 1
  lxdl_lq: number[] = []
  /** By row: how often she has bought it. */
  shop_info = keyed<number>()
  /** It sells gift packs beside the wares of its shop. */
  has_packs = false
  /** Servers whose players are ranked together. */
  serverList: string[] = []

  constructor(readonly act_id: number) {}

  on_main(reply: BloodMain): void {
    const [charge, money_left] = [reply.charing_num].flat()
    // What is not told here is known from her draws.
    const [total, total2] = this.total_pick_num
    this.set_pity(0, reply.pickNum, reply.total_pick_num ?? total)
    if (reply.pickNum2 !== undefined) this.set_pity(1, reply.pickNum2, reply.total_pick_num2 ?? total2)
    this.selectHero = reply.hero_id ?? NOBODY
    this.charge = charge ?? 0
    this.money_left = money_left ?? 0
    this.wish_pick_data.splice(0, Number.POSITIVE_INFINITY, ...(reply.wish_pick_data?.award_select ?? []))
    this.point = reply.point || 0
    this.point_xt = reply.childAddNum || 0
    this.phase = reply.step ?? 0
    this.heroNum = keyed(reply.userHeroNum ?? {})
    this.boxes_id = reply.boxes_id ?? this.boxes_id
    this.hhPoint = reply.hhPoint ?? 0
    this.drop = keyed(reply.drop ?? {})
    this.sign_day = reply.day ?? 0
    this.sign_pay = reply.has_charing ?? reply.payTotal ?? 0
    this.sign_lq = reply.data ?? reply.task_award_data ?? []
    this.heroLq = reply.allLogId ?? []
    this.chengjiu_ylq = reply.chengjiu ?? this.chengjiu_ylq
    this.dayNum = reply.dayNum || 1
    this.lxdl_lq = reply.getDaily ?? []
    this.shop_info = keyed(reply.buyNum ?? {})
    this.has_packs = !!reply.gift_buy
    this.serverList = (reply.serverList ?? []).map(({ name }) => name)
  }

  /** `missed`: the draws since the last hero. */
  set_pity(pool: number, missed: unknown, total: unknown): void {
    const { every } = draw_terms(this.act_id, pool)
    this.baodi[pool] = missed === undefined ? 0 : Math.max(0, every - Number(missed)) || 0
    this.total_pick_num[pool] = Number(total) || 0
  }
}
