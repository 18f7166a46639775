import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { tags } from '#core/config/tags'
import { gameFunc } from '#core/names/channels'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { clock } from './clock'

type Feature = keyof typeof gameFunc

const WITH_GROUPS = tags(`
  PF_WX_GAME PF_WXG2_GAME PF_QQG2_GAME QV_WD PF_YYB_AS VIVO_WD OPPO_WD HUAWEI_WD UC_WD MIGU_H5 MI_WD BAIDU_WD QIHOO_WD
  LENOVO_WD PF_BL_GAME TAP_WD HULUXIA_WD TIKTOK_SWD WIDERSUN_SWD MZ_WD META_WD TAP_H5 BILIBILI_WD WX_UNION WX_UNION_N
  QvBaiDu_WD MMY_WD
`)

/** On which channels a feature exists. */
const CHANNELS: Record<Exclude<Feature, 'ltqd'>, readonly string[]> = {
  unionjoin: tags('TAP_WD QV_WD DY_WD'),
  vipwx: WITH_GROUPS,
  xfsort: WITH_GROUPS,
  kqprice2: WITH_GROUPS,
  chattop: tags('PF_WX_GAME PF_WXG2_GAME PF_BD_GAME PF_ZJ_GAME QV_WD PF_YYB_AS HUAWEI_WD UC_WD'),
  nologout: tags('HUAWEI_WD VIVO_WD OPPO_WD MI_WD META_WD HONOR_WD'),
  apppay: tags('TAP_WD TAP_H5 KB_H5 TIKTOK_SWD WIDERSUN_SWD WX_UNION_N SY_WD'),
  noquanfu: tags('PF_WANBA PF_QQ_GAME PF_QQG2_GAME PF_WANBAG2'),
  noyjfk: tags('WX_UNION WX_UNION_N PF_WX_GAME PF_WXG2_GAME PF_KS_GAME'),
  nokefu: tags(`
    HUAWEI_WD PF_ZJ_GAME MI_WD PF_MI_GAME BILIBILI_WD PF_BL_GAME UC_WD PF_QQ_GAME PF_QQG2_GAME PF_WX_GAME PF_WXG2_GAME
    PF_KS_GAME PF_OP_GAME PF_BATU_GAME
  `),
  noJoinMail: tags(`
    PF_YYB_AS HUAWEI_WD PF_YZX PF_youxigou BILIBILI_WD PF_BL_GAME HUAWEI_H5 PF_KS_GAME PF_ZJ_GAME PF_QQ_GAME
    PF_QQG2_GAME UC_XYX UC_WD MI_WD WX_UNION WX_UNION_N PF_WX_GAME
  `),
  zfkflt: [],
  appshiming: tags('HUAWEI_WD LENOVO_WD HUAWEI_H5 HULUXIA_WD XPlatform'),
  yhxy: [
    'dev',
    ...tags(`
      PF_xiao7 PF_MI_GAME PF_OP_GAME HUAWEI_H5 HUAWEI_WD PF_QQ_GAME PF_QQG2_GAME PF_4399 PF_123 PF_YOUXI123 PF_WANBA
      MI_WD MMY_WD OPPO_WD WX_UNION_N DY_WD PF_ZJ_GAME PF_WX_GAME PF_WXG2_GAME HONOR_WD PF_WANBAG2 HULUXIA_WD
    `),
  ],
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
    if (feature === gameFunc.ltqd) return AppConfig.IsTag(['dev', ...running_forums().map(({ tag }) => tag)])
    return AppConfig.IsTag(CHANNELS[feature as Exclude<Feature, 'ltqd'>] ?? [])
  },

  /** Kind of the forum whose period runs. */
  get ltqd_type(): number | undefined {
    return running_forums().at(-1)?.type
  },
}
