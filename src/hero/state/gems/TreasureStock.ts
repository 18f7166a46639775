import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { type SentTreasure, type TreasureRecord, treasure_key, treasure_record } from './treasure'

type Sent = { data?: readonly Partial<SentTreasure>[] }

/** Her treasures, by `treasure_key`. */
export class TreasureStock {
  /** The free stacks, and those that sit in gems. */
  zhenbao_info: Record<string, TreasureRecord> = keyed()
  inlay_zhenbao_info: Record<string, TreasureRecord> = keyed()

  init_zhenbao({ data }: Sent): void {
    if (!data) return
    this.zhenbao_info = keyed()
    this.inlay_zhenbao_info = keyed()
    this.add_zhenbao({ data })
    retrv('HeroProxy').report_zl()
  }

  /** Stacks come with their new totals; an empty one is gone. */
  add_zhenbao({ data = [] }: Sent): void {
    for (const treasure of data.flatMap((sent) => treasure_record(sent) ?? [])) {
      const key = treasure_key(treasure)
      if (treasure.gem_id) this.inlay_zhenbao_info[key] = treasure
      else if (treasure.num) this.zhenbao_info[key] = treasure
      else delete this.zhenbao_info[key]
    }
  }

  /** How many free ones of that kind she has. */
  count_zhenbao(j_id: number): number {
    return Object.values(this.zhenbao_info).reduce((all, stack) => all + (stack.j_id === j_id ? stack.num : 0), 0)
  }

  /** Empties the seats of a gem. What comes back as a free stack, the server tells. */
  clear_inlay(gem_id: Id): void {
    for (const [key, treasure] of Object.entries(this.inlay_zhenbao_info))
      if (treasure.gem_id === Number(gem_id)) delete this.inlay_zhenbao_info[key]
    const gem = retrv('HeroProxy').gem_info[gem_id]
    if (gem) gem.j_inlay = [0, 0, 0, 0]
  }
}
