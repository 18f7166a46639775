import type { hit_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import type { Hit } from './attack/records'
import type { Banner, Order, OrderOf, Word } from './orders'
import { bars_of, buff_of, type LookKind } from './picture'
import { get_team_info, isCompanion, sideOf } from './roles/table'
import type { Battle, Buff, Role, SkillInfo } from './state'

/*
 * Whatever changes what is seen tells it. Any other order is left with `b.show?.push({ ... })`, which is not even put together
 * while nobody watches: so nothing in those brackets may draw or change the battle.
 */

/** The orders since the last call; from now on somebody watches. */
export function takeOrders(b: Battle): Order[] {
  const orders = b.show ?? []
  b.show = []
  return orders
}

/** After any change of HP, shield, mana or energy. */
export function show_bars(b: Battle, role: Role): void {
  b.show?.push({ kind: 'bars', id: role.hero_id, bars: bars_of(b, role) })
}

/** After a buff has begun, or has other layers. */
export function show_buff(b: Battle, buff: Buff): void {
  if (b.show && b.ix.roles.has(buff.buffdim) && b.ix.all.get(buff.buffdim)?.includes(buff)) {
    b.show.push({ kind: 'buff', id: buff.buffdim, buff: buff_of(buff), rounds: buff.nowCD })
  }
}

export function show_hit(b: Battle, id: Id, amount: number, hit: Hit, hittype: hit_type = hit.hittype): void {
  b.show?.push({
    kind: 'hit',
    id,
    from: hit.from_id,
    amount: Math.round(amount),
    hittype,
    blow: hit.atk !== null && !hit.damagetype,
    weak: hit.infos.includes('weak'),
    barrier: hit.ttype === 3,
  })
}

export function show_word(b: Battle, id: Id, word: Word, about = ''): void {
  b.show?.push({ kind: 'word', id, word, about })
}

export function show_barrier(b: Battle, id: Id, change: OrderOf<'barrier'>['change']): void {
  b.show?.push({ kind: 'barrier', camp: sideOf(id), change, left: get_team_info(b, id).shield })
}

/** A banner that says with what a role or a side acts. */
export function show_skill(b: Battle, skill: SkillInfo, more: Partial<Banner> = {}): void {
  if (!b.show) return
  const { hero_id, skill_id, skill_type } = skill
  const role = b.ix.roles.get(hero_id)
  const who = role && !isCompanion(role.roletype) && { mid: role.mid, use_skin: Number(role.hero_info.use_skin ?? 0) }
  b.show.push({ kind: 'banner', banner: { hero_id, skill_id, skill_type, ...who, ...more } })
}

/** Sets a layer of the role's look; "" clears it. */
export function set_look(b: Battle, role: Role, layer: LookKind, key: string): void {
  if ((role.looks[layer] ?? '') === key) return
  if (key) role.looks[layer] = key
  else delete role.looks[layer]
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'look', layer, key })
}

/** The role is larger by this part of its own size. */
export function largen(b: Battle, role: Role, size: number): void {
  role.size = size
  b.show?.push({ kind: 'figure', id: role.hero_id, op: 'largen', size })
}
