/*
 * Adds a sign-up button to the window of conditions. Its caption, note and dimming all follow from
 * signed, which is read from UnionProxy each time, so a redraw after the server's answer is enough
 * to change them.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { guild_war } from '../state/seasons/wars'
import { SignUpAlert } from './SignUpAlert'

/** Who leads a guild signs it up. */
export class UnionPVPApplyAlert extends SignUpAlert {
  static override readonly S_NAME = 'UnionPVPApplyAlert'
  protected readonly usual = guild_war.hysz

  private get signed(): boolean {
    return !!retrv('UnionProxy').guild_war(this.act).signed_up
  }

  protected override note(): string | TextRun[] {
    return this.signed ? Lang.uniontrail104 : Tools.setKeywordColor2(Lang.uniontrail119, [colors.red])
  }

  protected override caption(): string {
    return this.signed ? Lang.uniontrail106 : Lang.uniontrail105
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.oz_evter(this.fun_b, 'touchTap', this.sign)
  }

  override fresh_cview(): void {
    super.fresh_cview()
    // Dimmed after the base has drawn the button. It still takes taps, which sign answers.
    this.fun_b.dimmed = this.signed
  }

  private sign(): void {
    // A guild already signed up gets a message and no second request.
    if (this.signed) Tools.float(Lang.uniontrail104)
    else Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_APPLY, act_id: this.act })
  }
}
