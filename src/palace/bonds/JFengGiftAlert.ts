import type { jiban_type } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { half_figure_of } from '../common/heads'
import { birth_quality } from '../state/odds'
import type { ConsortRecord } from '../state/records'
import skin from './JFengGiftAlert.skin.xml'

interface Thanks {
  type: jiban_type
  /** A hero who is no consort may get a skin too. */
  mn: ConsortRecord | undefined
  /** Her titles before and after a promotion; or her gift. */
  old_wf?: string
  new_wf?: string
  gift?: Cell
  /** A new skin. */
  reward?: number
}

/** A consort with her new title or skin, or with the gift that she brings. */
export class JFengGiftAlert extends popup(skin)<Thanks> {
  static override readonly oz_support = () => ['api.MEILIBIRTH', 'api.SKIN']

  override init_view_by_type(): void {
    const { type, mn, old_wf, new_wf = '', gift, reward } = this.adata
    const titles = [{ text: `${old_wf}　→　` }, { text: new_wf, style: { textColor: colors.red } }]
    this.alert_title_t.text = Lang.bond_kinds[type]
    if (reward) this.show_skin(reward)
    if (reward || !mn) return
    this.figure_p.source = half_figure_of(mn)
    write_line(this.line_t, gift ? Lang.bond_gift : titles)
    write_line(this.odds_t, gift ? '' : [{ text: `${Lang.bond_odds}\n` }, ...birth_quality(mn)])
    this.things.present = !!gift
    this.things.set_data(gift)
  }

  private show_skin(id: number): void {
    const { hero_id = 0, skin_name = '' } = ApiTool.getAPINode('SKIN', { id }) ?? {}
    this.figure_p.source = Tools.get_mn_res(hero_id, 'dh', id)
    this.line_t.text = skin_name
    this.odds_t.present = this.things.present = false
  }
}
