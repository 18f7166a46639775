/*
 * Lists the contest's tasks under four tabs, her own points and seals and those of her guild, and
 * lets her claim them singly or a whole tab at once. Tasks come from UnionProxy with their
 * standing already worked out; `task` turns each into a row with its goal, its claim and the words
 * for a claim made too early.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { amount_text } from '#ui/cells/amounts'
import { type ContestTask, contest_score } from '../state/contest/rules'
import { guild_war } from '../state/seasons/wars'

const act_id = guild_war.jzjj
/** In the order of its tabs' captions. */
const KINDS = [contest_score.points, contest_score.seals, contest_score.guild_points, contest_score.guild_seals]

/** Why a task that she has done for cannot be claimed yet. */
function hero_note({ hero_id, hero_type }: ContestTask): string | undefined {
  // A task whose hero is not found has no such condition, and so no note.
  const name = get_hero(hero_id)?.hero_name
  return name && Tools.format(hero_type ? Lang.unionjj12 : Lang.unionjj11, name)
}

/**
 * The reply to an early claim names what is still missing. With a goal of 600 and 600 reached, a
 * task with a hero's note answers with that note; at 400 it answers with the goal instead.
 */
const task = (row: ContestTask & Standing): Claimable => {
  const { id, type, point, award, now, need, reached, done } = row
  // The caption is found by place, so KINDS must keep the order of `unionjj02` here and of
  // `unionjj01` in `tabs`.
  const goal = `${Lang.unionjj02[KINDS.indexOf(type)]}${amount_text(point)}`
  const note = hero_note(row)
  return {
    text: goal,
    award,
    now,
    need,
    reached,
    done,
    ...(note && { note }),
    too_early: note && Number(now) >= point ? note : `${goal}${Lang.unionjj13}`,
    claim: { t: OZ_NETS.CS_UNIONJJ_LQAWARD, act_id, id },
  }
}

/** What points and seals of the contest bring, hers and those of her guild. */
export class UnionYZXBAlert extends ClaimListAlert {
  static override readonly S_NAME = 'UnionYZXBAlert'
  static override readonly oz_support = () => ['api.JZJJTASK']
  protected readonly title = Lang.unionjj39

  protected tabs(): ClaimTab[] {
    // Without a run there is no end to count down to; the tasks are listed all the same.
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const tasks = retrv('UnionProxy').contest_tasks
    return KINDS.map((kind, place) => ({
      txt: Lang.unionjj01[place] ?? '',
      rows: tasks.filter(({ type }) => type === kind).map(task),
      ...(run && { countdown: { until: run.show_endTime, text: Lang.home_rest } }),
      claim_all: { t: OZ_NETS.CS_UNIONJJ_LQAWARD, acty_id: act_id, type: kind },
      other: { label: Lang.unionjj20, ask: () => Tools.pop_view('UnionJingJiXqAlert') },
    }))
  }
}
