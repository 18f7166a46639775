import { find_proxy } from '#core/facade/proxies'
import { Sx_Type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { type Choice, choices_of, most_of } from './filters'
import skin from './ShaiXuanUI.skin.xml'

type Picked = (number | null)[]

/** Of these three only one filters at a time. */
const QUALITIES: readonly string[] = [Sx_Type.lypz_yh_ss, Sx_Type.lypz_xy_ss, Sx_Type.lypz_pt_ss]
/** Their choices begin at 0. */
const FROM_ZERO: readonly string[] = [Sx_Type.strengthen, Sx_Type.daishu]
/** Characters that fit into a quarter of the row. */
const ROOM = 3
/** Blood lines that last no longer have no generations to filter by. */
const SHORT = 2

const special = (): number[] => find_proxy('GameProxy')?.spec_xt ?? []
const is_short = (wh: number | null): wh is number =>
  wh !== null && Number(ApiTool.getAPINode('XUETONG', { wh })?.daishu) <= SHORT

/** One filter: its choices, and what is picked of them. */
export class ShaiXuanUI extends widget(skin)<string> {
  private static readonly shown = new Map<string, ShaiXuanUI>()

  /** Forgets what the bars beside that one have picked. */
  static clearOthers(key: string): void {
    for (const [other, bar] of ShaiXuanUI.shown) if (other !== key && QUALITIES.includes(other)) bar.clearSelection()
  }

  private choices: Choice[] = []
  private picked: Picked = [null]
  private most = 1
  private told: (() => void) | undefined

  override pre_init(): void {
    this.name = this.adata
    this.most = most_of(this.adata)
    this.choices = choices_of(this.adata)
    ShaiXuanUI.shown.set(this.adata, this)
    const longest = Math.max(...this.choices.map(({ txt }) => txt.length))
    Object.assign(this.sel_list.layout ?? {}, { columns: longest > ROOM ? 3 : 4 })
    this.sel_list.multiple = true
    this.sel_list.data = this.choices
    this.oz_evter(this.sel_list, 'itemTap', (event) => this.tapped((event as ListEvent).itemIndex))
    this.draw()
  }

  override on_remove(): void {
    if (ShaiXuanUI.shown.get(this.adata) === this) ShaiXuanUI.shown.delete(this.adata)
  }

  set_max(most: number): void {
    this.most = most
  }

  setOnSelect(told: () => void, owner?: unknown): void {
    this.told = told.bind(owner)
  }

  /** Key of the answer, and the picked ids: [null] for all. */
  get sel_index(): [key: string, picked: Picked] {
    return [this.adata.includes(Sx_Type.px) ? Sx_Type.px : this.adata, this.picked]
  }

  /** What is picked, and its places: to keep for the next time. */
  get sel_indices(): [picked: Picked, places: readonly number[]] {
    return [this.picked, this.picked.map((id) => this.choices.findIndex((choice) => this.id_of(choice) === id))]
  }

  set sel_indices([picked]: [picked: Picked, places?: readonly number[]]) {
    this.picked = picked.length ? [...picked] : [null]
    this.when_ready(() => this.draw())
  }

  clearSelection(): void {
    this.sel_indices = [[null]]
  }

  private id_of({ id }: Choice): number | null {
    return id !== null && FROM_ZERO.includes(this.adata) ? id - 1 : id
  }

  private tapped(place: number): void {
    const choice = this.choices[place]
    if (!choice) return
    const locked = this.adata === Sx_Type.daishu && special().length > 0
    this.picked = locked ? [null] : this.toggled(this.id_of(choice))
    this.draw()
    if (QUALITIES.includes(this.adata) && this.picked[0] !== null) ShaiXuanUI.clearOthers(this.adata)
    this.told?.()
  }

  /** The oldest choice makes room for one too many. */
  private toggled(id: number | null): Picked {
    if (id === null) return [null]
    const others = this.picked.filter((other) => other !== null && other !== id)
    if (!this.picked.includes(id)) return [...others, id].slice(-this.most)
    return this.most === 1 ? [id] : others.length ? others : [null]
  }

  /** Remembers picked blood lines without generations; the pop-up hears when there are some, and when none are left. */
  private note_special(): void {
    const player = find_proxy('GameProxy')
    if (!player) return
    const before = special()
    const after = this.picked.filter(is_short)
    player.spec_xt = after
    if (!before.length !== !after.length) Tools.fresh_view(undefined, 'ShaiXuanAlert')
  }

  private draw(): void {
    this.sel_list.selectedIndices = this.sel_indices[1]
    if (this.adata === Sx_Type.cultural) this.note_special()
  }
}
