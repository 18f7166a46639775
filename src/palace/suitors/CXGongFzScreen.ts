/*
 * Shows the person held in PalaceProxy.cur_cxgfz, with an offer to pay for or a choice of four
 * fates, whichever applies. The record is read again for each drawing and each tap, so a changed
 * name or a replaced person appears with the next fresh_cview. The mediator calls fresh_cview,
 * xpin_suc and toggle_controls when notices arrive.
 */
import { retrv } from '#core/facade/proxies'
import { silver } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { personal_title } from '#ui/text/personal_title'
import { BasicBgUI } from '../common/BasicBgUI'
import { as_child, as_consort, full_name, is_child } from '../state/records'
import skin from './CXGongFzScreen.skin.xml'
import { CXGongFzScreenMediator } from './CXGongFzScreenMediator'
import { gift_name, offer_of } from './offers'

/**
 * With nobody chosen this is an empty object, so fields can be read without a check.
 */
const shown = () => retrv('PalaceProxy').cur_cxgfz?.data ?? {}

/** She or the child, and what is seen behind them. */
function person() {
  const sent = shown()
  const who = is_child(sent) ? as_child(sent) : as_consort(sent)
  // Asked again of the converted record, which tells the compiler that zhuangtai and avatar are
  // there.
  const scene = is_child(who)
    ? Tools.get_bb_res('znbg', who.zhuangtai, who.avatar)
    : retrv('PalaceProxy').cal_fz_bg(who)
  return { who, scene }
}

/** What becomes of a captive, as CS_LUEDUO_CHZHFL names it. */
const FATES = { home_b: 1, ransom_b: 2, keep_b: 3, away_b: 4 } as const

/** Somebody of another palace. One who is proposed can be asked to stay; of a captive the empress decides. */
export class CXGongFzScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [...BasicBgUI.TABLES, 'api.PINLI']
  /**
   * The picture depends on the person, so cur_cxgfz has to be set before the pictures of this
   * screen are asked for.
   */
  static override readonly oz_pictures = () => [person().scene]

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_CHANGE))
    this.oz_evter(this.xpin_b, 'touchTap', this.xpin)
    // The keys are the names of the buttons in the skin: a tap on ransom_b sends type 2. The mid
    // is read at the tap, not when the listener is added.
    for (const [button, type] of Object.entries(FATES) as [keyof typeof FATES, number][])
      this.oz_evter(this[button], 'touchTap', () =>
        Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_CHZHFL, mid: Number(shown().mid), type }),
      )
    this.oz_mediator(CXGongFzScreenMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const offer = offer_of(shown().id)
    const { who: c_mn, scene: bg_src } = person()
    this.feizi.set_data({ bg_src, classname: 'CXGongFzScreen', c_mn, isbottom: false, jjtype: 'smfzxq' })
    personal_title(this.title_t, full_name(c_mn))
    this.offer_g.visible = Boolean(offer)
    // The presence of the field counts, not its value: a captive with qufu 0 is still a captive.
    this.fate_g.visible = 'qufu' in shown()
    // The texts are set even when offer_g is hidden, hence the fallbacks for a missing offer.
    this.gift_t.text = gift_name(offer?.pinli)
    this.cost_t.text = Tools.format(Lang.suitor_cost, offer?.price ?? 0)
  }

  private xpin(): void {
    const offer = offer_of(shown().id)
    if (!offer) return
    // The offer is found by the id of the person, but the request names it by its own cxg_id.
    Tools.ask_to_pay([silver(offer.price)], Tools.format(Lang.suitor_ask, offer.price, offer.feizi.name), {
      t: OZ_NETS.CS_BUY_FEIZI,
      id: offer.cxg_id,
      pinli: offer.pinli,
    })
  }

  /**
   * Follows what feizi is doing instead of flipping a state of its own, so a repeated notice
   * cannot put the two out of step.
   */
  toggle_controls(): void {
    this.hide_g.visible = !this.feizi.is_viewing
  }

  /**
   * Writes over the two texts in place and takes the button away, so the same offer cannot be
   * tapped again.
   */
  xpin_suc(): void {
    this.gift_t.text = Tools.format(Lang.suitor_joined, shown().name, Lang.yxdbt0[0])
    this.cost_t.text = Lang.suitor_paid
    this.xpin_b.visible = false
  }
}
