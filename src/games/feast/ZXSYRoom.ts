/*
 * Draws a visit to another player, with the kitchen and the table as two tabs and one or two deeds
 * at the foot. One chosen recipe is shared by both tabs and decides the ingredient, the dish and
 * what the requests name. A redraw reads the proxy, draws the room of the tab and then sets the
 * buttons from the deeds. A press works the deeds out again, so it goes by the state at that
 * moment and not by what was drawn.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import { face_of } from '#social/state/face'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { dish_of, FEAST_TIME, ingredient_of, plate_state, type Recipe, recipes } from '../state/feast/rules'
import { show_rules } from './show_rules'
import type { TableDish } from './ZXSYFoodRender'
import skin from './ZXSYRoom.skin.xml'

/** What a button of the foot does; why it can't is told in its place. */
interface Deed {
  label: string
  /**
   * The first reason that holds, as a text for the player. Undefined or false lets the deed go on.
   */
  refusal?: string | undefined | false
  /** It looks closed, and can be pressed all the same. */
  dimmed?: boolean
  go: () => void
}

/** Who sits at the tables of others. */
const GUESTS = [113, 118, 122, 127]
/**
 * Stands in the kitchen, and takes the host's seat at the table when the host's avatar is not a
 * known hero.
 */
const GUARD = 111
/** The host speaks beside his head, so far above the foot; on a low stage below his name. */
const SPEECH = { above: 810, highest: 330 }

const feast = () => retrv('ActyZXSYProxy')
const thing_name = (id = 0): string => Tools.get_item_name(itemtype.ITEM, id)

/** A visit: she fights for ingredients in the kitchen, and eats at the table or seasons what will stand there. */
export class ZXSYRoom extends popup(skin)<{ tab: 'kitchen' | 'table' }> {
  static override readonly oz_support = () => ['api.ZXSYCOOK', 'api.ZXSYPOINT', 'api.FUNCTIONDESC']

  override eject = 0
  override fullcover = true

  /**
   * The id of a recipe, starting at 1. The recipe is found again at chosen - 1, so the ids must
   * run 1, 2, 3 in the order of the list.
   */
  private chosen = 1

  override init_view_by_type(): void {
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.sm_b, 'touchTap', () =>
      this.in_kitchen
        ? show_rules('act_zxsy_cook_other', { 2: 'steal', 3: 'stolen' })
        : show_rules('act_zxsy_home_other', { 6: 'eat' }),
    )
    this.oz_evter(this.first_b, 'touchTap', () => this.press(0))
    this.oz_evter(this.second_b, 'touchTap', () => this.press(1))
    this.tab_ui.set_list(
      { data: Lang.feast_rooms.map((txt: string, type: number) => ({ txt, type })) },
      this.turn,
      this,
    )
    // "table" gives 1 and "kitchen" 0, the places of the tabs. This comes before the first
    // drawing, which asks the tab which room to show.
    this.tab_ui.selectedIndex = Number(this.adata.tab === 'table')
    this.oz_fit((height) => {
      // A height of 1200 puts the speech at 1200 - 810 = 390. A height of 1000 would give 190, and
      // 330 is taken instead.
      this.saying.y = Math.max(SPEECH.highest, height - SPEECH.above)
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { to_data, to_stolen, eat_num, host_feasts } = feast()
    const recipe = recipes()[this.chosen - 1]
    // Without the host's data nothing is drawn, and the view stays as it is until a later redraw.
    if (!to_data || !recipe) return
    const face = face_of(to_data)
    this.tx_ui.show({ ...face, vip: 0, grade_id: 0 })
    this.host_t.text = face.name
    this.stove.visible = this.in_kitchen
    this.table.visible = !this.in_kitchen
    // The kitchen shows to_stolen as it is. The table takes what she has eaten from the limit of
    // her VIP level: 5 - 2 leaves 3, and it does not fall below 0.
    this.left_t.text = this.in_kitchen
      ? `${Lang.zxsy034}：${to_stolen}`
      : `${Lang.zxsy026}：${Math.max(0, Tools.get_vip_limit('act_zxsy_eat_limit') - eat_num)}`
    this.saying.set_data([this.in_kitchen ? Lang.zxsy017 : host_feasts ? Lang.zxsy030 : Lang.zxsy031])
    if (this.in_kitchen) this.draw_kitchen(recipe)
    else this.draw_table(recipe)
    this.draw_deeds()
  }

  private get in_kitchen(): boolean {
    return this.tab_ui.selectedIndex === 0
  }

  private turn(): void {
    this.fresh_cview()
    // The drawing has just given the speech its words for this tab, so speaking comes after it.
    this.saying.say()
    feast().look_around()
  }

  private choose(id: number): void {
    this.chosen = id
    this.fresh_cview()
  }

  private draw_kitchen(chosen: Recipe): void {
    const { to_item } = feast()
    // The chosen recipe is told by identity and not by id, so recipes() must hand out the same
    // objects at each call, or no pot would be lit.
    const pots = recipes().map((recipe) => {
      const { id } = ingredient_of(recipe)
      // An ingredient that is not in to_item counts as 0, which greys its pot. It can still be
      // chosen, and the deed then tells why it is refused.
      const num = to_item[id] ?? 0
      return {
        pot_id: recipe.id,
        clip: 'idle',
        thing: Tools.get_item_res(itemtype.ITEM, id),
        text: `${thing_name(id)}×${num}`,
        lit: recipe === chosen,
        grey: !num,
        tap: () => this.choose(recipe.id),
      }
    })
    const { id } = ingredient_of(chosen)
    this.stove.set_data({ night: true, people: [GUARD], pots })
    this.thing_p.source = Tools.get_item_res(itemtype.ITEM, id)
    this.name_t.text = thing_name(id)
    this.note_t.text = `${Lang.zxsy018}${feast().my_res}`
  }

  private draw_table(chosen: Recipe): void {
    const { host_feasts, to_data, feast: variant } = feast()
    // During the host's feast the antidote is what she may need, before it the spice; the note
    // shows how many she has of the one that applies.
    const item = host_feasts ? variant?.antidote : variant?.spice
    const host = get_hero(Number(face_of(to_data ?? {}).avatar?.[0]))
      ? Number(face_of(to_data ?? {}).avatar?.[0])
      : GUARD
    this.table.seat([host, ...(host_feasts ? GUESTS : [])], host_feasts ? 'feast' : 'wait')
    this.table.serve(recipes().map((recipe) => this.dish(recipe, recipe === chosen)))
    this.thing_p.source = `zxsy${dish_of(chosen).id}_png`
    this.name_t.text = thing_name(dish_of(chosen).id)
    this.note_t.text = `${thing_name(item)}×${Tools.get_item_num(item ?? 0)}`
  }

  private dish(recipe: Recipe, chosen: boolean): TableDish {
    const { host_feasts, to_info } = feast()
    const { id } = dish_of(recipe)
    // A plate without a state counts as full, so a dish looks eaten only where the host's data
    // says otherwise. Without a feast the dishes are drawn whole.
    const gone = host_feasts && (to_info.plates[recipe.id] ?? plate_state.full) !== plate_state.full
    // Were FEAST_TIME 3600, the picture would change once less than 1800 is left. A dish that is
    // gone keeps its own picture even then, since that is asked first.
    const half = host_feasts && to_info.until - Tools.s_time < FEAST_TIME / 2
    const left = gone ? '_2' : half ? '_1' : ''
    const spiced = to_info.spiced.includes(recipe.id)
    return {
      plate_id: recipe.id,
      picture: `zxsy${id}${left}_png`,
      name: spiced ? Lang.feast_spiced : thing_name(id),
      chosen,
      tap: () => this.choose(recipe.id),
    }
  }

  private get deeds(): readonly Deed[] {
    // The place in the list decides the button. The first deed is always there, so a mask only
    // ever adds the second button and does not move the first.
    if (this.in_kitchen) return [this.steal, ...this.masks]
    return feast().host_feasts ? this.meals : [this.spice]
  }

  /**
   * The refusals are tried in order and the first that holds is told: the empty pot, then her
   * illness, then my_res and to_stolen when they are at 0.
   */
  private get steal(): Deed {
    const { to_item, ill, my_res, to_stolen } = feast()
    const recipe = recipes()[this.chosen - 1]
    const id = recipe ? ingredient_of(recipe).id : 0
    return {
      label: Lang.zxsy027,
      refusal:
        (!to_item[id] && Lang.zxsy020) ||
        (ill && Lang.zxsy021) ||
        (!my_res && Lang.zxsy022) ||
        (!to_stolen && Lang.zxsy023),
      go: () => feast().steal(id),
    }
  }

  /** Who has masks may wear one while she fights for ingredients. */
  private get masks(): readonly Deed[] {
    const item_id = OZ_ITEM.stjm
    // The setting now in force goes along to the alert, or 0 while there is no data of her own.
    const chose = feast().zxsy_data?.ann_open ?? 0
    const go = () => Tools.pop_view('Acty527STJMAlert', { item_id, chose })
    return Tools.get_item_num(item_id) ? [{ label: Lang.feast_mask, go }] : []
  }

  private get spice(): Deed {
    const { to_info, to_data, ill, act_id, feast: variant } = feast()
    const item = variant?.spice ?? 0
    // This is built whenever the deeds are looked at, and goes out only through go, after the
    // question has been asked.
    const request = { t: OZ_NETS.CS_ZXSY_PUT, act_id, plate_id: this.chosen, to_id: to_data?.user_id ?? 0 }
    return {
      label: Lang.zxsy065,
      refusal:
        (to_info.spiced.includes(this.chosen) && Lang.zxsy066) ||
        (ill && Lang.zxsy051) ||
        (!Tools.get_item_num(item) && Tools.format(Lang.zxsy052, thing_name(item))),
      go: () =>
        Tools.ask_first(Tools.setKeywordColor2(Tools.format(Lang.zxsy053, thing_name(item)), [colors.red]), request),
    }
  }

  /** Plainly, or safely with the antidote. */
  private get meals(): readonly Deed[] {
    const { to_info, to_data, ill, act_id, feast: variant } = feast()
    const item = variant?.antidote ?? 0
    const gone = (to_info.plates[this.chosen] ?? plate_state.full) !== plate_state.full
    // A dish that is gone or among the spiced ones is refused both plainly and with the antidote.
    const not_for_her = (gone || to_info.spiced.includes(this.chosen)) && Lang.zxsy055
    // can_eat and her illness refuse the meal with the antidote. The plain meal is only dimmed by
    // them, and its request is still sent at a press.
    const refusal = not_for_her || (!to_info.can_eat && Lang.zxsy055) || (ill && Lang.zxsy056)
    // Type 1 is the plain meal, type 0 the one with the antidote.
    const request = (type: number) => ({
      t: OZ_NETS.CS_ZXSY_EAT,
      act_id,
      plate_id: this.chosen,
      to_id: to_data?.user_id ?? 0,
      type,
    })
    return [
      { label: Lang.zxsy068, refusal: not_for_her, dimmed: !!refusal, go: () => Tools.cs_data(request(1)) },
      {
        label: Lang.zxsy069,
        refusal: refusal || (!Tools.get_item_num(item) && Tools.format(Lang.zxsy060, thing_name(item))),
        go: () => Tools.ask_first(Tools.format(Lang.zxsy061, thing_name(item)), request(0)),
      },
    ]
  }

  private draw_deeds(): void {
    const buttons: Button[] = [this.first_b, this.second_b]
    for (const [place, button] of buttons.entries()) {
      // There may be fewer deeds than buttons. Where only seasoning is possible the second place
      // is empty, and its button is not present.
      const deed = this.deeds[place]
      button.present = !!deed
      button.label = deed?.label ?? ''
      button.dimmed = !!deed?.dimmed || !!deed?.refusal
    }
  }

  private press(place: number): void {
    const deed = this.deeds[place]
    if (deed?.refusal) Tools.float(deed.refusal)
    else deed?.go()
  }
}
