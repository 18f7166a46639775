/*
 * Resets chosen parts of a spirit's growth and pays back what went into them. The groups open to
 * the spirit are narrowed to those the request names, their prices are added up and taken in one
 * go, the refund is handed out, and last the reset values are written over the live record. Each
 * refusal comes before that payment.
 */
import { get_talent } from '#core/battle/lookup'
import { type Cost, sum } from '#core/growth/cost'
import { as_items } from '#core/growth/curve'
import { levelling } from '#core/growth/levelling'
import { spirits } from '#core/tools/spirits'
import { rebirth_groups, rebirth_of } from '#hero/state/rebirths'
import { glowing, talent_ladder } from '#hero/state/star_lines'
import { spirit_rebirth } from '#spirit/state/outcomes'
import { ids_of, new_spirit, RESET_WITH, type Reset, reborn, type SentSpirit } from '#spirit/state/record'
import type { Handlers } from '../define'
import { give, take } from '../give'
import { refund } from '../refund'
import { spirit_of } from '../spirits'

/** A request names a group by its number and this. */
const CODES = 100

/** What was paid for each thing that begins anew: see `refund`. */
const PAID: Readonly<Record<Reset, ((spirit: SentSpirit) => Cost) | Reset>> = {
  level: 'exp',
  // Counted from the stored experience and not from the level, so progress toward the next level
  // enters the refund too.
  exp: ({ exp }) => as_items(exp, levelling(exp, true).feeds),
  talent_star: ({ mid, talent_star }) => talent_ladder(mid, true).cost(0, talent_star),
  shine_star: 'shine_star_exp',
  shine_star_exp: ({ shine_star_exp: exp }) => as_items(exp, glowing(exp, true).feeds),
}

export const handlers: Handlers = {
  CS_LINGYAO_CHONGSHENG: ({ id, type }, visit) => {
    const spirit = spirit_of(visit.player, id)
    if (!spirit) return { state: spirit_rebirth.bad }
    const has_progress = (kind: number): boolean => spirits.check_elf_noinit(new_spirit(spirit), kind)
    // Group 3 is asked for as 103; a group with an empty typearr cannot be chosen.
    const asked = rebirth_groups(rebirth_of.spirit, get_talent(spirit.mid), has_progress).filter(
      (group) => group.typearr.length && ids_of(type).includes(CODES + group.type),
    )
    if (!asked.length) return { state: spirit_rebirth.nothing_chosen }
    const price = sum(...asked.map(({ cost }) => cost))
    if (!take(visit, price)) return { state: spirit_rebirth.too_poor }
    const codes = asked.map((group) => CODES + group.type)
    // The refund reads the experience and stars still on the spirit, so it has to run before the
    // reset is assigned.
    give(visit, refund(spirit, PAID, RESET_WITH, codes))
    Object.assign(spirit, reborn(codes))
    return { state: spirit_rebirth.done, id: spirit.id, type: codes.join('|'), costNum: price[0]?.num ?? 0 }
  },
}
