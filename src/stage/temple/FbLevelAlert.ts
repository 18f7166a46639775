/*
 * Lists the difficulties of one trial and opens the battle dialog for the one tapped. The rows are
 * built anew from the stage table, the stars won and the player's level whenever they are asked
 * for. A tap uses the state stored in the row, so a refresh has to follow any change in stars or
 * level.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { FBTYPE } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { EXAMINER, get_guard_numadd } from '../state/guardians/adds'
import { stage_name } from '../state/temple/trial_rules'
import skin from './FbLevelAlert.skin.xml'
import { type Difficulty, FbLevelRender } from './FbLevelRender'

/** What of the stage's height stands around the list. */
const AROUND = 420

/** The difficulties of a trial. */
export class FbLevelAlert extends popup(skin)<number> {
  static override readonly S_NAME = 'FbLevelAlert'
  static override readonly oz_support = () => ['api.TAIMIAOTEST', 'api.TAIMIAOTESTSTAGE', 'api.GUARD']

  override init_view_by_type(): void {
    const { level_list } = this
    level_list.renderer = FbLevelRender
    this.sco.maxHeight = this.height - AROUND
    this.oz_evter(level_list, 'itemTap', ({ item }: ListEvent<Difficulty>) => item && this.enter(item))
    this.fresh_cview()
    // Scrolls to the hardest difficulty that is open, once the list is on show. With all of them
    // locked the index is -1, which becomes 0.
    const last = this.levels.findLastIndex(({ suo }) => !suo)
    level_list.onceShown(() => level_list.scrollTo(Math.max(0, last)))
  }

  override fresh_cview(): void {
    this.level_list.data = this.levels
    write_line(this.more_t, this.further_tries())
  }

  private get levels(): Difficulty[] {
    const trial = retrv('TempleProxy').fuben_data[this.adata]
    const stages = ApiTool.getAPINodes('TAIMIAOTESTSTAGE', { type: this.adata }) ?? []
    return stages.map((stage, place) => {
      // Stars are matched to the table by place: the third row takes stage[2]. No entry means not
      // reached yet and gives -1, while 0 stars still count as reached.
      const stars = trial?.stage[place]
      const suo = stars === undefined || stage.nvhuang_level > retrv('GameProxy').user_lv
      return { stage, suo, state: stars ?? -1 }
    })
  }

  /** What the examiner adds to the tries, or would add. */
  private further_tries(): string {
    const name = ApiTool.getAPINode('GUARD', { id: EXAMINER })?.name
    const star = retrv('TempleProxy').guard_infos[EXAMINER]?.star
    // Without a star for the examiner the line tells what could be gained. With one it names the
    // extra tries, or stays empty if this trial gets none.
    if (!star) return Tools.format(Lang.guard65, name)
    const more = get_guard_numadd(this.adata, star)
    const trial = ApiTool.getAPINode('TAIMIAOTEST', { id: this.adata })?.name
    return more ? Tools.format(Lang.guard66, name, trial, more) : ''
  }

  private enter({ stage, suo, state }: Difficulty): void {
    if (suo) {
      // Two reasons to be locked: -1 means not reached yet. Otherwise the level is too low, as
      // with level 45 where 50 is needed, and the text names the 50.
      Tools.float(state < 0 ? Lang.guard045 : Tools.format(Lang.templetest009, stage.nvhuang_level))
      return
    }
    Tools.pop_view('TMTZhanAlert', {
      stage_type: FBTYPE.tmtest,
      type: stage.type,
      stage: stage.id,
      acty_id: OZ_COMMON.TEST_ACTY[stage.type],
      state,
      name: stage_name(stage),
    })
  }
}
