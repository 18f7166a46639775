/*
 * Keeps what a guild's members have awakened, who leads in it and which of it she can still like.
 * The main reply rebuilds the list from the rows of GHJXHERO, and later replies to likes change
 * that list in place of asking for it again. The dots are worked out anew from the list after each
 * of these changes, so they follow it.
 */
import { keyed } from '#core/keyed'
import type { AwakenedBest, AwakenedMember } from '#core/names/messages/guild'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { light_below } from '#core/tools/dots'
import { awakening_like, awakening_likes } from './rules'

/** What a guild's members have awakened of one hero's skin. */
export interface Awakening extends Row<'GHJXHERO'> {
  hero_awaken_sum: number
  /** Likes it has got, and whether she has given hers today. */
  dz_num: number
  is_like: boolean
  rank_info: readonly AwakenedBest[]
  my_awaken_num: number
}

const DOT = 'jiazu_awake'

/** What the members of her guild have awakened together. */
export class Awakenings {
  union_awake_info: Awakening[] = []
  /** The rankings, by the `type` of GHJXHERO. */
  union_awake_ranks = keyed<readonly AwakenedMember[]>()

  on_unionawake_cb = answer<'SC_UNIONAWAKE_MAIN'>({
    [error_code.done]: ({ family_like_num, hero_awaken_sum, user_awarken_list, curr_user_awarken_list }) => {
      // A reply without sums leaves list and dots as they were. An empty record passes, and then
      // each row gets a sum of 0.
      if (!hero_awaken_sum) return
      this.union_awake_info = ApiTool.getAPI('GHJXHERO').map((row) => ({
        ...row,
        hero_awaken_sum: hero_awaken_sum[row.type] ?? 0,
        dz_num: family_like_num?.[row.type]?.num ?? 0,
        is_like: !!family_like_num?.[row.type]?.is_like,
        rank_info: user_awarken_list?.[row.type] ?? [],
        my_awaken_num: curr_user_awarken_list?.[row.type] ?? 0,
      }))
      this.#light_dots()
    },
    [error_code.refused]: 'xinwu077',
  })

  on_unionawake_rank_cb = answer<'SC_UNIONAWAKE_RANK'>({
    [error_code.done]: ({ user_awarken_list }) => {
      // Merges by type: a ranking that this reply leaves out stays as it was, and a reply with no
      // lists changes nothing.
      Object.assign(this.union_awake_ranks, user_awarken_list)
    },
    [error_code.refused]: 'xinwu077',
  })

  on_unionawake_dz_cb = answer<'SC_UNIONAWAKE_DZ'>({
    // The type comes from the request, as the reply's body is not read here.
    [awakening_like.done]: (_, { request }) => this.#like([Number(request.type)]),
    [awakening_like.bad]: 'jzjx07.1',
    [awakening_like.used_up]: 'jzjx07.2',
    [awakening_like.nothing]: 'jzjx07.3',
    [awakening_like.changed]: ['jzjx07.4', () => light_below(DOT, {})],
  })

  /** All that could still be liked. */
  on_unionawake_yjdz_cb = answer<'SC_UNIONAWAKE_YJDZ'>({
    [awakening_likes.done]: ({ type = [] }) => this.#like(type),
    [awakening_likes.used_up]: 'jzjx07.2',
    [awakening_likes.changed]: ['jzjx07.4', () => light_below(DOT, {})],
    [awakening_likes.nothing]: 'jzjx07.5',
    [awakening_likes.bad]: 'jzjx07.1',
  })

  forget_awakenings(): void {
    light_below(DOT, {})
    this.union_awake_info = []
    this.union_awake_ranks = keyed()
  }

  #like(types: readonly number[]): void {
    // Builds new entries: 4 likes become 5, with `is_like` set. A type named twice in one reply
    // still counts once, but a second call for it would count again.
    this.union_awake_info = this.union_awake_info.map((each) =>
      types.includes(each.type) ? { ...each, is_like: true, dz_num: each.dz_num + 1 } : each,
    )
    this.#light_dots()
  }

  #light_dots(): void {
    // A sum of 3 without her like lights the dot; a sum of 0 or a like given keeps it dark.
    const dots = this.union_awake_info.map(({ hero_id, skin_type, hero_awaken_sum, is_like }) => [
      `${hero_id}-${skin_type}`,
      hero_awaken_sum > 0 && !is_like,
    ])
    light_below(DOT, Object.fromEntries(dots))
  }
}
