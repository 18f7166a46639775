/*
 * Replies about suit skills are written into two maps on ClothesProxy, one for levels and one for
 * advances, both by suit and then by skill. Each successful outcome goes through the same check
 * first, and a reply that fails it has no further effect: no cost, no closed pop-up, no call to
 * HeroProxy.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { answer, entry_by_state } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { suit_skill_advance, suit_skill_growth, suit_skill_reset, suit_skill_return } from './outcomes'
import { spent } from './spent'

type Levels = Record<string, Record<string, number>>

/** The suit gets its map with its first level, so that nothing is paid in vain. */
function set(levels: Levels, { suit_id, skill_id }: { suit_id: Id; skill_id: string }, value: unknown): boolean {
  // Number(null) is 0 and would pass as a level, so null is turned into NaN first. A real 0 is
  // accepted.
  if (!suit_id || !skill_id || !Number.isFinite(Number(value ?? Number.NaN))) return false
  levels[suit_id] ??= keyed()
  // Stored as a number because the levels are added up later: a "3" kept as text would turn 0 +
  // "3" into "03".
  levels[suit_id][skill_id] = Number(value)
  return true
}

/** The skills of the suits of space. */
export class SuitSkills {
  /** The levels of a suit's skills together. */
  get_suit_skill_levels(suit_id: Id): number {
    // Levels 2 and 3 give 5; a suit without a map gives 0.
    const levels = Object.values(retrv('ClothesProxy').space_skill_cd[suit_id] ?? {})
    return levels.reduce((sum, level) => sum + level, 0)
  }

  readonly space_skill_lvup = answer<'SC_SPACESKILL_LVUP'>({
    [suit_skill_growth.unknown]: 'space28',
    [suit_skill_growth.bad]: 'err01',
    [suit_skill_growth.top]: 'space29',
    [suit_skill_growth.incomplete]: 'space30',
    [suit_skill_growth.short]: 'space31',
    [suit_skill_growth.done]: (reply) => {
      if (!set(retrv('ClothesProxy').space_skill_cd, reply, reply.newLevel)) return
      awards.check_xh(spent(reply))
      fronts.close_pop('SpaceSkillSJConfirmAlert')
      retrv('HeroProxy').addzl()
    },
  })

  readonly space_skill_reset = answer<'SC_SPACESKILL_RESET'>({
    [suit_skill_reset.unknown]: 'pick010',
    [suit_skill_reset.bad]: 'err01',
    [suit_skill_reset.needless]: 'space32',
    [suit_skill_reset.done]: (reply) => {
      if (!set(retrv('ClothesProxy').space_skill_cd, reply, reply.newLevel)) return
      fronts.close_pop('SpaceSkillQHAlert')
      // The level is stored before this call, as with growth, but a reset passes add: false and
      // handles no cost.
      retrv('HeroProxy').addzl({ add: false })
    },
  })

  readonly space_skill_jj = answer<'SC_SPACESKILL_JJ'>({
    [suit_skill_advance.done]: (reply) => {
      if (!set(retrv('ClothesProxy').space_skilljj, reply, reply.advance)) return
      // The cost comes ready in need here, where a level-up derives it from the whole reply.
      awards.check_xh(reply.need)
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('spaceskill04'),
  })

  readonly space_skill_jj_reset = answer<'SC_SPACESKILL_JJ_RESET'>({
    [suit_skill_return.done]: (reply) => {
      if (!set(retrv('ClothesProxy').space_skilljj, reply, reply.advance)) return
      retrv('HeroProxy').addzl({ add: false })
    },
    other: entry_by_state('spaceskill05'),
  })
}
