import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { may_like } from '#core/tools/likes'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './MRTangUI.skin.xml'

/** The hall of fame of the contest between guilds. */
export class MRTangUI extends popup(skin) {
  static override readonly S_NAME = 'MRTangUI'
  static override readonly oz_support = () => [...Avatar.NEEDS, `data.${OZ_NETS.CS_UNIONJJ_MRT}`]

  override init_view_by_type(): void {
    this.fame.bg_p.source = 'scene-arena_jpg?time:dusk'
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { mingrent, mrt_like_num } = retrv('UnionProxy')
    this.fame.set_data({
      entries: mingrent,
      may: may_like(mrt_like_num),
      like: ({ user_id }) => ({ t: OZ_NETS.CS_UNIONJJ_MRT, to_id: user_id ?? 0 }),
    })
  }
}
