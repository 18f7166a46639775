/*
 * Shows the yield and the progress of one building above a banner that moves without end. The text
 * is filled once, on opening, whereas the banner runs in a loop of its own: `walk` starts a tween
 * that calls `walk` again, and `rest` interrupts it for a moment.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { building_row } from '../state/garden'
import skin from './YHYuanAlert.skin.xml'

/** ms for a pixel of the banner, and for how long she stops when she is tapped. */
const PACE = 10
const STOP = 1500

const banner_of = (id: number): string => `yhy_b_${id}_jpg`

/** What a building of the imperial garden yields, and who works there. */
export class YHYuanAlert extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.YHYUAN', 'api.YUHUAYUAN']
  static override readonly oz_pictures = (id: number) => [banner_of(id)]

  private resting = false

  override init_view_by_type(): void {
    const id = this.adata
    const garden = retrv('YhyProxy').get_gardon_by_type(id)
    const { name = '', desc = '' } = ApiTool.getAPINode('YHYUAN', { id }) ?? {}
    this.alert_title_t.text = name
    this.desc_t.text = desc
    this.oz_evter(this.workers_b, 'touchTap', () => Tools.scene_change('YHYuanYzpScreen', id))
    this.oz_evter(this.walker_p, 'touchTap', () => this.rest())
    for (const banner of [this.left_p, this.right_p]) banner.source = banner_of(id)
    // The strip moves beyond its frame, and the clip cuts off what sticks out.
    this.view_g.clip = { x: 0, y: 0, width: this.view_g.width, height: this.view_g.height }
    // Started before the check below, so that the banner also moves for a building without data.
    this.walk()
    const row = garden && building_row(garden)
    if (!garden || !row) return
    const { level, exp } = garden
    // `exp` in the table is a running total, so progress is counted from the end of the level
    // before. With 100 there, 250 here and 130 earned, it reads 30 of 150. Without a row before
    // this one it counts from 0.
    const begins = building_row({ building: id, level: level - 1 })?.exp ?? 0
    const is_top = !building_row({ building: id, level: level + 1 })
    this.level_t.text = `${Lang.dji} ${level}`
    const facts = [
      [Lang.yhy016, Tools.get_item_name(itemtype.ITEM, row.item_id)],
      [Lang.yhy014, row.ratio],
      [Lang.yhy015, row.max_num],
      [Lang.yhy022, is_top ? 0 : out_of(exp - begins, row.exp - begins)],
    ]
    this.fact_t.text = facts.map((fact) => fact.join('：')).join('\n')
  }

  /** The garden passes by, again and again. */
  private walk(): void {
    // At the end of its way the strip jumps back to 0; both pictures are the same. The time
    // follows the distance left: 640 pixels take 6400 ms, and after a stop at -200 the other 440
    // take 4400, so the pace stays even.
    const { strip_g } = this
    const { width } = this.left_p
    if (strip_g.x <= -width) strip_g.x = 0
    this.oz_tween(strip_g)
      .to({ x: -width }, (width + strip_g.x) * PACE)
      .call(() => this.walk())
  }

  private rest(): void {
    // Without this a second tap would set a second timer, and two loops would then move the same
    // strip.
    if (this.resting) return
    this.resting = true
    this.oz_remove_tween(this.strip_g)
    const go_on = (): void => {
      this.resting = false
      this.walk()
    }
    this.oz_time(go_on, this, STOP)
  }
}
