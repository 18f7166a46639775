/*
 * Presents the person who now attends a hero, with a line of speech, and slides the panel in from
 * the right. The person is looked up from the type and id in the popup's data and kept in `who`
 * for the closing. Removal sends the notice and the guide step, so whatever waits for either goes
 * on only once the popup is gone.
 */
import { chance } from '#core/chance'
import { report_step } from '#core/guide/new_player'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { half_figure_of } from '../common/heads'
import { addressed } from '../state/address'
import { full_name, type Person } from '../state/records'
import skin from './ZNGLAniView.skin.xml'

/** She is addressed as for "growth". */
interface Link {
  type: number
  zinv_id: number
  hero_id: number
  flag: number
}

const LINES = 3

/** A child or consort attends a hero from now on. */
export class ZNGLAniView extends popup(skin)<Link> {
  static override readonly oz_support = () => ['api.BLOOD_CHARM_DESC']

  override eject = 0
  private who: Person | undefined

  override init_view_by_type(): void {
    const who = addressed({ type: this.adata.type, id: this.adata.zinv_id }, 'growth')
    // With nobody found the popup stays unfilled, yet `on_remove` still sends its notice, with
    // `avatar` and `huapi` undefined.
    if (!who) return
    const said = ApiTool.getAPINode('BLOOD_CHARM_DESC', { id: Tools.get_fz_whq(who) })?.text1.split('|')
    this.who = who
    this.mn_p.source = half_figure_of(who)
    this.name_t.text = full_name(who)
    // `||` rather than `??` lets an empty piece of the split text fall back to the general line
    // for `flag` as well.
    this.xmdesc_t.text = said?.[chance.below(LINES)] || (Lang.gltxtlist[this.adata.flag] ?? '')
    this.all_g.x = this.all_g.width
    this.oz_tween(this.all_g).to({ x: 0 }, 100)
  }

  override on_remove(): void {
    const { who } = this
    Tools.notice(OZ_NOTICE.XMGL_ANI_OVER, {
      ...this.adata,
      avatar: who?.avatar,
      huapi: who && Reflect.get(who, 'huapi'),
    })
    report_step('step43')
  }
}
