import { jqpy } from '#core/names/gear'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { type Panel, Panels } from '#ui/growth/Panels'
import { type ActionData, ActionRender } from './ActionRender'
import skin from './CultivateAlert.skin.xml'

/** Labels of so many characters stand two in a row. */
const BRIEF = 2

/** What can be cultivated. One that is not owned may lack all but its id. */
export interface Cultivated {
  id: number
  star?: number
  talent_star?: number
  /** The kind of the hero or spirit who wears it. */
  mid?: number
}

interface Cultivation<T> {
  info: T
  /** What the arrows page through. */
  arr?: readonly T[]
  type?: jqpy
}

/** What a panel's `fresh_pop` is given. */
export interface Shown<T> {
  info: T
  type: jqpy
}

export interface CultivateLook {
  title: string
  name: string
  /** Below the name. */
  note: string
  picture: string
  quality: number
  /** The stars that there are. */
  top_star: number
  /** The keys of its panels, and their words. */
  tabs: readonly { type: string; txt: string }[]
  actions?: readonly ActionData[]
}

/** One thing that grows, above the panels of its lines. `side_list`, beside its picture, is a subclass's to fill. */
export abstract class CultivateAlert<T extends Cultivated> extends popup(skin)<Cultivation<T>> {
  protected abstract look(): CultivateLook
  protected abstract makers(): Readonly<Record<string, () => Panel<Shown<T>>>>

  private panels: Panels<string, Shown<T>> | undefined
  private arr: T[] = []
  private index = 0

  protected get info(): T {
    return this.arr[this.index] ?? this.adata.info
  }

  protected get type(): jqpy {
    return this.adata.type ?? jqpy.py
  }

  /** What is shown waits for no decision. */
  protected may_leave(): boolean {
    return true
  }

  /** The arrows step through these; the one that is shown stays. */
  protected page_through(arr: readonly T[]): void {
    const { id } = this.info
    this.arr = arr.some((each) => each.id === id) ? [...arr] : [this.info]
    this.index = this.arr.findIndex((each) => each.id === id)
  }

  override init_view_by_type(): void {
    this.page_through(this.adata.arr ?? [])
    this.panels = new Panels(this.ui_g, this.makers())
    this.action_list.renderer = ActionRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.may_leave() && this.close_self())
    this.oz_evter(this.left_b, 'touchTap', () => this.may_leave() && this.page(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.may_leave() && this.page(1))
    this.oz_evter(this.action_list, 'itemTap', ({ item }: ListEvent<ActionData>) => this.may_leave() && item?.act())
    this.oz_evter(this.tab_ui, 'changing', (event: ListEvent) => this.may_leave() || event.prevent())
    this.draw()
  }

  /** Something has changed. What is told of another thing than the shown one is only kept for paging. */
  override fresh_cview({ type = '', info }: { type?: string; info?: T } = {}): void {
    if (info) this.arr = this.arr.map((each) => (each.id === info.id ? info : each))
    if (info && info.id !== this.info.id) return
    this.draw()
    this.celebrate(type)
  }

  protected celebrate(type: string): void {
    if (type === 'sx') play_then(this, { name: 'shengxing', on: this.figure_g }, () => this.draw())
  }

  protected draw(): void {
    const { info, type, index, arr } = this
    const { title, name, note, picture, quality, top_star, tabs, actions = [] } = this.look()
    this.back_ui.btitle = title
    this.name_t.text = name
    this.note_t.text = note
    this.item_p.source = picture
    this.stars.init_multiui(
      Tools.get_xw_star_style({ talent_star: info.talent_star ?? 0 }, { num: info.star ?? top_star, total: top_star }),
    )
    this.wearer.visible = !!info.mid
    if (info.mid) this.wearer.set_unit(info.mid, quality)
    const { layout } = this.action_list
    if (layout instanceof TileLayout) layout.columns = actions.some(({ label }) => label.length > BRIEF) ? 1 : 2
    this.action_list.data = actions
    this.left_b.visible = index > 0
    this.right_b.visible = index < arr.length - 1
    this.tab_ui.set_list({ data: tabs, width: 124 }, () => this.draw())
    this.panels?.show(String(this.tab_ui.type), { info, type })
  }

  private page(by: number): void {
    this.index += by
    this.draw()
  }
}
