/*
 * Compares two levels of a building, or of the hive, and hands the comparison to the general
 * result popup as title, names, picture and lines. A building's lines come from its table rows,
 * the hive's from the attributes that it adds. On closing, it gives notice that held back awards
 * may be shown.
 */
import { hive_add } from '#core/battle/power/sources/gardens'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { building_row } from '../state/garden'
import { house_of } from './BuildingRender'

const HIVE = 5

/** A building of the imperial garden, or as the fifth its hive, has risen. */
export class YHYuanSJAlert extends ResultAlert<{ type: number; lv1: number; lv2: number }> {
  static override readonly S_NAME = 'YHYuanSJAlert'
  static override readonly oz_support = () => ['api.YHYUAN', 'api.YUHUAYUAN', 'api.FENGCHAO', 'api.FCHAO_SKILL']

  /** What came with it has waited. */
  protected override closed(): void {
    super.closed()
    Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }

  protected result(): Result {
    const { type, lv1, lv2 } = this.adata
    const levels = [`${lv1}${Lang.ji}`, `${lv2}${Lang.ji}`] as const
    if (type === HIVE) {
      // The same skill level goes into both sides, so the lines differ by the hive's level alone.
      const { fchao_skill_lv: sk_lv } = retrv('YhyProxy')
      const adds = (fchao_lv: number) => hive_add({ fchao_lv, sk_lv })
      return {
        title: Lang.garden_hive,
        names: levels,
        lines: attr_lines(adds(lv1), adds(lv2)),
        picture: { source: 'thing-hive_png', width: 240, height: 240 },
      }
    }
    // Going from 1 to 2 reads the rows of levels 1 and 2. A level without a row shows 0 instead of
    // failing.
    const [before, after] = [lv1, lv2].map((level) => building_row({ building: type, level }))
    const line = (name: string, field: 'ratio' | 'max_num') => ({
      name,
      now: before?.[field] ?? 0,
      next: after?.[field] ?? 0,
    })
    // `type` is the building's id here, used for its name as well as its picture.
    return {
      title: ApiTool.getAPINode('YHYUAN', { id: type })?.name ?? '',
      names: levels,
      picture: { source: house_of(type), width: 320, height: 320 },
      lines: [line(Lang.yhy014, 'ratio'), line(Lang.yhy015, 'max_num')],
    }
  }
}
