import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { holds_here } from '#core/config/tags'
import { notice } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE } from '#core/names/views'
import { http } from '#core/net/http'
import { resumed_music } from '#core/sound/music'
import { Lang } from '#core/tables/Lang'
import { load_table } from '#core/tables/load'
import { branding } from '#core/tools/branding'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { check_logout, initgame } from './login'
import { CALL_GAME_MSG, call_Internal } from './messages'

const check_resume_channel = (): boolean =>
  holds_here('paused_by_host') || (AppConfig.OZTag === OZ_TAG.CHANGWEI_WD && AppConfig.GamePlatform !== 'phone')

const play_again = (): void =>
  notice(OZ_NOTICE.PLAY_MUSIC, { name: resumed_music(), type: SOUND_TYPE.music, force: true })

function MAIN_SHOW(): void {
  play_again()
  notice(OZ_NOTICE.MAIN_SHOW)
}

function MAIN_HIDE(): void {
  for (const kind of [SOUND_TYPE.music, SOUND_TYPE.ef]) notice(OZ_NOTICE.CLOSE_MUSIC, kind)
}

/** Binding of the maker's companion app. */
function bind_companion(code: string, text: string): void {
  Main.QVX2_CODE = code
  fronts.fresh_view(null, 'QVX2View')
  fronts.float(text)
}

/** What the host page may call: the page knows these functions as `Main`, and nothing else of the login. */
export const entries = {
  initgame,
  CALL_GAME_MSG,
  call_Internal,
  check_logout,
  check_resume_channel,
  MAIN_SHOW,
  MAIN_HIDE,

  /** The page will be loaded anew: until then no timer fires, and nothing is asked, perhaps as another member. */
  end(): void {
    clock.stop()
    http.close()
  },

  /** Reads anew which versions the tables have. */
  load_config: (): void => void load_table('JSONVER'),
  /** From 0 to 1, for every sound. */
  async CHANGE_VOL(volume: number): Promise<void> {
    const { Sound } = await import('#core/sound/Sound')
    Sound.change_vol(volume)
  },

  /** The channel's number, or that of the build when none is given. */
  setPlatformID(id?: number): void {
    Main.PLATFORM_ID = id || branding.get_channle_tag()
  },
  RESIZE_STAGE: (): void => notice(OZ_NOTICE.MGTV_RESIZE),

  QVX2_BIND_RESULT: (code: string): void => bind_companion(code, Lang.xiaoer10),
  QVX2_JIECHU_RESULT: (): void => bind_companion('', Lang.xiaoer14),
  QVX2_YZM({ phone_num }: { phone_num: string }): void {
    const time = Math.floor(clock.epoch() / 1000)
    fronts.pop_view('QVX2YZMView', { phone: phone_num, time })
    fronts.fresh_view(time, 'QVX2YZMView')
  },
}

/** The page is hidden. */
export function on_pause(): void {
  if (check_resume_channel()) MAIN_HIDE()
}

/** The page is back: the chat may have been cut off meanwhile, and a team's room with it. */
export function on_resume(is_open: (view: string) => boolean): void {
  if (check_resume_channel()) play_again()
  const in_room = AppConfig.CURR_SCENE_ID === 'ActyTeamRoomScreen'
  const connected = WebTool.check_socket(in_room, Lang.zdtz39)
  if (!connected && in_room && !is_open('FightView') && !is_open('FightZDView'))
    find_proxy('ActyTeamProxy')?.back_home?.()
}
