/*
 * Keeps the potions in effect as fight buffs. No timer removes them: a spent potion is left out
 * when the list is read, and dropped for good when the next one is taken. Loading replaces the
 * list, while cancelling removes by type.
 */
import type { FightBuff } from '#core/battle/derived'
import { find_proxy } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { gems } from '#core/tools/gems'
import { server_clock } from '#core/tools/server_clock'

type Taken = Pick<Replies['SC_YAO_USE'], 'item_id' | 'con_time'>

const buff_of = ({ item_id, con_time }: Taken): FightBuff => ({
  temp: 'yao',
  type: gems.yao2type(item_id),
  time: con_time,
  item_id,
})

/** The potions that she has taken, one of a kind at most. */
export class Potions {
  #taken: FightBuff[] = []

  /** Those that still work. */
  get addition_stuff(): FightBuff[] {
    // `time` is a moment on the server's clock, not a duration; a potion that ends exactly now no
    // longer counts.
    return this.#taken.filter(({ time }) => time > server_clock.s_time)
  }

  /** With what her household's skills give. */
  get team_buffs(): readonly FightBuff[] {
    // Where the other proxy has a list, that list is used alone, even if it is empty.
    return find_proxy('LueDuoProxy')?.fight_buff ?? this.addition_stuff
  }

  init_potions(taken?: readonly Taken[]): void {
    // An empty list clears the potions, a missing one leaves them as they are.
    if (taken) this.#taken = taken.map(buff_of)
  }

  yao_use(reply: Taken): void {
    if (!reply.item_id) return
    awards.check_xh([{ id: reply.item_id, num: 1 }])
    this.#taken = [...this.addition_stuff, buff_of(reply)]
    fronts.notice(OZ_NOTICE.FIGHT_BUFF_FRESH, [...this.team_buffs])
  }

  yao_cancel({ type }: Replies['SC_YAO_CANCEL']): void {
    const others = this.#taken.filter((potion) => potion.type !== type)
    // Equal lengths mean that nothing of this type was held, so no view needs refreshing.
    if (others.length === this.#taken.length) return
    this.#taken = others
    fronts.fresh_view({ potion: type }, 'TeamBuffTip')
  }
}
