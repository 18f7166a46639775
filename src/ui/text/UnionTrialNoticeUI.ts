import { OZ_NETS } from '#core/names/nets'
import { noticeUItype, tween_type } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
import { type Placement, place } from '#ui/buttons/place'

interface Badge {
  /** Its picture. */
  img: string
  /** One of noticeUItype; the badge is called like it. */
  type: string
  pos?: Placement
}

/** A picture on a hub that shakes until somebody looks where it leads. */
export class UnionTrialNoticeUI extends BasicUI {
  static override readonly S_NAME = 'UnionTrialNoticeUI'

  private readonly picture = this.addChild(new Picture())
  private badge: Badge = { img: '', type: '' }

  override pre_init(): void {
    this.oz_evter(this, 'touchTap', this.go)
    this.oz_tween(this.picture, { type: tween_type.customize, param: { type: 'btnshake', loop: true } })
  }

  set_data(badge: Badge): void {
    this.badge = badge
    this.name = badge.type
    this.picture.source = badge.img
    if (badge.pos) place(this, badge.pos)
  }

  private go(): void {
    const { type } = this.badge
    if (type === noticeUItype.uniontrial) Tools.pop_view('UnionTrialNoticeView')
    else if (type === noticeUItype.kfjjc4) Tools.enter_by({ t: OZ_NETS.CS_KFJJC4_MAIN })
  }
}
