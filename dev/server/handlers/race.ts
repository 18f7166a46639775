/*
 * Runs a contest whose days have rankings of their own, scored by payments or by deeds, and mails
 * prizes for the days that are over. `board` turns one day and one kind into a ranking, both for
 * the list she looks at and for the rank that decides a prize. Prizes are settled when she opens
 * the contest or through the run's `settle`; `kept` remembers which were handled, so it doesn't
 * matter which comes first.
 */
import { RACE } from '#activity/state/newcomers/race'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { DAY, type Held, per_run, type Run, run_of } from '../calendar'
import { type Deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { all_paid } from '../ledger'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { send_mail } from './mail'

export const runs: Run[] = [
  {
    act_id: RACE,
    name: '开朝竞逐',
    text: '五日五榜，天天有人坐头名',
    banner: 9,
    kind: acty_type.tuijian,
    days: 5,
    results: 2,
    settle: mail_prizes,
  },
]

const PAID = 1
/** What is counted for each kind of ranking but the payments, and about how much the best have of it. */
const COUNTED: Record<number, readonly [Deed, number]> = {
  2: ['ybao', 8000],
  3: ['fz_sq', 40],
  4: ['ncg_pick', 60],
  5: ['hydu', 120],
  6: ['jjc', 30],
  7: ['treasure', 20],
  8: ['jz_donate', 20],
  9: ['catch', 15],
  10: ['stamina', 600],
  11: ['star_up', 12],
  12: ['tower', 30],
}

const kept = per_run('race', () => ({ mailed: [] as string[] }))

/**
 * `deeds` is asked from a moment on, so what came after the day is subtracted: 50 since its start
 * and 20 since its end leave 30. A kind without an entry in `COUNTED` scores 0.
 */
function score(visit: Visit, type: number, start: number): number {
  const end = start + DAY - 1
  if (type === PAID) return all_paid(visit.player, { start, end })
  const [kind] = COUNTED[type] ?? []
  return kind ? deeds(visit.player, kind, start) - deeds(visit.player, kind, end + 1) : 0
}

const tiers = (type: number) => rows('169_AWARD').filter((row) => row.type === type)

function board(visit: Visit, run: Held, type: number, day: number) {
  const start = run.start + (day - 1) * DAY
  const places = Math.max(0, ...tiers(type).map(({ bottom }) => bottom))
  const best = COUNTED[type]?.[1] ?? 2000
  return ranking(visit, `race ${start} ${type}`, score(visit, type, start), { places, best })
}

/**
 * `step` holds days parted by `|`. Whole parts are compared, so '1|3' fits days 1 and 3, but '10'
 * doesn't fit day 1.
 */
const kinds = (day: number) => rows('169_TYPE').filter(({ step }) => String(step).split('|').includes(String(day)))

/** What she has won on the days that are over comes by mail, when she next looks. */
function mail_prizes(visit: Visit, run: Held): void {
  // The current day can still change, so it is left out until the run has ended: on day 3 only
  // days 1 and 2 are settled.
  const last = visit.now > run.end ? run.day : run.day - 1
  for (let day = 1; day <= Math.min(last, run.days ?? 0); day++)
    for (const { id, name } of kinds(day)) {
      const key = `${day} ${id}`
      if (kept(run).mailed.includes(key)) continue
      // Noted before the rank is known, so a rank without a prize isn't worked out again either.
      kept(run).mailed.push(key)
      const { rank } = board(visit, run, id, day).own
      const prize = tiers(id).find(({ top, bottom }) => top <= rank && rank <= bottom)
      const text = `您在第${day}日的“${name}”榜上名列第${rank}，奖励请查收。`
      if (prize) send_mail(visit.player, { title: run.name, text, award: String(prize.award) })
    }
}

export const handlers: Handlers = {
  CS_ACTY169_MAIN({ type }, visit) {
    const run = run_of(visit, RACE * 100)
    if (!run || visit.now < run.start) return { state: plain_outcome.refused }
    mail_prizes(visit, run)
    // Once the contest days are over, the last one stays on show: day 6 of a run of 5 reads as 5.
    const today = Math.min(run.day, run.days ?? run.day)
    const kind = kinds(today).find(({ id }) => id === Number(type)) ?? kinds(today)[0]
    if (!kind) return { state: plain_outcome.refused }
    const { rows: list, own } = board(visit, run, kind.id, today)
    return { state: plain_outcome.done, type: kind.id, list, own }
  },
}
