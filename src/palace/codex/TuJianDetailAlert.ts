/*
 * Shows a portrait with its likes and comments, and sends new ones. What is shown comes from the
 * target fields of CangJingGeProxy, not from a param, so these must be filled before the popup
 * opens. Likes and comments are only sent from here; the numbers change when fresh_cview reads the
 * proxy again.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { PinLunRender } from './PinLunRender'
import skin from './TuJianDetailAlert.skin.xml'

const TYPE = 1
const MOST = 50

/** The portrait that was loaded last. */
export class TuJianDetailAlert<P = undefined> extends popup(skin)<P> {
  static override readonly S_NAME: string = 'TuJianDetailAlert'

  override fullcover = true
  override eject = 0

  /** The word filter may take its time: meanwhile another tap does nothing. */
  private sending = false

  override init_view_by_type(): void {
    this.list.renderer = PinLunRender
    this.oz_evter(this.back_b, 'touchTap', () => this.close_self())
    this.oz_evter(this.send_b, 'touchTap', () => void this.say())
    this.oz_evter(this.like_b, 'touchTap', () => {
      const { target_lihui: avatar, target_lihui_userlike } = retrv('CangJingGeProxy')
      if (target_lihui_userlike) Tools.float(Lang.tj00004)
      else Tools.cs_data({ t: OZ_NETS.CS_TUJIAN_ZAN, type: TYPE, avatar })
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const hall = retrv('CangJingGeProxy')
    const {
      target_lihui: id,
      target_lihui_comment: { top = [], normal = [] },
    } = hall
    const portrait = ApiTool.getAPINode('LIHUI', { lihui_id: id })
    // The id may belong to a consort or to another figure. A row here decides which picture is
    // taken, while for the texts a row in LIHUI goes first.
    const consort = ApiTool.getAPINode('SYSFZINFO', { id })
    this.figure_p.source = consort ? Tools.get_mn_res(id, 'lh') : Tools.get_zn_res(id, 'lh')
    this.name_t.text = portrait?.lihui_name ?? consort?.feizi_name ?? ''
    this.text_t.text = portrait?.content ?? consort?.text ?? ''
    this.count_t.text = `${Lang.cjg0015}${hall.target_lihui_comment_num}`
    this.like_t.text = String(hall.target_lihui_alllike)
    oz_grayfy(this.like_p, !!hall.target_lihui_userlike)
    // Top comments are all kept and normal ones fill up to 50: 3 on top leave room for 47. With 60
    // on top the difference is -10, which Math.max turns into none.
    this.list.data = [...top, ...normal.slice(0, Math.max(0, MOST - top.length))]
  }

  private async say(): Promise<void> {
    const typed = this.content_et.text.trim()
    if (!typed || this.sending) return
    this.sending = true
    const content = await Tools.masked(typed)
    this.sending = false
    // The popup may have been closed while the filter was at work; then nothing is sent. An empty
    // result leaves the typed text in place.
    if (!content || !this.stage) return
    this.content_et.text = ''
    Tools.cs_data({ t: OZ_NETS.CS_TUJIAN_PINL, type: TYPE, avatar: retrv('CangJingGeProxy').target_lihui, content })
  }
}
