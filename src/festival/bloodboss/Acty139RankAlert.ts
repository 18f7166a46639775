/*
 * Shows a ranking with one tab for each phase of the activity, either by points or, with
 * `by_damage`, by the damage to that phase's boss. It starts at the phase that runs now. The base
 * class hands `tabs` the reply for the chosen tab, and `board_tabs` makes the lists of it. Tabs
 * count from 0, phases in texts and boards from 1, so each crossing adds or takes 1.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { BloodPlace, BloodRanking } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import { store } from '#core/tools/store'
import { Tools } from '#core/tools/Tools'
import type { RankTab } from '#ui/ranks/RankAlert'
import { is_rerun } from '../state/blood/acts'
import { line_of, phase_of, phases_of } from '../state/blood/lines'
import { bosses_of } from '../state/bloodboss/rules'
import { POINTS } from '../state/bloodgoods/ranks'
import { BloodRankAlert } from './BloodRankAlert'

interface Param {
  act_id: Id
  /** The damage to the boss of each phase, in place of the points. */
  by_damage?: boolean
}

/** A ranking of an activity that runs in phases. */
export class Acty139RankAlert extends BloodRankAlert<Param> {
  static override readonly S_NAME = 'Acty139RankAlert'

  /**
   * Phase 2 opens the tab of index 1. It is worked out once, as the alert is made, so a phase that
   * changes meanwhile does not move her.
   */
  protected override readonly first_phase = this.run ? phase_of(this.run) - 1 : 0

  override init_view_by_type(): void {
    const { act_id } = this
    super.init_view_by_type()
    // `is_across` is asked first, so the stored mark of this activity is looked at only when there
    // are servers to tell of.
    if (this.is_across && store.check_user_locals(`OZ_ACTY_${act_id}_SERVER`))
      Tools.pop_view('Acty178Server', { act_id })
  }

  /** Do players of several servers stand in it? The first time she is told which. */
  private get is_across(): boolean {
    // Points are ranked across servers only in a rerun, damage in each activity; a list of one
    // server needs no telling.
    const { act_id } = this
    return (!!this.adata.by_damage || is_rerun(act_id)) && line_of(act_id).acty_of(act_id).serverList.length > 1
  }

  protected override phases(): string[] {
    const { run, act_id } = this
    // Three phases give 1, 2, 3; without a run there is a single one.
    const phases = Array.from({ length: run ? phases_of(run) : 1 }, (_, place) => place + 1)
    // Names of rounds are kept by activity and phase, as in `178_2`. By points, or without such a
    // text, nothing stands before the phase.
    const round = (phase: number): string => (this.adata.by_damage && Lang.acty7548[`${act_id}_${phase}`]) || ''
    return phases.map((phase) => round(phase) + Tools.format(Lang.acty75104, Lang.numword2[phase]))
  }

  protected tabs([reply]: readonly (BloodRanking | undefined)[], phase: number): RankTab<BloodPlace>[] {
    const [points, prizes] = Lang.acty7541
    const step = phase + 1
    if (!this.adata.by_damage) return this.board_tabs({ step, boss: POINTS }, reply, [points, prizes, Lang.acty_hh09])
    // The boss is found by the phase's index, from 0, but the board is number 1 in each phase:
    // `step` alone tells the phases apart.
    const boss = bosses_of(this.act_id)[phase]?.name ?? Lang.acty7535[178]
    return this.board_tabs({ step, boss: 1 }, reply, [boss, prizes, Lang.acty7542[178]])
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.act_id)
  }
}
