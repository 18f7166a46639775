import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { colors } from '#ui/theme/colors'

const feast = () => retrv('ActyZXSYProxy')

/** What her VIP level limits, and how much of it is left today. */
const LIMITS = {
  speed: { column: 'act_zxsy_cook_limit', name: Lang.zxsy033, left: (most: number) => most - feast().cook_num },
  eat: { column: 'act_zxsy_eat_limit', name: Lang.zxsy026, left: (most: number) => most - feast().eat_num },
  steal: { column: 'act_zxsy_tc_limit', name: Lang.zxsy032, left: () => feast().my_res },
  stolen: { column: 'act_zxsy_bt_limit', name: Lang.zxsy034, left: () => feast().my_stolen },
} as const

function limit_line(limit: keyof typeof LIMITS): TextRun[] {
  const { column, name, left } = LIMITS[limit]
  const vip = retrv('GameProxy').user_vip
  const most = Tools.get_vip_limit(column)
  const line = Tools.format(Lang.zxsy006, vip, `${Math.max(0, left(most))}/${most}`, name)
  const next = vip < OZ_COMMON.MAX_VIP_LV ? Tools.format(Lang.zxsy035, Tools.get_vip_limit(column, vip + 1), name) : ''
  return Tools.setKeywordColor2(`${line}${next}\n`, [colors.green])
}

/** The rules of a part of the feast. Her own limits stand behind the rules that speak of them, which go by their places. */
export function show_rules(type: string, limits: Readonly<Record<number, keyof typeof LIMITS>>): void {
  const textFlow = read_rules(type).flatMap((rule, place) => {
    const limit = limits[place]
    return limit ? [...rule, ...limit_line(limit)] : rule
  })
  Tools.pop_view('GeneralExplainAlert', { textFlow })
}
