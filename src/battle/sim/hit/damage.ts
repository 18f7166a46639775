import { battle_mode } from '#core/battle/battle_mode'
import { event_type, hit_eff } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { getmode } from '#core/battle/modes'
import type { Hit } from '../attack/records'
import { afford } from '../effort'
import { addEvent, awaited } from '../events'
import { ask, fold } from '../hooks'
import { stageFactor } from '../modes/factors'
import { attributes } from '../roles/attributes'
import { hpPre, isDead } from '../roles/table'
import { show_word } from '../show'
import type { Attributes, Battle, Role } from '../state'
import { cal_hp } from './hp'
import { dmg_record } from './record'
import { check_wlmjs } from './tiers'

/** From here on a hit is huge. */
const HUGE_HIT = 10000

/** Damage that is summed stays finite. */
const LARGEST = 1e300

/** Effects may answer a blow with another; from this depth on it has no more consequences. */
const DEEPEST = 40

/** Every blow on a role comes in here: coefficients, then caps, then what others take over, then HP. `damage` is negative. */
export function cal_damage(b: Battle, role: Role, damage: number, hit: Hit): void {
  if (!(damage < 0) || isDead(role) || b.ix.blows >= DEEPEST || !afford(b, role.hero_id)) return
  b.ix.blows++
  hit.to_id = role.hero_id
  hurt(b, role, damage, hit)
  b.ix.blows--
}

function hurt(b: Battle, role: Role, damage: number, hit: Hit): void {
  if (hit.effects.includes(hit_eff.realdmg)) {
    cal_hp(b, role, damage, hit)
    return
  }
  const id = role.hero_id
  if (ask(b, 'self.hit.cancel', id, hit)) {
    show_word(b, id, 'immune')
    return
  }
  const scaled = damage * check_xishu(b, role, hit) * stageFactor(b, role, hit)
  const reduced = check_jdmg(b, role, scaled, hit)
  const kept = fold(b, 'self.hit.absorb', id, reduced, hit)
  const own = kept < 0 ? Math.max(fold(b, 'self.hit.share', id, kept, hit), -LARGEST) : 0
  if (!(own < 0) || isDead(role)) return
  cal_hp(b, role, own, hit)
  report_dmg(b, role, own, hit)
}

/** A rating of 10000 would be all; what is near it never gets there. */
function cal_mian(rating: number): number {
  const knee = fconfig.reduction_knee
  return rating <= knee ? rating / 10000 : 1 - ((1 - knee / 10000) * knee) / rating
}

const NOTHING: Attributes = {}
const GUILD_DUELS = [...getmode('hysz'), ...getmode('gxsz')]

/** What attributes and effects of both sides make of a hit. */
function check_xishu(b: Battle, role: Role, hit: Hit): number {
  const own = attributes(b, role)
  const attacker = b.ix.roles.get(hit.from_id)
  const theirs = attacker ? attributes(b, attacker) : (hit.buff?.fight_info ?? NOTHING)
  let factor = fold(b, 'self.hit.coef', role.hero_id, 1, hit)
  if (attacker) factor *= fold(b, 'foe.hit.coef', hit.from_id, 1, hit)
  if (own.IM_DMG) factor *= 1 - cal_mian(own.IM_DMG)
  if (hit.action_s === 'ult' && own.IM_Esoteric) factor *= 1 - cal_mian(own.IM_Esoteric)
  if (GUILD_DUELS.includes(b.mode)) return factor * (1 + ((theirs.HYSZ_DMG ?? 0) - (own.HYSZ_IM_DMG ?? 0)) / 100)
  const [less = 0, more = 0] = b.isPVP ? [own.PVP_IM_DMG, theirs.PVP_DMG] : [own.PVE_IM_DMG, theirs.PVE_DMG]
  return factor * (1 - Math.min(less, 90) / 100) * (1 + Math.min(more, 2000) / 100)
}

/** Huge hits are reduced, but never below what makes them huge. */
function check_jdmg(b: Battle, role: Role, damage: number, hit: Hit): number {
  const whole = -Math.round(-damage)
  if (whole > -HUGE_HIT) return whole
  const id = role.hero_id
  let factor = fold(b, 'self.hit.huge', id, (attributes(b, role).IM_SDMG ?? 0) / 100 || 1, hit)
  let left = whole
  const weak = fold(b, 'self.hit.weak', id, 1, hit)
  if (weak > 1) {
    hit.infos.push('weak')
    left *= weak
  } else factor *= weak
  if (b.ix.roles.has(hit.from_id)) {
    factor = fold(b, 'foe.hit.huge', hit.from_id, factor, hit)
    factor *= Math.max(fold(b, 'foe.hit.pierce', hit.from_id, 1, hit), 1)
  }
  const tiers = id < 0 ? fconfig.jsarr[battle_mode[b.mode]] : undefined
  if (tiers) return check_wlmjs(b, role, left, factor, tiers)
  return factor >= 1 ? left : Math.min(-HUGE_HIT, left * factor)
}

function report_dmg(b: Battle, role: Role, damage: number, hit: Hit): void {
  if (b.mode === battle_mode.dxwj && hit.action_s === 'ult' && hit.from_id > 0) b.wanjian_num -= damage
  dmg_record(b, hit, -damage)
  if (!awaited(b, event_type.damage)) return
  const EventData = { damage: -damage, damage_per: -damage / role.maxHp, maxHp: role.maxHp, hpPre: hpPre(role) }
  addEvent(b, { Event: event_type.damage, EventPlayer: hit.from_id, Victim: role.hero_id, EventData })
}
