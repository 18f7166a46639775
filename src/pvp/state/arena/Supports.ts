/*
 * Remembers for each kind of support how much she and all others have given, and settles her own
 * gifts. `init_support` replaces what is known of one kind, and `support_of` reads it. After a
 * gift, `kfjjc_support` does not add to the stored numbers but asks for them again, so the
 * server's count stays the one that holds.
 */
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import type { Supporter } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { ask_support } from '../ask_support'
import { PALACES, support_given, support_rules } from '../support_rules'

/** How the members of her guild support something. */
export interface Support {
  /** Hers, and that of all. */
  my_num: number
  total_num: number
  support_list: readonly Supporter[]
}

const NONE: Support = { my_num: 0, total_num: 0, support_list: [] }

export class Supports {
  #known: Readonly<Record<number, Support>> = {}

  /** By what is supported; nothing without a guild. */
  support_of(kind: Num = PALACES): Support {
    // A kind that nobody has asked for yet reads as no support, so callers need no check for
    // `undefined`.
    return this.#known[Number(kind)] ?? NONE
  }

  init_support(reply: Replies['SC_KFJJC_SUPPORT'], { request }: Asked<Question<'SC_KFJJC_SUPPORT'>>): void {
    const { state, self_support: my_num = 0, support_num: total_num = 0, support_data: support_list } = reply
    const kind = Number(request.secret ?? PALACES)
    if (kind === PALACES && !request.type) retrv('JingJiProxy').init_lxdl(reply)
    // Only this kind is replaced. An answer without `state` or without a list clears it to `NONE`,
    // so old numbers do not linger.
    this.#known = { ...this.#known, [kind]: state && support_list ? { my_num, total_num, support_list } : NONE }
    const arena = retrv('JingJiProxy')
    // The palaces keep a second copy of the total in `kfjjc_info`. It is read back through
    // `support_of`, hence after the assignment above.
    if (kind === PALACES && state)
      arena.kfjjc_info = { ...arena.kfjjc_info, inspire_num: this.support_of(kind).total_num }
  }

  kfjjc_support = answer<'SC_KFJJC_SUPPORT_CHANGE'>({
    [support_given.refused]: null,
    [support_given.done]: (_, { request }) => {
      const { type = PALACES, num } = request
      const rules = support_rules(Number(type))
      // The item is reckoned by price times number: 3 gifts at a price of 10 make 30.
      if (rules) retrv('PackProxy').change_item([{ item_id: rules.item, num: rules.price * Number(num) }])
      fronts.close_pop('JJCKuaFuSupportSJAlert')
      // The stored total is still that from before the gift, so her number is added for the
      // message: 40 and 3 show 43.
      fronts.float(texts.format(Lang.kfjjcgw11, this.support_of(type).total_num + Number(num)))
      ask_support(type)
      fronts.fresh_view('given', 'JJCKuaFuSupportAlert')
    },
    [support_given.changed]: (_, { request }) => {
      ask_support(request.type)
      fronts.float(request.type ? Lang.mjsf26 : Lang.kfjjcgw08)
    },
    [support_given.too_poor]: 'mjsf09',
    [support_given.full]: ['kfjjcgw09', (_, { request }) => ask_support(request.type)],
    [support_given.closed]: ['kfjjcgw14', (_, { request }) => ask_support(request.type)],
    [support_given.not_now]: 'mjsf21',
    [support_given.short]: 'mjsf09',
  })
}
