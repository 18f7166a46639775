/*
 * Lists the rewards of the tower and describes how each row looks, what it claims and how far she
 * is. The ids come sorted into groups from PickStarProxy, and their rows from the TOWERRECORD
 * table.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { colors } from '#ui/theme/colors'

type Achievement = Row<'TOWERRECORD'>

class PickStarAchieveRender extends ClaimRender<Achievement> {
  protected override look({ id, type, need_att, award }: Achievement): Claimable {
    const tower = retrv('PickStarProxy')
    const text = type
      ? Tools.format(Lang.pickstar050, Tools.get_wh_name(type), need_att)
      : Tools.format(Lang.pickstar049, need_att)
    // Progress is counted only for rows without a type, and never beyond the need: of 30 floors,
    // 12 climbed show 12 and 45 show 30. Rows with a type stay at 0.
    return {
      text: Tools.setKeywordColor2(text, [colors.red]),
      award,
      now: type ? 0 : Math.min(need_att, tower.max_tower),
      need: need_att,
      done: tower.yling_data.includes(id),
      claim: { t: OZ_NETS.CS_TOWER_AWARD, id },
      too_early: Lang.pickstar047,
    }
  }
}

/** The next floor that is rewarded, and those that have been. */
export class PickStarAchieve extends ClaimListAlert<Achievement> {
  static override readonly S_NAME = 'PickStarAchieve'
  static override readonly oz_support = () => ['api.TOWERRECORD']

  protected readonly title = Lang.tower_tools[0] ?? ''
  protected override readonly renderer = PickStarAchieveRender

  protected tabs(): ClaimTab<Achievement>[] {
    const { klin, nlin, ylin } = retrv('PickStarProxy').achievement_data
    // Only the first of klin and nlin together is shown, klin going first: [4, 5], [6] and ylin
    // [1, 2] give 4, 1, 2.
    const shown = [...[...klin, ...nlin].slice(0, 1), ...ylin]
    // An id that has no row in the table is left out.
    return [{ rows: shown.flatMap((id) => ApiTool.getAPINode('TOWERRECORD', { id }) ?? []) }]
  }
}
