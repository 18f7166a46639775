import { find_proxy } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { is_built, type Way } from '#ui/base/ways'

/** A building of the city. */
export interface Building {
  readonly key: string
  readonly img: string
  readonly module: string
  readonly way: Way
  /** Keys of the red dots that wait there; by default the building's own. */
  readonly dots?: readonly string[]
}

const place = (to: string, type: scene_type): Way => ({ to, enter: () => Tools.jump(type) })

/** The module guide that leads through the choice of arenas. */
const ARENAS = 660

const guided = (): boolean => Boolean(OZ_MARK.IN_GUIDE) && find_proxy('GuideProxy')?.guide_id !== ARENAS

/** During any other guide the player goes straight to the first arena. */
const arena: Way = {
  get to() {
    return guided() ? 'JJCNewMainScreen' : 'JJCEnter'
  },
  enter: () => Tools.jump(guided() ? scene_type.jjc : scene_type.jjcenter),
}

const own_palace = (revenge: boolean): Way => ({
  to: 'LDMainScreen',
  enter: () => Tools.scene_change('LDMainScreen', { net: [{ t: OZ_NETS.CS_LUEDUO_MINE, type: 1 }], revenge }),
})
/** Her palace in the eyes of raiders; for revenge it leads on to her enemies. */
export const plunder = own_palace(false)
export const revenge = own_palace(true)

const { lduo, tmiao, wulin, jjchang, xbs, tower, wsfang, sidestory } = MODULE_NAME
const ARENA_DOTS = ['jjc', 'nhjjc', 'kfjjc', 'kfjjc2', 'kfjjc3', 'kfjjc4', 'kfjjc5'].map((arena) => `risk_${arena}`)
const PATROL_DOTS = ['risk_xbs', 'risk_xbskh']

/** Does something wait there? A season of the arena that the player has not looked at counts, too. */
export const waits = ({ key, dots = [`risk_${key}`] }: Building): boolean =>
  (key === 'jjc' && !!find_proxy('JingJiProxy')?.kfjjc_flag) || dots.some((dot) => Tools.get_tishi(dot))

/** Does a tap lead in, for this player? */
export const leads_in = ({ way, module }: Building): boolean => is_built(way) && Tools.check_fun_open(module, false)

export const BUILDINGS: readonly Building[] = [
  { key: 'lduo', img: 'ld_png', module: lduo, way: plunder },
  { key: 'tm', img: 'tm_png', module: tmiao, way: place('TempleScreen', scene_type.taimiao) },
  { key: 'wulin', img: 'jfs_png', module: wulin, way: place('JFSFubenScreen', scene_type.wlm), dots: ['risk_wlm'] },
  { key: 'jjc', img: 'jjc_png', module: jjchang, way: arena, dots: ARENA_DOTS },
  { key: 'xbs', img: 'xbs_png', module: xbs, way: place('XBSScreen', scene_type.xbs), dots: PATROL_DOTS },
  { key: 'tower', img: 'zxl_png', module: tower, way: place('PickStarScreen', scene_type.tower) },
  { key: 'wsfang', img: 'wsfang_png', module: wsfang, way: place('WSFScreen', scene_type.wsf) },
  {
    key: 'sidestory',
    img: 'sidestory_png',
    module: sidestory,
    way: place(OZ_NETS.CS_JQ_INFO, scene_type.fanwai),
    dots: ['risk_story'],
  },
]
