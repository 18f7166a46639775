/*
 * Shows one row of CATAWARD at a time, with the cat's trust measured against it. The popup itself
 * holds just `place`; how far each award has come is worked out from the proxy whenever
 * `standings` is read. The arrows move `place` and repaint, and the claim button sends a request
 * that names the row's id.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { claim_of, is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { trust_of } from '../state/cat/rules'
import skin from './MmwyQMDAwardAlert.skin.xml'

/** What the cat's trust brings. It opens at the first award that she has not claimed. */
export class MmwyQMDAwardAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.cat_sig']

  private place = 0

  override init_view_by_type(): void {
    const open = this.standings.findIndex(({ done }) => !done)
    // With the first two of five awards claimed, `place` is 2. When all are claimed, findIndex
    // gives -1 and the last row is shown.
    this.place = open < 0 ? this.standings.length - 1 : open
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.oz_evter(this.claim_b, 'touchTap', this.claim)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Takes the standings once, since each read of the getter maps the whole table again.
    const { place, standings } = this
    const row = ApiTool.getAPI('CATAWARD')[place]
    const standing = standings[place]
    if (!row || !standing) return
    const { now = 0, need = 0 } = standing
    const state = claim_of(standing)
    this.trust_t.text = Tools.format(Lang.mmwy014, now, need)
    this.bar.max = need
    this.bar.value = Math.min(now, need)
    this.hint_t.textFlow = now < need ? Tools.setStrColor(Lang.mmwy019, [need - now]) : Lang.mmwy_reached
    this.awards.set_data(awards.get_award(row.award, '#', '|'))
    // Hiding the arrows at both ends is what keeps `place` within the table, because `turn` adds
    // its step without a check.
    this.left_b.visible = place > 0
    this.right_b.visible = place < standings.length - 1
    set_tishi(this.left_b, standings.slice(0, place).some(is_ready))
    set_tishi(this.right_b, standings.slice(place + 1).some(is_ready))
    this.claim_b.label = Lang.tylistbtn1[state === 'done' ? 2 : 0]
    this.claim_b.dimmed = state !== 'ready'
  }

  private get standings() {
    const { cat_data, cat_claimed } = retrv('ActyProxy')
    return ApiTool.getAPI('CATAWARD').map((row) => trust_of(row, cat_data, cat_claimed))
  }

  private turn(by: number): void {
    this.place += by
    this.fresh_cview()
  }

  private claim(): void {
    const standing = this.standings[this.place]
    const key_id = ApiTool.getAPI('CATAWARD')[this.place]?.id
    // A claimed award ends here in silence; one that is not ready yet gets a floating hint below.
    if (!standing || !key_id || standing.done) return
    if (is_ready(standing)) Tools.cs_data({ t: OZ_NETS.CS_ACTY_MMWY_AWARD, key_id })
    else Tools.float(Lang.mmwy020)
  }
}
