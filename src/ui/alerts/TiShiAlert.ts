import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './TiShiAlert.skin.xml'

/** Good news by kind. */
enum Kind {
  level = 1,
  gold = 2,
  fund = 3,
  coins = 4,
}

interface GoodNews {
  type: Kind
  info?: { newlv: number }
  /** "fight": the level was gained in a battle. */
  mode?: string
  /** Place of the fund's step. */
  id?: number
  state?: string
}

interface Deferred {
  name: string
  body?: unknown
  type?: unknown
}

const PICTURES: Record<Kind, string> = {
  [Kind.level]: 'thing-crown_png',
  [Kind.gold]: 'ybao_png',
  [Kind.fund]: 'thing-gift_png',
  [Kind.coins]: 'zjb_png',
}

/** What was bought, for the reward pop-up. */
const BOUGHT: Partial<Record<Kind, itemtype>> = { [Kind.gold]: itemtype.YBAO, [Kind.coins]: itemtype.ZIJIN }

/** A level gained, money bought or a step of the fund claimed. What the game has waited with follows when it closes. */
export class TiShiAlert extends popup(skin)<GoodNews> {
  /** Notices that wait until the player has seen the news. */
  notice_arr: Deferred[] = []

  override init_view_by_type(): void {
    const { type, info, id = 0 } = this.news
    const [title = '', text = ''] = Lang.tishi[type]
    const step = OZ_COMMON.TAB_KFJIJIN[id]
    this.icon_p.source = PICTURES[type]
    this.title_t.text = title
    this.new_t.text = Tools.format(text, ...(type === Kind.fund ? [step?.level, step?.pay_zijin] : [info?.newlv]))
    this.oz_evter(this.gxsj_g, 'touchTap', this.close_self)
  }

  override on_remove(): void {
    const { type, mode } = this.news
    const kind = BOUGHT[type]
    if (kind && !this.notice_arr.length) {
      Tools.pop_view('PRewardAlert', [{ type: kind, id: 0, shuliang: retrv('GameProxy').recharge_yb }])
      return
    }
    if (type === Kind.level && mode === 'fight') Tools.notice(OZ_NOTICE.SHOW_ALERT, this.notice_arr, 'm_guide')
    else this.check_m_guide()
    if (type === Kind.level) Tools.notice(OZ_NOTICE.CHECK_NEWMODULAR)
  }

  private get news(): GoodNews {
    return this.adata ?? { type: Kind.level }
  }

  private check_m_guide(): void {
    for (const { name, body, type } of this.notice_arr.splice(0)) Tools.notice(name as 'FRESH_VIEW', body, type)
  }
}
