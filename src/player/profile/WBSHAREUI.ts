import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './WBSHAREUI.skin.xml'

interface Sign {
  id: Id
  /** The server's id of an event that can be shared; an activity has none. */
  sj_id?: Id
}

/** Something to share, or an activity that she has not looked at. */
export class WBSHAREUI extends widget(skin)<Sign> {
  override pre_init(): void {
    const shared = this.adata.sj_id !== undefined
    this.sign_p.source = shared ? 'thing-letter_png' : 'thing-lantern_png'
    this.name_t.text = Lang.share_signs[Number(!shared)]
    this.oz_evter(this, 'touchTap', this.enter)
  }

  private enter(): void {
    const { id, sj_id } = this.adata
    if (sj_id !== undefined) Tools.pop_view('ShareShijianView', { id: Number(id), sj_id: Number(sj_id) })
    else {
      const data = retrv('DataProxy')
      data.acty_tip[id] = true
      data.check_acty_info(id)
      Tools.scene_change('ActyScreen')
    }
  }
}
