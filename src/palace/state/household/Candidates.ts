import { retrv } from '#core/facade/proxies'
import { lookup } from '#core/tools/lookup'
import { BUSY, is_listed } from '../busy'
import { is_child, type Person } from '../records'

/** `ly` is 1 for a child, 2 for a consort. `pq_order` is 1 for one who is able, and higher the further she is from it. */
export type Candidate = Person & { ly: number; pq_order: number }

const ABLE = 1

function order_of(who: Person, lines: readonly number[]): number {
  if (BUSY.district(who)) return 6
  if (BUSY.offer(who)) return 2
  if (BUSY.ill(who)) return 3
  if (!lines.includes(lookup.get_fz_whq(who))) return 4
  return BUSY.linked(who) ? 5 : ABLE
}

/** Who could attend a hero. */
export class Candidates {
  #candidates: Candidate[] = []

  /** Sorts everybody for a hero who accepts these blood lines. Is anybody able? */
  pre_pq_team(lines: readonly number[]): boolean {
    const { hzs_list1, mn_d } = retrv('PalaceProxy')
    this.#candidates = [...hzs_list1, ...Object.values(mn_d)]
      .filter(is_listed)
      .map((who) => ({ ...who, avatar: who.shine_avatar || who.avatar, ly: is_child(who) ? 1 : 2 }))
      .map((who) => ({ ...who, pq_order: order_of(who, lines) }))
      .sort((a, b) => a.pq_order - b.pq_order || b.meili - a.meili)
    return this.#candidates[0]?.pq_order === ABLE
  }

  /** Last digit: 1 everybody, 2 children, 3 consorts. Tens: 0 all of them, 1 the able, 2 the others. */
  get_pq_arr_by_type(code: number): Candidate[] {
    const tens = Math.floor(code / 10)
    const kind = code % 10
    return this.#candidates.filter(
      ({ ly, pq_order }) => (kind === 1 || kind === ly + 1) && (!tens || tens === (pq_order === ABLE ? 1 : 2)),
    )
  }
}
