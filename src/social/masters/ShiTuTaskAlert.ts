/*
 * Shows the homework in ShiTuProxy in one of two ways, decided by buzhi_flag: as a choice with a
 * footer to assign it, or as a list to look at and hand in. Ticks and the remember mark stay in
 * the proxy until assign sends them together.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { school_role } from '../state/schools'
import skin from './ShiTuTaskAlert.skin.xml'
import { ShiTuTaskRender } from './ShiTuTaskRender'

/** What is left of the stage's height beside the list. */
const AROUND = 560

const school = () => retrv('ShiTuProxy')

/** Today's homework: the master chooses it, the apprentice hands it in. */
export class ShiTuTaskAlert extends popup(skin) {
  override init_view_by_type(): void {
    // The list may grow to the popup's height less the fixed part: a height of 1280 leaves 720.
    this.claims.maxHeight = this.height - AROUND
    this.oz_evter(this.remember_b, 'touchTap', () => {
      // Changes only the proxy; the server learns of it with the assignment, as 0 or 1.
      school().remember = !school().remember
      this.fresh_cview()
    })
    this.oz_evter(this.assign_b, 'touchTap', assign)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { buzhi_flag, select_num, tasks, remember, shitu_type } = school()
    this.alert_title_t.text = Lang.school_homework[Number(buzhi_flag)]
    this.note_t.text = buzhi_flag
      ? Tools.format(Lang.school_chosen, select_num)
      : Lang.school_homework_hints[Number(shitu_type === school_role.master)]
    this.foot_g.present = buzhi_flag
    this.check_p.alpha = remember ? 1 : 0.2
    this.assign_b.dimmed = !select_num
    this.claims.set_data(tasks, ShiTuTaskRender)
  }
}

function assign(): void {
  const { tasks, remember, shitu_main_info } = school()
  // Collects the ticked ids in list order; ticking tasks 1 and 2 sends 1|2. With none ticked a
  // text floats and nothing is sent.
  const chosen = tasks.filter(({ select_flag }) => select_flag).map(({ id }) => id)
  if (!chosen.length) Tools.float(Lang.school_choose_first)
  else
    Tools.cs_data({
      t: OZ_NETS.CS_SHITU_BUHZHIZUOYE,
      id: shitu_main_info?.id ?? 0,
      tasks: chosen.join('|'),
      is_remember: Number(remember),
    })
}
