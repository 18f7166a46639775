import type { jiban_type } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { half_figure_of } from '../common/heads'
import { birth_quality } from '../state/odds'
import type { ConsortRecord } from '../state/records'
import skin from './JFengGiftAlert.skin.xml'

interface Thanks {
  type: jiban_type
  mn: ConsortRecord
  /** Her titles before and after a promotion; or her gift. */
  old_wf?: string
  new_wf?: string
  gift?: Cell
}

/** A consort with her new title, or with the gift that she brings. */
export class JFengGiftAlert extends popup(skin)<Thanks> {
  static override readonly oz_support = () => ['api.MEILIBIRTH']

  override init_view_by_type(): void {
    const { type, mn, old_wf, new_wf = '', gift } = this.adata
    const titles = [{ text: `${old_wf}　→　` }, { text: new_wf, style: { textColor: colors.red } }]
    this.alert_title_t.text = Lang.bond_kinds[type]
    this.figure_p.source = half_figure_of(mn)
    write_line(this.line_t, gift ? Lang.bond_gift : titles)
    write_line(this.odds_t, gift ? '' : [{ text: `${Lang.bond_odds}\n` }, ...birth_quality(mn)])
    this.things.present = !!gift
    this.things.set_data(gift)
  }
}
