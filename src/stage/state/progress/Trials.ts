/*
 * Tells how many tries a temple trial has left, starts the battle for the next rank, and turns the
 * server's answer to a fought trial into a result view. The answers that refuse go to shared
 * handlers, while a win and a loss both run through one settling method. That method takes the
 * stage from FubenProxy and the battle from Combat.skip_result at the moment the answer arrives,
 * so both must still describe the battle just fought.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { trial_percents } from '../guardians/adds'
import { leave_battle, refused, refused_otherwise } from '../settling'
import { stage_name, stars_in } from '../temple/trial_rules'
import { trial_fight } from './outcomes'

type Settlement = Replies['SC_TEMPLE_FB_FIGHT']

/** What her last battle has reached: a win, in time, and without losing anybody. */
function marks_of({ round }: Row<'TAIMIAOTESTSTAGE'>): number[] {
  // Without a stored battle the last two marks are 0. With a limit of 10 rounds, a battle of 10
  // rounds and two dead gives [1, 1, 0].
  const battle = Combat.skip_result
  return [1, Number(!!battle && battle.round <= round), Number(battle?.die_num === 0)]
}

/** The stages of the temple's trials. */
export class Trials {
  /** Tries left, and the server time until which the stage is closed. */
  stage_info(id: number): { cishu: number; time: number } {
    const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id })
    const { cishu = 0, time = 0 } = (stage && retrv('TempleProxy').get_fuben_data(stage.type)) ?? {}
    return { cishu, time }
  }

  /** The exam for the temple's next rank: its guards take the field. */
  init_temple_fight({ monster_info }: Replies['SC_GET_TEMPLE_FIGHT']): void {
    if (monster_info) retrv('FubenProxy').start_pve_fight({ mode: battle_mode.temple, monster_info })
    else fronts.float(Lang.err01)
  }

  fb_jiesuan = answer<'SC_TEMPLE_FB_FIGHT'>({
    [trial_fight.bad]: refused('err01'),
    // The reply is spread last, so an sl of its own replaces this default.
    [trial_fight.won]: (reply) => this.#settle({ sl: 1, ...reply }, true),
    [trial_fight.locked]: refused('templetest013'),
    [trial_fight.used_up]: refused('templetest012'),
    [trial_fight.resting]: refused('templetest005'),
    // Here the default comes from what was reported: "succ" gives 1, anything else 0.
    [trial_fight.lost]: (reply, { request }) => this.#settle({ sl: Number(request.sl === 'succ'), ...reply }, false),
    other: refused_otherwise,
  })

  #settle(reply: Settlement, recorded: boolean): void {
    const stages = retrv('FubenProxy')
    const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id: stages.stage_id })
    // Without a row there is nothing to settle, so she leaves the battle with no view and no
    // notice.
    if (!stage) {
      leave_battle()
      return
    }
    const { type } = stage
    const marks = marks_of(stage)
    if (recorded) {
      retrv('TempleProxy').record_trial(stage.id, marks, reply.new_stage)
      retrv('TempleProxy').add_fb_test(type)
    }
    const percent_of = trial_percents(type, retrv('TempleProxy').guard_infos)
    // Object.entries turns the keys into strings, hence Number(n) before the percentage is looked
    // up; a reply without these awards gives an empty list.
    const added = Object.entries(reply.extend_award ?? {})
    fronts.pop_view('FightResult2View', {
      ...reply,
      extend_award: Object.fromEntries(added.map(([n, award]) => [n, { ...award, extend: percent_of(Number(n)) }])),
      ...stages.dismiss_supporter(),
      mode: battle_mode.temple_test,
      acty_id: OZ_COMMON.TEST_ACTY[type],
      name: stage_name(stage),
      max: recorded ? stars_in(marks) : 0,
    })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.taimiao_sl, add: 1 })
  }
}
