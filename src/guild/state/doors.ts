/** The ways from the guild's court to its features, and where a way into the guild leads once its answer has come. */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { TransferTagTools } from '#core/tools/transfer'
import { ASSEMBLIES } from './assembly/rules'
import { CONTEST, contest_phase, phase_of_contest } from './contest_phase'
import { is_manager } from './offices'
import { entrance, lists_now } from './seasons/asks'
import { guild_war, war_list } from './seasons/wars'

export function enter_assembly(): void {
  const events = retrv('Acty2Proxy')
  const act = events.current_act(ASSEMBLIES)
  if (!act) {
    fronts.float(Lang.jz310)
    return
  }
  const act_id = events.check_acty_by_type(act)
  const net = [
    { t: OZ_NETS.CS_UNION_ASSEMBLY, act_id },
    { t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id },
  ]
  fronts.scene_change('UnionAssemblyScreen', { net })
}

export const enter_realm = (): void => fronts.enter_by({ t: OZ_NETS.CS_UNIONMJ_MAIN })
export const enter_trials = (): void => fronts.pop_view('UnionTrialEnter')

/** The contest, or what there is to see of it before and after. */
export function enter_contest(): void {
  const name = Lang.uniontrail160[CONTEST]
  const phase = phase_of_contest()
  retrv('UnionProxy').pvp_act_id = CONTEST
  if (phase === contest_phase.announced) fronts.pop_view('UnionJJBM')
  else if (phase === contest_phase.results) fronts.scene_change('UnionJingJiPHScreen')
  else if (phase === contest_phase.none) {
    fronts.pop_view('UnionJingjiRYAlert')
    fronts.float(texts.format(Lang.uniontrail100, name))
  } else if (retrv('UnionProxy').guild_war(CONTEST).signed_up === false) fronts.float(Lang.unionjj03)
  else if (phase === contest_phase.resting) fronts.float(texts.format(Lang.uniontrail111, name))
  else if (retrv('UnionProxy').guild_war(CONTEST).watches) fronts.scene_change(ranking_of(CONTEST))
  else fronts.enter_by(entrance(CONTEST))
}

/** Where its rankings are, and its results once it is over. */
export function ranking_of(act: number): 'UnionPVPRankScreen' | 'UnionPVP5PHScreen' | 'UnionJingJiPHScreen' {
  if (act === guild_war.jzjj) return 'UnionJingJiPHScreen'
  return act === guild_war.xzjj ? 'UnionPVP5PHScreen' : 'UnionPVPRankScreen'
}

/** A season between guilds, or what there is to see of it before and after. */
export function enter_season(act: guild_war): void {
  const union = retrv('UnionProxy')
  const run = retrv('Acty2Proxy').get_acty(act)
  if (!run) {
    fronts.float(Lang.no_guild_season)
    return
  }
  union.pvp_act_id = act
  const at_once = act === guild_war.xzjj || lists_now(act).includes(war_list.raising)
  if (server_clock.s_time < run.startTime) {
    const usual = act === guild_war.hysz ? 'UnionPVPhzszBM' : 'UnionPVPBM'
    fronts.pop_view(is_manager(union.my_zhiwu) ? 'UnionPVPApplyAlert' : usual, act)
  } else if (at_once && server_clock.s_time < run.endTime && !union.guild_war(act).watches)
    fronts.enter_by(entrance(act))
  else fronts.scene_change(ranking_of(act))
}

const PLACES: Partial<Record<Transfer_Jz_Go_Type, () => void>> = {
  [Transfer_Jz_Go_Type.jz_jijie]: enter_assembly,
  [Transfer_Jz_Go_Type.jz_mijing]: enter_realm,
  [Transfer_Jz_Go_Type.jz_juexing]: () => fronts.scene_change('UnionAwakeScreen'),
  [Transfer_Jz_Go_Type.jz_sl]: enter_trials,
  [Transfer_Jz_Go_Type.jz_juanxian]: () => fronts.scene_change('UnionJuanXianScreen'),
  [Transfer_Jz_Go_Type.jz_jzsl]: () => fronts.enter_by({ t: OZ_NETS.CS_UNIONTL_MAIN }),
  [Transfer_Jz_Go_Type.jz_jgsl]: () => fronts.enter_by({ t: OZ_NETS.CS_UNIONPP_MAIN }),
}

/** Into the guild, whose answer leads on to that place in it. */
export function to_guild(place: Transfer_Jz_Go_Type): void {
  TransferTagTools.jz_go_type = place
  fronts.enter_by({ t: OZ_NETS.CS_UNION_INIT })
}

/** Who has no guild comes to those that she may join. */
export function as_member(enter: () => void): void {
  if (retrv('UnionProxy').union_id) enter()
  else to_guild(Transfer_Jz_Go_Type.jz_main)
}

/** Opens the place that was named when she set out, by default the court. */
export function open_place(): void {
  const enter = PLACES[TransferTagTools.jz_go_type]
  TransferTagTools.jz_go_type = Transfer_Jz_Go_Type.jz_main
  if (enter) enter()
  else fronts.scene_change('UnionMainScreen')
}
