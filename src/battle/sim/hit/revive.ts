import { hit_eff, hit_type, role_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { random_arr } from '../random'
import { enter, init_hero } from '../roles/build'
import { get_team_info, get_yao, isDead, sideOf, signOf } from '../roles/table'
import { check_win } from '../roles/win'
import type { Battle, Booking, EffectUse } from '../state'
import { cal_hp } from './hp'
import { effect_record, newHit } from './record'

/** The dead of a side that may be revived now. */
export function get_fuhuo_arr(b: Battle, id: Id, mode = 1): Id[] {
  const side = get_team_info(b, id)
  const spirit = get_yao(b, id)
  return Object.entries(side.die_info)
    .map(([key, { record }]) => ({ fallen: Number(key), isSpirit: record.roletype === role_type.yao }))
    .filter(({ fallen, isSpirit }) => !side.nofuhuo.includes(fallen) && !(isSpirit && (mode === 1 || spirit)))
    .map(({ fallen }) => fallen)
    .filter((fallen) => !b.die_fuhuo.some(({ hero_id }) => hero_id === fallen))
}

/** Brings a dead role back, when its place is free and whoever pays for it still can. */
function fuhuo(b: Battle, { hero_id, hpPre = 1, hp, mp = 0, eff, einfo }: Booking): void {
  const side = get_team_info(b, hero_id)
  const dead = side.die_info[hero_id]
  if (!dead || (dead.record.roletype === role_type.yao && get_yao(b, hero_id))) return
  if (einfo && !sacrifice(b, einfo)) return
  const share = hp === undefined ? hpPre || 1 : Math.min(hp / (Number(dead.record.HP) || 100), 1)
  const record = { ...dead.record, hp_prc: Math.max(100 * share, Number.MIN_VALUE), mp }
  delete side.die_info[hero_id]
  const role = init_hero(b, record, signOf(sideOf(hero_id)), 'fuhuo', eff)
  if (role) enter(b, role, 'fuhuo')
}

/** The spirit that gives its life for another. */
function sacrifice(b: Battle, use: EffectUse): boolean {
  const spirit = b.ix.roles.get(use.hero_id ?? 0)
  if (!spirit || isDead(spirit)) return false
  effect_record(b, use)
  const effects = [hit_eff.xisheng, hit_eff.ig_nodie, hit_eff.realdmg]
  cal_hp(b, spirit, -spirit.maxHp, newHit({ hittype: hit_type.damage, effects, ttype: 0 }))
  return true
}

/** Of several fallen roles that lean on the same sacrifice one is drawn; without it none comes back. */
function settleSacrifices(b: Battle): void {
  const payers = new Map<Id, Booking[]>()
  for (const booking of b.die_fuhuo) {
    const payer = booking.einfo?.hero_id
    if (payer !== undefined) payers.set(payer, [...(payers.get(payer) ?? []), booking])
  }
  for (const [payer, bookings] of payers) {
    const chosen = b.ix.roles.has(payer) ? (bookings.length > 1 ? random_arr(b, bookings) : bookings[0]) : undefined
    b.die_fuhuo = b.die_fuhuo.filter((booking) => booking === chosen || !bookings.includes(booking))
  }
}

/** Carries out booked revivals, the newest first: all of them, or with a type only those. */
export function check_fuhuo(b: Battle, type = 0): void {
  if (!b.die_fuhuo.length) return
  settleSacrifices(b)
  const due = b.die_fuhuo.filter((booking) => !type || booking.type === type)
  b.die_fuhuo = b.die_fuhuo.filter((booking) => !due.includes(booking))
  for (const booking of due.reverse()) fuhuo(b, booking)
  b.fight_result = check_win(b)
}
