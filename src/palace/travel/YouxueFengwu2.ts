import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { addressed } from '../state/address'
import { format_qianli_lv } from '../state/grades'
import { nation_of } from '../state/trips'
import { custom_adds } from './custom'
import skin from './YouxueFengwu.skin.xml'

/** What a journey has brought. */
export interface Homecoming {
  /** Her address, as journeys have it. */
  type: number
  id: number
  /** A custom that it has taught, or 0. */
  fengwu: number
}

/** The hall's page of nations. */
const NATIONS = 2

/** How far a journey has brought her, and the custom that it has taught. */
export class YouxueFengwu2<P = Homecoming> extends popup(skin)<P> {
  static override readonly S_NAME: string = 'YouxueFengwu2'
  static override readonly oz_support = () => ['api.travel_cig']

  protected get brought(): Partial<Homecoming> {
    return this.adata as Homecoming
  }

  override init_view_by_type(): void {
    const { type, id, fengwu = 0 } = this.brought
    const who = type && id ? addressed({ type, id }, 'growth') : undefined
    const grades = who && [who.blood_potential - 1, who.blood_potential].map((at) => format_qianli_lv(at)[1])
    this.alert_title_t.text = fengwu ? Lang.youxue025 : Lang.youxue024
    this.grade_t.present = !!grades
    this.grade_t.text = grades ? `${Lang.peiyang002}　${grades.join(' → ')}` : ''
    this.custom_g.present = fengwu > 0
    const { name = '', fengwu_name = '', fengwu_text = '' } = ApiTool.getAPINode('TRAVELTEXT', { id: fengwu }) ?? {}
    this.nation_p.source = Tools.get_nation_res('rect', nation_of(fengwu))
    this.nation_t.text = name
    this.name_t.text = fengwu_name
    this.text_t.text = fengwu_text
    this.adds_t.text = fengwu ? custom_adds(fengwu) : ''
    this.oz_evter(this.hall_b, 'touchTap', () => Tools.scene_change('CangJingGeScreen', { ctype: NATIONS }))
  }

  /** What the journey has added to the codex is told only now. */
  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHENGJIU_JINDU)
    Tools.fresh_view(undefined, 'HZhiTrainYXueUI')
  }
}
