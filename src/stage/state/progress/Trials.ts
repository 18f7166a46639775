import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/system/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { leave_battle, refused } from '../settling'

type Settlement = Replies['SC_TEMPLE_FB_FIGHT']

/** What the temple keeps of a trial: stars and their three marks by difficulty, tries left, and until when it rests. */
export interface TrialRecord {
  stage: number[]
  cond: number[][]
  cishu: number
  time?: number
}

/** Writes a win into the temple's records, and answers its stars: for the win, for speed, for losing nobody. */
function record({ id, type, difficulty, round }: Row<'TAIMIAOTESTSTAGE'>, { new_stage }: Settlement): number {
  const battle = Combat.skip_result
  const marks = [1, Number(!!battle && battle.round <= round), Number(battle?.die_num === 0)]
  const stars = marks.filter(Boolean).length
  const temple = find_proxy('TempleProxy')
  temple?.set_fb_data?.({ type, stage_info: new_stage })
  temple?.add_fb_test?.(type)
  const trial = temple?.get_fuben_data?.(type)
  const best = temple?.max_fuben_data
  if (trial) {
    trial.stage[difficulty - 1] = stars
    trial.cond[difficulty - 1] = marks
  }
  if (best) best[type] = Math.max(best[type] ?? 0, id)
  return stars
}

/** Each guardian's extra award, with the percent that she adds. */
function with_bonus(extras: Settlement['extend_award'], stage_type: number): Settlement['extend_award'] {
  const bonuses = find_proxy('TempleProxy')?.guard_tm_add?.(stage_type)
  const marked = Object.entries(extras ?? {}).map(([n, extra]) => [
    n,
    { ...extra, extend: bonuses?.[Number(n)]?.[1], stage_type },
  ])
  return extras && Object.fromEntries(marked)
}

/** The stages of the temple's trials. */
export class Trials {
  /** Tries left, and the server time until which the stage is closed. */
  stage_info(id: number): { cishu: number; time: number } {
    const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id })
    const { cishu = 0, time = 0 } = (stage && find_proxy('TempleProxy')?.get_fuben_data?.(stage.type)) ?? {}
    return { cishu, time }
  }

  /** The exam for the temple's next rank: its guards take the field. */
  init_temple_fight({ monster_info }: Replies['SC_GET_TEMPLE_FIGHT']): void {
    if (monster_info) retrv('FubenProxy').start_pve_fight({ mode: battle_mode.temple, monster_info })
  }

  fb_jiesuan = answer<'SC_TEMPLE_FB_FIGHT'>({
    0: refused('err01'),
    1: (reply) => this.#settle(reply, true),
    2: refused('templetest013'),
    3: refused('templetest012'),
    4: refused('templetest005'),
    5: (reply) => this.#settle(reply, false),
  })

  #settle(reply: Settlement, recorded: boolean): void {
    const stages = retrv('FubenProxy')
    const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: stages.stage_id })
    if (!stage) {
      leave_battle()
      return
    }
    const { type, difficulty } = stage
    const trial = ApiTool.getAPINode('TAIMIAOTEST', { type })?.name
    fronts.pop_view('FightResult2View', {
      ...reply,
      ...stages.dismiss_supporter(),
      mode: battle_mode.temple_test,
      acty_id: OZ_COMMON.TEST_ACTY[type],
      name: `${trial}(${retrv('UnionProxy').get_trial_name?.(difficulty) ?? difficulty})`,
      max: recorded ? record(stage, reply) : 0,
      extend_award: with_bonus(reply.extend_award, type),
    })
    fronts.fresh_view(undefined, 'TempleScreen')
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.taimiao_sl, add: 1 })
  }
}
