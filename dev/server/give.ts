import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import type { Visit } from './define'
import { bag } from './handlers/bag'
import { change, purse } from './handlers/purse'
import { profile } from './profile'
import { rows } from './rows'

const { ITEM, NWJY, TILI } = itemtype
/** What a new level brings. */
const STAMINA = 30

/** Adds experience, and the levels that it reaches. */
function learn(visit: Visit, exp: number): void {
  const [own, player] = [purse(visit.player), profile(visit.player)]
  const needs = new Map(rows('LEVEL').map(({ id, Exp }) => [id, Number(Exp)]))
  let rest = (own[NWJY] ?? 0) + exp
  const before = player.user_lv
  for (let need = needs.get(player.user_lv); need && rest >= need && needs.has(player.user_lv + 1); ) {
    rest -= need
    player.user_lv++
    need = needs.get(player.user_lv)
  }
  own[NWJY] = rest
  own[TILI] = (own[TILI] ?? 0) + STAMINA * (player.user_lv - before)
  const risen = player.user_lv > before && { level: player.user_lv, tili: own[TILI] }
  visit.say('SC_USER_EXP_UP', { exp: rest, ...risen })
}

/** Gives the player what an award text says, and tells her client. With "add" the answer itself shows it. */
export function give(visit: Visit, text: string, type?: 'add'): Award[] {
  const list = awards.get_award(text).map(({ type: kind, id, num }) => ({ type: kind, id, shuliang: num }))
  const money = list.filter(({ type: kind }) => kind !== ITEM && kind !== NWJY)
  for (const { type: kind, shuliang } of money) change(visit, { [kind]: shuliang })
  for (const { type: kind, shuliang } of list) if (kind === NWJY) learn(visit, shuliang)
  const own = bag(visit.player)
  for (const { type: kind, id, shuliang } of list) if (kind === ITEM) own[id] = (own[id] ?? 0) + shuliang
  visit.say('SC_DATA_AWARD', { awards: list, type })
  return list
}
