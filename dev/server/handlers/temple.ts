/** The temple: its ranks with their exams, and the daily worship. The trials are in ./trials, the beasts in ./guardians. */

import { battle_mode } from '#core/battle/battle_mode'
import { itemtype } from '#core/names/items'
import type { SentHero } from '#stage/state/battle_setup/enemies'
import { get_monster_info } from '#stage/state/battle_setup/monsters'
import { WORSHIPPER } from '#stage/state/guardians/adds'
import { prize_choice, rank_fight, rank_return, temple_look, worship } from '#stage/state/temple/outcomes'
import { type Candidate, step, step_to } from '#stage/state/temple/rank_rules'
import {
  type Chosen,
  hero_for,
  offered,
  open_pools,
  rank_awards,
  valid_choices,
} from '#stage/state/temple/worship_rules'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { highest_rank } from '../forts'
import { give, owned, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'
import { worships } from '../worships'
import { beast_of, guardians } from './guardians'
import { hero_of } from './heroes'
import { trial_state } from './trials'

/** The rank whose exam she has paid for and not fought yet; 0 for none. */
const exam = corner('temple_exam', () => ({ rank: 0 }))
const pools = corner('worship_pools', () => ({ chosen: {} as Chosen }))

/** Who guards a rank. From the second half on their commander stands with them. */
const GUARDS = [1113, 1110, 1111]
const COMMANDER = 1155

/** The level at which the first rank opens. */
const FIRST_LEVEL = 18
/** By how many ten-thousandths a guard is stronger than others of that level: players grow faster with it than monsters. */
const guard_strength = (level: number): number => Math.round(15_000 * 1.058 ** (level - FIRST_LEVEL) - 10_000)

function guards_of(rank: number): SentHero[] {
  const [monster1, monster2, monster3] = GUARDS
  const commander = rank > 9 ? { monster4: COMMANDER, boss_position: 4 } : {}
  const level = rows('TAIMIAO').find(({ id }) => id === rank)?.limit ?? FIRST_LEVEL
  const more = guard_strength(level)
  const difficulty = `HP_PCT:${Math.round(more / 3)}|AD_PCT:${more}|AD_Armor_PCT:${more}`
  const wave = { monster1, monster2, monster3, ...commander, level, difficulty }
  const waves = get_monster_info(battle_mode.temple_test, [wave], { name: '' })
  return Object.values(waves?.['1'] ?? {})
}

function candidate(visit: Visit): Candidate {
  const { user_xlv: rank, user_lv: level } = profile(visit.player)
  const silver = owned(visit, { type: itemtype.YINBI, id: 0 })
  return { rank, highest: highest_rank(visit.player), level, silver }
}

const chosen_by = ({ player }: Visit): Chosen => valid_choices(pools(player).chosen)
const pools_of = ({ player }: Visit): number => open_pools(beast_of(player, WORSHIPPER)?.star)

/** The fourth field of a choice names the hero whom one must have for it. */
const without_hero = (award: string): string => award.split('#').slice(0, 3).join('#')

function read_choices(text: unknown): Chosen {
  try {
    return { ...JSON.parse(String(text)) }
  } catch {
    return {}
  }
}

export const handlers: Handlers = {
  CS_TEMPLE_MAIN(_, visit) {
    const { beasts, clothes, forms, equipment } = guardians(visit.player)
    return {
      state: worships(visit).done ? temple_look.worshipped : temple_look.waiting,
      jbAwards: chosen_by(visit),
      real_xian_level: highest_rank(visit.player),
      ...trial_state(visit),
      beast: beasts.map(({ id, ...beast }) => ({ ...beast, beast_id: id })),
      beast_cloth_info: clothes,
      beastHuanhuaData: forms,
      beastEquipData: equipment,
    }
  },

  CS_TEMPLE_JINJI(_, visit) {
    const known = profile(visit.player)
    if (step_to(known.user_xlv + 1, candidate(visit)) !== step.restorable) return { state: rank_return.refused }
    known.user_xlv++
    return { state: rank_return.done }
  },

  /** An exam is paid for when it begins, and only once if she leaves before its end. */
  CS_GET_TEMPLE_FIGHT(_, visit) {
    const rank = profile(visit.player).user_xlv + 1
    const begun = exam(visit.player)
    if (begun.rank !== rank) {
      if (step_to(rank, candidate(visit)) !== step.exam) return {}
      const cost = rows('TAIMIAO').find(({ id }) => id === rank)?.cost ?? 0
      if (!take(visit, `${itemtype.YINBI}#0#${cost}`)) return {}
      begun.rank = rank
    }
    return { monster_info: guards_of(rank) }
  },

  /** The battle's report is believed, once for each exam. */
  CS_TEMPLE_FIGHT_JS({ sl }, { player }) {
    const { rank } = exam(player)
    exam(player).rank = 0
    if (!rank) return { state: rank_fight.bad }
    if (sl !== 'succ') return { state: rank_fight.lost }
    profile(player).user_xlv = rank
    return { state: rank_fight.won, xian: rank }
  },

  CS_JIBAI_AWARD(_, visit) {
    const chosen = Object.values(chosen_by(visit))
    const rank = profile(visit.player).user_xlv
    if (!rank) return { state: worship.bad }
    if (worships(visit).done) return { state: worship.twice }
    if (chosen.length < pools_of(visit)) return { state: worship.bad }
    worships(visit).done = true
    deed(visit, 'worship')
    give(visit, [rank_awards(rank), ...chosen.map(without_hero)].join('|'), 'add')
    return { state: worship.done }
  },

  CS_GUARD_AWARD({ awards }, visit) {
    const open = pools_of(visit)
    const chosen = read_choices(awards)
    if (!open) return { state: prize_choice.closed }
    for (const [pool, award] of Object.entries(chosen)) {
      const row = rows('GUARD_AWARD').find(({ id }) => id === Number(pool))
      if (!row || row.id > open || !offered(row).includes(award)) return { state: prize_choice.bad }
      const hero = hero_for(award)
      if (hero && !hero_of(visit.player, { mid: hero })) return { state: prize_choice.no_hero }
    }
    pools(visit.player).chosen = chosen
    return { state: prize_choice.done, awards: chosen }
  },
}
