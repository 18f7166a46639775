/*
 * Draws one event of the palace's log and acts on its two buttons. When the row gets its data,
 * `read_event()` turns the event into `told`, which holds the written line, the kinds of the
 * buttons and where the event leads. The picture and both buttons are drawn from it, and a later
 * tap reads it again. A tap either decides a request, after asking for confirmation, or follows
 * the event to the person or place concerned.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { revenge } from '#ui/hub/buildings'
import { head_of } from '../common/heads'
import { kept } from '../common/kept'
import { type PalaceEvent, REDEMPTION, read_event } from '../state/event_lines'
import { BY_ID } from '../state/household/Quarters'
import { tell_busy } from '../state/tell_busy'
import skin from './ShiJianRender2.skin.xml'

/** Kinds of buttons; every other follows the event to its person. */
const ACCEPT = 1
const REFUSE = 2
/** Another family asks for a child. What else she answers is a gift for one who is promised. */
const PROPOSAL = 3
/** Its portrait may be a picture's address. */
const PORTRAYED = 8

/** An event of the log. */
export class ShiJianRender2 extends row(skin)<PalaceEvent> {
  /**
   * The reading of the current event; undefined when the row is empty or the event cannot be read,
   * and then neither picture nor button does anything.
   */
  private told: ReturnType<typeof read_event>

  /**
   * The kind is looked up at the tap and not bound here, because the row may be given another
   * event later.
   */
  override init_render(): void {
    this.oz_evter(this.first_b, 'touchTap', () => this.btn_click(this.told?.phrase.shijian1))
    this.oz_evter(this.second_b, 'touchTap', () => this.btn_click(this.told?.phrase.shijian2))
  }

  override oz_dataChanged(): void {
    this.told = this.data ? read_event(this.data) : undefined
    const { shijian1 = 0, shijian2 = 0 } = this.told?.phrase ?? {}
    this.line_t.textFlow = this.told?.line ?? ''
    this.fresh_tx()
    // Kind 0 means no button. The same number picks its label from the list of texts.
    this.first_b.present = shijian1 > 0
    this.first_b.label = Lang.shijian001[shijian1]
    this.second_b.present = shijian2 > 0
    this.second_b.label = Lang.shijian001[shijian2]
  }

  /** A player's head, or the portrait of a consort or child. */
  private fresh_tx(): void {
    const { data: event, told, tx_ui, head_p } = this
    tx_ui.visible = false
    // Both pictures are cleared first, so that a row given another event never keeps the former
    // one's.
    head_p.source = ''
    if (!event || !told) return
    const { msg_id, ren_lian_url, childData, mid, id } = event
    const { tx_type } = told.phrase
    if (Number(msg_id) === PORTRAYED && !childData) head_p.source = ren_lian_url || head_of({ mid })
    else if (tx_type === 'self' || tx_type === 'enemy') {
      tx_ui.visible = true
      // The head is the player's own for `self` and the other's for `enemy`.
      tx_ui.set_data(tx_type === 'self' ? retrv('GameProxy').user_avatar : told.avatar)
    } else head_p.source = head_of({ avatar: told.avatar, mid: mid ?? id })
  }

  /**
   * The kind of the button goes first: accepting and refusing never look at `check`. Any other
   * kind follows the event by its `check`, and where that names no known place, the other player's
   * information is asked for.
   */
  private btn_click(kind?: number): void {
    const { data: event, told } = this
    if (!event || !told) return
    if (kind === ACCEPT || kind === REFUSE) this.decide(event, kind === ACCEPT)
    else if (told.check === 'lueduo') go({ ...revenge, module: MODULE_NAME.lduo })
    else if (told.check === 'hzs')
      go({ to: 'HzHudongScreen', enter: () => retrv('PalaceProxy').jump_hzs_lg({ type: BY_ID, id: event.id }) })
    else if (told.check === 'yxd') this.to_consort(event)
    else
      go({
        to: OZ_NETS.CS_PLAYER_INFO,
        // The view is opened by the reply, so entering means sending the request.
        enter: () => Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: told.to_id ?? 0 }),
      })
  }

  private decide(event: PalaceEvent, agree: boolean): void {
    // Somebody else's child may be proposed to her as well: whether it still is, the server knows.
    const { text: busy } = kept(retrv('PalaceProxy').get_hz1_by_id(event.id))
    // Only accepting a proposal is held back by a busy child; refusing one, or answering any other
    // request, goes on.
    if (agree && busy && Number(event.msg_id) === PROPOSAL) return void tell_busy(busy)
    const is_child_of_theirs = Number(event.msg_id) === REDEMPTION
    const [accept, refuse] = is_child_of_theirs
      ? [Lang.event_hand_back, Lang.event_keep]
      : [Lang.event_accept, Lang.event_refuse]
    // Giving back a child has its own message; proposals and gifts share the other.
    const t = is_child_of_theirs ? OZ_NETS.CS_SHUHUI_DEAL : OZ_NETS.CS_SHIJIAN_LY_DEAL
    // The event is remembered in the proxy before the question is put, since the request itself
    // carries only `a_id`. `ShiJianScreen` clears it when she leaves by its back button.
    retrv('PalaceProxy').sjian_ly_info = event
    Tools.ask_first(
      Tools.format(agree ? accept : refuse, event.to_name, event.name),
      { t, a_id: event.a_id, agree: Number(agree) },
      { danger: true },
    )
  }

  private to_consort({ mid, id }: PalaceEvent): void {
    const pproxy = retrv('PalaceProxy')
    const consort = pproxy.get_curr_mn_bymid(mid ?? id)
    // The log may name a consort who is no longer there; the player is told so and stays on the
    // page.
    if (!consort) return void Tools.float(Lang.event_gone)
    // Palace and consort are selected before the scene changes, as the change itself carries
    // neither.
    pproxy.palace_id = consort.palace_id
    pproxy.set_curr_mn(consort.id)
    Tools.scene_change('YXDQueen')
  }
}
