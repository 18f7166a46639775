/*
 * Runs a stage from the request to play it through to its prizes, and pays out the achievements
 * tied to stages. A request that passes its checks leaves a grant in `challenges`; the battle
 * report settles that grant, so a report without an accepted start is refused. A won report takes
 * the stamina, moves the player's cleared mark and gathers the spoils with run_stage, then shares
 * experience among heroes and spirits. Claimed achievement ids are kept per player, and series_of
 * works out from them which series is current.
 */
import { by_exp } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { stage_achievement_claim, stage_end, stage_start } from '#stage/state/progress/outcomes'
import { drops_of, is_elite, line_of, task_of } from '#stage/state/stage_lines'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, lacking, take } from '../give'
import { grants } from '../grants'
import { profile } from '../profile'
import { rows } from '../rows'
import { share_spirit_exp } from '../spirits'
import { has_cleared, is_open, reached_stages, stage_row } from '../stage_progress'
import { stones_left } from '../stones'
import { corner, type Player } from '../World'
import { heroes, lineups } from './heroes'
import { helpers } from './supporters'

type Stage = Row<'STAGE'>

const kept = corner('stages', () => ({ claimed: [] as number[] }))
const challenges = grants<{ supporter: number }>('stage')

/**
 * Both the check at the start and the payment after a win use this list, so the two agree on the
 * price.
 */
export const stamina_for = ({ VitalityCost }: Stage): AwardEntry[] => [
  { type: itemtype.TILI, id: 0, num: VitalityCost },
]

/** Counts a win or a sweep that is paid for, and answers what it brings. */
export function run_stage(visit: Visit, stage: Stage): AwardEntry[] {
  if (!stage.jqid) deed(visit, 'fuben1')
  if (is_elite(stage.id)) deed(visit, 'fuben2')
  deed(visit, 'fuben2tili', stage.VitalityCost)
  const drops = [...drops_of(stage), ...stones_left(visit)]
  // Entries with a num of 0 are dropped, so a stage with an ExpReward of 0 adds no empty
  // experience entry.
  return [{ type: itemtype.NWJY, id: 0, num: stage.ExpReward }, ...drops].filter(({ num }) => num)
}

/** Each hero of the lineup learns, up to the brim of the player's own level. */
function share_exp(player: Player, amount: number) {
  // A row's hero_exp leads from level id to id + 1, hence the shift. The brim lies one point below
  // the total for the player's next level: if that total is 500, a hero at 480 who is offered 50
  // gains 19 and stops at 499.
  const curve = by_exp(rows('LEVEL'), ({ id, hero_exp }) => [id + 1, hero_exp])
  const most = curve.total(profile(player).user_lv + 1) - 1
  // An amount of 0 leaves the team empty, so the answer then lists no heroes.
  const team = heroes(player).filter(({ id }) => amount && lineups(player)[1]?.includes(id))
  return team.map((hero) => {
    // The floor of 0 keeps a hero who already stands above the brim from losing experience.
    const add = Math.max(0, Math.min(amount, most - hero.exp))
    hero.exp += add
    hero.level = Math.max(hero.level, curve.level_of(hero.exp))
    return { id: hero.id, add, exp: hero.exp, level: hero.level }
  })
}

function task_state(player: Player, stage?: Stage): { parameter_lq: number; params: number } {
  // A stage without a task counts as fulfilled, which is what lets may_play pass it.
  const task = stage && task_of(stage)
  if (!task) return { parameter_lq: 1, params: 0 }
  const params = profile(player)[line_of(task.target).cleared]
  return { parameter_lq: Number(params >= task.target), params }
}

function may_play(player: Player, stage: Stage): boolean {
  const reached = stage.id <= reached_stages(player)[line_of(stage.id).reached]
  return reached && is_open(player, stage) && !!task_state(player, stage).parameter_lq
}

/** The first series of achievements with something left in it; or the last. */
function series_of(player: Player): number {
  const all = rows('STAGEACH')
  const left = all.filter(({ id }) => !kept(player).claimed.includes(id)).map(({ series }) => series)
  // The highest series is always among the candidates, so once nothing is left the minimum falls
  // on it.
  return Math.min(...left, Math.max(...all.map(({ series }) => series)))
}

export const handlers: Handlers = {
  CS_FUBEN_CHAPTER_OPEN: (_, { player }) => ({
    ...reached_stages(player),
    jq_info: { series: series_of(player), step: kept(player).claimed },
  }),

  CS_FUBEN_TASK: ({ stage }, { player }) => task_state(player, stage_row(stage)),

  CS_FUBEN_CHUZHAN(ask, visit) {
    const { player } = visit
    const stage = stage_row(ask.stage)
    if (!stage) return { state: stage_start.bad }
    // Elite stages can be played again after they are cleared; the others are refused here.
    if (has_cleared(player, stage.id) && !is_elite(stage.id)) return { state: stage_start.cleared }
    if (!may_play(player, stage)) return { state: stage_start.locked }
    // This only checks. The stamina is taken when a win is reported.
    if (lacking(visit, stamina_for(stage))) return { state: stage_start.no_stamina }
    // A missing or unreadable supporter becomes 0, which the report treats as no supporter.
    challenges.grant(player, stage.id, { supporter: Number.parseInt(ask.sup ?? '', 10) || 0 })
    return { state: stage.jqid ? stage_start.told : stage_start.done }
  },

  /** The battle's report is believed, once for each challenge. Only a win costs stamina. */
  CS_FUBEN_GET_AWARD(ask, visit) {
    const { player } = visit
    const stage = stage_row(ask.stage)
    // Settled before the outcome is looked at, so a lost battle uses up its challenge too.
    const challenge = challenges.settle(player, ask.stage)
    if (!stage || !challenge) return { state: stage_end.refused }
    const { id } = stage
    if (ask.sl !== 'succ') return { state: stage_end.done, sl: 0, stage: id, newStage: id, awards: [] }
    // The stamina may have been spent since the start, so the payment can still fail here, before
    // anything is recorded or given.
    if (!take(visit, stamina_for(stage))) return { state: stage_end.refused }
    if (challenge.supporter) helpers(visit).push(challenge.supporter)
    // Has to be read before the next line moves the mark; afterwards the stage would count as
    // cleared and its first-win bonus would be lost.
    const first = !has_cleared(player, id)
    if (first) profile(player)[line_of(id).cleared] = id
    const won = awards.costhb([...awards.get_award(first ? stage.FDBonus : ''), ...run_stage(visit, stage)])
    const given = give(visit, won, 'add')
    // The level that this win has brought may open the next stage.
    const next = is_open(player, stage_row(id + 1)) ? id + 1 : 0
    // Comes after give, so that a player level gained by this win already raises the heroes' brim.
    const hero_share_exp = share_exp(player, stage.HeroExpReward)
    // A win with a supporter brings the spirits no experience.
    const elf_exp_add = challenge.supporter ? [] : share_spirit_exp(player, stage.ElfExpReward)
    return {
      state: stage_end.done,
      sl: 1,
      stage: id,
      newStage: first ? next : id,
      awards: given,
      hero_share_exp,
      elf_exp_add,
    }
  },

  CS_JQ_CJLQ({ series, inc_id }, visit) {
    const { player } = visit
    const { claimed } = kept(player)
    // With inc_id a single achievement is asked for, otherwise the whole series.
    const asked = rows('STAGEACH').filter((row) => (inc_id ? row.id === Number(inc_id) : row.series === Number(series)))
    const left = asked.filter(({ id }) => !claimed.includes(id))
    const ready = left.filter(({ stageid }) => has_cleared(player, stageid))
    if (!asked.length) return { state: stage_achievement_claim.unknown }
    if (!left.length) return { state: stage_achievement_claim.twice }
    // Series are claimed in order: while series 2 has anything unclaimed, a request for series 3
    // is refused.
    if (left[0]?.series !== series_of(player)) return { state: stage_achievement_claim.earlier_first }
    if (!ready.length) return { state: stage_achievement_claim.early }
    // Of a series only the achievements whose stage is cleared are paid. With three unclaimed and
    // two of them ready, two are paid and the third stays for a later request.
    const ids = ready.map(({ id }) => id)
    // This changes the stored list itself, so series_of in the answer already moves on if the
    // series is now used up.
    claimed.push(...ids)
    give(visit, awards.costhb(ready.flatMap(({ award }) => awards.get_award(award))))
    return { state: stage_achievement_claim.done, newSeries: series_of(player), inc_id: ids }
  },
}
