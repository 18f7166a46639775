import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { trial_call } from '../state/trials/rules'

/** What the drum in the city calls her to: to fight in her guild's trial, or to have it opened. */
export class UnionTrialNoticeView extends AlertView<undefined> {
  static override readonly S_NAME = 'UnionTrialNoticeView'

  protected override get wish(): AlertParam {
    const [setquxiao, look, fight] = Lang.shilain14
    const [kind, count] = retrv('UnionProxy').utl_notice
    if (kind !== trial_call.open)
      return {
        param: Lang.shilain13,
        setquxiao,
        setqueding: fight,
        success: () => Tools.enter_by({ t: OZ_NETS.CS_UNIONTL_MAIN }),
      }
    return {
      param: count ? Tools.format(Lang.shilain16, count) : Lang.shilain15,
      setquxiao,
      setqueding: look,
      success: () => Tools.pop_view('UnionTrialEnter'),
    }
  }
}
