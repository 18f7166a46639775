/*
 * Shows one recipe at a time, its materials in a ring around the result, and starts the composing
 * or copying. Which recipe that is follows from the mode tab, the type list and book_sel: the
 * getters books, book, variants and row narrow the table down from these on each read, so nothing
 * has to be kept in step. A tap on a slot of a gem recipe leads to GemMixSelect, whose choices lie
 * in HeroProxy and are read back at the next draw. Infusing is left to GemFSUI, which draws
 * itself.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, shortage } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import {
  book_of,
  candidates,
  copy_price,
  copyable,
  gem_slots,
  gems_like,
  get_mfbook_type,
  mix_counts,
  type Recipe,
  recipes_for,
  silver_of,
  treasures_in,
} from '#hero/state/gems/recipes'
import type { TreasureRecord } from '#hero/state/gems/treasure'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text, out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { GemFSUI } from './GemFSUI'
import { GemMixRender } from './GemMixRender'
import skin from './GemMixScreen.skin.xml'
import { missing_material } from './material_text'
import { places_for } from './ring'
import { ZhenBaoMixRender } from './ZhenBaoMixRender'

/**
 * The values equal the types that init_view gives to the tabs, place + 1, so the order here must
 * stay that of Lang.mix_modes.
 */
enum mode {
  treasures = 1,
  gems,
  infusing,
  copying,
}
const STATES = { [mode.treasures]: '', [mode.gems]: 'gems', [mode.infusing]: 'infusing', [mode.copying]: 'copying' }
const FIRST_TIER = 5
const SHORT = 1e5
/** Of the scene around the ring. */
const AROUND = 556
/** What plays when it succeeds, by the book. */
const EFFECTS: Readonly<Record<number, string>> = { 9069: 'zprhe2', 9248: 'mhssrhe', 10647: 'zprhe3' }

/** Composes treasures and gems by the books that she has, infuses treasures and copies gems. */
export class GemMixScreen extends view(skin)<{ data?: TreasureRecord } | undefined> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  private book_sel = 0
  private readonly infusing = new GemFSUI(this.adata?.data)

  override init_view(): void {
    const data = Lang.mix_modes.map((txt: string, place: number) => ({ type: place + 1, txt }))
    this.mode_tab.set_list({ data }, () => this.fresh_type())
    this.book_list.renderer = GemRender
    this.fs_g.addChild(this.infusing)
    this.back_ui.add_sm_btn('inlaycraft')
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => LayerManager.return_to('HeroTrainScreen'))
    this.oz_evter(this.add_b, 'touchTap', () => this.show_ways())
    this.oz_evter(this.all_b, 'touchTap', () => this.compose(true))
    this.oz_evter(this.ok_b, 'touchTap', () => this.compose(false))
    this.draw()
  }

  /**
   * A plain change redraws at once. For 'show_ani' the draw has to wait, because it empties slot_g
   * and would take away the cells that are still playing; the award notice and the draw follow
   * when the animation over the target ends.
   */
  override fresh_cview({ type }: { type?: 'show_ani' } = {}): void {
    if (type !== 'show_ani') {
      this.draw()
      return
    }
    // Without a recipe the id is 0, which has no entry in EFFECTS, so 'zprhe2' plays.
    const book = this.row ? book_of(this.row).id : 0
    for (const slot of this.slot_g.children)
      if (slot instanceof GemMixRender || slot instanceof ZhenBaoMixRender) slot.play_mix_ani()
    play_then(this, { name: EFFECTS[book] ?? 'zprhe2', on: this.target }, () => {
      Tools.notice(OZ_NOTICE.SHOW_AWARD)
      this.draw()
    })
  }

  private get mode(): mode {
    return Number(this.mode_tab.type)
  }

  /** A recipe for each book in the list. */
  private get books(): Recipe[] {
    const kind = this.mode === mode.treasures ? itemtype.ZHENBAO : itemtype.GEM
    // Rows with a compose_type are dropped, or a treasure with several recipes could fill several
    // places in the list. Its other recipes are reached through variants.
    const rows = (ApiTool.getAPINodes('GEM_MIX_CONFIG', { type: kind }) ?? []).filter((row) => !row.compose_type)
    if (this.mode === mode.copying) return rows.filter(({ if_copy }) => if_copy)
    if (this.mode === mode.treasures) return rows
    // Quality counted from the first tier, to match the types 1 to 3 of the type list: quality 6
    // gives 6 - 5 = 1. A gem that is not in the table gives -5 and so appears under no tier.
    const tier = ({ equip_gem_inlay_id: id }: Recipe) =>
      (ApiTool.getAPINode('EQUIPGEM', { id })?.quality ?? 0) - FIRST_TIER
    return rows.filter((row) => tier(row) === Number(this.type_list.type))
  }

  /**
   * Falls back to the first book when book_sel points past the end of a shorter list; undefined
   * only when the list is empty.
   */
  private get book(): Recipe | undefined {
    const { books, book_sel } = this
    return books[book_sel] ?? books[0]
  }

  /** Treasures may be made in several ways. */
  private get variants(): Recipe[] {
    return this.mode === mode.treasures && this.book ? recipes_for(itemtype.ZHENBAO, this.book.equip_gem_inlay_id) : []
  }

  /**
   * For treasures the type list holds places in variants, from 0. In the other modes variants is
   * empty, so the lookup fails whatever the type is and the book's own recipe is used.
   */
  private get row(): Recipe | undefined {
    return this.variants[Number(this.type_list.type)] ?? this.book
  }

  /**
   * book_sel is a place in the list of the mode that was left, and would point at an unrelated
   * book in the new one.
   */
  private fresh_type(): void {
    this.book_sel = 0
    this.draw()
  }

  private draw(): void {
    this.currentState = STATES[this.mode]
    if (this.mode === mode.infusing) {
      this.infusing.fresh_pop()
      return
    }
    // Has to come before row is read: the type list decides the variant of a treasure and the tier
    // that the gem books are filtered by.
    this.check_compose_type()
    const { row } = this
    if (!row) return
    this.set_book_list_dp()
    this.fresh_count_label(row)
    // The cells are built anew on each draw. When copying none are added, as the copy panel takes
    // their place.
    this.slot_g.removeChildren()
    const target = row.equip_gem_inlay_id
    const thing = { type: row.type, id: target }
    this.target.data = {
      thing,
      word: Tools.get_item_name(row.type, target),
      tapped: () => {
        if (row.type === itemtype.GEM) Tools.pop_view('GemMixYL', { equip_gem: target })
        else Tools.show_tip(this.target, thing)
      },
    }
    if (this.mode === mode.copying) this.copy.set_data(target)
    else this.set_list_dp(row)
  }

  /**
   * The type list means different things by mode: tiers from 1 for gems, ways to make the treasure
   * from 0 for treasures, and nothing when copying. With fewer than two entries there is nothing
   * to choose, so the tip stands there instead.
   */
  private check_compose_type(): void {
    const tiers = this.mode === mode.gems
    const data = tiers
      ? Lang.lyao_skill_cs.slice(0, 3).map((txt: string, place: number) => ({ type: place + 1, txt }))
      : this.variants.map((_, type) => ({ type, txt: `${Lang.byxq07}${Tools.num2chinese(type + 1, false)}` }))
    this.type_list.set_list({ data }, () => {
      // Another tier brings another list of books, so the place starts over. Another way to make
      // the same treasure keeps the book.
      if (tiers) this.book_sel = 0
      this.draw()
    })
    this.type_list.visible = data.length > 1
    this.tip_t.visible = data.length < 2
  }

  private set_book_list_dp(): void {
    // book comes from a second run of the books getter, and the frame compares by identity. That
    // works as long as the table hands out the same row objects each time.
    const { books, book } = this
    this.book_list.data = books.map(
      (each, place): GemCell => ({
        thing: { type: each.type, id: each.equip_gem_inlay_id },
        word: Tools.get_item_name(each.type, each.equip_gem_inlay_id),
        framed: each === book,
        tapped: () => {
          this.book_sel = place
          this.draw()
        },
      }),
    )
  }

  private set_list_dp(row: Recipe): void {
    const cells = row.type === itemtype.GEM ? this.gem_cells(row) : this.treasure_cells(row)
    // What is left of the height after AROUND decides how flat the ring is. With a height of 1200,
    // 644 remain and the factor is (644 - 124) / 2 / 283, about 0.92, so a cell 251 above the
    // centre moves to about 231.
    const places = places_for(cells.length, this.height - AROUND)
    for (const [place, cell] of cells.entries()) this.slot_g.addChild(Object.assign(cell, places[place]))
  }

  private treasure_cells(row: Recipe): ZhenBaoMixRender[] {
    return treasures_in(row).map((material) => {
      const cell = new ZhenBaoMixRender()
      cell.set_material(material, retrv('HeroProxy').get_mix_zhenbao(material.j_id, material.refine_level))
      return cell
    })
  }

  private gem_cells(row: Recipe): GemMixRender[] {
    const { gem_info } = retrv('HeroProxy')
    // Choices are keyed by slot from 1 while gem_slots counts from 0, hence idx + 1 below. A slot
    // without a choice looks up id 0 and shows the kind that the recipe asks for, greyed.
    const chosen = retrv('HeroProxy').get_craft_select(row.id)
    const taken = Object.values(chosen)
    return gem_slots(row).map((shape, idx) => {
      const gem = gem_info[chosen[idx + 1] ?? 0]
      // Leaves out what any slot has taken, so that one gem is not offered twice.
      const others = Object.values(gem_info).filter(({ id }) => !taken.includes(id))
      // A filled slot can always be opened, in order to change or clear it. An empty one opens
      // only if some gem that is not taken fits; otherwise the text says what is missing.
      const open = (): void => {
        if (gem || gems_like(shape, others).length) Tools.pop_view('GemMixSelect', { row, idx })
        else Tools.float(missing_material(shape, get_mfbook_type(row)))
      }
      const cell = new GemMixRender()
      cell.data = {
        ...(gem ? { gem } : shape.equip_gem ? { thing: { type: itemtype.GEM, id: shape.equip_gem } } : {}),
        word: `${Lang.xiaohao} ${gem ? 1 : 0}/1`,
        grey: !gem,
        tapped: open,
      }
      // The dot marks an empty slot that candidates finds a gem for. The tap above asks gems_like
      // instead, so a slot may open without having a dot.
      set_tishi(cell, !gem && candidates(shape, others).length)
      return cell
    })
  }

  private fresh_count_label(row: Recipe): void {
    const copying = this.mode === mode.copying
    // Copying is paid by its own price, of which the first entry is shown; composing is paid in
    // silver.
    const [price] = copying ? copy_price(row.equip_gem_inlay_id) : [silver_of(row)]
    const book = book_of(row).id
    this.book_p.source = Tools.get_item_res(itemtype.ITEM, book)
    this.book_t.text = amount_text(Tools.get_item_num(book), SHORT)
    if (!price) return
    this.cost_p.source = copying ? Tools.get_item_res(price.type, price.id) : 'thing-taels_png'
    this.cost_t.text = out_of(in_stock(price), price.num, SHORT)
    this.cost_t.textColor = shortage([price]) ? colors.rose : colors.ivory
  }

  private show_ways(): void {
    const { row } = this
    if (row) Tools.pop_view('TicketGetWayEquip', { gem_id: row.equip_gem_inlay_id, book_id: book_of(row).id })
  }

  private compose(all: boolean): void {
    const { row } = this
    if (!row) return
    if (this.mode === mode.copying) {
      this.go_copy(row.equip_gem_inlay_id)
      return
    }
    // Each count tells how many times that part of the cost can be paid. The first one that is 0
    // decides the message, so the order of the tests is the order in which shortages are reported.
    // With 6, 9 and 4 the alert is opened for 4 times. For gems it makes no difference which
    // button was tapped.
    const { book, silver, treasures } = mix_counts(row)
    if (!book) Tools.float(Lang.gem111[1])
    else if (!silver) Tools.float(Lang.p0036)
    else if (!treasures) Tools.float(Lang.gem111[0])
    else if (row.type === itemtype.GEM) this.gem_rh(row)
    else if (all) Tools.pop_view('ZhenBaoYJRHALert', { row, cost_count: Math.min(book, silver, treasures) })
    else Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_MIX, j_id: row.equip_gem_inlay_id, num: 1, type: row.compose_type })
  }

  /**
   * Compares the number of keys with the number of slots, so a slot that was cleared must not
   * leave a key behind in the choice.
   */
  private gem_rh(row: Recipe): void {
    const chosen = Object.keys(retrv('HeroProxy').get_craft_select(row.id))
    if (chosen.length < gem_slots(row).length) Tools.float(Lang.gemmix15)
    else Tools.pop_view('GemMixRES', { row })
  }

  /**
   * Looks for a gem to copy before it looks at the price, so whoever lacks both is told about the
   * gem.
   */
  private go_copy(gem_id: number): void {
    const gem_arr = copyable(gem_id, Object.values(retrv('HeroProxy').gem_info))
    if (!gem_arr.length) Tools.float(Lang.gemcopy15)
    else if (shortage(copy_price(gem_id))) Tools.float(Lang.gemcopy11[4])
    else Tools.pop_view('GemCSCopyAlert', { gem_id, gem_arr })
  }
}
