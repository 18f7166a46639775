/*
 * Lets the player fill the slots of one gem recipe: the slots on one side, the gems that fit the
 * current slot on the other. The state here is last_rh, the current slot, and seen, the id of the
 * gem looked at; the choices themselves lie in HeroProxy under the recipe's id. Taps change one of
 * the two and call draw(), which works everything out again. Only pick_b changes a choice, through
 * confirm and select_gem. For a worn gem that path is interrupted by a request and resumed in
 * fresh_cview.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { gem_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { TextRun } from '#engine/text/look'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { holds_treasures, is_wing } from '#hero/state/gems/gem_lines'
import { gem_slots, gems_like, get_mfbook_type, mix_kind, type Recipe } from '#hero/state/gems/recipes'
import { type GemRecord, gem_record } from '#hero/state/gems/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './GemMixSelect.skin.xml'
import { GrowthRender, growth_of } from './GrowthRender'
import { get_sj_txt, missing_material } from './material_text'

/** Chooses a gem for each slot of a recipe. */
export class GemMixSelect extends popup(skin)<{ row: Recipe; idx: number }> {
  /**
   * Has to stay above ctype and slots, whose initialisers read it.
   */
  private readonly row = this.adata.row
  private readonly ctype = get_mfbook_type(this.row)
  private readonly slots = gem_slots(this.row)
  /**
   * Counted from 0, while the choices in HeroProxy are keyed from 1; each access to them adds 1.
   */
  private last_rh = this.adata.idx
  /** The candidate that is looked at. */
  private seen = 0

  override init_view_by_type(): void {
    this.slot_list.renderer = GemRender
    this.paged.list.renderer = GemRender
    this.growth_list.renderer = GrowthRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.gem && this.confirm(this.gem))
    this.draw()
    this.slot_list.onceShown(() => this.slot_list.scrollTo(this.last_rh))
  }

  /** A gem was taken off its hero, in order to be chosen. */
  override fresh_cview({ id }: { type?: 'down'; id?: number } = {}): void {
    // confirm left the id of the worn gem in seen before it asked. If that gem is the one taken
    // off, the choice is completed now; any other change just redraws.
    if (id && Number(id) === this.seen) this.select_gem(this.seen)
    else this.draw()
  }

  override on_remove(): void {
    super.on_remove()
    // select_gem redraws this popup alone, so the change is announced to the others on closing.
    state_changed()
  }

  private get chosen(): Readonly<Record<string, number>> {
    return retrv('HeroProxy').get_craft_select(this.row.id)
  }

  /** Free ones first, last those that hold treasures. What fills another slot is not offered. */
  private offered(slot: number): GemRecord[] {
    // The gem in this very slot stays on offer, or it could not be seen or cleared again. For slot
    // 0 the choice under key 1 is skipped.
    const others = Object.entries(this.chosen).flatMap(([other, id]) => (Number(other) === slot + 1 ? [] : id))
    // Sorted by treasures held, then worn, then the higher id first: free 12 and 15, worn 20 and
    // free 30 with a treasure come out as 15, 12, 20, 30.
    return gems_like(this.slots[slot] ?? {}, Object.values(retrv('HeroProxy').gem_info))
      .filter(({ id }) => !others.includes(id))
      .sort(
        (a, b) =>
          Number(holds_treasures(a)) - Number(holds_treasures(b)) || Number(!!a.mid) - Number(!!b.mid) || b.id - a.id,
      )
  }

  /**
   * The gem looked at, as long as it is still offered; otherwise the first on offer. An id of 0 in
   * seen therefore means the first.
   */
  private get gem(): GemRecord | undefined {
    const offered = this.offered(this.last_rh)
    return offered.find(({ id }) => id === this.seen) ?? offered[0]
  }

  private draw(): void {
    const { chosen, gem, last_rh } = this
    // Writes back the fallback of the getter, so that seen names the gem that is really shown, or
    // 0 if there is none.
    this.seen = gem?.id ?? 0
    this.slot_list.data = this.slots.map(({ equip_gem = 0 }, slot): GemCell => {
      const held = retrv('HeroProxy').gem_info[chosen[slot + 1] ?? 0]
      return {
        ...(held ? { gem: held } : equip_gem ? { thing: { type: itemtype.GEM, id: equip_gem } } : {}),
        word: Tools.get_gem_name(held?.equip_gem ?? equip_gem),
        framed: slot === last_rh,
        grey: !held,
        tapped: () => this.rh_click(slot),
      }
    })
    this.paged.set_data(
      this.offered(last_rh).map(
        (each): GemCell => ({
          gem: each,
          word: Tools.get_gem_name(each.equip_gem),
          framed: each === gem,
          grey: holds_treasures(each),
          // Merely looks at the gem; it is chosen by pick_b.
          tapped: () => {
            this.seen = each.id
            this.draw()
          },
        }),
      ),
    )
    this.con_t.textFlow = this.condition()
    // The button works as a switch: on the gem that already fills the slot it takes it out again,
    // see confirm.
    this.pick_b.label = gem && chosen[last_rh + 1] === gem.id ? Lang.gemmix22 : Lang.gemmix04
    this.fresh_attr(gem)
  }

  private fresh_attr(gem?: GemRecord): void {
    // In a recipe of wings only a material that is itself a wing passes on its growth. For another
    // gem the list stays empty and a text names the kind that would count.
    const heir = !!gem && (this.ctype !== mix_kind.wings || is_wing(gem))
    const wings = this.slots
      .map(({ equip_gem }) => equip_gem ?? 0)
      .find((id) => gem_record({ equip_gem: id })?.type === gem_type.wing)
    this.growth_list.data = heir ? growth_of(gem, this.ctype) : []
    this.none_t.text =
      gem && !heir
        ? Tools.format(Lang.gemmix43, Tools.get_gem_name(this.row.equip_gem_inlay_id), Tools.get_gem_name(wings ?? 0))
        : ''
  }

  private condition(): TextRun[] | string {
    const { ctype, slots } = this
    const shape = slots[this.last_rh] ?? {}
    const name = (id = 0): string => Tools.get_gem_name(id)
    // A wild recipe has a fixed text, one for wings names the kinds of all slots, and the rest
    // tell the growth and the kind needed in the current slot.
    const text =
      ctype === mix_kind.wild
        ? Lang.gemmix37
        : ctype === mix_kind.wings
          ? Tools.format(Lang.gemmix41, slots.map(({ equip_gem }) => name(equip_gem)).join('、'))
          : Tools.format(Lang.gemmix02, get_sj_txt(shape), name(shape.equip_gem))
    return Tools.setKeywordColor2(text, [colors.red])
  }

  private rh_click(slot: number): void {
    const shape = this.slots[slot]
    if (!shape) return
    // The current slot is kept if nothing fits the one tapped, so an empty list of gems is not
    // opened.
    if (!this.offered(slot).length) {
      Tools.float(missing_material(shape, this.ctype))
      return
    }
    this.last_rh = slot
    this.seen = this.chosen[slot + 1] ?? 0
    this.draw()
  }

  /** One that a hero wears is taken off first. */
  private confirm(gem: GemRecord): void {
    const { id, mid } = gem
    // Tested before mid: a worn gem that holds treasures is refused at once, without asking to
    // take it off for nothing.
    if (holds_treasures(gem)) {
      Tools.float(Lang.gem070)
      return
    }
    if (!mid) {
      this.select_gem(id === this.chosen[this.last_rh + 1] ? 0 : id)
      return
    }
    // Remembered for fresh_cview, which chooses the gem after it has come off. The slot is not
    // filled here, since the player may still decline.
    this.seen = id
    Tools.ask_first(Tools.format(Lang.gemmix26, hero_name(mid)), { t: OZ_NETS.CS_GEM_DOWN, id })
  }

  private select_gem(id: number): void {
    retrv('HeroProxy').choose_material(this.row.id, this.last_rh + 1, id)
    this.draw()
  }
}
