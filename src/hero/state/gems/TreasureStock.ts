import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Cell } from '#core/tables/rows/cells'
import { state_changed } from '#core/views/changed'
import { type MergePlan, merge_plan } from './merging'
import { count_in, stacks_for } from './recipes'
import {
  is_special_stone,
  is_tq_stone,
  kind_id,
  type SentTreasure,
  type TreasureRecord,
  top_quality,
  treasure_key,
  treasure_record,
} from './treasure'

type Sent = { data?: readonly Partial<SentTreasure>[] }

/** The special ones come first. */
const get_tq_order = (type: number): number => (is_tq_stone(type) ? 2 : is_special_stone(type) ? 1 : 0)

/** Her treasures, by `treasure_key`. */
export class TreasureStock {
  /** The free stacks, and those that sit in gems. */
  zhenbao_info: Record<string, TreasureRecord> = keyed()
  inlay_zhenbao_info: Record<string, TreasureRecord> = keyed()

  init_zhenbao({ data }: Sent): void {
    if (!data) return
    this.zhenbao_info = keyed()
    this.inlay_zhenbao_info = keyed()
    for (const sent of data) this.set_my_zhenbao(sent)
    retrv('HeroProxy').report_zl()
  }

  /** Stacks come with their new totals. */
  add_zhenbao({ data }: Sent): void {
    if (!data) return
    for (const sent of data) this.set_my_zhenbao(sent)
    state_changed()
  }

  /** An empty stack is gone. */
  set_my_zhenbao(sent: Partial<SentTreasure>): void {
    const treasure = treasure_record(sent)
    if (!treasure) return
    const key = treasure_key(treasure)
    if (treasure.gem_id) this.inlay_zhenbao_info[key] = treasure
    else if (treasure.num) this.zhenbao_info[key] = treasure
    else delete this.zhenbao_info[key]
  }

  /** The free stack of that key, or the one that is inlaid in the gem. */
  get_zhenbao_by_id(key: string, gem_id?: Id): TreasureRecord | undefined {
    return Number(gem_id) ? this.inlay_zhenbao_info[`${key}_${gem_id}`] : this.zhenbao_info[key]
  }

  del_zhenbao_by_id(key: string, count = 1): void {
    const stack = this.zhenbao_info[key]
    if (!stack) return
    stack.num -= count
    if (stack.num <= 0) delete this.zhenbao_info[key]
  }

  /** Those of a colour group, or all with 0. Types that already sit in the `seats` of a gem come last, inlaid ones after them. */
  get_zhenbao_by_attr(group: number, inlaid = false, seats: readonly Cell[] = []): TreasureRecord[] {
    const held = seats.map((seat) => treasure_record({ j_id: Number(String(seat).split('_')[1]) })?.type)
    const rank = ({ type, quality, addtype }: TreasureRecord): number[] => [
      ...[Number(!held.includes(type)), get_tq_order(type), quality, addtype, type],
    ]
    const alike = (all: Record<string, TreasureRecord>): TreasureRecord[] =>
      Object.values(all).filter(({ addtype }) => !group || addtype === group)
    const free = alike(this.zhenbao_info).sort((a, b) => {
      const other = rank(a)
      return (
        rank(b)
          .map((value, place) => value - (other[place] ?? 0))
          .find(Boolean) ?? 0
      )
    })
    return inlaid ? [...free, ...alike(this.inlay_zhenbao_info)] : free
  }

  /** How many free ones of that kind she has. */
  count_zhenbao(j_id: number): number {
    return Object.values(this.zhenbao_info).reduce((all, stack) => all + (stack.j_id === j_id ? stack.num : 0), 0)
  }

  /** How many free ones of that kind and refine level a recipe may use. */
  get_mix_zhenbao(j_id: number, refine_level = 0): number {
    return count_in(stacks_for({ j_id, refine_level }, Object.values(this.zhenbao_info)))
  }

  /** Those at their top quality come last; before them the free ones, and the better ones first. */
  get_zhenbao_by_type(type: number, inlaid = false): TreasureRecord[] {
    const all = [this.zhenbao_info, inlaid ? this.inlay_zhenbao_info : {}].flatMap((some) => Object.values(some))
    const top = ({ quality }: TreasureRecord): number => Number(quality >= top_quality(type))
    const held = ({ gem_id }: TreasureRecord): number => Number(!!gem_id)
    return all
      .filter((each) => each.type === type)
      .sort((a, b) => top(a) - top(b) || held(a) - held(b) || b.quality - a.quality)
  }

  /** What merging all of a type with one key comes to. Refined ones are kept out of it. */
  zhenbao_yjhc(type: number): MergePlan {
    const plain = Object.values(this.zhenbao_info).filter(({ refine_exp }) => !refine_exp)
    return merge_plan(type, (quality) =>
      plain.reduce((all, { j_id, num }) => all + (j_id === kind_id(type, quality) ? num : 0), 0),
    )
  }

  /** Empties the seats of a gem. What comes back as a free stack, the server tells. */
  clear_inlay(gem_id: Id): void {
    for (const [key, treasure] of Object.entries(this.inlay_zhenbao_info))
      if (treasure.gem_id === Number(gem_id)) delete this.inlay_zhenbao_info[key]
    const gem = retrv('HeroProxy').gem_info[gem_id]
    if (gem) gem.j_inlay = [0, 0, 0, 0]
  }
}
