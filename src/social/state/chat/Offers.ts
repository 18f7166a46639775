import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { as_child, type ChildRecord } from '#palace/state/records'
import type { DealPost, Line } from './foreign'
import { ask_about } from './message'

/** Types of CS_FZ_INFO: a child of a palace, and one on the market. */
const OF_PALACE = 11
const OF_MARKET = 17
const MOST_KNOWN = 200

/** A bargain is about a child of the player whom it is for, any other post about one of its sender's. */
const family_of = ({ user_id }: Line, { kjia_id, to_id }: DealPost): number => (kjia_id ? to_id : (user_id ?? 0))

/** Children whom the chat offers. A post only numbers them; what they are like, the game server has told. */
export class Offers {
  readonly #children = new Map<string, ChildRecord | undefined>()

  /** Nothing before the server has told, and of one who has left her family. The chat is drawn again when it has. */
  child_of(line: Line, post: DealPost): ChildRecord | undefined {
    const { zinv_id } = post
    // A bargain is about a child at home, whatever its sender says of the market.
    const hei_id = post.kjia_id ? '' : post.hei_id
    const family = family_of(line, post)
    const key = `${family} ${hei_id} ${zinv_id}`
    if (!this.#children.has(key)) {
      if (this.#children.size >= MOST_KNOWN) this.#children.clear()
      this.#children.set(key, undefined)
      const mid = zinv_id + OZ_COMMON.SC_MID_BASE
      const whose = family === Main.USER_ID ? {} : { to_id: family }
      const request = hei_id ? { mid, type: OF_MARKET, hei_id } : { mid, type: OF_PALACE, ...whose }
      retrv('ChatProxy').inquire(ask_about<'SC_FZ_INFO'>({ t: OZ_NETS.CS_FZ_INFO, ...request }), (answer) => {
        // Over a bad line the next look at the chat asks again.
        if (!answer) this.#children.delete(key)
        const child = answer?.zinv_info ?? answer?.info
        if (!child) return
        this.#children.set(key, as_child(child))
        fronts.fresh_view('kanjia', 'ChatScreen')
      })
    }
    return this.#children.get(key)
  }
}
