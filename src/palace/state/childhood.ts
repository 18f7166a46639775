/** How a child grows up and marries. The server judges by the same rules. */
import { OZ_COMMON } from '#core/names/common'
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { palace } from '#core/tools/palace'
import { get_ml_lvl, get_qh_lvl } from './grades'
import { awaits_title, type ChildRecord, is_small } from './records'

/** Of a name and of a title. */
export const LONGEST_NAME = 2
export const RENAME_CARD = 9009
/** One education raises the relationship by a level; three reach the top. */
export const LEVEL = 50
export const LESSONS = 3
const ESTRANGED = -100
export const BEST_GIFT = 5
/** In place of the one player to whom a proposal is made. */
export const ANYBODY = -1
/** Up to this generation the blood is too near to be given for a mere gift. */
const NEAR_BLOOD = 3

/** What one item takes off a rest or a childhood. */
export const MINUTES: Readonly<Record<number, number>> = { 2043: 20, 2044: 60, 2045: 180, 2046: 60 }

export const items_needed = (item: number, seconds: number): number =>
  Math.max(0, Math.ceil(seconds / 60 / (MINUTES[item] ?? Number.POSITIVE_INFINITY)))

export function next_need(child: ChildRecord): 'name' | 'time' | 'title' | undefined {
  if (child.zhuangtai > hz_zt.adult) return undefined
  if (!child.name) return 'name'
  if (is_small(child)) return 'time'
  return awaits_title(child) ? 'title' : undefined
}

const LAST_BRINGER = 2
const LEAST_CHARM = 100

/** A charming child of the first generations brings points, once it has its title, to an event of its blood line. */
export const can_bring_points = (child: ChildRecord): boolean =>
  !!child.fenghao && child.meili >= LEAST_CHARM && palace.blood_line(child).daishu <= LAST_BRINGER

/** The end of the stage that it is in: a baby's time includes its childhood. */
export const growth_end = ({ zhuangtai, res_time }: ChildRecord): number =>
  res_time && res_time - (zhuangtai === hz_zt.baby ? OZ_COMMON.TIME_QN2CN : 0)

export const relation_level = (guanxi: number): number =>
  guanxi < 0 ? ESTRANGED : Math.min(Math.floor(guanxi / LEVEL), LESSONS) * LEVEL

/** The row of the relationship. */
export const relation_row = (guanxi: number) => ApiTool.getAPINode('GUANXI', { guanhuaizhi: relation_level(guanxi) })

/** The row of the next better one. An estranged child begins anew. */
export const next_relation = (guanxi: number) =>
  ApiTool.getAPINode('GUANXI', { guanhuaizhi: Math.max(0, relation_level(guanxi) + LEVEL) })

export const evaluation = (id: number): string => ApiTool.getAPINode('PINGJIA', { id })?.keyword ?? '???'

/** The text that says why she cannot be offered for a gift. */
export function why_no_match({ avatar, daishu }: ChildRecord) {
  if (ApiTool.getAPINode('SYSFZINFO', { unlock_lihui_id: Number(avatar) || -1 })) return 'hzs127'
  return Number(daishu.split('_')[1]) > NEAR_BLOOD ? undefined : 'hzs112'
}

/** The least gift that can be asked for her. */
export const least_gift = ({ meili, strengthen_level }: Pick<ChildRecord, 'meili' | 'strengthen_level'>): number =>
  Math.max(1, get_ml_lvl(meili) - get_qh_lvl(strengthen_level))

/** The row of RONGMAO. */
export const get_mili_id = (charm: number): number =>
  charm < 60 ? 1 + Number(charm >= 40) : Math.floor((Math.min(charm, 108) - 60) / 10) + 3
