/*
 * Lists the keys of pictures that a view shows beside those of its groups. pictures_of picks a
 * builder by the order's name and hands it the parameter; most builders take the rest from the
 * proxies' present state. They may return empty, repeated or unknown keys, since pictures_of drops
 * these at the end.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { oz_game_mode } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { resource } from '#core/tools/exists'
import { pictures } from '#core/tools/pictures'
import type { PreloadOrder, ScenePreloadParam } from './order'

export interface Unit {
  mid: number
  use_skin?: number
}

/**
 * A list of one or none, so that callers can spread it without asking whether there is a unit.
 */
const figure = (unit?: Unit): string[] => (unit ? [pictures.get_mn_res(unit.mid, 'lh', unit.use_skin)] : [])
const consort = (): string[] => figure(find_proxy('PalaceProxy')?.get_curr_mn())
const interaction = (): string[] => [find_proxy('PalaceProxy')?.hzhd_bg ?? '']

/** The hero in all skins it could wear. */
function wardrobe(unit?: Unit): string[] {
  if (!unit) return []
  const skins = ApiTool.getAPINodes('SHICONGRES', { Hero_id: unit.mid, type: itemtype.SKIN }) ?? []
  // The figure with the unit's own use_skin comes first, as 'lh', then a 'role' picture for each
  // row found.
  return [...figure(unit), ...skins.map(({ id }) => pictures.get_mn_res(unit.mid, 'role', id))]
}

/** The grounds of the city, and the houses on them. */
function city(): string[] {
  const houses = ['pagoda', 'temple', 'teahouse', 'hall', 'arena', 'gate', 'camp', 'garden']
  // What get_time_wish returns goes behind the whole key: house-pagoda_png and then that text.
  return ['scene-grounds_jpg', ...houses.map((form) => `house-${form}_png`)].map(
    (key) => key + AppConfig.get_time_wish(),
  )
}

function palace_queen(): string[] {
  // In this mode the figure is the cur_mn of LueDuoProxy, otherwise the one that PalaceProxy has
  // now.
  const plundered = AppConfig.game_mode === oz_game_mode.lueduo
  const background = find_proxy('PalaceProxy')?.cal_fz_bg() ?? ''
  return [background, ...(plundered ? figure(find_proxy('LueDuoProxy')?.cur_mn) : consort())]
}

/** Heroes on show, as "152|153". */
const showcase = ({ hero = '' }: ScenePreloadParam): string[] =>
  String(hero)
    .split('|')
    .flatMap((mid) => figure({ mid: Number(mid) }))

/** Pictures that views show beside those of their groups, by S_NAME. */
const BY_VIEW: Record<string, (param: ScenePreloadParam, order: PreloadOrder) => readonly string[]> = {
  AVGView: (_, order) => find_proxy('AVGProxy')?.get_dyn_arr?.(order) ?? [],
  MainScreen: () => AppConfig.get_main_scene(),
  JingChengScreen: city,
  JFengScreen: consort,
  ZhuangbanScreen: () => wardrobe(find_proxy('HeroProxy')?.get_chero_info?.()),
  HeroGemScreen: () => figure(find_proxy('HeroProxy')?.get_chero_info?.()),
  YXDQueen: palace_queen,
  TuJianShiCongAlert: ({ mid }) => figure({ mid: Number(mid) }),
  HzHudongScreen: interaction,
  CXGongFzScreen: interaction,
  OtherScreen: () => ['s1607_jpg'],
  XXiuHeroAlert: ({ id }) => figure({ mid: id }),
  Acty75Hero: showcase,
  ZXSYHero: showcase,
  // The parameter itself is put into the key: 3 gives yhy_b_3_jpg.
  YHYuanAlert: (building) => [`yhy_b_${building}_jpg`],
  ActyScreen: ({ type }) => retrv('Acty2Proxy').get_acty_by_type(type ?? retrv('Acty2Proxy').CURTYPE).name,
}

/** Those pictures that exist. The features' data must be there. */
export const pictures_of = (order: PreloadOrder): string[] => {
  const keys = BY_VIEW[order.name]?.(order.param ?? {}, order) ?? []
  // An empty key, as from a proxy that is not there, is dropped before resource.has is asked.
  return [...new Set(keys)].filter((key) => key && resource.has(key))
}
