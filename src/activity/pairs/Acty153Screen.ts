/*
 * Shows her with her companion, if she has one, and the friends she may ask, and leads to the
 * event's rings, packets, letters and ranking. `init_view` wires the buttons, asks the server for
 * news and draws what the proxies hold already. Later calls of `fresh_cview` redraw the bond and,
 * given an accepted proposal, open the vow.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { friend_list } from '#social/state/friends'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Avatar } from '#ui/clothes/Avatar'
import { draw_head } from '../common/head'
import { PAIRS, type PairUpMessage } from '../state/pairs/records'
import skin from './Acty153Screen.skin.xml'
import { SuitorRender } from './SuitorRender'

const RANKING = 1

/** Two players become companions. */
export class Acty153Screen extends view(skin) {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.QINMI']

  override init_view(): void {
    const friends = retrv('FriendProxy').lists[friend_list.friends]
    // Serves the first filling as well as each UPDATE_FRIEND notice.
    const list_friends = () => this.paged.set_data(friends)
    this.paged.list.renderer = SuitorRender
    this.oz_mediator(on_notices({ [OZ_NOTICE.UPDATE_FRIEND]: list_friends }))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'IntimateFriendlibao' }))
    // The tap only sends the request and opens no window here; the ranking button does the same.
    this.oz_evter(this.msg_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_153_MAIN, skip: true }))
    this.oz_evter(this.ring_b, 'touchTap', () => Tools.pop_view('Acty153DLFangAlert'))
    this.oz_evter(this.packet_b, 'touchTap', () => Tools.scene_change('Acty153HBScreen'))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_153_RANK, type: RANKING }))
    // Puts out the dot `first` as soon as the screen is set up.
    light(event_dot(PAIRS, 'first'), false)
    Tools.cs_data({ t: OZ_NETS.CS_153_RANK, type: 0, difinfo: true })
    retrv('Acty153Proxy').force_fresh()
    list_friends()
    // Draws at once from what is known, without waiting for answers to the requests above.
    this.fresh_cview()
  }

  /** `agreeData`: a proposal of hers or to her has been accepted. */
  override fresh_cview(body?: { agreeData: PairUpMessage }): void {
    const run = retrv('Acty2Proxy').get_acty(PAIRS)
    const partner = retrv('TongPaoProxy').tp_info?.other
    draw_head(this, run)
    this.line_t.text = partner?.name ? Tools.format(Lang.pair_bound, partner.name) : Lang.pair_free
    this.own.set_clothes_ids(retrv('ClothesProxy').show_avatar)
    // Without a partner's name the second figure is hidden and its clothes are left alone. A
    // partner who has no `dress` is read from an empty list.
    this.other.visible = !!partner?.name
    if (partner?.name) {
      const { ids, dyes } = read_dress(partner.dress ?? [])
      this.other.set_clothes_ids(ids, {}, dyes)
    }
    set_tishi(this.msg_b, Tools.get_tishi(event_dot(PAIRS, '2_2')))
    // Stands last, so the screen is redrawn before the vow opens over it. `agreeData` becomes the
    // popup's `adata`, whose type picks the text.
    if (body?.agreeData) Tools.pop_view('Acty153Heart', body.agreeData)
  }
}
