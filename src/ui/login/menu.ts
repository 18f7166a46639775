import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import { OZ_TAG } from '#core/names/tags'
import { branding } from '#core/tools/branding'
import { features } from '#core/tools/features'
import { views } from '#core/views/registry'

/** Words at the foot of the start screen. They go by the names of the pictures that an owner may draw for them. */
export type MenuEntry =
  | 'user_agreement_png'
  | 'privacy_btn_png'
  | 'gonggao_btn_png'
  | 'qhzhao_png'
  | 'deleteaccount_png'
  | 'wzsjmao_png'
  | 'bind_wx_png'
  | 'tx120_szw_png'

/** May the roles be taken over by an account of the union's app? */
function can_bind(): boolean {
  const { wx_openChannle, is_bind_wxUnion } = retrv('GameProxy')
  const number = branding.get_channle_tag()
  const guest = kinds.is_guest_login()
  if (number <= 0 || !wx_openChannle.map(Number).includes(number)) return false
  if (kinds.is_official_ios() && (is_bind_wxUnion || guest)) return false
  return !kinds.is_unbound_guest() && !Main.MEMBER_ID.includes('|')
}

const can_switch = (): boolean =>
  (AppConfig.GamePlatform === 'phone' && !features.check_game_func(gameFunc.nologout)) ||
  Boolean(Math.trunc(Number(oz_get_opt('switchUserBtn'))))

const SHOWN: Record<MenuEntry, (by_list: boolean) => boolean> = {
  user_agreement_png: () => !kinds.is_TW_channel() && AppConfig.OZTag !== OZ_TAG.PF_HUAREN,
  privacy_btn_png: () => AppConfig.IsTag([OZ_TAG.PF_YYB_AS, OZ_TAG.OPPO_WD]) || features.check_game_func(gameFunc.yhxy),
  gonggao_btn_png: () => true,
  qhzhao_png: can_switch,
  deleteaccount_png: () => !AppConfig.IsTag([OZ_TAG.PF_YOUXI123, OZ_TAG.PF_HUAREN]),
  wzsjmao_png: () => true,
  bind_wx_png: (by_list) => by_list && can_bind(),
  tx120_szw_png: () => Boolean(oz_get_opt('waitgame')) && views.has('SJMaoAlert'),
}

/** The entries that this channel and account have. `by_list`: the server list has just arrived. */
export const menu_entries = (by_list: boolean): MenuEntry[] =>
  (Object.keys(SHOWN) as MenuEntry[]).filter((entry) => SHOWN[entry](by_list))
