/*
 * Runs the wardrobe screen over the two tiers of clothes, base and space, in a normal and a dyeing
 * mode. The tried-on clothes and the current type live in `ClothesProxy`; the screen sends notices
 * for changes and redraws from the proxy when they are answered. `fresh_view` redraws after a
 * change of tier or mode, `changed` after a change of clothes, and `show_type` after a change of
 * type or filter. Changes stay local until they are saved, so every way out ends in `restore`, and
 * the screen's own exits ask about unsaved clothes first.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cloth_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ask_to_save } from '#ui/alerts/ask_to_save'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { Avatar } from '#ui/clothes/Avatar'
import { ClothCardRender, slot_name } from '../common/ClothCardRender'
import { NHZhuangBanScreenMediator } from '../common/NHZhuangBanScreenMediator'
import { outfit_limit, shown_as, slot_of, TIERS, tier_of } from '../state/outfit'
import { ClothTypeRender } from './ClothTypeRender'
import { cloth_cards, type DressCard, dyeable_cards, outfit_cards } from './cards'
import { type Entry, entries_of } from './entries'
import skin from './NHZhuangBanScreen.skin.xml'
import { WardrobeEntryRender } from './WardrobeEntryRender'

/** What is free above her head, how far her hem lies behind the sheet, and what is below her without the sheet. */
const HEAD = 128
const HEM = 30
const FLOOR = 90
/** The sheet below her, and how much of a short stage it may take while she doesn't dye. */
const SHEET = 510
const SHARE = 0.4
/** What the round buttons need, from the title bar down. */
const BUTTONS = 610
/** From one row of cards to the next, and the cards in a row. */
const ROW = 176
const COLUMNS = 4
const FADE = 250

const wardrobe = () => retrv('ClothesProxy')

/** Where she tries on, saves and dyes her clothes. With `sindex` 1 it opens on the clothes of space. */
export class NHZhuangBanScreen extends view(skin)<{ sindex?: number } | undefined> {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.CLOTH_SUIT_CONFIG', 'api.CLOTHZHIZUO', 'api.VIP']

  private cur_mode = cloth_mode.normal
  /** While she dyes: the suit that she chose, and the tabs that she has seen. */
  private dyed_suit: number | undefined
  private record_sel = new Set<number>()
  private cards: DressCard[] = []
  /**
   * The slots behind the tabs, place by place; a selected index means nothing without this list.
   */
  private types: readonly number[] = []
  private stage_height = 0

  /**
   * 0 for the base clothes, 1 for those of space. The tier tabs are the only place where this is
   * kept.
   */
  private get isSk(): number {
    return this.tier_ui.selectedIndex
  }

  private get tier() {
    return wardrobe().tier(this.isSk)
  }

  private get type(): number {
    return this.isSk ? wardrobe().cur_space_clothe_type : wardrobe().cur_clothe_type
  }

  private get dyeing(): boolean {
    return this.cur_mode === cloth_mode.color
  }

  private get on_outfits(): boolean {
    return this.type === tier_of(this.isSk).outfits
  }

  /**
   * Read from the cards of the current list, so an outfit is found only while the tab of outfits
   * is shown.
   */
  private get worn_outfit(): number | undefined {
    return this.cards.find(({ on }) => on)?.tz_id
  }

  private get outfit_count(): number {
    return wardrobe().get_outfits(tier_of(this.isSk).outfits).length
  }

  override init_view(): void {
    const { tier_ui, type_list, entry_list } = this
    this.oz_mediator(
      new NHZhuangBanScreenMediator({
        CLOTHES_ON_CHANGED: () => this.changed(),
        GET_CLOTHES_BY_TYPE: () => this.show_type(),
        CLOTH_SHAIXUAN: () => this.show_type(),
        CLEAR_CLOTH: () => this.clear(),
        FRESH_VIP: () => this.fresh_buttons(),
        SAVE_CLOTH: () => this.save(),
        // Without a choice `suit_id` is undefined and no suit is preferred.
        INIT_COLOR: (choice) => this.change_mode(choice?.suit_id),
        FRESH_CLOTH_COLOR: (change) => {
          this.dye_ui.changed(change)
          this.changed()
        },
      }),
    )
    type_list.renderer = ClothTypeRender
    entry_list.renderer = WardrobeEntryRender
    this.cloth_list.renderer = ClothCardRender
    const tiers = TIERS.map(({ isSk }) => ({ txt: Lang.space08[isSk], ts: isSk && Tools.get_tishi('cloth_space') }))
    tier_ui.set_list({ data: tiers }, () => this.fresh_view())
    tier_ui.present = wardrobe().check_space_open()
    // While space is closed the tabs are absent and the base tier is used, even with `sindex` 1.
    tier_ui.selectedIndex = tier_ui.present ? tier_of(this.adata?.sindex).isSk : 0
    this.listen()
    wardrobe().check_cloth_tishi()
    this.oz_fit((height) => {
      this.stage_height = height
      this.fit()
    })
    // Comes after the tier is chosen and the stage height is known, since it reads both.
    this.fresh_view()
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: NHZhuangBanScreen.S_NAME })
  }

  private listen(): void {
    const { type_list } = this
    // The type is kept by the proxy, one for each tier, and the `type` getter reads it back from
    // there.
    this.oz_evter(type_list, 'change', () => wardrobe().check_cloth_type_item(this.types[type_list.selectedIndex] ?? 0))
    this.oz_evter(this.cloth_list, 'itemTap', ({ item }: ListEvent<DressCard>) => item && this.try_on(item))
    this.oz_evter(this.entry_list, 'itemTap', ({ item }: ListEvent<Entry>) => item && this.follow(item))
    for (const [part, act] of [
      [this.back_ui.back_b, () => this.back()],
      [this.bg_rect, () => this.toggle_panels()],
      [this.savexx_b, () => this.check_save()],
      [this.savetz_b, () => (this.worn_outfit ? this.delete_outfit(this.worn_outfit) : this.save_outfit())],
      [this.qingkong_b, () => this.check_clear()],
      [this.xiang_g, () => Tools.pop_view('ZhanLiXiangQingAlet')],
      [this.changexx_b, () => Tools.pop_view('ClothSheZhiAlert')],
      [this.shaixuan_b, () => Tools.pop_view('ClothSelectAlert')],
      [this.ranse_b, () => Tools.pop_view('ColorSuitSelectAlert')],
    ] as const)
      this.oz_evter(part, 'touchTap', act)
  }

  /** Whichever way she has left, nothing that she only tried on goes with her. */
  protected override onRemoved(): void {
    this.restore()
    // The filter lasts only as long as the screen; the next visit starts with none.
    wardrobe().select_index = []
    super.onRemoved()
  }

  private fresh_view(): void {
    const { slots, outfits } = tier_of(this.isSk)
    this.currentState = this.dyeing ? 'color' : ''
    this.fit()
    this.back_ui.btitle = this.dyeing ? Lang.clothcolor01 : Lang.sc027[0]
    // While she dyes there is no tab for outfits, only slots.
    this.types = this.dyeing ? slots : [...slots, outfits]
    this.entry_list.data = entries_of(this.isSk)
    this.ranse_b.present = !!this.isSk
    this.changed()
    this.show_type()
  }

  private fit(): void {
    const { left_g, entry_list, sheet_g } = this
    // On a stage of 1000 the sheet takes 400, or the full 510 while she dyes; from 1275 on it is
    // 510 either way.
    sheet_g.height = this.dyeing ? SHEET : Math.min(SHEET, SHARE * this.stage_height)
    // Shrinks the side buttons to the room above the sheet and never enlarges them: 1000 - 400 -
    // 128 - 16 leaves 456 of 610, a scale of about 0.75.
    const scale = Math.min(1, (this.stage_height - sheet_g.height - HEAD - 16) / BUTTONS)
    for (const side of [left_g, entry_list]) side.scaleX = side.scaleY = scale
    this.stand()
  }

  private stand(): void {
    // With the panels shown and a sheet of 400 her foot is at 370, which leaves 502 of a stage of
    // 1000 for her; with them hidden it is at 90, which leaves 782.
    const foot = this.panels_g.touchChildren ? this.sheet_g.height - HEM : FLOOR
    this.avatar.stand(Math.min(1000, this.stage_height - HEAD - foot), foot)
  }

  private changed(): void {
    // In the guide the mark is set even when nothing has changed, so that `check_save` goes
    // through.
    OZ_MARK.SAVE_ZB = this.tier.changed || !!OZ_MARK.IN_GUIDE
    this.fresh_avatar()
    this.show_items()
  }

  private fresh_avatar(): void {
    const { avatar } = this
    const { follower } = wardrobe()
    avatar.set_clothes_ids(this.tier.worn)
    if (follower) avatar.set_pet(follower)
  }

  /** The list of the current type, from where she will look first. */
  private show_type(): void {
    const { type } = this
    // First, because it rebuilds `cards`, on which the rest of this method works.
    this.show_items()
    const [first] = this.cards
    // On the first visit to a tab while dyeing she gets its first card put on, so there is a cloth
    // to dye. `record_sel` keeps later visits from replacing her own choice.
    if (this.dyeing && first && !first.on && !this.record_sel.has(type)) this.try_on(first)
    this.record_sel.add(type)
    const from_top = this.on_outfits || OZ_MARK.IN_GUIDE || this.cards.some((card) => card.new)
    // Looked up after `try_on`, whose notice can have rebuilt the cards.
    const worn = this.cards.findIndex(({ on }) => on)
    // Ten cards make three rows, 528 high. In a window of 300 the list scrolls to 228 at most, so
    // a worn card in the third row gives 228 and not 352.
    const furthest = Math.max(0, ROW * Math.ceil(this.cards.length / COLUMNS) - this.sco.height)
    this.sco.scrollV = from_top || worn < 0 ? 0 : Math.min(furthest, ROW * Math.floor(worn / COLUMNS))
  }

  private show_items(): void {
    const { type, dyeing, on_outfits } = this
    const fresh = wardrobe().new_cloth.map(slot_of)
    this.type_list.data = this.types.map((each) => ({
      txt: slot_name(each) || Lang.dress_outfits,
      ts: fresh.includes(each),
    }))
    this.type_list.selectedIndex = this.types.indexOf(type)
    let none = Lang.fz028
    if (dyeing) {
      this.cards = dyeable_cards(type, this.dyed_suit)
      none = Lang.clothcolor11
    } else if (on_outfits) {
      this.cards = outfit_cards(type)
      none = Lang.nhzban17
    } else this.cards = cloth_cards(type)
    this.none_t.text = this.cards.length ? '' : none
    this.cloth_list.data = this.cards
    // If no card is on, no cloth is passed and the dye panel hides itself.
    if (dyeing) this.dye_ui.fresh_color(this.cards.find(({ on }) => on)?.cloth_id)
    this.fresh_buttons()
  }

  private fresh_buttons(): void {
    const count = Tools.format(Lang.dress_outfit_save, this.outfit_count, outfit_limit(retrv('GameProxy').user_vip))
    this.savetz_b.label = this.worn_outfit ? Lang.dress_outfit_delete : count
    this.shaixuan_b.touchEnabled = this.shaixuan_b.touchChildren = !this.on_outfits
    oz_grayfy(this.shaixuan_b, !this.on_outfits)
    // Without a filter the length is 0 and the mark goes away; otherwise a check stands in place
    // of the dot.
    set_tishi(this.shaixuan_b, wardrobe().select_index.length && 'check_png', { right: -9, top: -9 })
  }

  private try_on({ cloth_id = 0, clothes_id, on = false }: DressCard): void {
    // A second tap takes off a single cloth only outside dyeing; an outfit that is on stays on.
    if (on && (this.dyeing || clothes_id)) return
    // The two keys are easily mixed up: an outfit travels as `cloth_id`, a single cloth as `cid`.
    const change = clothes_id ? { cloth_id: clothes_id } : { cid: cloth_id, take_off: on }
    Tools.notice(OZ_NOTICE.CLOTHES_TAKE_CHANGE, { ...change, is_space: !!this.isSk })
  }

  /** The tier stays changed until the server has it, so a save that got lost can be repeated. */
  private check_save(): void {
    if (OZ_MARK.SAVE_ZB || this.tier.changed) Tools.notice(OZ_NOTICE.SAVE_CLOTH, undefined)
    else Tools.float(Lang.nhzban23)
    // In the guide the figure in which she is seen is also switched to her base clothes.
    if (OZ_MARK.IN_GUIDE) Tools.cs_data({ t: OZ_NETS.CS_CLOTH_SHEZHI, cloth_flag: shown_as.dressed })
  }

  private save(): void {
    OZ_MARK.SAVE_ZB = false
    // The server is sent the ids of the records, not those of the clothes.
    const records = Object.values(this.tier.records).map(({ id }) => id)
    Tools.cs_data({ t: OZ_NETS.CS_CLOTH_REPLACE_DRESSED, dressed: records.join('|'), isSk: this.isSk })
  }

  private save_outfit(): void {
    const vip = retrv('GameProxy').user_vip
    // The row of the next VIP level, missing at the highest one. The checks below depend on their
    // order: something worn, then room for one more, and only when that is used up the offer of
    // the next level.
    const next = wardrobe().get_vip_tznum(vip + 1)
    if (!this.tier.worn.length) Tools.float(Lang.space36)
    else if (this.outfit_count < outfit_limit(vip)) Tools.pop_view('SaveTaoZhuangAlert', { isSk: this.isSk })
    else if (!next) Tools.float(Lang.nhzban19)
    else Tools.open_shop_inquiry({ str: Tools.format(Lang.nhzban18, vip, this.outfit_count, vip + 1, next.num) })
  }

  private delete_outfit(suit_id: number): void {
    const request = { t: OZ_NETS.CS_CLOTH_DELETE_TZHUANG, type: this.isSk, suit_id }
    Tools.ask_first(Lang.nhzban15, request, { danger: true })
  }

  private check_clear(): void {
    // A piece in the first slot of the base tier doesn't count: if she wears nothing else, the tap
    // does nothing.
    if (this.tier.worn.some((id) => slot_of(id) !== TIERS[0].slots[0]))
      Tools.ask_first(Lang.nhzban22, () => Tools.notice(OZ_NOTICE.CLEAR_CLOTH))
  }

  private clear(): void {
    if (this.isSk) wardrobe().clear_cloth_space()
    else wardrobe().clear_cloth()
    this.changed()
  }

  private change_mode(suit_id?: number): void {
    // The first slot of space with anything to dye, whichever suit it belongs to; with none,
    // dyeing can't begin.
    const type = TIERS[1].slots.find((slot) => dyeable_cards(slot).length)
    if (this.dyeing) {
      // Leaving the mode drops what was tried on in space and not saved.
      wardrobe().recover_base_dress_space()
      this.cur_mode = cloth_mode.normal
    } else if (type) {
      wardrobe().make_current(type)
      this.tier_ui.selectedIndex = 1
      this.cur_mode = cloth_mode.color
      this.dyed_suit = suit_id
      // Forgets the tabs seen before, so the first card is put on again where nothing is.
      this.record_sel.clear()
    } else Tools.float(Lang.clothcolor10)
    this.fresh_view()
  }

  private toggle_panels(): void {
    const { panels_g } = this
    // This flag also records whether the panels are shown: faded out, they must not catch taps,
    // and `stand` reads it to place her.
    panels_g.touchChildren = !panels_g.touchChildren
    // Stops a fade that is still running, so that quick taps don't leave two of them pulling at
    // the alpha.
    this.oz_remove_tween(panels_g)
    this.oz_tween(panels_g).to({ alpha: Number(panels_g.touchChildren) }, FADE)
    this.stand()
  }

  private back(): void {
    if (!this.dyeing) this.leave('MainScreen')
    else if (this.tier.changed) this.ask_to_save(() => this.change_mode())
    else this.change_mode()
  }

  private follow({ view, closed }: Entry): void {
    // `closed` gives the text of a refusal, or nothing when the way is open.
    const refusal = closed?.()
    if (refusal) Tools.float(refusal)
    else this.leave(view)
  }

  /** An unsaved tier is shown to her first, also when it is the other one. */
  private leave(scene: string): void {
    const go = () => {
      this.restore()
      Tools.scene_change(scene as AnyView)
    }
    // The tier in view comes first, then the other. The result can be 0, so it is compared with
    // undefined and not tested for truth.
    const unsaved = [this.isSk, 1 - this.isSk].find((isSk) => wardrobe().tier(isSk).changed)
    if (unsaved === undefined) go()
    else {
      this.tier_ui.selectedIndex = unsaved
      this.fresh_view()
      this.ask_to_save(go)
    }
  }

  private ask_to_save(cancel: () => void): void {
    ask_to_save(Lang.nhzban21, () => Tools.notice(OZ_NOTICE.SAVE_CLOTH, undefined), cancel)
  }

  private restore(): void {
    // Resets the shared mark and both tiers. It runs before a scene change and again on removal,
    // so it must bear being repeated.
    OZ_MARK.SAVE_ZB = false
    wardrobe().recover_base_dress()
    wardrobe().recover_base_dress_space()
  }
}
