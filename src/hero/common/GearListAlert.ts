/*
 * Lists gear in a popup under two tabs, the owned pieces and those still lacking, drawn through
 * one paged list. Subclasses supply the entries, count and texts. A refresh sets up the tabs
 * before it picks one, because the entries to load depend on the kind read back from the selected
 * tab. Without an owned piece that tab is left out, so a tab's index does not tell its kind.
 */
import { OZ_MARK } from '#core/names/common'
import { NumMediator } from '#ui/base/NumMediator'
import { popup } from '#ui/base/view'
import skin from './GearListAlert.skin.xml'
import { type GearEntry, GearRender } from './GearRender'

/** By tab: of the pieces that she owns, and of the others. */
export interface GearListTexts {
  tabs: readonly string[]
  hints: readonly string[]
  empty: string
}

/**
 * Kinds count from 1, so kind - 1 finds the texts of a tab even when it is the only one.
 */
const OWNED = 1
const LACKING = 2
const MODULE_GUIDE = 20

const can_craft = ({ piece, now, need }: GearEntry): number => Number(!piece && now >= need)
const in_use = ({ piece, user }: GearEntry): number => (piece?.mid ? 2 : Number(!!user))
/**
 * Craftable entries come first, then those with the lowest in_use: 0 for free, 1 for one with a
 * user, 2 for worn. Ties go to the higher talent, then to the lower id, which keeps the order
 * stable between refreshes.
 */
const in_order = (a: GearEntry, b: GearEntry): number =>
  can_craft(b) - can_craft(a) || in_use(a) - in_use(b) || b.talent - a.talent || a.id - b.id

/** The pieces of a line to choose from: those that she owns, and those to craft. */
export abstract class GearListAlert<P> extends popup(skin)<P> {
  protected abstract get title(): string
  protected abstract texts(): GearListTexts
  /** How many pieces she owns. */
  protected abstract get count(): number
  protected abstract entries(owned: boolean): GearEntry[]

  override init_view_by_type(): void {
    this.paged.list.renderer = GearRender
    this.paged.empty = this.texts().empty
    this.oz_mediator(new NumMediator(this))
    this.fresh_cview()
    // An owned tab in front means that both are there, so index 1 is the lacking one.
    if (OZ_MARK.IN_GUIDE === MODULE_GUIDE && this.tab_ui.type === OWNED) this.show_tab(1)
  }

  override fresh_cview({ type }: { type?: string } = {}): void {
    const { count, tab_ui } = this
    const craftable = this.entries(false).some(can_craft)
    const data = (count ? [OWNED, LACKING] : [LACKING]).map((kind) => ({
      type: kind,
      txt: this.texts().tabs[kind - 1] ?? '',
      ts: kind === LACKING && craftable,
    }))
    // With a count of 1 the owned tab stands at index 0, where the lacking tab is while nothing is
    // owned.
    const to_owned = type === 'jf' && (OZ_MARK.IN_GUIDE === MODULE_GUIDE || count === 1)
    this.alert_title_t.text = this.title
    tab_ui.set_list({ data, turns: [this.paged] }, (index) => this.show_tab(index))
    this.show_tab(to_owned ? 0 : tab_ui.selectedIndex)
  }

  /** She can craft other pieces now. */
  fresh_num(): void {
    this.fresh_cview()
  }

  private show_tab(index: number): void {
    // Has to come before the kind is read, which follows the selection.
    this.tab_ui.selectedIndex = index
    const kind = Number(this.tab_ui.type)
    // Sorts in place, so entries should return an array that may be reordered.
    const entries = this.entries(kind === OWNED).sort(in_order)
    this.paged.set_data(entries)
    this.hint_t.text = entries.length ? (this.texts().hints[kind - 1] ?? '') : ' '
  }
}
