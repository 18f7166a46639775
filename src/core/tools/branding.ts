import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { channel_here, holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { uploadLaunchStep } from '#core/host/external'
import { LoginTool } from '#core/host/LoginTool'
import { OZ_APINAME } from '#core/names/tables'
import { type Channel, OZ_TAG } from '#core/names/tags'
import { Lang, text_of } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { format } from './format'
import { server_clock } from './server_clock'
import { texts } from './texts'

/** Title logos: of the game, and for sharing. */
const LOGOS = {
  common: ['gamebtivuqaxf_png', 'sharebtivuqa_png'],
  second: ['gamebtig2_png', 'sharebtig2_png'],
  traditional: ['gamebtitw_png', 'gamebtitw_png'],
  [OZ_TAG.PF_xiao7]: ['gamebtixiao7_png', 'gamebtixiao7_png'],
  [OZ_TAG.PF_HUAREN]: ['gamebtihuaren_png', 'gamebtihuaren_png'],
  [OZ_TAG.PF_tovan]: ['gamebtitovan_png', 'sharebtitovan_png'],
} as const

function logos(): readonly [string, string] {
  const { OZTag } = AppConfig
  if (kinds.is_TW_channel() || AppConfig.IsTag([OZ_TAG.PF_ZW, OZ_TAG.PF_ZW2])) return LOGOS.traditional
  if (kinds.Is_H5_IOS) return [`gamebti${text_opt('iosbag')}_png`, `gamebti${text_opt('iosbag')}_png`]
  if (OZTag === OZ_TAG.PF_xiao7 || OZTag === OZ_TAG.PF_HUAREN || OZTag === OZ_TAG.PF_tovan) return LOGOS[OZTag]
  return kinds.Is_WXG2 || kinds.Is_QQG2 ? LOGOS.second : LOGOS.common
}

const AGREEMENTS: Readonly<Record<Channel['agreement'], keyof typeof OZ_APINAME>> = {
  vivo: 'AGGRENTMENT_VIVO',
  oppo: 'AGGRENTMENT_OPPO',
  huawei: 'AGGRENTMENT_HUAWEI',
  zj: 'AGREEMENT_ZJ',
  second: 'AGREEMENTG2',
  platform: 'AGREEMENTGPLAT',
}

/** The user agreement that this channel shows. */
function agreement(show?: number): keyof typeof OZ_APINAME {
  if (text_of(`yhxy08.${AppConfig.OZTag}`) && show === 1) return 'AGREEMENTG_DOUYIN'
  return AGREEMENTS[channel_here().agreement]
}

/** What the channel's name leads to: its number, label, logo, agreement and test period. */
export const branding = {
  /** The channel's number on the game server, or -1. */
  get_channle_tag(): number {
    const { OZTag } = AppConfig
    if (OZTag === OZ_TAG.PF_WX_GAME) return kinds.is_wx_channel() ? 29 : 1
    if (OZTag === OZ_TAG.CHANGWEI_WD) return 100_000 + kinds.get_channel_tag2()
    return channel_here().number ?? -1
  },

  /** Label and version under the start button. */
  get channelName(): string {
    const labels: Record<string, string> = {
      [OZ_TAG.PF_WX_GAME]: kinds.is_wx_channel() ? OZ_TAG.WX_ZQ : OZ_TAG.PF_WX_GAME,
      [OZ_TAG.PF_OP_GAME]: '',
      [OZ_TAG.OPPO_WD]: 'opapp',
    }
    const label = Lang.appLogin11?.[LoginTool.bindTag] || (labels[AppConfig.OZTag] ?? AppConfig.OZTag)
    return `${label} ${AppConfig.VERSION}`
  },

  /** What orders call the channel. */
  get_qudao_name: (): string => AppConfig.OZTag,

  /** Who runs this page, if it says so. */
  get h5_team_name(): string {
    return text_opt('team_name')
  },

  /** How to reach the customer service. */
  get qq_kefu(): string {
    return text_opt('kefu') || Lang.kefu_way
  },
  get qq_gonggao(): string {
    return `：${branding.qq_kefu}`
  },

  /** Type 1 is the agreement of every channel. With `b` the table's name, without it the entry that preloads it. */
  get_agreement({ type, show, b }: { type?: number; show?: number; b?: boolean } = {}): string {
    const table = OZ_APINAME[type === 1 ? 'AGREEMENT' : agreement(show)]
    return b ? table : `api.${table}`
  },

  get_channel_logo: (game = false): string => logos()[game ? 0 : 1],

  /** Does the channel still test, before its official start? */
  check_test(): boolean {
    if (retrv('GameProxy').restart_time < server_clock.s_time) return false
    return holds_here('tests_first') || (Boolean(oz_get_opt('testTag')) && holds_here('tests_by_page'))
  },

  /** 0 no test period, 1 it runs, 2 it is over and the official start has not come: nobody may log in. */
  check_notice(): 0 | 1 | 2 {
    if (!branding.check_test()) return 0
    return retrv('GameProxy').server_endtime < server_clock.s_time ? 2 : 1
  },

  /** The announcement of the test period as styled text, or null. */
  get_notice(): TextRun[] | ' ' | null {
    const state = branding.check_notice()
    if (!state) return null
    if (AppConfig.IsTag([OZ_TAG.CHANGWEI_WD, OZ_TAG.PF_BATU_GAME])) return ' '
    const { server_begintime, server_endtime, restart_time } = retrv('GameProxy')
    const [begin, end, start] = [server_begintime, server_endtime, restart_time].map((time) =>
      format.format_time(time, 'nyrsf', { ch: true }),
    )
    const name = Lang.test004[AppConfig.OZTag] ?? Lang.test004.default
    const values = state === 1 ? [begin, end, name] : [name, end, start]
    const runs: readonly TextRun[] = state === 1 ? Lang.test002 : Lang.test003
    return runs.map((run, index) => (index === 2 ? { ...run, text: texts.format(run.text, values) } : run))
  },

  /** Is the running client at least this version of the server's? */
  check_version: (version: string): boolean =>
    AppConfig.VERSION.localeCompare(version, undefined, { numeric: true }) >= 0,

  uploadLaunchStep,

  /** The mini-game platform's name in recharge requests, or "". */
  get platform_id(): string {
    return channel_here().platform ?? ''
  },
}
