/*
 * Fills a row that tells where a thing can be had, and hands the row's data to go when the button
 * is tapped. oz_dataChanged writes texts, picture and button for any kind of way; for a stage,
 * fresh_fuben_g then replaces the line, the grey state and, if the stage is open, the label.
 */
import { find_proxy } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { write_line } from '../text/write_line'
import skin from './HunpoGetWayRender.skin.xml'
import { type GetWayRow, stage_open, why_shut } from './sources'
import { way_name } from './way_name'
import { box_of, go } from './ways'

/** A way to a thing, and the button that leads there. A stage can be swept from here. */
export class HunpoGetWayRender extends row(skin)<GetWayRow> {
  override init_render(): void {
    this.oz_evter(this.fun_b, 'touchTap', () => this.data && go(this.data))
  }

  override oz_dataChanged(): void {
    const { data, fun_b } = this
    if (!data) return
    const box = box_of(data)
    const owned = box ? Tools.get_item_num(box) : 0
    const shut = why_shut(data)
    this.desc_t.text = way_name(data)
    // The reason why the way is shut wins over the owned count; with neither, the text is empty.
    write_line(this.name_t, shut ?? (owned ? `${Lang.p0123}${owned}` : ''))
    this.face_p.source = owned ? 'row-on_png' : 'row_png'
    fun_b.label = box && owned ? Lang.getway_use : Lang.xlsl15
    oz_grayfy(fun_b, !shut)
    // Has to come last, as it overwrites for a stage what was set above.
    this.fresh_fuben_g()
  }

  /** Draws what a stage costs, and how often the button sweeps it. */
  fresh_fuben_g(): void {
    const { data, fun_b } = this
    if (data?.way !== get_way.fb) return
    const stage = ApiTool.getStageNode({ id: Number(data.ext) })
    const open = stage_open(data.ext)
    const stages = find_proxy('FubenProxy')
    const chapter = Tools.format(Lang.fb001, stage?.ChapterID)
    const cost = `${Lang.tili} ${stage?.VitalityCost ?? 0}/${Lang.ci}`
    write_line(this.name_t, `${chapter}${open ? `  ${cost}` : Lang.getway_list[2]}`)
    // An sdtype of 1 puts 1 into the label, any other value 10; without FubenProxy or with a shut
    // stage the earlier label stays.
    if (stages && open) fun_b.label = Tools.format(Lang.fb025, stages.sdtype === 1 ? 1 : 10)
    oz_grayfy(fun_b, open)
  }
}
