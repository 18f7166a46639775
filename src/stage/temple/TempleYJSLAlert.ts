/*
 * Lists the trials, explains the sweep and sends a single request for all of them, provided that
 * some trial has wins left for today.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { FBTYPE } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { TempleFbRender } from './TempleFbRender'
import skin from './TempleYJSLAlert.skin.xml'
import { trial_cells } from './trial_cells'

/** Wins every trial again for which she has tries left. */
export class TempleYJSLAlert extends popup(skin)<undefined> {
  static override readonly S_NAME = 'TempleYJSLAlert'
  static override readonly oz_support = () => ['api.TAIMIAOTEST', 'api.GUARD']

  override init_view_by_type(): void {
    const about = Tools.format(Lang.templetest018, Lang.templetest024.join('，'))
    this.about_t.textFlow = Tools.setKeywordColor2(about, [colors.red, colors.green])
    this.trial_list.renderer = TempleFbRender
    this.oz_evter(this.sweep_b, 'touchTap', this.sweep)
    // stage_type is shared through FubenProxy, so it is set on opening, before the sweep can be
    // sent.
    retrv('FubenProxy').stage_type = FBTYPE.tmtest
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The cells are copies with no_tishi set, which keeps TempleFbRender from lighting dots here.
    this.trial_list.data = trial_cells().map((cell) => ({ ...cell, no_tishi: true }))
  }

  private sweep(): void {
    // The counts are read anew on the tap. One trial at 2 of 3 is enough.
    if (!trial_cells().some(({ num, max }) => num < max)) {
      Tools.float(Lang.templetest020)
      return
    }
    this.close_self()
    Tools.cs_data({ t: OZ_NETS.CS_CHECK_FB_SAODANG })
  }
}
