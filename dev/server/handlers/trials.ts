import type { Award } from '#core/names/messages/fields'
import type { Row } from '#core/tables/ApiTool'
import { SWEEPS } from '#stage/state/stage_lines'
import { starting } from '../accounts'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

type Stage = Row<'TAIMIAOTESTSTAGE'>

/** Wins a day in each trial. */
const TRIES = 3

/** The highest difficulty won, and today's wins, by trial. */
const best = corner('trials', (player) =>
  starting<Record<number, number>>(player, { fresh: {}, veteran: { 1: 2, 2: 1, 3: 1 } }),
)
const used = daily('trial_tries', (): Record<number, number> => ({}))

const stage_of = (id: unknown): Stage | undefined => rows('TAIMIAOTESTSTAGE').find((row) => row.id === Number(id))
const tries_left = (visit: Visit, { type }: Stage): number => TRIES - (used(visit)[type] ?? 0)

function win(visit: Visit, { type, drop_group }: Stage): Award[] {
  used(visit)[type] = (used(visit)[type] ?? 0) + 1
  deed(visit, 'taimiao_sl')
  return give(visit, drop_group, 'add')
}

export const handlers: Handlers = {
  /** The battle's report is believed. Only a win takes a try. */
  CS_TEMPLE_FB_FIGHT(ask, visit) {
    const stage = stage_of(ask.stage)
    const won = best(visit.player)
    if (!stage) return { state: 0 }
    const { type, difficulty, nvhuang_level } = stage
    if (profile(visit.player).user_lv < nvhuang_level || difficulty > (won[type] ?? 0) + 1) return { state: 2 }
    if (!tries_left(visit, stage)) return { state: 3 }
    if (ask.sl !== 'succ') return { state: 5, sl: 0, awards: [] }
    won[type] = Math.max(won[type] ?? 0, difficulty)
    return { state: 1, sl: 1, awards: win(visit, stage) }
  },

  /** One stage that she has won; or the highest of each trial. */
  CS_CHECK_FB_SAODANG(ask, visit) {
    const won = best(visit.player)
    const stages = rows('TAIMIAOTESTSTAGE').filter(({ id, type, difficulty }) =>
      ask.stage ? id === Number(ask.stage) && difficulty <= (won[type] ?? 0) : difficulty === won[type],
    )
    const open = stages.filter((stage) => tries_left(visit, stage))
    if (!stages.length) return { state: 3 }
    if (!open.length) return { state: 2 }
    const sweep = (stage: Stage) =>
      Array.from({ length: Math.min(SWEEPS.of_trial, tries_left(visit, stage)) }, (): [Award[]] => [win(visit, stage)])
    const awards = Object.fromEntries(open.map((stage) => [stage.id, sweep(stage)]))
    return { state: 1, awards, ...(ask.stage ? { stage: Number(ask.stage) } : {}) }
  },
}
