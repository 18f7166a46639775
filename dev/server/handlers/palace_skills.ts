/*
 * Uses skills, several times at once where they give items, and swaps one item for another.
 * CS_YXD_KSCZ settles how many uses are possible, takes the price, and then either starts a buff
 * or gives the awards. Uses of item skills are counted in the racial record of drops, which
 * CS_YXD_SKILL reports and the next use is measured against.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { EXCHANGE_PRICE, is_buff, is_learnt, limit_at, racial_key } from '#palace/state/quick_growth'
import { racial_skill_exchange, racial_skill_use } from '#palace/state/summons/outcomes'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, owned, take } from '../give'
import { profile } from '../profile'
import { drops, start_buff } from '../racial_skills'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'

export const handlers: Handlers = {
  CS_YXD_SKILL: (_, visit) => ({
    racial_skill_info: Object.fromEntries(Object.entries(drops(visit).racial).map(([key, uses]) => [key, `${uses}|0`])),
  }),

  /** A buff once; of an item skill all the uses that are left, as far as she can pay. */
  CS_YXD_KSCZ({ id }, visit) {
    const row = rows('KSCZ').find((each) => each.id === Number(id))
    const skill = rows('RACIALSKILL').find((each) => each.id === row?.racial_skill_id)
    const [price] = awards.get_award(row?.item_need)
    if (!row || !skill || !price) return { state: racial_skill_use.bad }
    if (!is_learnt(row, (mid) => hero_of(visit.player, { mid }))) return { state: racial_skill_use.locked }
    const { racial } = drops(visit)
    const key = racial_key(row)
    const limits = rows('KSCZ_LIMIT').find(({ skill_id }) => skill_id === row.id)
    // With a limit of 10 and 7 uses made, 3 are wanted. A buff is always one use and has no limit
    // here.
    const wanted = is_buff(row) ? 1 : limit_at(limits, profile(visit.player).user_vip) - (racial[key] ?? 0)
    if (wanted < 1) return { state: racial_skill_use.used_up }
    // With 3 wanted, a price of 10 and 25 owned, she gets min(3, 2) = 2 uses.
    const uses = Math.min(wanted, Math.floor(owned(visit, price) / price.num))
    if (!take(visit, [price], uses)) return { state: racial_skill_use.short }
    // Counts the items spent and not the uses: 2 uses at 10 each add 20.
    deed(visit, 'yyshu', uses * price.num)
    const done = { state: racial_skill_use.done, id: row.id, finallyNum: uses }
    // Returns before the count is touched, so buffs are not recorded in racial.
    if (is_buff(row)) {
      start_buff(visit, skill)
      return done
    }
    racial[key] = (racial[key] ?? 0) + uses
    // Awards are given once for each use, so the answer holds one list per use.
    return {
      ...done,
      skill_num: racial[key],
      awards: Array.from({ length: uses }, () => give(visit, row.awards, 'add')),
    }
  },

  CS_YXD_KSCZ_DH({ num }, visit) {
    if (!take(visit, item(OZ_ITEM.ltp, EXCHANGE_PRICE), num)) return { state: racial_skill_exchange.short }
    const own = bag(visit.player)
    own[OZ_ITEM.yys] = (own[OZ_ITEM.yys] ?? 0) + Number(num)
    // The remainder is read from the bag after the price was taken.
    return { state: racial_skill_exchange.done, num: Number(num), remain_num: own[OZ_ITEM.ltp] ?? 0 }
  },
}
