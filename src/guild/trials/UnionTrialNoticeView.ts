import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { trial_call } from '../state/trials/rules'

/** What the drum in the city calls her to: the guild's boss, or the puppet. */
export class UnionTrialNoticeView extends AlertView<undefined> {
  static override readonly S_NAME = 'UnionTrialNoticeView'
  private readonly call = retrv('UnionProxy').utl_notice

  protected override get wish(): AlertParam {
    const [setquxiao, look, fight] = Lang.shilain14
    if (this.call?.kind !== trial_call.puppet)
      return {
        param: Lang.shilain13,
        setquxiao,
        setqueding: fight,
        success: () => Tools.enter_by({ t: OZ_NETS.CS_UNIONTL_MAIN }),
      }
    const { fought, left } = this.call
    return {
      param: fought ? Tools.format(Lang.shilain16, left) : Lang.shilain15,
      setquxiao,
      setqueding: look,
      success: () => Tools.pop_view('UnionTrialEnter'),
    }
  }
}
