/*
 * Opens scenes by name, with a gate, a first request or another action before those that need one.
 * check_screen looks the name up in ROUTES: a module that is not open ends the call, an enter
 * function takes over, and a name with neither goes straight to fronts.scene_change. Some helpers
 * first ask a proxy what is loaded and hand a request that is still needed to the scene in its net
 * list.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import type { AnyView, ViewName } from '#core/views/names'

type Param = Record<string, unknown>

/** The lineups of the empress arena: three that attack and three that defend. */
const ARENA_TEAMS = Array.from({ length: 6 }, (_, place) => lingyao_team.nhjjcg1 + place).join('|')

function to_boss_event(param: Param): void {
  const events = retrv('Acty2Proxy')
  const act_id = String(param.act_id ?? '')
  const net = [{ t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: events.check_acty_by_type(act_id) }]
  // The spread comes first, so this act_id, made a text, and this net replace what the caller
  // passed under those names.
  fronts.scene_change('Acty152Screen', { ...param, act_id, net })
  events.actboss_type = act_id
}

function to_children(): void {
  const loaded = find_proxy('PalaceProxy')?.cur_hzs_type
  fronts.scene_change('HZSuoScreen', loaded ? undefined : { net: [{ t: OZ_NETS.CS_HZS_DATA }] })
}

function to_lineup(param?: Param): void {
  const loaded = retrv('HeroProxy').c_skill_info
  // While c_skill_info is empty, param is spread after net, so a net of the caller's own takes the
  // place of CS_INIT_SKILL.
  fronts.scene_change('TeamScreen', loaded ? param : { net: [{ t: OZ_NETS.CS_INIT_SKILL }], ...param })
}

function to_empress_arena(): void {
  const known = retrv('HeroProxy').get_team_way(lingyao_team.nhjjcg1)
  // Only the first lineup is looked up and answers for all six; without it, one request names the
  // six ids, joined by "|".
  const net = known ? [] : [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: ARENA_TEAMS, skip: true }]
  fronts.scene_change('NHJJCMainScreen', { net })
}

/** Scenes that do not simply open: the module that has to be open, and what happens then. */
const ROUTES: Record<string, { module?: string; enter?: (param?: Param) => void }> = {
  Acty75Screen: { enter: () => find_proxy('Acty75Proxy')?.checkSelect() },
  Acty152Screen: { enter: (param = {}) => to_boss_event(param) },
  HZSuoScreen: { enter: to_children },
  OtherScreen: { enter: to_children },
  TeamScreen: { module: MODULE_NAME.scbtn, enter: to_lineup },
  CXGongScreen: { module: MODULE_NAME.cxgong, enter: () => fronts.cs_data({ t: OZ_NETS.CS_CXG_DATA }) },
  CangJingGeScreen: { module: MODULE_NAME.csge },
  NHZhuangBanScreen: {
    enter: () => retrv('ClothesProxy').check_cloth_type_item('1|2|3|4|5|6|7', 'NHZhuangBanScreen'),
  },
  ActyScreen: {
    module: MODULE_NAME.nhhdong,
    // A net in param replaces acty_net, but is_tips comes last and stays true whatever the caller
    // passes.
    enter: (param) => fronts.scene_change('ActyScreen', { net: retrv('Acty2Proxy').acty_net, ...param, is_tips: true }),
  },
  UnionPVPWheelScreen: { enter: () => fronts.scene_change('UnionPVP4Screen') },
  GYuanScreen: { enter: () => fronts.scene_change('GYuanScreen') },
  NHJJCMainScreen: { enter: to_empress_arena },
  GuardJSScreen: { module: MODULE_NAME.tmiao },
}

export const router = {
  /** Opens a scene by its S_NAME, after the check or the first request that it needs. A closed module says so. */
  check_screen(name: ViewName, param?: Param): void {
    const { module, enter } = ROUTES[name] ?? {}
    if (module && !open.check_fun_open(module)) return
    if (enter) enter(param)
    else fronts.scene_change(name as AnyView, param)
  },
}
