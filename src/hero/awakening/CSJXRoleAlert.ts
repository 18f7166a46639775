import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './CSJXRoleAlert.skin.xml'
import { EnergyRender } from './EnergyRender'
import { form_portrait } from './shown_form'

interface FiguresParam {
  /** By default the current hero. */
  hero?: { mid: number }
  type: number
  talent: number
  data?: object
  skin_id?: number
}

/** The bar without its edges, and the space between two parts. */
const BAR = 552
const GAP = 4

/** The two figures of a form, and the parts of its energy. */
export class CSJXRoleAlert extends popup(skin)<FiguresParam> {
  static override readonly oz_support = () => ['api.csjx_cig']

  override init_view_by_type(): void {
    const { hero = retrv('HeroProxy').get_chero_info(), type, talent } = this.adata
    const mid = hero?.mid ?? 0
    const parts = ApiTool.getAPINode('CSJX_TYPE', { type, talent })?.num ?? 1
    this.before_p.source = Tools.get_mn_res(mid, 'lh', 0)
    this.after_p.source = form_portrait(mid, type)
    this.form_t.text = Tools.get_cs_name(type)
    this.energy_t.text = Tools.format(Lang.awakening_energy, parts)
    this.energy_list.renderer = EnergyRender
    this.energy_list.data = Array<number>(parts).fill((BAR - GAP * (parts - 1)) / parts)
  }
}
