/*
 * Lists her custom suits by kind, shows the chosen one on a figure, and lets her wear it or put a
 * battle suit into use. `fresh_cview` builds the list through `suit_entries` and ends in
 * `fresh_suit`, which draws what depends on the choice; a tap on the list needs only the latter.
 * The choice is kept as an index, not as a suit, so it can point to another suit once the order
 * changes. Wearing goes out as a notice, and the request to store the clothes follows only on
 * SAVE_CLOTH.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { FIGURE } from '#ui/clothes/Dressed'
import { write_upright } from '#ui/text/upright'
import { ClothesCustomizeRender } from '../common/ClothesCustomizeRender'
import { NHZhuangBanScreenMediator } from '../common/NHZhuangBanScreenMediator'
import { SuitFigure } from '../common/SuitFigure'
import { type SuitEntry, suit_entries } from '../common/suits'
import { BATTLE_SUITS } from '../state/custom_rules'
import { ids_in } from '../state/outfit'
import skin from './ClothesCustomizeScreen.skin.xml'

/** Above her head, and below her feet. */
const HEAD = 60
const LARGEST = 0.86

const wardrobe = () => retrv('ClothesProxy')
const stage_of = ({ refine_level }: SuitEntry): string => Tools.get_pjjl(refine_level).desc
/**
 * Adds up the levels of the suit's clothes, which ranks suits that are otherwise equal. Levels 5
 * and 4 and a cloth without a row give 9.
 */
const stars_of = ({ cloth_id }: SuitEntry): number =>
  ids_in(cloth_id).reduce((sum, id) => sum + (ApiTool.getAPINode('CLOTH', { id })?.level ?? 0), 0)

/** Her custom suits. One of them helps in battle, and grows. */
export class ClothesCustomizeScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...['api.CLOTHINS', 'api.CUSTOMADVANCE', 'api.CLOTH_HX_LEVEL', ...SuitFigure.NEEDS],
    `data.${OZ_NETS.CS_PICK_MAIN_CUSTOM}`,
  ]

  private readonly figure = new SuitFigure()
  private suits: SuitEntry[] = []
  private chosen = 0

  /**
   * Tabs count from 0, kinds from 1.
   */
  private get kind(): number {
    return this.tab_ui.selectedIndex + 1
  }

  private get suit(): SuitEntry | undefined {
    return this.suits[this.chosen]
  }

  override init_view(): void {
    const { figure, figure_g, suit_list } = this
    this.oz_fit((height) => {
      // What the group's margins leave of the height. With 900 left, her scale is (900 - 60) /
      // FIGURE, but at most LARGEST.
      const room = height - Number(figure_g.top) - Number(figure_g.bottom)
      figure.scaleX = figure.scaleY = Math.min(LARGEST, (room - HEAD) / FIGURE)
    })
    this.stand_g.addChild(figure)
    suit_list.renderer = ClothesCustomizeRender
    this.back_ui.add_sm_btn(sm_type.clothcustom)
    this.oz_mediator(new NHZhuangBanScreenMediator({ SAVE_CLOTH: () => this.save() }))
    this.oz_evter(suit_list, 'itemTap', ({ itemIndex }: ListEvent<SuitEntry>) => {
      this.chosen = itemIndex
      this.fresh_suit()
    })
    // The handlers read `this.suit` at the time of the tap, so they need no new listeners when the
    // choice changes. `as const` keeps each pair a tuple, which gives `part` and `act` their own
    // types.
    for (const [part, act] of [
      [this.back_ui.back_b, () => Tools.scene_change('NHZhuangBanScreen')],
      [this.detail_b, () => this.suit && Tools.pop_view('ClothesCustcollectAlert', { suit_id: this.suit.suit_id })],
      [this.mask_b, () => Tools.pop_view('MaskQHAlert')],
      [this.grow_b, () => this.suit && Tools.pop_view('ClothesCustStrengthAlert', this.suit.suit_id)],
      [this.wear_b, () => this.put_on()],
      [this.use_b, () => this.use()],
    ] as const)
      this.oz_evter(part, 'touchTap', act)
    this.fresh_cview()
  }

  /** A suit that was not saved does not stay on her. */
  protected override onRemoved(): void {
    // Comes before `state_changed`, so that whatever this sets off finds the recovered clothes.
    wardrobe().recover_base_dress()
    state_changed()
    super.onRemoved()
  }

  /** With a body the list begins anew. */
  override fresh_cview(body?: unknown): void {
    if (body) this.chosen = 0
    // Only the first tab can carry a red dot; `ts` is false for the others.
    const data = Lang.zbcustom37.map((txt: string, place: number) => ({
      txt,
      type: place + 1,
      ts: !place && Tools.get_tishi('cloth_custom'),
    }))
    // Any truthy body would do here. It sends the choice back to the first suit, as the old index
    // means nothing in another kind's list.
    this.tab_ui.set_list({ data, turns: [this.suit_list] }, () => this.fresh_cview('fresh_idx'))
    this.suits = suit_entries(this.kind, wardrobe().battleCloth, stars_of)
    this.suit_list.data = this.suits
    this.suit_list.selectedIndex = this.chosen
    this.fresh_suit()
  }

  private fresh_suit(): void {
    const { suit, name_t, use_b, grow_b } = this
    if (!suit) return
    const { suit_id, name, talent, level, huoxin_level, get, use } = suit
    // Only a complete suit of the battle kind can be grown or put into use; the level texts and
    // both buttons hang on this.
    const grows = get && this.kind === BATTLE_SUITS
    write_upright(name_t, name)
    this.kind_t.text = talent ? `${talent}${Lang.custom_talent}` : ''
    this.figure.show({ suit_id })
    this.level_g.visible = grow_b.visible = use_b.visible = grows
    // Three cases: no hint if it can grow, one text for a complete suit of another kind, and
    // another for an incomplete suit.
    this.hint_t.text = grows ? '' : get ? Lang.custom_to_wear : Lang.zbcustom08
    // The line for the mask is added only when `mask_lv` is not zero.
    this.level_t.text = [
      Lang.zbcustom05 + level,
      Lang.hx02 + huoxin_level,
      Lang.zbcustom36 + stage_of(suit),
      ...(wardrobe().mask_lv ? [`${Lang.mask_title} ${wardrobe().mask_lv}${Lang.ji}`] : []),
    ].join('\n')
    use_b.label = use ? Lang.space_in_use : Lang.zbcustom03
    use_b.dimmed = use
    set_tishi(use_b, Tools.get_tishi(`cloth_custom_${suit_id}_battle`))
    set_tishi(grow_b, Tools.get_tishi(`cloth_custom_${suit_id}_up`))
  }

  private put_on(): void {
    const { suit } = this
    // No suit chosen counts as an incomplete one, so `suit` is certain to exist in the branches
    // below.
    if (!suit?.get) Tools.float(Lang.zbcustom39[0])
    else if (suit.is_xxiang) Tools.float(Lang.zbcustom39[1])
    else {
      const change = { cloth_id: ids_in(suit.cloth_id), is_dingzhi: true }
      // Passed as a function instead of a request: her consent raises a notice within the client,
      // and no message is sent from here.
      const success = (): void => Tools.notice(OZ_NOTICE.CLOTHES_TAKE_CHANGE, change)
      Tools.ask_first(Lang.zbcustom40, success)
    }
  }

  private save(): void {
    // The server gets the ids of the dressed records in one string, such as "12|15|20".
    const records = Object.values(wardrobe().dressed_data).map(({ id }) => id)
    Tools.cs_data({ t: OZ_NETS.CS_CLOTH_REPLACE_DRESSED, dressed: records.join('|'), isSk: 0 })
  }

  private use(): void {
    const { suit } = this
    // The suit in use is sought in the list on display. Without one nothing is replaced, so the
    // request goes out unasked.
    const old = this.suits.find(({ use }) => use)
    if (!suit) return
    const request = { t: OZ_NETS.CS_CLOTH_CUSTOM_USE, suit_id: suit.suit_id }
    if (suit === old) Tools.float(Lang.zbcustom42)
    else if (!old) Tools.cs_data(request)
    else {
      // The order has to fit the placeholders of the text: level and name of the old suit, then of
      // the new one, then both stages.
      const names = [old.level, old.name, suit.level, suit.name, stage_of(old), stage_of(suit)]
      const param = Tools.format(Lang.zbcustom14, ...names)
      Tools.ask_first(param, request)
    }
  }
}
