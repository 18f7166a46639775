/*
 * Shows the suits of space from the wardrobe and lets her act on the chosen one. Opening the
 * screen sets up lists and listeners, then calls fresh_cview, which rebuilds the list of suits and
 * settles which is chosen; fresh_suit then draws its pieces, figure, buttons and skills. Just the
 * id is kept in chosen, and the suit getter finds its entry in the newest list, so the code never
 * holds on to an entry from an older one. The buttons change scene, open pop-ups or send a
 * request; none of them writes to the wardrobe here.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { FIGURE } from '#ui/clothes/Dressed'
import { ClothesCustomizeRender } from '../common/ClothesCustomizeRender'
import { SpaceSuitSkillUI } from '../common/SpaceSuitSkillUI'
import { SuitFigure } from '../common/SuitFigure'
import { type SuitEntry, suit_entries } from '../common/suits'
import { ids_in } from '../state/outfit'
import { SPACE_SUITS } from '../state/Suits'
import { look_at, skills_of } from '../state/space_growth'
import { SpaceBuJianRender, type SpacePiece } from './SpaceBuJianRender'
import skin from './SpaceZhuangBanScreen.skin.xml'

const COLUMN = 4
/** Of a card, and of the whole column on the lowest stage. */
const CARD = 168
const ROOM = 16
/** Above her head. */
const HEAD = 96
/** Larger, she would stand behind the cards. */
const LARGEST = 0.86

const wardrobe = () => retrv('ClothesProxy')

/** Where she completes the suits of space, raises their pieces and skills, and puts one into battle use. */
export class SpaceZhuangBanScreen extends view(skin) {
  static override readonly oz_support = () => ['api.space_cig', 'api.SPACEWEAPON', ...SuitFigure.NEEDS]

  private readonly figure = new SuitFigure()
  private suits: SuitEntry[] = []
  /** The id of the chosen suit. */
  private chosen = 0

  private get suit(): SuitEntry | undefined {
    return this.suits.find(({ suit_id }) => suit_id === this.chosen)
  }

  override init_view(): void {
    const { left_list, right_list, suit_list, figure, figure_g } = this
    left_list.renderer = right_list.renderer = SpaceBuJianRender
    suit_list.renderer = ClothesCustomizeRender
    this.stand_g.addChild(figure)
    this.oz_fit((height) => {
      // All sizes follow from the room left between the edges of figure_g. A column needs 4 × 168
      // = 672, so with a room of 500 the cards are scaled by (500 - 16) / 672, about 0.72; from a
      // room of 688 on they keep their full size.
      const room = height - Number(figure_g.top) - Number(figure_g.bottom)
      figure.scaleX = figure.scaleY = Math.min(LARGEST, (room - HEAD) / FIGURE)
      for (const list of [left_list, right_list])
        list.scaleX = list.scaleY = Math.min(1, (room - ROOM) / (COLUMN * CARD))
    })
    this.back_ui.add_sm_btn(sm_type.cloth_space)
    for (const list of [left_list, right_list])
      this.oz_evter(
        list,
        'itemTap',
        ({ item }: ListEvent<SpacePiece>) => item && Tools.pop_view('SpaceClothQHAlert', { id: item.cloth_id }),
      )
    this.oz_evter(suit_list, 'itemTap', ({ item }: ListEvent<SuitEntry>) => {
      // A tap that brings no item keeps the former choice.
      this.chosen = item?.suit_id ?? this.chosen
      this.fresh_suit()
    })
    for (const [part, act] of [
      [this.back_ui.back_b, () => Tools.scene_change('NHZhuangBanScreen', { sindex: 1 })],
      [this.yl_b, () => this.preview()],
      [this.effect_b, () => this.show_effect()],
      [this.use_b, () => this.use()],
    ] as const)
      this.oz_evter(part, 'touchTap', act)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.suits = suit_entries(SPACE_SUITS, wardrobe().use_sk_suit_id, ({ owned }) => owned)
    // An earlier choice survives a refresh; the first entry is taken just while none has been
    // made. With an empty list it stays 0, and fresh_suit ends early.
    this.chosen ||= this.suits[0]?.suit_id ?? 0
    this.suit_list.data = this.suits
    // The index counts within the list that was just handed over, and is -1 if the chosen id is
    // not in it.
    this.suit_list.selectedIndex = this.suits.findIndex(({ suit_id }) => suit_id === this.chosen)
    this.fresh_suit()
  }

  private fresh_suit(): void {
    const { suit } = this
    if (!suit) return
    const { suit_id, name, talent, get, use } = suit
    const pieces = ids_in(suit.cloth_id).map((cloth_id): SpacePiece => {
      const own = wardrobe().get_cloth_detail(cloth_id)
      // 0 stands for a piece she lacks, so an owned one whose record has no level, or 0, counts as
      // 1.
      return { cloth_id, qianghua: own ? own.qianghua || 1 : 0 }
    })
    const wing = wardrobe().space_wing.qianghua
    this.left_list.data = pieces.slice(0, COLUMN)
    // Pieces one to four go to the left and five to eight to the right; of six, the right column
    // gets two.
    this.right_list.data = pieces.slice(COLUMN, 2 * COLUMN)
    this.name_t.text = name
    this.talent_t.text = Tools.format(Lang.space45, talent)
    // When the wing's level is 0 or absent, the spread adds nothing, and wings is left out instead
    // of being passed as 0.
    this.figure.show({
      suit_id,
      ...(wing && { wings: look_at(OZ_ITEM.spacewing, wing)?.battle_show }),
      glow: get ? wardrobe().get_suit_skill_levels(suit_id) : undefined,
    })
    this.use_b.dimmed = !get
    this.use_b.label = use ? Lang.space_use[1] : Lang.space_use[0]
    this.effect_b.dimmed = !get
    this.show_skills(suit)
  }

  private show_skills(suit: SuitEntry): void {
    const { suit_id, name: suit_name, quality, get } = suit
    // The icons are made anew on each call, so the former ones must go first or they would pile
    // up.
    this.skill_g.removeChildren()
    // A skill with a mid takes the picture of its slot, spaceskill1001_2_png for slot 2, and needs
    // that hero besides the complete suit. One without a mid takes the picture of its own id and
    // needs just the suit.
    for (const { skill_id, slot, mid } of skills_of(suit)) {
      const icon = new SpaceSuitSkillUI()
      icon.set_data({
        icon: `spaceskill${mid ? `1001_${slot}` : skill_id}_png`,
        skill_id,
        mid,
        suit_id,
        suit_name,
        quality,
        open: get && (!mid || !!retrv('HeroProxy').get_hero_by_mid(mid)),
        level: wardrobe().space_skill_cd[suit_id]?.[skill_id],
        advance: wardrobe().space_skilljj[suit_id]?.[skill_id],
      })
      this.skill_g.addChild(icon)
    }
  }

  private preview(): void {
    const row = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: this.chosen })
    if (row) Tools.pop_view('ClothYLAlert', row)
  }

  private show_effect(): void {
    const { suit } = this
    // An incomplete suit can be looked at too; open tells the pop-up which case it is.
    if (suit) Tools.pop_view('SpaceEffectYL', { skill_id: suit.skill_id, suit_id: suit.suit_id, open: suit.get })
  }

  private use(): void {
    const { suit } = this
    // Asks for the opposite of the present state: 0 for a suit in use, 1 for any other.
    if (suit) Tools.cs_data({ t: OZ_NETS.CS_SPACE_CLOTH_USE, isUse: suit.use ? 0 : 1, suit_id: suit.suit_id })
  }
}
