/*
 * Lets the player pick people for a building and weighs them against the experience that it still
 * lacks. Each change of the picks goes through `summary`, which adds up their worth and keeps in
 * `enough` whether it suffices; `note` reads that for the text on each card. `confirm` asks once
 * more before the request is sent.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import type { Picking } from '../common/CardPicker'
import { type Card, FeiziRender } from '../common/FeiziRender'
import { EVERYTHING } from '../common/kept'
import { MoverPicker } from '../common/MoverPicker'
import { may_garden } from '../state/absence'
import { address_of } from '../state/address'
import { diligence, exp_missing, why_too_good } from '../state/garden'

const notice = (param: string): void => Tools.pop_view('AlertView', { param, btn_n: 1 })

/** Who is sent to work in a building of the imperial garden. */
export class YHYuanZpAlert extends MoverPicker<number> {
  static override readonly S_NAME = 'YHYuanZpAlert'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.HY_DISTRICT', 'api.SONFLOWER']

  /**
   * Written by `summary` and read by `note`, so the cards are right only if they are drawn after
   * the sum.
   */
  private enough = false

  override init_view_by_type(): void {
    super.init_view_by_type()
    // Nothing is missing any more, and she is told so at once; the picker opens all the same.
    if (this.need <= 0) notice(Lang.yhy036)
  }

  private get need(): number {
    const { exp = 0 } = retrv('YhyProxy').get_gardon_by_type(this.adata) ?? {}
    return exp_missing(this.adata, exp)
  }

  protected picking(): Picking {
    return {
      title: Lang.yhy007,
      tabs: this.tabs,
      filter: { scene: Sx_Scene.yhy, busy: EVERYTHING },
      most: Number.POSITIVE_INFINITY,
      empty: Lang.yhy001,
      none: Lang.garden_picker,
    }
  }

  protected may_go = may_garden

  protected override reason(who: Card): string | undefined {
    // The general reasons come first. Being too good for this work is given only where there is no
    // other.
    const lost = why_too_good(who)
    return super.reason(who) ?? (lost && Lang[lost])
  }

  protected override note(who: Card): string {
    const { exp, favoured } = diligence(who, this.adata)
    if (this.need <= 0 || this.enough) return Lang.yhy037
    return Tools.format(favoured ? Lang.garden_worth_favoured : Lang.garden_worth, exp)
  }

  protected override summary(picked: Card[]): string {
    // `enough` is taken here before it is set anew, so the notice comes only when the line is
    // crossed. With 10 needed, picks worth 6 say nothing, 12 bring the notice, and 15 don't repeat
    // it. Going back to 6 clears the flag, and the next crossing tells her again.
    const { need, enough } = this
    const gain = picked.reduce((sum, who) => sum + diligence(who, this.adata).exp, 0)
    this.enough = need > 0 && gain >= need
    if (this.enough && !enough) notice(Lang.yhy038)
    return Tools.format(Lang.garden_exp, gain, Math.max(0, need - gain))
  }

  protected confirm(picked: Card[]): void {
    // The ids travel as one string, such as `12|15`.
    const ids = picked.map((who) => address_of(who, 'dispatch').id)
    const question = Tools.setKeywordColor2(Lang.yhy010, [colors.vermilion, colors.green, colors.vermilion])
    Tools.ask_first(
      question,
      { t: OZ_NETS.CS_YHYUAN_PQ, building: this.adata, zinv_id: ids.join('|') },
      { setquxiao: Lang.yhy011 },
    )
  }
}
