/*
 * Applies each change of HP and decides whether a role survives it. cal_hp sends a barred hit to
 * the barrier; otherwise healing is capped and a loss goes through hpAfter, which asks floors and
 * protections in a fixed order. The new HP is written first, then shown and told to the effects,
 * and a role without HP goes on to check_die. cureHp lets effects alter a healing before it takes
 * the same path. b.boss_damage grows along the way.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { event_type, hit_eff, hit_type } from '#core/battle/enums'
import { oz_log } from '#core/log'
import type { Hit } from '../attack/records'
import { addEvent, awaited } from '../events'
import { ask, at, fold, tell } from '../hooks'
import { checkBoss, dmgboss } from '../roles/boss'
import { findRoles, get_team_info, HEROES, hpPre, isCompanion, isDead, isHero } from '../roles/table'
import { show_bars, show_hit, show_word } from '../show'
import type { Battle, Role } from '../state'
import { intoBarrier } from './barrier'
import { check_die, SACRIFICE } from './die'

/** HP of a side, [now, at most]; the dead of the wave count among the latter. */
function get_team_hp(b: Battle, id: number): [now: number, most: number] {
  const roles = findRoles(b, id, { type: 1, roletype: HEROES, die: true })
  const dead = Object.values(get_team_info(b, id).die_info)
    .filter(({ record }) => isHero(record.roletype))
    .reduce((sum, { diehp }) => sum + diehp, 0)
  return [roles.reduce((sum, { hp }) => sum + hp, 0), roles.reduce((sum, { maxHp }) => sum + maxHp, dead)]
}

/** Every change of HP ends here: negative damage, positive healing. */
export function cal_hp(b: Battle, role: Role, change: number, hit: Hit): void {
  // Rounding up favours the role: healing of 50.5 gives 51, a loss of 100.7 takes 100, and a loss
  // below 1 does nothing. NaN leaves at the next line, so only infinite amounts reach the log.
  const amount = Math.ceil(change) + 0
  if (!amount || !role.inchang || isCompanion(role.roletype)) return
  if (!Number.isFinite(amount) || isDead(role)) {
    oz_log(`erroe num or die ${amount} ${isDead(role)}`)
    return
  }
  // Only hits with ttype 1 meet the barrier, which then gets the whole hit; nojj goes past it.
  const barred = hit.ttype === 1 && !hit.effects.includes(hit_eff.nojj) && get_team_info(b, role.hero_id).shield > 0
  if (amount < 0 && barred) {
    intoBarrier(b, role, amount, hit)
    return
  }
  const left = amount > 0 ? Math.min(role.hp + amount, role.maxHp) : hpAfter(b, role, amount, hit)
  // A protection may have set off effects that ended the role already.
  if (isDead(role) || !role.inchang) return
  const old = role.hp
  role.hp = left
  // Kept from before the effects are told, because they may change the role's HP again.
  const dies = isDead(role)
  show_hit(b, role.hero_id, amount, hit)
  show_bars(b, role)
  if (amount < 0 && !dies) tell(b, 'self.hp.lost', role.hero_id, hit)
  // Must come before the fall, while the role is still on the field and not yet in die_info.
  announce(b, role, old)
  // The surplus is what the blow had beyond the HP: 5000 against 1000 gives 4000.
  if (dies) fall(b, role, -amount - old, hit)
  else if (!isDead(role)) tell(b, 'self.hp.changed', role.hero_id)
}

function fall(b: Battle, role: Role, beyond: number, hit: Hit): void {
  if (hit.atk) {
    hit.atk.kill_num++
    hit.atk.yichudmg += beyond
  }
  const death = hit.effects.includes(hit_eff.xisheng) ? SACRIFICE : {}
  check_die(b, role, hit.from_id, { ...death, nofuhuo: hit.effects.includes(hit_eff.nofuhuo) })
}

function announce(b: Battle, role: Role, old: number): void {
  if (!awaited(b, event_type.hpchange)) return
  // Positive for a loss, negative for healing.
  const change = old - role.hp
  const [now, most] = get_team_hp(b, role.hero_id)
  addEvent(b, {
    Event: event_type.hpchange,
    EventPlayer: role.hero_id,
    EventData: {
      change,
      change_per: change / role.maxHp,
      maxHp: role.maxHp,
      herohpr: hpPre(role),
      totalhpr: now / most,
    },
  })
}

/** The HP that a loss leaves, with floors, death protections and the count of boss damage. */
function hpAfter(b: Battle, role: Role, amount: number, hit: Hit): number {
  const { effects } = hit
  const keeps = keepsHp(b, role)
  if (keeps) {
    if (checkBoss(b, role.hero_id, 3)) b.boss_damage -= amount
    return role.hp
  }
  // An execution asks no protection.
  if (effects.includes(hit_eff.zhansha)) return countBossDamage(b, role, 0, 0, amount)
  const certain = effects.includes(hit_eff.ig_nodie)
  const ruthless = ask(b, 'foe.hp.ruthless', hit.from_id, hit) === true
  const least = hit.nodie && !certain && !ruthless ? 1 : 0
  const floor = certain ? 0 : Math.ceil(fold(b, 'self.hp.floor', role.hero_id, least, hit))
  // A floor above the present HP must not heal: with 50 HP and a floor of 100, a hit of 30 leaves
  // 50.
  const lowered = Math.max(role.hp + amount, Math.min(floor, role.hp))
  // ig_nodie ends here, before the sources of hp.keep and every protection.
  if (certain) return countBossDamage(b, role, lowered, floor, amount)
  const left = lowered > 0 ? kept(b, role, lowered, hit) : check_die_dmg(b, role, hit, ruthless)
  return countBossDamage(b, role, left, floor, amount)
}

function kept(b: Battle, role: Role, hp: number, hit: Hit): number {
  const left = { hp }
  // The sources change `left` in place, which is why the HP is wrapped in an object.
  at(b, 'hp.keep', role, left, hit)
  return Math.min(Math.ceil(left.hp), role.maxHp)
}

function keepsHp(b: Battle, role: Role): boolean {
  const rule = role.hero_id < 0 ? dmgboss(b) : 0
  // Rule 2 covers the whole negative side, rule 1 only those that checkBoss accepts.
  return rule === 2 || (rule === 1 && checkBoss(b, role.hero_id, 3))
}

const ALL_COUNT: readonly battle_mode[] = [battle_mode.xbsl, battle_mode.xbs, battle_mode.dnpve]

/** Damage beyond the floor does not count. Returns `left`. */
function countBossDamage(b: Battle, role: Role, left: number, floor: number, amount: number): number {
  if (role.hero_id < 0 && (ALL_COUNT.includes(b.mode) || checkBoss(b, role.hero_id, 3))) {
    // With 1000 HP and a floor of 100, a hit of 5000 that leaves 100 counts 900; a hit of 300 that
    // leaves 700 counts 300.
    b.boss_damage += left <= floor ? role.hp - left : -amount
  }
  return left
}

/** A hit would kill: the HP to keep, by the first protection that applies. */
function check_die_dmg(b: Battle, role: Role, hit: Hit, ruthless: boolean): number {
  const id = role.hero_id
  // A ruthless hit skips only this question; the protections below still apply to it.
  const held = ruthless ? undefined : ask(b, 'self.hp.hold', id, hit)
  if (held !== undefined) return held
  if (awaited(b, event_type.diedmg)) addEvent(b, { Event: event_type.diedmg, EventPlayer: id })
  const saved = ask(b, 'self.hp.save', id, hit)
  if (saved !== undefined) return saved
  const side = get_team_info(b, id)
  // One charge is spent per blow, diemian before shengyu, and the HP stays as it was.
  for (const guard of ['diemian', 'shengyu'] as const) {
    if (side[guard] <= 0) continue
    side[guard]--
    show_word(b, id, 'saved', guard)
    if (guard === 'shengyu') b.show?.push({ kind: 'banner', banner: { hero_id: id, type: guard, count: side[guard] } })
    return role.hp
  }
  // The last save is asked only if hp.keep left 0; without an answer the role dies.
  return kept(b, role, 0, hit) || (ask(b, 'self.hp.lastsave', id, hit) ?? 0)
}

/** Healing. */
export function cureHp(b: Battle, role: Role, amount: number, hit: Hit): void {
  // Written this way round so that NaN is turned away too.
  if (!(amount > 0) || isDead(role)) return
  // newHit marks hits as damage by default; the caller's own hit is changed here.
  if (hit.hittype === hit_type.damage) hit.hittype = hit_type.heal
  const healed = fold(b, 'self.heal', role.hero_id, Math.ceil(amount), hit)
  if (healed <= 0) return
  cal_hp(b, role, healed, hit)
  // `healed` is the amount before the cap at maxHp, and healing outside an attack is not told.
  if (hit.atk && !isDead(role)) tell(b, 'self.healed', role.hero_id, hit, healed)
}
