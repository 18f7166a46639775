/*
 * Lets her fuse two spirits or craft skill books, one mode for each tab. A tap changes the chosen
 * pair or recipe and then calls `draw`, which reads the mode from the tab and fills that half of
 * the screen anew. Both modes share two buttons: `act` passes them on to `fuse` or `craft`, which
 * check the choice before they open an alert or send a request. The answer comes back through
 * `fresh_cview`.
 */
import { retrv } from '#core/facade/proxies'
import { xhcheck } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { book_kind, type Recipe, recipe_cost, recipes_of, times_for } from '#spirit/state/crafting'
import { can_fuse } from '#spirit/state/fusing'
import { type ElfListEntry, get_elf_by_type } from '#spirit/state/lists'
import type { ElfRecord } from '#spirit/state/record'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import { colors } from '#ui/theme/colors'
import { MISFIT } from '../common/LineupRowUI'
import { LYaoLHRender, type SpiritSlot } from '../common/LYaoLHRender'
import { LYaoRender } from '../common/LYaoRender'
import { tell_tie } from '../common/tie'
import skin from './LYaoMixScreen.skin.xml'

/**
 * The types of the two tabs. They also pick the help text out of `Lang.fusion_help`, so its order
 * has to match them.
 */
enum mode {
  fuse = 0,
  craft = 1,
}

interface Fused {
  add_ly_id: number
  awards?: readonly Award[]
}

const PAIR = [0, 1] as const

/** Two spirits are fused into a new one; skill books are made from recipes. */
export class LYaoMixScreen extends view(skin)<void> {
  static override readonly oz_support = () => [
    ...['api.ELF_SKILL_CRAFT', 'api.EQUIPCRAFT'],
    `data.${OZ_NETS.CS_LINGYAO_INFO}`,
  ]

  /** The spirits in the two slots; 0 is a free one. */
  private select_ly_list: [number, number] = [0, 0]
  /**
   * The recipe that is marked in the list; `draw_recipes` replaces it when the shown kind does not
   * have it.
   */
  private recipe: Recipe | undefined

  override init_view(): void {
    const { back_ui, tab_ui, kind_ui } = this
    const tabs = (names: readonly string[], types: readonly number[]) =>
      names.map((txt, place) => ({ txt, type: types[place] ?? 0 }))
    this.slot_list.renderer = LYaoLHRender
    this.elf_list.renderer = LYaoRender
    this.book_list.renderer = GNumRender
    back_ui.add_sm_btn('')
    back_ui.on_explain = () =>
      Tools.pop_view('GeneralExplainAlert', { textFlow: Lang.fusion_help[Number(tab_ui.type)] })
    tab_ui.set_list({ data: tabs(Lang.fusion_tabs, [mode.fuse, mode.craft]) }, () => this.draw())
    const kinds = tabs(Lang.craft_tabs, [book_kind.passive, book_kind.special])
    kind_ui.set_list({ data: kinds, turns: [this.book_list] }, () => this.draw())
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.scene_change('TeamScreen', { type: 'elf' }))
    // A free slot has no spirit and hands on undefined, for which `empty_slot` does nothing.
    this.oz_evter(this.slot_list, 'itemTap', ({ item }: ListEvent<SpiritSlot>) => this.empty_slot(item?.spirit?.id))
    this.oz_evter(this.elf_list, 'itemTap', ({ item }: ListEvent<ElfListEntry>) => item && this.choose(item))
    this.oz_evter(this.book_list, 'itemTap', ({ itemIndex }: ListEvent) => this.choose_recipe(itemIndex))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_LY_MIX_SP_HC }))
    this.oz_evter(this.beside_b, 'touchTap', () => this.act(false))
    this.oz_evter(this.ok_b, 'touchTap', () => this.act(true))
    this.draw()
  }

  /** After a fusion with the new spirit, else after a craft. */
  override fresh_cview(fused?: Fused): void {
    // The fused pair no longer exists, so both slots are freed before the redraw. A craft leaves
    // the pair alone.
    if (fused?.add_ly_id) this.select_ly_list = [0, 0]
    this.draw()
    if (fused?.add_ly_id) play_then(this, 'lyao_mix', () => this.show_result(fused))
  }

  private show_result({ add_ly_id, awards = [] }: Fused): void {
    const spirit = retrv('LingYaoProxy').get_elf_by_id(add_ly_id)
    if (awards.length) Tools.pop_view('PRewardAlert', awards)
    if (spirit) Tools.pop_view('LYaoMixResultAlert', spirit)
  }

  private get crafts(): boolean {
    return Number(this.tab_ui.type) === mode.craft
  }

  private draw(): void {
    const { crafts } = this
    this.currentState = crafts ? 'craft' : ''
    this.beside_b.label = crafts ? Lang.zhenbao028[0] : Lang.fusion_preview
    this.ok_b.label = crafts ? Lang.zhenbao028[1] : Lang.fusion_fuse
    if (crafts) this.draw_recipes()
    else this.draw_spirits()
  }

  /** The main button, or the one beside it. */
  private act(main: boolean): void {
    if (this.crafts) this.craft(main)
    else this.fuse(main)
  }

  private get chosen(): (ElfRecord | undefined)[] {
    return this.select_ly_list.map((id) => retrv('LingYaoProxy').get_elf_by_id(id))
  }

  /** Whether it could join whom she has chosen. */
  private fits({ mid }: ElfRecord): boolean {
    // Either slot may be the filled one: [0, 8] compares with spirit 8. With both free, everything
    // fits.
    const first = this.chosen.find(Boolean)
    return !first || can_fuse(first.mid, mid)
  }

  private draw_spirits(): void {
    this.slot_list.data = this.chosen.map((spirit): SpiritSlot => ({ spirit }))
    // A state that the entry already has wins over the misfit mark, which depends on the spirit
    // chosen first.
    this.elf_list.data = get_elf_by_type('all', { zzhan: 2, query: 2, elf_weapon: 2 })
      .sort((one, other) => one.shine_star - other.shine_star)
      .map((entry) => ({
        ...entry,
        xz: this.select_ly_list.includes(entry.id),
        stateres: entry.stateres || (this.fits(entry) ? '' : MISFIT),
      }))
    this.none_g.visible = !this.elf_list.data.length
  }

  private empty_slot(id = 0): void {
    // Place 0 is a valid result, hence the test for undefined. In [7, 8] the id 8 gives place 1;
    // the id 0 matches nothing, although free slots hold 0.
    const place = PAIR.find((each) => id && this.select_ly_list[each] === id)
    if (place === undefined) return
    this.select_ly_list[place] = 0
    this.draw()
  }

  /**
   * The order of the tests matters: a chosen spirit is taken out again before anything else is
   * asked, then a tie refuses, then a misfit. With both slots full, another spirit that fits
   * changes nothing.
   */
  private choose(entry: ElfListEntry): void {
    const free = PAIR.find((place) => !this.select_ly_list[place])
    if (this.select_ly_list.includes(entry.id)) this.empty_slot(entry.id)
    else if (tell_tie(entry, Lang.lyao_zz14)) return
    else if (!this.fits(entry)) Tools.float(Lang.lyao_mix_cb_tips[4])
    else if (free !== undefined) {
      this.select_ly_list[free] = entry.id
      this.draw()
    }
  }

  private fuse(main: boolean): void {
    const [ly1, ly2] = this.chosen
    if (!ly1 || !ly2) Tools.float(Lang.lyao_mix_tips[0])
    else Tools.pop_view(main ? 'LYaoMixAlert' : 'LYaoMixPreShowAlert', { ly1, ly2 })
  }

  private draw_recipes(): void {
    const recipes = recipes_of(Number(this.kind_ui.type))
    // Matching by id keeps the choice over a redraw. If the list lacks it, the first recipe is
    // taken, or undefined when there are none.
    const recipe = recipes.find(({ id }) => id === this.recipe?.id) ?? recipes[0]
    this.recipe = recipe
    this.book_list.data = recipes.map((each) => {
      // The first cost is the recipe's own book, drawn here with the number that she owns; the
      // other costs go to `cost`.
      const [book] = recipe_cost(each)
      const num = String(Tools.get_item_num(each.equip_id))
      return {
        ...book,
        num,
        chicun: 96,
        width: 132,
        show_str: 1,
        di_size: 20,
        no_tips: true,
        di_cor: each === recipe ? colors.red : colors.ink,
      }
    })
    if (!recipe) return
    this.cost.set_data(recipe_cost(recipe).slice(1))
    this.made_ui.data = {
      ...Tools.get_cost(recipe.award),
      chicun: 104,
      width: 180,
      show_str: 1,
      di_size: 22,
      no_num: true,
    }
  }

  private choose_recipe(place: number): void {
    // The place is enough, because `draw_recipes` filled the list from the same call in the same
    // order.
    this.recipe = recipes_of(Number(this.kind_ui.type))[place]
    this.draw()
  }

  /**
   * `cost` leaves out the recipe's own book, so that book is counted here first, and then the
   * shortage that `cost` found is told. A single craft is sent once its effect has played; a batch
   * goes through an alert, with the number of times worked out by `times_for`.
   */
  private craft(single: boolean): void {
    const { recipe, cost } = this
    if (!recipe) return
    if (Tools.get_item_num(recipe.equip_id) <= 0) Tools.float(Lang.lyao_yjrh_02)
    else if (cost.shortage === xhcheck.ybi) Tools.float(Lang.p0036)
    else if (cost.shortage === xhcheck.item) Tools.float(Lang.lyao_yjrh_01)
    else if (single)
      play_then(this, { name: 'zprhe2', on: this.made_g }, () =>
        Tools.cs_data({ t: OZ_NETS.CS_LYAO_YJ_MIX, inc_id: recipe.id, type: 0 }),
      )
    else Tools.pop_view('LYaoYJYJRHALert', { book_id: recipe.equip_id, cost_count: times_for(recipe_cost(recipe)) })
  }
}
