import { AppConfig } from '#core/config/AppConfig'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Type } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Label } from '#engine/text/Label'
import { popup } from '#ui/base/view'
import { styled } from '#ui/theme/styled'
import { BARS, title_of } from '../text/filters'
import { ShaiXuanUI } from '../text/ShaiXuanUI'
import skin from './ShaiXuanAlert.skin.xml'

interface Filter {
  /** A member of Sx_Scene: which filters there are. */
  type: string
  /** What is listed has changed: it starts without a choice. */
  shaixuan_change?: unknown
}

type Chosen = ShaiXuanUI['sel_indices']

const AROUND = 420

/** Narrows down what a list shows. The choice goes to the view that opened it, by SX_TIAOJIAN. */
export class ShaiXuanAlert extends popup(skin)<Filter> {
  static override readonly oz_support = () => ['api.XUETONG', 'api.MEILIMAIN', 'api.PALACEMAIN']
  /** Set by who has left its list: the next filter starts without a choice. */
  static need_clear = false

  private static readonly last = new Map<string, ReadonlyMap<string, Chosen>>()

  private bars: ShaiXuanUI[] = []
  private opener = ''

  override init_view_by_type(): void {
    const { type = '', shaixuan_change } = this.adata ?? {}
    if (ShaiXuanAlert.need_clear) ShaiXuanAlert.last.clear()
    if (shaixuan_change) ShaiXuanAlert.last.delete(type)
    ShaiXuanAlert.need_clear = false
    this.opener =
      [...LayerManager.popedView.keys()].filter((name) => name !== this.name).at(-1) ?? AppConfig.CURR_SCENE_ID
    this.sco.maxHeight = this.height - AROUND
    const last = ShaiXuanAlert.last.get(type)
    this.bars = (BARS[type] ?? []).map((key) => this.add_bar(key, last?.get(key)))
    this.oz_evter(this.reset_b, 'touchTap', this.reset)
  }

  readonly by_name = true
  /** Blood lines were picked that have no generations, or are so no longer. */
  override fresh_cview(): void {
    for (const bar of this.bars) if (bar.adata === Sx_Type.daishu) bar.clearSelection()
  }

  override btn_click(event: TouchEvent): void {
    const { type = '' } = this.adata ?? {}
    const { bars, opener } = this
    this.close_self()
    if (event.currentTarget !== this.ok_b) return
    ShaiXuanAlert.last.set(type, new Map(bars.map((bar) => [bar.adata, bar.sel_indices])))
    Tools.notice(OZ_NOTICE.SX_TIAOJIAN, Object.fromEntries(bars.map((bar) => bar.sel_index)), opener)
  }

  private add_bar(key: string, chosen?: Chosen): ShaiXuanUI {
    this.bars_g.addChild(Object.assign(styled(new Label(), 'section'), { text: title_of(key) }))
    const bar = this.bars_g.addChild(new ShaiXuanUI(key))
    if (chosen) bar.sel_indices = chosen
    return bar
  }

  private reset(): void {
    for (const bar of this.bars) bar.clearSelection()
  }
}
