import { oz_get_opt, text_opt } from '#core/config/options'
import { Main } from '#core/Main'
import { OZ_TAG } from '#core/names/tags'
import { oz_game_mode } from '#core/names/views'

const system = typeof navigator === 'undefined' ? '' : navigator.userAgent

/** What the page was built for and where the player is. AppConfig is this record and the addresses. */
export const build = {
  /** Channel tag: an OZ_TAG, "dev" or "test". */
  OZTag: text_opt('OZTag') || 'dev',
  GameLanguage: text_opt('OZGameLanguage') || OZ_TAG.GT_LAN_CN,
  /** "phone": a web view inside a native shell. "pc": any other page. */
  GamePlatform: text_opt('OZPLATFORM') || 'pc',
  VERSION: text_opt('OZ_VERSION'),
  /** Prefix of sounds that the host loads. */
  RESBASE: text_opt('OZ_RESBASE'),
  OZ_SKINPATH: text_opt('OZ_SKINPATH'),
  IsIOS: oz_get_opt('os') === 0 || /iPhone|iPad|iPod/.test(system),
  /** Address of the sensitive-word list; without one there is no list. */
  MGZ_PATH: text_opt('MGZ_PATH'),
  /** Resource groups that are never freed. */
  holdRes: ['public'],
  /** The game server's base address, once it is chosen. */
  server: undefined as string | undefined,

  /** Whose palace is shown. */
  game_mode: oz_game_mode.normal,
  /** The last answer of get_time_mode; and whether it is night whatever the hour. */
  time_mode: 0,
  always_night: false,
  /** S_NAME of the current scene, of the one before, and the current one's parameter. */
  CURR_SCENE_ID: '',
  PREV_SCENE_ID: '',
  CURR_DATA: undefined as unknown,

  IsTag(tags: readonly string[]): boolean {
    return tags.includes(build.OZTag)
  },
  /** Does she see the palace of somebody whom she plunders? */
  get is_plundering(): boolean {
    return build.game_mode === oz_game_mode.lueduo
  },
  get IsQQ(): boolean {
    return build.IsTag([OZ_TAG.PF_QQ_GAME, OZ_TAG.PF_QQG2_GAME, OZ_TAG.PF_WANBA, OZ_TAG.PF_WANBAG2])
  },
  /** Does the native shell play adverts? */
  get IsAPPAD(): boolean {
    return Boolean(Main.APP_NOTICE_INFO.IsAPPAD)
  },
  /** Name of the language table. */
  get Lang_Name(): string {
    return build.GameLanguage === OZ_TAG.GT_LAN_TW ? 'OZLANGTW' : 'OZLANG'
  },
}
