import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { holds_here } from '#core/config/tags'
import { gameFunc } from '#core/names/channels'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { server_clock } from './server_clock'

type Feature = keyof typeof gameFunc

/** These exist where the server list offers the device's groups. */
const WITH_GROUPS: readonly string[] = [gameFunc.vipwx, gameFunc.kqprice2]

function exists_here(feature: Feature): boolean {
  if (feature === gameFunc.ltqd) return AppConfig.IsTag(['dev', ...running_forums().map(({ tag }) => tag)])
  return holds_here(WITH_GROUPS.includes(feature) ? gameFunc.xfsort : feature)
}

/** Page options that switch a feature on for every channel. */
const BY_PAGE: Partial<Record<Feature, string>> = { unionjoin: 'iosbag', nokefu: 'ban_gzh', noJoinMail: 'ban_qqs' }

/** The server's time zone applies to a table's times, such as "2024-05-06 08:00:00". */
const seconds = (time: string): number => Date.parse(`${time.replace(' ', 'T')}Z`) / 1000 - server_clock.shiqu * 3600

const running_forums = (): readonly Row<'ACTOPENFORUM'>[] =>
  ApiTool.getAPI('ACTOPENFORUM').filter(
    ({ tag, start, end }) => tag && seconds(start) <= server_clock.s_time && server_clock.s_time < seconds(end),
  )

export const features = {
  /** Does the feature exist on this channel? */
  check_game_func(feature: string): boolean {
    return !!oz_get_opt(BY_PAGE[feature as Feature] ?? '') || exists_here(feature as Feature)
  },

  /** Does her profile lead to the customer service? */
  check_service: (): boolean => !channel.is_TW_channel() && !features.check_game_func(gameFunc.nokefu),

  /** Kind of the forum whose period runs. */
  get ltqd_type(): number | undefined {
    return running_forums().at(-1)?.type
  },
}
