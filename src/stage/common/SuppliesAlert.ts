/*
 * Lets the player pick one hero and a number of each supply, and hands both to `check` of the
 * subclass. Taps change only `hero_id` or `chosen`, and `draw` then rebuilds both lists from them.
 * When supplies have been given, `fresh_cview` is called with what was given: it starts the choice
 * anew and lets the hero's bars blink.
 */
import { hero_name } from '#core/battle/lookup'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { restores, type Supply } from '../state/tower_rules'
import skin from './SuppliesAlert.skin.xml'
import { TeamHeroHpRender, type TowerCardData } from './TeamHeroHpRender'

/** So many of each supply, by item. */
export type Supplying = Readonly<Record<string, number>>

interface Supplied {
  type: 'buji'
  hero_id: number
  supply_id: Supplying
}

const CELL = { chicun: 84, width: 110, di_size: 20 }

/** Whom she gives what. A tap on a supply takes one more of it, as many as there are; then it begins anew. */
export abstract class SuppliesAlert<P = undefined> extends popup(skin)<P> {
  /** Who is chosen. */
  protected hero_id = 0
  /**
   * Counts by item id. They stay when another hero is chosen.
   */
  private chosen: Record<number, number> = {}
  /** When she has none. */
  protected readonly none: string = Lang.tower_no_supplies

  /** Those who can be supplied. */
  protected abstract cards(): readonly TowerCardData[]
  /** By item. */
  protected abstract supplies(): ReadonlyMap<number, Supply>
  /** Asks whether she is sure. */
  protected abstract check(id: number, supply_id: Supplying): void

  override init_view_by_type(): void {
    this.hero_list.renderer = TeamHeroHpRender
    this.supply_list.renderer = GNumRender
    this.oz_evter(this.hero_list, 'itemTap', ({ item }: ListEvent<TowerCardData>) => this.choose(item?.id))
    this.oz_evter(this.supply_list, 'itemTap', ({ item }: ListEvent<ItemCellData>) => this.add(Number(item?.id)))
    this.oz_evter(this.use_b, 'touchTap', this.use)
    this.fresh_cview()
  }

  override fresh_cview(supplied?: Supplied): void {
    // Emptied before drawing, or the old counts would stand beside a stock that has already
    // shrunk.
    if (supplied) this.chosen = {}
    this.draw()
    if (!supplied) return
    // Looked up after `draw`, which has just set the list's data: the place in that data is also
    // the place of the card.
    const place = (this.hero_list.data as readonly TowerCardData[]).findIndex(({ id }) => id === supplied.hero_id)
    const card = this.hero_list.element(place)
    const rows = Object.keys(supplied.supply_id).flatMap((id) => this.supplies().get(Number(id)) ?? [])
    // Only the first entry's key is used: "hp_prc|30" makes the bar of hp_prc blink.
    for (const row of rows.filter(restores))
      if (card instanceof TeamHeroHpRender) card.show_effect(row.supply.split('|')[0] ?? '')
  }

  private draw(): void {
    const { hero_id, chosen } = this
    const cards = this.cards().map((card) => ({ ...card, team_xz: card.id === hero_id }))
    this.hero_list.data = cards
    // Supplies that she has none of are left out.
    const owned = [...this.supplies().keys()].filter((id) => Tools.get_item_num(id))
    this.supply_list.data = owned.map((id) => ({
      type: itemtype.ITEM,
      id,
      ...CELL,
      no_tip: true,
      no_num: true,
      show_str: true,
      str: `${chosen[id] ?? 0} / ${Tools.get_item_num(id)}`,
    }))
    this.none_t.visible = !owned.length
    this.none_t.text = this.none
    this.chosen_t.text = hero_name(cards.find(({ id }) => id === hero_id)?.mid ?? 0)
  }

  private choose(id = 0): void {
    this.hero_id = id
    this.draw()
  }

  private add(id: number): void {
    // A tap without an item arrives as NaN and ends here.
    if (!id) return
    // With 3 owned the count runs 0, 1, 2, 3 and then (3 + 1) % 4 = 0.
    this.chosen[id] = ((this.chosen[id] ?? 0) + 1) % (Tools.get_item_num(id) + 1)
    this.draw()
  }

  private use(): void {
    // A supply tapped round to 0 is still in `chosen`; it must not be sent. From 5: 0 and 6: 2
    // only 6: 2 is left.
    const supply_id = Object.fromEntries(Object.entries(this.chosen).filter(([, count]) => count))
    if (Object.keys(supply_id).length) this.check(this.hero_id, supply_id)
    else Tools.float(Lang.tower_supply_hint)
  }
}
