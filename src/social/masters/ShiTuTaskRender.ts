/*
 * Turns a homework task into a row for ClaimRender, either one to tick or one to hand in,
 * depending on the proxy's buzhi_flag. Ticking stays local until ShiTuTaskAlert assigns.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { state_changed } from '#core/views/changed'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { type SchoolTask, school_role } from '../state/schools'

const school = () => retrv('ShiTuProxy')

function choose(task: SchoolTask): void {
  task.select_flag = !task.select_flag
  // Setting a plain field redraws nothing, so the change has to be announced.
  state_changed()
}

/** A task that the master may choose, or one of the apprentice's homework. */
export class ShiTuTaskRender extends ClaimRender<SchoolTask> {
  static override readonly S_NAME = 'ShiTuTaskRender'

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    if (this.data?.select_flag) this.face_p.source = 'row-on_png'
  }

  protected override look(task: SchoolTask): Claimable {
    const { id, task: text, num: need, award, jindu, tjiao, select_flag } = task
    const shown = { text, award, need, claim: { t: OZ_NETS.CS_SHITU_JIAOZUOYE, id } }
    if (school().buzhi_flag)
      return { ...shown, done: false, label: Lang.school_choose[Number(!!select_flag)], way: () => choose(task) }
    const label = need === undefined || (jindu ?? 0) >= need ? Lang.school_hand_in : undefined
    // The master only looks on.
    const reached = school().shitu_type === school_role.master ? false : undefined
    // With a need of 3, a progress of 2 gives no label and 3 gives the one to hand in; a task
    // without a need has it at once. For a master it is removed in any case.
    return { ...shown, now: jindu, done: tjiao, label: reached === false ? undefined : label, reached }
  }
}
