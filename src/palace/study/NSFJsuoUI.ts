/*
 * Lists the conditions of the chosen subject with their progress, and asks the server to open it.
 * The study's state judges both the look of the button and the tap.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { conditions_of, progress } from '../state/lessons'
import { condition_text } from './conditions'
import { NSFJSTjianRender } from './NSFJSTjianRender'
import skin from './NSFJsuoUI.skin.xml'

/** Opens the chosen subject once all its conditions are met. */
export class NSFJsuoUI extends widget(skin) {
  override pre_init(): void {
    this.tjian_list.renderer = NSFJSTjianRender
    this.oz_evter(this.jsuo_b, 'touchTap', () => this.btn_click())
  }

  fresh_pop(): void {
    const study = retrv('NSFProxy')
    const subject = study.curr_xz_kemu_id
    // Text and progress are joined into one row here, so the renderer needs no study.
    this.tjian_list.data = conditions_of(subject).map((row) => ({ desc: condition_text(row), ...progress(row, study) }))
    this.jsuo_b.dimmed = !study.check_kaiqi(subject)
  }

  private btn_click(): void {
    const study = retrv('NSFProxy')
    // Judged again at the tap, not by the dimmed look; a refusal is told in words.
    if (study.check_kaiqi(study.curr_xz_kemu_id)) Tools.cs_data({ t: OZ_NETS.CS_NSF_JSUO, id: study.curr_xz_kemu_id })
    else Tools.float(Lang.nsf013)
  }
}
