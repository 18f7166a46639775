/*
 * Handles fitting heir skills onto heroes and taking them off, buying further slots, and raising
 * or resetting a skill's stars and advancement. Each handler finds the record in the player's
 * heir_skills state and changes it in place, and a refusal leaves that record as it was. A worn
 * skill carries its hero in `mid` and a slot counted from 1 in `pos`; an idle one has 0 in both.
 * Removals close the gaps they leave, because the number of worn skills decides the next slot.
 */
import type { Num } from '#core/names/messages/fields'
import {
  advance_ladder,
  best_for,
  open_slots,
  SLOTS,
  slot_price,
  star_ladder,
  star_needed,
} from '#hero/state/awakening/heir_rules'
import {
  heir_advance,
  heir_advance_reset,
  heir_slot,
  heir_star,
  heir_star_reset,
  heir_wearing,
} from '#hero/state/awakening/outcomes'
import type { HeirSkillRecord } from '#hero/state/awakening/records'
import type { Handlers } from '../define'
import { give, pay, take } from '../give'
import { heir_skills } from '../heirs'
import { keepsakes } from '../keepsakes'
import type { Player } from '../World'
import { hero_of } from './heroes'

/**
 * Number() lets a type that arrives as text match the numeric record. An unowned type gives
 * undefined, which the callers turn into a refusal.
 */
const skill_of = (player: Player, type: Num): HeirSkillRecord | undefined =>
  heir_skills(player).heir_skill.find((own) => own.type === Number(type))

/**
 * The filter makes a new array, so sorting leaves the player's own list in its order, while the
 * records in it are still the shared ones.
 */
const on = (player: Player, mid: number): HeirSkillRecord[] =>
  heir_skills(player)
    .heir_skill.filter((skill) => skill.mid === mid)
    .sort((a, b) => a.pos - b.pos)

/** The skills of a hero have the first slots, without a gap. */
function close_ranks(player: Player, mid: number): void {
  // Slots 1, 3 and 4 become 1, 2 and 3.
  for (const [place, skill] of on(player, mid).entries()) skill.pos = place + 1
}

/** Takes skills off, and tells which. */
function take_off(player: Player, skills: readonly HeirSkillRecord[]) {
  // Types, slots and wearers are read before the loop clears them; the reply names the slots as
  // they were before the others moved up.
  const types = skills.map(({ type }) => type)
  const places = skills.map(({ pos }) => pos)
  const wearers = new Set(skills.map(({ mid }) => mid))
  for (const skill of skills) {
    skill.mid = 0
    skill.pos = 0
  }
  for (const mid of wearers) close_ranks(player, mid)
  return { skill: types.join('|'), pos: places.join('|') }
}

/** The best skills take the places of the worst. */
function equip_best(player: Player, mid: number) {
  const { heir_skill, unlock_ccs_cfg } = heir_skills(player)
  const best = best_for(heir_skill, mid, open_slots(unlock_ccs_cfg, mid))
  const added = best.filter((skill) => !skill.mid)
  if (!added.length) return undefined
  // Only skills that stay worn block a slot: if they hold 1 and 3, the first newcomer gets 2. This
  // has to come before the newcomers receive their `mid`, which would make them look settled.
  const free = Array.from({ length: SLOTS }, (_, place) => place + 1).filter(
    (pos) => !best.some((skill) => skill.mid && skill.pos === pos),
  )
  for (const skill of on(player, mid))
    if (!best.includes(skill)) {
      skill.mid = 0
      skill.pos = 0
    }
  for (const [place, skill] of added.entries()) {
    skill.mid = mid
    skill.pos = free[place] ?? 0
  }
  return { skill: added.map(({ type }) => type).join('|'), pos: added.map(({ pos }) => pos).join('|') }
}

export const handlers: Handlers = {
  // Type 2 fits the best skills, 3 strips the hero, 1 takes off the named skill and 0 puts it on.
  CS_CCSKILL_ZP: ({ mid: who, type: asked, skill: wanted }, { player }) => {
    const mid = Number(who)
    const type = Number(asked)
    const skill = skill_of(player, wanted ?? 0)
    if (!hero_of(player, { mid })) return { state: heir_wearing.no_hero }
    const done = (changes: { skill: string; pos: string }) => ({ state: heir_wearing.done, mid, type, ...changes })
    if (type === 2) {
      const added = equip_best(player, mid)
      return added ? done(added) : { state: heir_wearing.nothing }
    }
    if (type === 3)
      return on(player, mid).length ? done(take_off(player, on(player, mid))) : { state: heir_wearing.bad }
    if (type === 1) return skill?.mid === mid ? done(take_off(player, [skill])) : { state: heir_wearing.unfit }
    if (type || !skill || skill.mid) return { state: heir_wearing.unfit }
    // Two worn skills give slot 3, which is right only while the ranks have no gap.
    const pos = on(player, mid).length + 1
    if (pos > SLOTS) return { state: heir_wearing.nothing }
    if (pos > open_slots(heir_skills(player).unlock_ccs_cfg, mid)) return { state: heir_wearing.no_slot }
    skill.mid = mid
    skill.pos = pos
    return done({ skill: String(skill.type), pos: String(pos) })
  },

  CS_CCSKILL_UNLOCK: ({ mid: who }, visit) => {
    const mid = Number(who)
    const { unlock_ccs_cfg } = heir_skills(visit.player)
    const hole = open_slots(unlock_ccs_cfg, mid) + 1
    if (!hero_of(visit.player, { mid }) || hole > SLOTS) return { state: heir_slot.bad }
    const cost = slot_price(hole)
    if (!take(visit, cost)) return { state: heir_slot.short }
    // The slot is recorded only once the price has been taken, so a refusal opens nothing.
    unlock_ccs_cfg[mid] = hole
    return { state: heir_slot.done }
  },

  CS_CCSKILL_STAR: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    const ladder = star_ladder()
    if (!skill) return { state: heir_star.unknown }
    if (skill.shine >= ladder.top) return { state: heir_star.top }
    if (!take(visit, ladder.cost(skill.shine, skill.shine + 1))) return { state: heir_star.short }
    return { state: heir_star.done, type: skill.type, shine: ++skill.shine }
  },

  CS_CCSKILL_CZ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    if (!skill) return { state: heir_star_reset.unknown }
    if (!skill.shine) return { state: heir_star_reset.needless }
    // The refund covers every star from 0 up to the present one, so it must be reckoned before
    // `shine` is cleared.
    give(visit, star_ladder().cost(0, skill.shine))
    skill.shine = 0
    return { state: heir_star_reset.done, type: skill.type }
  },

  CS_CCSKILL_JJ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    const ladder = advance_ladder()
    if (!skill) return { state: heir_advance.unknown }
    if (skill.advance >= ladder.top) return { state: heir_advance.top }
    const { keepsake, star } = star_needed(skill.advance)
    // A keepsake that she lacks counts as one with no stars.
    const own = keepsakes(visit.player).find(({ keepsake_id }) => keepsake_id === keepsake)?.star ?? 0
    if (own < star) return { state: heir_advance.few_stars }
    const refused = pay(visit, ladder.cost(skill.advance, skill.advance + 1), heir_advance)
    return refused ?? { state: heir_advance.done, type: skill.type, advance: ++skill.advance }
  },

  CS_CCSKILL_JJCZ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    if (!skill) return { state: heir_advance_reset.unknown }
    // Advancement has its floor at 1, not 0, so the refund also starts from there.
    if (skill.advance <= 1) return { state: heir_advance_reset.needless }
    give(visit, advance_ladder().cost(1, skill.advance))
    skill.advance = 1
    return { state: heir_advance_reset.done, type: skill.type }
  },
}
