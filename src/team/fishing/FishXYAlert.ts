/*
 * Shows which dragon balls the player owns and which prizes her wishes have brought, and sends a
 * wish. The lists are rebuilt from the item counts and TeamFishProxy on every refresh; what comes
 * by post is remembered here, in sent, because it arrives just as an argument of fresh_cview.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { DRAGON_BALLS } from '../state/fishing/rules'
import skin from './FishXYAlert.skin.xml'

const BALL = 74
const PRIZE = 106

/** The wishes that dragon balls grant, each once. */
export class FishXYAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.FISHAWARD']

  /** What her last wish has brought, if it comes by post. */
  private sent: readonly AwardEntry[] = []

  override init_view_by_type(): void {
    this.ball_list.renderer = GeneralRender
    this.prize_list.renderer = GeneralRender
    this.oz_evter(this.wish_b, 'touchTap', this.make_wish)
    this.oz_evter(this.address_b, 'touchTap', () => Tools.pop_view('FishAddressAlert'))
    this.fresh_cview()
  }

  /** With awards: a wish has brought them, and they come by post. */
  override fresh_cview(sent?: readonly Award[]): void {
    // A refresh without an argument keeps the earlier awards, so their message is not replaced by
    // the ball count. The copy gives arr2cost an array of its own, since the one passed in is
    // readonly.
    if (sent) this.sent = awards.arr2cost([...sent])
    const { qy_award_arr, waits_for_address } = retrv('TeamFishProxy')
    // Counts kinds, not pieces: five of the same ball still add 1, so duplicates do not bring the
    // wish closer.
    const owned = DRAGON_BALLS.filter((id) => Tools.get_item_num(id) > 0)
    this.ball_list.data = DRAGON_BALLS.map((id) => ({
      type: itemtype.ITEM,
      id,
      chicun: BALL,
      no_num: true,
      grayfy: !owned.includes(id),
    }))
    this.count_t.text = this.sent.length
      ? Tools.format(Lang.fish_wish_sent, name_things(this.sent))
      : Tools.format(Lang.fish_balls, owned.length, DRAGON_BALLS.length)
    // A row can hold several things; all of them take their mark from the row's id.
    this.prize_list.data = (ApiTool.getAPI('FISHAWARD') ?? []).flatMap(({ id, awards: prize }) =>
      awards.get_award(prize).map((thing) => ({ ...thing, chicun: PRIZE, has_get: qy_award_arr.includes(id) })),
    )
    this.wish_b.dimmed = owned.length < DRAGON_BALLS.length
    set_tishi(this.address_b, waits_for_address)
  }

  private make_wish(): void {
    Tools.cs_data({ t: OZ_NETS.CS_ZDDY_QY })
  }
}
