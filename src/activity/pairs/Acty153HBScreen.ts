import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { by_packet } from '../state/packets'
import { PAIRS } from '../state/pairs/records'
import { Acty153HBRender } from './Acty153HBRender'
import skin from './Acty153HBScreen.skin.xml'

/** Seconds between two refreshes. */
const PAUSE = 10

/** The red packets of new pairs. */
export class Acty153HBScreen extends view(skin) {
  static override readonly oz_support = () => ['api.HDREDBAG_DESC', 'api.VIP', `data.${OZ_NETS.CS_153_HBMAIN}`]

  private refreshed = 0

  override init_view(): void {
    this.list.renderer = Acty153HBRender
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.fresh_b, 'touchTap', this.refresh)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { red_packet, self_user } = retrv('Acty153Proxy')
    const { user_vip } = retrv('GameProxy')
    const run = retrv('Acty2Proxy').get_acty(PAIRS)
    const most = ApiTool.getAPINode('VIP', { id: user_vip })?.intimate_friend_redbag ?? 0
    this.days_t.text = run ? Lang.acty_ty002 + period(run) : ''
    this.count_t.text = Tools.format(Lang.acty_hb014, user_vip, most, self_user.lq_num)
    this.list.data = red_packet.toSorted(by_packet(Main.USER_ID))
    this.none_g.visible = !red_packet.length
  }

  private refresh(): void {
    if (Tools.s_time < this.refreshed + PAUSE) Tools.float(Lang.acty_hb001)
    else {
      this.refreshed = Tools.s_time
      Tools.cs_data({ t: OZ_NETS.CS_153_HBMAIN, skip: true })
    }
  }
}
