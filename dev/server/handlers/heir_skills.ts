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
import type { HeirSkillRecord } from '#hero/state/awakening/records'
import type { Handlers } from '../define'
import { give, pay, take } from '../give'
import { heir_skills } from '../heirs'
import { keepsakes } from '../keepsakes'
import type { Player } from '../World'
import { hero_of } from './heroes'

const skill_of = (player: Player, type: Num): HeirSkillRecord | undefined =>
  heir_skills(player).heir_skill.find((own) => own.type === Number(type))

const on = (player: Player, mid: number): HeirSkillRecord[] =>
  heir_skills(player)
    .heir_skill.filter((skill) => skill.mid === mid)
    .sort((a, b) => a.pos - b.pos)

/** The skills of a hero have the first slots, without a gap. */
function close_ranks(player: Player, mid: number): void {
  for (const [place, skill] of on(player, mid).entries()) skill.pos = place + 1
}

/** Takes skills off, and tells which. */
function take_off(player: Player, skills: readonly HeirSkillRecord[]) {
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
  CS_CCSKILL_ZP: ({ mid: who, type: asked, skill: wanted }, { player }) => {
    const mid = Number(who)
    const type = Number(asked)
    const skill = skill_of(player, wanted ?? 0)
    if (!hero_of(player, { mid })) return { state: 1 }
    const done = (changes: { skill: string; pos: string }) => ({ state: 6, mid, type, ...changes })
    if (type === 2) {
      const added = equip_best(player, mid)
      return added ? done(added) : { state: 4 }
    }
    if (type === 3) return on(player, mid).length ? done(take_off(player, on(player, mid))) : { state: 0 }
    if (type === 1) return skill?.mid === mid ? done(take_off(player, [skill])) : { state: 2 }
    if (type || !skill || skill.mid) return { state: 2 }
    const pos = on(player, mid).length + 1
    if (pos > SLOTS) return { state: 4 }
    if (pos > open_slots(heir_skills(player).unlock_ccs_cfg, mid)) return { state: 3 }
    skill.mid = mid
    skill.pos = pos
    return done({ skill: String(skill.type), pos: String(pos) })
  },

  CS_CCSKILL_UNLOCK: ({ mid: who }, visit) => {
    const mid = Number(who)
    const { unlock_ccs_cfg } = heir_skills(visit.player)
    const hole = open_slots(unlock_ccs_cfg, mid) + 1
    if (!hero_of(visit.player, { mid }) || hole > SLOTS) return { state: 0 }
    const cost = slot_price(hole)
    if (!take(visit, cost)) return { state: 2 }
    unlock_ccs_cfg[mid] = hole
    return { state: 1 }
  },

  CS_CCSKILL_STAR: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    const ladder = star_ladder()
    if (!skill) return { state: 0 }
    if (skill.shine >= ladder.top) return { state: 1 }
    if (!take(visit, ladder.cost(skill.shine, skill.shine + 1))) return { state: 2 }
    return { state: 3, type: skill.type, shine: ++skill.shine }
  },

  CS_CCSKILL_CZ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    if (!skill) return { state: 0 }
    if (!skill.shine) return { state: 1 }
    give(visit, star_ladder().cost(0, skill.shine))
    skill.shine = 0
    return { state: 2, type: skill.type }
  },

  CS_CCSKILL_JJ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    const ladder = advance_ladder()
    if (!skill) return { state: 1 }
    if (skill.advance >= ladder.top) return { state: 2 }
    const { keepsake, star } = star_needed(skill.advance)
    const own = keepsakes(visit.player).find(({ keepsake_id }) => keepsake_id === keepsake)?.star ?? 0
    if (own < star) return { state: 3 }
    const refused = pay(visit, ladder.cost(skill.advance, skill.advance + 1), { item: 4, silver: 4 })
    return refused ?? { state: 0, type: skill.type, advance: ++skill.advance }
  },

  CS_CCSKILL_JJCZ: ({ type }, visit) => {
    const skill = skill_of(visit.player, type)
    if (!skill) return { state: 1 }
    if (skill.advance <= 1) return { state: 2 }
    give(visit, advance_ladder().cost(1, skill.advance))
    skill.advance = 1
    return { state: 0, type: skill.type }
  },
}
