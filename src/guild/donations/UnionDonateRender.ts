/*
 * Draws one way of donating to a track and sends that donation when its button is tapped. The
 * row's data pairs a track number with a donation: drawing needs only the donation, while the tap
 * reads both again to build the request. UnionProxy decides at the moment of the tap whether the
 * request goes out at once, after a question or not at all.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { type Donation, GUILD_LEVEL, MEMBER_CAP, OFFICE_SEATS } from '../state/tracks'
import skin from './UnionDonateRender.skin.xml'

const union = () => retrv('UnionProxy')
const FIRST_TRACKS = [GUILD_LEVEL, MEMBER_CAP, OFFICE_SEATS]

export class UnionDonateRender extends row(skin)<{ track: number; donation: Donation }> {
  override init_render(): void {
    this.oz_evter(this.give_b, 'touchTap', this.give)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { cost, gain } = this.data.donation
    const { type, id, num } = cost
    const owned = Tools.get_item_num(id, type)
    this.icon_p.source = Tools.get_item_res(type, id)
    this.cost_t.text = `${Tools.get_item_name(type, id)} ${amount_text(num)}`
    // Any cost that is not an ITEM gets an empty text here, though its shortage still turns the
    // cost red.
    this.owned_t.text = type === itemtype.ITEM ? Tools.format(Lang.guild_owned, amount_text(owned)) : ''
    this.cost_t.textColor = owned < num ? colors.red : colors.ink
    this.gain_t.text = Tools.format(Lang.guild_gain, gain)
  }

  private give(): void {
    if (!this.data) return
    const { track, donation } = this.data
    const { kind, num } = donation
    // The key num is left out when the donation has none or 0; with 10 the request carries num:
    // 10.
    const request = { t: OZ_NETS.CS_UNION_DONATE, type: track, juanx: kind, ...(num && { num }) } as const
    // A track at its top asks first only while one of FIRST_TRACKS can still grow. Once those are
    // at their top too, there is nothing better to point her to and the request is sent directly.
    if (!union().donations_left) Tools.float(Lang.jz252)
    else if (union().track_tops(track) && !FIRST_TRACKS.every((each) => union().track_tops(each)))
      Tools.ask_first(Lang.jz223, request)
    else Tools.cs_data(request)
  }
}
