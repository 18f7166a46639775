import { AppConfig } from '#core/config/AppConfig'
import { Main, PlayerData } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import { OZ_TAG } from '#core/names/tags'
import { branding } from '#core/tools/branding'
import { features } from '#core/tools/features'
import { post_report } from './post_report'

/** What the shell may say about the player; each field may be missing. */
interface RealName {
  name?: string
  idcard?: string
  age?: number
  IsAdult?: boolean
  isauth?: boolean
}

/** The shell has verified the player's name. */
export function take_real_name({ name, idcard, age, IsAdult, isauth }: RealName): void {
  if (name) PlayerData.PLAYER_NAME = name
  if (idcard) PlayerData.PLAYER_IDCARD = idcard
  if (age) PlayerData.PLAYER_AGE = Number(age)
  if (IsAdult !== undefined) PlayerData.adult = Boolean(IsAdult)
  if (isauth !== undefined) PlayerData.PLAYER_AUTH_END = Boolean(isauth)
  if (!features.check_game_func(gameFunc.appshiming)) return
  if (AppConfig.OZTag === OZ_TAG.HULUXIA_WD) PlayerData.ReportSM = 1
  else if (AppConfig.GamePlatform === 'phone') Main.PLATFORM_ID = branding.get_channle_tag()
  if (PlayerData.PLAYER_AUTH_END)
    post_report(AppConfig.SERVER_ADD('Shiming/platRepoet'), { type: PlayerData.IsAdult ? 1 : 4 })
}

/** The device's advertising id. It is reported for a player who is in the game. */
export function take_oaid(oaid: string): void {
  PlayerData.OAID = oaid
  if (Main.USER_ID && oaid) post_report(AppConfig.SERVER_ADD('App/huawei_oaid'), { oaid })
}
