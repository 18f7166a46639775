/*
 * Shows one guest of the garden, with wine to give or collect and a palace to call her home to.
 * `adata` says who she is, while `member` finds her present record in the proxy, so drawing and
 * requests follow the latest state. A redraw comes at opening, with news, and when the wine's
 * countdown ends; news that she herself has gone home leads back to the garden instead.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { BasicBgUI } from '../common/BasicBgUI'
import { PalaceChooseUI } from '../common/PalaceChooseUI'
import { CHILDREN, CONSORTS } from '../state/moving'
import { full_name, is_child, type Person, same_person } from '../state/records'
import { type GardenMember, is_ready } from '../state/retreat'
import skin from './GYuanZhaohuiScreen.skin.xml'

/** One who lives in the palatial garden: she gets wine, leaves a present, and can be called home. */
export class GYuanZhaohuiScreen extends view(skin)<GardenMember> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [...BasicBgUI.TABLES, ...PalaceChooseUI.TABLES, 'api.GUANXI']

  /**
   * Falls back to the record that the screen was opened with when the proxy no longer lists her,
   * so drawing still has somebody to show.
   */
  private get member(): GardenMember {
    return retrv('GYuanProxy').role_arr.find((who) => same_person(who, this.adata)) ?? this.adata
  }

  override init_view(): void {
    const { choose, back_ui } = this
    choose.set_type(is_child(this.adata) ? CHILDREN : CONSORTS)
    choose.set_str(Tools.format(Lang.yxd44, full_name(this.adata)))
    this.wine_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.hjqj, name: '', add: true })
    const taps = [
      [back_ui.back_b, () => Tools.scene_change('GYuanScreen')],
      [this.recall_b, () => this.recall()],
      [this.wine_b, () => this.treat()],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    this.fresh_cview()
  }

  /** `data` has gone home: maybe not the one who is shown by now. */
  override fresh_cview(news?: { data: Person }): void {
    // News about somebody else passes on to the ordinary redraw.
    if (news && same_person(news.data, this.adata)) {
      Tools.float(Lang.yhy049)
      Tools.scene_change('GYuanScreen')
      return
    }
    const { member, wine_b, state_t } = this
    const { end_time: until, status } = member.shangjiu
    const ready = is_ready(member, Tools.s_time)
    const bg_src = Tools.get_bb_res('znbg', 2, member.avatar)
    const jjtype = is_child(member) ? 'cnhd' : 'fzxq'
    this.basicbg_ui.set_data({ bg_src, classname: 'GYuanZhaohuiScreen', c_mn: member, isbottom: false, jjtype })
    const [drinking, over] = Lang.retreat_wine
    // With wine, the countdown fills `{0}` and calls for a redraw at its end, which changes the
    // button. Without wine, `until: 0` shows the resting text at once.
    state_t.set_data(
      status
        ? { until, text: `${drinking} {0}`, over, done: () => this.fresh_cview() }
        : { until: 0, over: Lang.retreat_rest },
    )
    wine_b.label = status ? Lang.retreat_collect : Lang.retreat_wine_give
    // Dimmed while she is still drinking: a status with time left. Without a status the same
    // button gives wine and stays lit.
    wine_b.dimmed = status > 0 && !ready
    set_tishi(wine_b, ready)
  }

  /**
   * One button serves both steps, and the status decides: a cup already given is collected,
   * otherwise the gift pop-up opens for her.
   */
  private treat(): void {
    const { member } = this
    const { gongyuan_id, shangjiu } = member
    if (shangjiu.status) Tools.cs_data({ t: OZ_NETS.CS_GONGYUAN_HX, gongyuan_id })
    else Tools.pop_view('YXDGiftView', member)
  }

  /**
   * The palace is read at the tap, so it is the one selected at that moment.
   */
  private recall(): void {
    const { gongyuan_id } = this.member
    Tools.cs_data({ t: OZ_NETS.CS_GONGYUAN_ZHAOHUI, gongyuan_id, palace_id: this.choose.sel_palace })
  }
}
