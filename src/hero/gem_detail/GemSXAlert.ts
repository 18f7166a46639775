import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { is_raised, unfit_because } from '#hero/state/gems/fodder'
import type { GemRecord } from '#hero/state/gems/record'
import { popup } from '#ui/base/view'
import skin from './GemSXAlert.skin.xml'

interface Fodder {
  /** Those of its kind, also if they can't be spent as they are. */
  gem_arr: readonly GemRecord[]
  /** An item that takes the place of a gem, and how many she may choose. */
  stand_in: { id: number; num: number }
  max: number
  done(ids: readonly number[]): void
}

/** Chooses the gems that go for a star. The oldest choice makes way for one too many. */
export class GemSXAlert extends popup(skin)<Fodder> {
  private select_arr: readonly number[] = []

  override init_view_by_type(): void {
    this.paged.list.renderer = GemRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.confirm())
    this.draw()
  }

  private draw(): void {
    const { gem_arr, stand_in, max } = this.adata
    const items = Array.from({ length: stand_in.num }, (_, place): GemCell & { id: number } => ({
      id: -1 - place,
      thing: { type: itemtype.ITEM, id: stand_in.id },
      word: Tools.get_item_name(itemtype.ITEM, stand_in.id),
    }))
    const gems = gem_arr
      .toSorted((a, b) => Number(!!unfit_because(a)) - Number(!!unfit_because(b)) || a.level - b.level)
      .map((gem) => ({ id: gem.id, gem, word: Tools.get_gem_name(gem.equip_gem), grey: !!unfit_because(gem) }))
    this.paged.set_data(
      [...gems, ...items].map((cell) => ({
        ...cell,
        chosen: this.select_arr.includes(cell.id),
        tapped: () => this.tapped(cell.id, cell.gem),
      })),
    )
    this.chosen_t.text = `${this.select_arr.length}/${max}`
  }

  /** What was raised goes only after a question. */
  private tapped(id: number, gem?: GemRecord): void {
    const toggle = (): void => {
      const others = this.select_arr.filter((each) => each !== id)
      this.select_arr = others.length < this.select_arr.length ? others : [...others, id].slice(-this.adata.max)
      this.draw()
    }
    const unfit = gem && unfit_because(gem)
    if (unfit) Tools.float(Lang[unfit])
    else if (!gem || this.select_arr.includes(id) || !is_raised(gem)) toggle()
    else Tools.ask_first(gem.stamp_level ? Lang.stamp09 : Lang.gemxq028, toggle)
  }

  private confirm(): void {
    if (this.select_arr.length < this.adata.max) {
      Tools.float(Lang.gemmix15)
      return
    }
    this.close_self()
    this.adata.done(this.select_arr)
  }
}
