import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { gameFunc } from '#core/names/channels'
import { OZ_TAG as T } from '#core/names/tags'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { clock } from './clock'

type Feature = keyof typeof gameFunc

const WITH_GROUPS = [
  ...[T.PF_WX_GAME, T.PF_WXG2_GAME, T.PF_QQG2_GAME, T.QV_WD, T.PF_YYB_AS, T.VIVO_WD, T.OPPO_WD, T.HUAWEI_WD, T.UC_WD],
  ...[T.MIGU_H5, T.MI_WD, T.BAIDU_WD, T.QIHOO_WD, T.LENOVO_WD, T.PF_BL_GAME, T.TAP_WD, T.HULUXIA_WD, T.TIKTOK_SWD],
  ...[T.WIDERSUN_SWD, T.MZ_WD, T.META_WD, T.TAP_H5, T.BILIBILI_WD, T.WX_UNION, T.WX_UNION_N, T.QvBaiDu_WD, T.MMY_WD],
]

/** On which channels a feature exists. */
const CHANNELS: Record<Exclude<Feature, 'ltqd'>, readonly string[]> = {
  unionjoin: [T.TAP_WD, T.QV_WD, T.DY_WD],
  vipwx: WITH_GROUPS,
  xfsort: WITH_GROUPS,
  kqprice2: WITH_GROUPS,
  chattop: [...[T.PF_WX_GAME, T.PF_WXG2_GAME, T.PF_BD_GAME, T.PF_ZJ_GAME, T.QV_WD, T.PF_YYB_AS, T.HUAWEI_WD, T.UC_WD]],
  nologout: [T.HUAWEI_WD, T.VIVO_WD, T.OPPO_WD, T.MI_WD, T.META_WD, T.HONOR_WD],
  apppay: [T.TAP_WD, T.TAP_H5, T.KB_H5, T.TIKTOK_SWD, T.WIDERSUN_SWD, T.WX_UNION_N, T.SY_WD],
  noquanfu: [T.PF_WANBA, T.PF_QQ_GAME, T.PF_QQG2_GAME, T.PF_WANBAG2],
  noyjfk: [T.WX_UNION, T.WX_UNION_N, T.PF_WX_GAME, T.PF_WXG2_GAME, T.PF_KS_GAME],
  nokefu: [
    ...[T.HUAWEI_WD, T.PF_ZJ_GAME, T.MI_WD, T.PF_MI_GAME, T.BILIBILI_WD, T.PF_BL_GAME, T.UC_WD, T.PF_QQ_GAME],
    ...[T.PF_QQG2_GAME, T.PF_WX_GAME, T.PF_WXG2_GAME, T.PF_KS_GAME, T.PF_OP_GAME, T.PF_BATU_GAME],
  ],
  noJoinMail: [
    ...[T.PF_YYB_AS, T.HUAWEI_WD, T.PF_YZX, T.PF_youxigou, T.BILIBILI_WD, T.PF_BL_GAME, T.HUAWEI_H5, T.PF_KS_GAME],
    ...[T.PF_ZJ_GAME, T.PF_QQ_GAME, T.PF_QQG2_GAME, T.UC_XYX, T.UC_WD, T.MI_WD, T.WX_UNION, T.WX_UNION_N, T.PF_WX_GAME],
  ],
  zfkflt: [],
  appshiming: [T.HUAWEI_WD, T.LENOVO_WD, T.HUAWEI_H5, T.HULUXIA_WD, T.XPlatform],
  yhxy: [
    ...['dev', T.PF_xiao7, T.PF_MI_GAME, T.PF_OP_GAME, T.HUAWEI_H5, T.HUAWEI_WD, T.PF_QQ_GAME, T.PF_QQG2_GAME],
    ...[T.PF_4399, T.PF_123, T.PF_YOUXI123, T.PF_WANBA, T.MI_WD, T.MMY_WD, T.OPPO_WD, T.WX_UNION_N, T.DY_WD],
    ...[T.PF_ZJ_GAME, T.PF_WX_GAME, T.PF_WXG2_GAME, T.HONOR_WD, T.PF_WANBAG2, T.HULUXIA_WD],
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
