import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { tags_with } from '#core/config/tags'
import { gameFunc } from '#core/names/channels'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { clock } from './clock'

type Feature = keyof typeof gameFunc

/** These exist where the server list offers the device's groups. */
const WITH_GROUPS: readonly string[] = [gameFunc.vipwx, gameFunc.kqprice2]

/** On which channels a feature exists. */
function channels_with(feature: Feature): readonly string[] {
  if (feature === gameFunc.ltqd) return ['dev', ...running_forums().map(({ tag }) => tag)]
  if (feature === gameFunc.yhxy) return ['dev', ...tags_with(feature)]
  return tags_with(WITH_GROUPS.includes(feature) ? gameFunc.xfsort : feature)
}

/** Page options that switch a feature on for every channel. */
const BY_PAGE: Partial<Record<Feature, string>> = { unionjoin: 'iosbag', nokefu: 'ban_gzh', noJoinMail: 'ban_qqs' }

/** The server's time zone applies to a table's times, such as "2024-05-06 08:00:00". */
const seconds = (time: string): number => Date.parse(`${time.replace(' ', 'T')}Z`) / 1000 - clock.shiqu * 3600

const running_forums = (): readonly Row<'ACTOPENFORUM'>[] =>
  ApiTool.getAPI('ACTOPENFORUM').filter(
    ({ tag, start, end }) => tag && seconds(start) <= clock.s_time && clock.s_time < seconds(end),
  )

export const features = {
  /** Does the feature exist on this channel? */
  check_game_func(feature: string): boolean {
    if (oz_get_opt(BY_PAGE[feature as Feature] ?? '')) return true
    return AppConfig.IsTag(channels_with(feature as Feature))
  },

  /** Kind of the forum whose period runs. */
  get ltqd_type(): number | undefined {
    return running_forums().at(-1)?.type
  },
}
