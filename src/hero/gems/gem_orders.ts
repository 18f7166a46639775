import { gem_show } from '#core/names/gear'
import { gems } from '#core/tools/gems'
import type { GemRecord } from '#hero/state/gems/record'
import { can_be_reborn } from '#hero/state/gems/returns'

type Order = (a: GemRecord, b: GemRecord) => number

const by_worth: Order = (a, b) => b.quality - a.quality || b.star - a.star || b.level - a.level || a.id - b.id
const look_sort: Order = (a, b) => Number(!!b.mid) - Number(!!a.mid) || by_worth(a, b)
const free_first: Order = (a, b) => Number(!!a.mid) - Number(!!b.mid) || by_worth(a, b)
/** What may go comes first, the least of it in front. */
const fenjie_sort: Order = (a, b) =>
  Number(gems.check_gem_fjie(b, false)) - Number(gems.check_gem_fjie(a, false)) || by_worth(b, a)

/** In each mode the order of the gems, and which of them are listed. */
export const MODES: Readonly<Record<gem_show, { order: Order; offers?(gem: GemRecord): boolean }>> = {
  [gem_show.look]: { order: look_sort },
  [gem_show.fenjie]: { order: fenjie_sort },
  [gem_show.equip]: { order: free_first },
  [gem_show.reborn]: { order: free_first, offers: can_be_reborn },
  [gem_show.yjqh]: { order: look_sort },
}
