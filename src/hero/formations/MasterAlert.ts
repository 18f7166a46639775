import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { type Progress, reaches } from '#core/battle/power/sources/formations'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { sums_text } from '#hero/common/attr_text'
import { type Master, MasterLevelAlert } from '#hero/common/MasterLevelAlert'

const GOALS = { zhenfa: 'WAR_LAYOUT_ACHIEVEMENT', huashen: 'HUASHENTL' } as const
const EYE_SET = 3
const FIRST_QUALITY = 3

interface Achievements extends Progress {
  type: keyof typeof GOALS
  /** What she has reached, and what it gives. */
  num: number
  prop: AttrObject
  /** The master level, and the count that leads to the next one: 0 at the top. */
  level: number
  next: number
}

/** The achievements of all formations, or of all embodiments. Those that are reached come first. */
export class MasterAlert extends MasterLevelAlert<Achievements> {
  static override readonly S_NAME: string = 'MasterAlert'
  static override readonly oz_support = () => Object.values(GOALS).map((table) => `api.${table}`)

  protected master(): Master {
    const { type, num, prop, level, next } = this.adata
    const goals = ApiTool.getAPI(GOALS[type]).filter((goal) => goal.type !== EYE_SET)
    const stages = goals.map((goal) => ({
      at: Number(!reaches(this.adata, goal)),
      text: AttrTools.attr_gain(goal.att1, goal.value1),
      hint: Tools.format(
        Lang.master_goals[goal.type],
        goal.num || goal.level,
        Lang.zhenfa21[goal.quality - FIRST_QUALITY],
        Lang.master_kinds[type],
      ),
    }))
    return {
      title: Lang.master_titles[type],
      level: `${level}${Lang.ji}`,
      gain: sums_text(prop),
      stages: stages.sort((one, other) => one.at - other.at),
      value: 0,
      next: next ? Tools.format(Lang.master_count, num, next - num) : Lang.master_count_top,
    }
  }
}
