/*
 * Lists the tools under the lineup, one list for heroes and one for spirits. Each entry joins a
 * text id, a picture and a way to a view, and tools() turns these into what the tool bar draws.
 * Ways that is_built turns down are left out, so an entry may stand here before its view exists.
 * Both lists are built on each call and so follow the player's present state.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Opening, ViewName } from '#core/views/names'
import { is_built, popup, scene, type Way, within } from '#ui/base/ways'
import type { Tool } from '../common/ToolRender'

type Entry = readonly [id: string, form: string, way: Way, dot?: string]

const HEROES = 1
const SPIRITS = 2

/**
 * The view is inferred from the first argument alone, so the parameters are checked against what
 * that view takes.
 */
const scene_with = <N extends ViewName>(to: N, ...param: NoInfer<Opening<N>>): Way => ({
  to,
  enter: () => Tools.scene_change(to, ...param),
})

const with_spirits = (to: ViewName): Way => ({
  to,
  // The check comes first and the scene changes only if it passes. Without the spirit proxy the
  // tap does nothing.
  enter: () => find_proxy('LingYaoProxy')?.check_have_lyao() && Tools.scene_change(to),
})

const tools = (entries: readonly Entry[]): Tool[] =>
  entries
    .map(([id, form, way, dot = '']) => ({ ...way, dot, art: `thing-${form}_png`, name: text_of(`lineup_ways.${id}`) }))
    .filter(is_built)

export function hero_tools(): Tool[] {
  // A request that is handed to the formation scene along with the change of scene.
  const net = [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: lingyao_team.default }]
  const gear = scene('HJEquipScreen')
  return tools([
    ['scdh', 'token', within(MODULE_NAME.scdh, scene('TeamDHScreen')), 'bbu_duihuan'],
    ['scxx', 'book', scene('HeroXiuxiScreen')],
    ['sczs', 'lotus', within(MODULE_NAME.zhuansheng, scene_with('HeroBornScreen', { type: HEROES }))],
    ['scyl', 'helmet', popup('HeroSelectView')],
    ['sczf', 'banner', scene_with('ZhenFaScreen', { net })],
    ['scsd', 'boots', within(MODULE_NAME.speed, popup('TZSpeedView'))],
    ['schj', 'swords', retrv('HeroProxy').hj_arr.length ? gear : within(MODULE_NAME.xbs, gear), 'bbu_hj'],
    ['scsq', 'halberd', scene('ShenQiScreen')],
  ])
}

export const spirit_tools = (): Tool[] =>
  tools([
    ['lyzy', 'talisman', { to: 'ZhuoYaoMainScreen', enter: () => Tools.jump(scene_type.zhuoyao) }],
    ['lylh', 'flame', with_spirits('LYaoLHScreen')],
    ['lycl', 'crystal', with_spirits('LYaoCLScreen')],
    ['lyxx', 'book', with_spirits('LYaoXiuXiScreen')],
    ['lyrh', 'orb', with_spirits('LYaoMixScreen')],
    ['lycs', 'lotus', scene_with('HeroBornScreen', { type: SPIRITS })],
    ['lyyl', 'scroll', popup('LYaoSelect', { type: 0 })],
    ['lygs', 'peach', within(MODULE_NAME.fruit, scene('GuoShiScreen'))],
  ])
