/*
 * Shows the awards of one function and settles from two flags whether they can be claimed: `kaiqi`
 * must be true and `yling` false.
 */
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import { GenTipRender } from '#ui/cells/GenTipRender'
import type { BoardEntry } from './board'
import skin from './HuangBangAlert.skin.xml'

type BoardReward = AlertActions & Pick<BoardEntry, 'kaiqi' | 'yling'> & { awards: AwardEntry[] }

/** The reward for a function of the unlock board: to be claimed once it is open. */
export class HuangBangAlert extends popup(skin)<BoardReward> {
  override init_view_by_type(): void {
    const { awards, kaiqi, yling } = this.adata
    this.item_list.renderer = GenTipRender
    this.item_list.data = awards.map((award) => ({ ...award, has_get: yling }))
    this.ok_b.enabled = kaiqi && !yling
    // `yling` is asked first, so a claimed reward keeps its label whatever `kaiqi` says. The last
    // text is for what is not yet open.
    this.ok_b.label = yling ? Lang.hbang005 : kaiqi ? Lang.clothpet011 : Lang.hbang008[1]
  }
}
