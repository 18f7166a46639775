/** What the digs, the jigsaw and the cities have in common on the server. */
import type { Num } from '#core/names/messages/fields'
import { feats_of, tally_feat } from '#team/state/explorations/rules'
import { act_run, type Held, per_run } from './calendar'
import { type ClaimRow, claim } from './claims'
import { deeds_during } from './deeds'
import type { Visit } from './define'
import { all_paid } from './ledger'
import { ranking } from './ranks'

const PLACES = 50

interface Exploration {
  /** How far she has come with a kind of achievement; some ask for a level. */
  count(visit: Visit, run: Held, type: number, level: number): number
  /** What the best residents reach. */
  best: number
}

/** By act. */
export const explorations = new Map<number, Exploration>()

const kept = per_run('exploration', () => ({ score: 0, claimed: [] as number[] }))

const exploration_score = (run: Held): number => kept(run).score
export const claimed_feats = (run: Held): readonly number[] => kept(run).claimed

export function add_score(run: Held, points: number): void {
  kept(run).score += points
}

/** What she has spent and paid in a run, and its points. */
export const tally_of = ({ player }: Visit, run: Held) => ({
  spent: deeds_during(player, 'zjb', run),
  paid: all_paid(player, run),
  score: exploration_score(run),
})

/** The achievements that ask for them. */
export function tally_count(visit: Visit, run: Held, type: number): number {
  const { spent, paid, score } = tally_of(visit, run)
  return { [tally_feat.spent]: spent, [tally_feat.paid]: paid, [tally_feat.score]: score }[type] ?? 0
}

/** The run of one of these events, while it is listed. */
export const exploration_run = (visit: Visit, act: Num): Held | undefined =>
  explorations.has(Number(act)) ? act_run(visit, Number(act)) : undefined

/** The same, while it goes on. */
export function running_exploration(visit: Visit, act: Num): Held | undefined {
  const run = exploration_run(visit, act)
  return run?.running ? run : undefined
}

/** Achievements can be claimed for as long as the event is listed. */
export function claim_feat(visit: Visit, run: Held, id: Num) {
  const exploration = explorations.get(run.act_id)
  const list = feats_of(run.act_id).map(
    (feat): ClaimRow => ({
      id: feat.id,
      award: String(feat.award),
      now: exploration?.count(visit, run, feat.type, feat.talent_num) ?? 0,
      need: feat.num,
    }),
  )
  return claim(visit, list, kept(run).claimed, id)
}

export function explorers(visit: Visit, run: Held) {
  const best = explorations.get(run.act_id)?.best ?? 0
  const key = `exploration ${run.id} ${run.start}`
  return ranking(visit, key, exploration_score(run), { best, places: PLACES, across: true, during: run })
}
