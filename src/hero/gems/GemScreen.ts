/*
 * Lists the gems of one slot and changes its behaviour with a mode: looking, strengthening,
 * rebirth or taking apart. The mode decides the order and the gems on offer, how many may be
 * chosen and which panel is drawn. Changing the mode or the slot runs through change_slot, which
 * settles the choice and the new marks and then draws. Chosen gems are held as ids and looked up
 * again when needed, so they follow the current records.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Cost } from '#core/growth/cost'
import { limits } from '#core/limits'
import { OZ_COMMON } from '#core/names/common'
import { gem_show } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { open_inlays } from '#hero/common/open_inlays'
import { is_cs } from '#hero/state/gems/gem_lines'
import { GemTools } from '#hero/state/gems/gem_tools'
import type { GemRecord } from '#hero/state/gems/record'
import { reborn_price } from '#hero/state/gems/returns'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Follower } from '#ui/controls/Follower'
import { colors } from '#ui/theme/colors'
import skin from './GemScreen.skin.xml'
import { MODES } from './gem_orders'

/**
 * The most gems that can be chosen for taking apart; the other modes work on one.
 */
const AT_ONCE = limits.gems_parted
/** Those that a button chooses all, and from which on she is asked. */
const QUICK = [1, 2]
const PRECIOUS = 3
const FIRST_REFINED = 5

interface GemsParam {
  type?: number
  show_mode?: gem_show
  /** Gems that she has chosen in that mode. */
  chosen?: readonly number[]
}

/** All her gems, a slot at a time: to look at, or to choose what becomes of them. */
export class GemScreen extends view(skin)<GemsParam | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => [...GEM_NEEDS]

  private mode = gem_show.look
  private choice = new Choice(AT_ONCE)
  /**
   * Filled on a change of slot or mode and not in draw(), so the dots stay while gems are tapped
   * on the same page.
   */
  private unseen: ReadonlySet<number> = new Set()
  private readonly follower = new Follower()

  override init_view(): void {
    const { type = 0, show_mode = gem_show.look, chosen = [] } = this.adata ?? {}
    const data = Lang.gem007.map((txt: string, place: number) => ({ type: place + 1, txt }))
    this.paged.list.renderer = GemRender
    this.tab_ui.set_list({ data }, () => this.change_slot())
    // Types count from 1 and tab places from 0: type 3 opens the tab at 2, and a missing type
    // opens the first one.
    this.tab_ui.selectedIndex = Math.max(0, type - 1)
    this.quick_list.data = QUICK.map((quality) => ({ txt: Tools.format(Lang.gem_quick, Lang.master38[quality]) }))
    this.back_ui.add_sm_btn(sm_type.gemrecycled)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.leave())
    this.oz_evter(this.attr_b, 'change', () => this.draw())
    this.oz_evter(this.quick_list, 'itemTap', () => this.choose_all(QUICK[this.quick_list.selectedIndex] ?? 0))
    this.oz_evter(this.help_b, 'touchTap', () => Tools.show_tip(this.help_b, { type: 'text', text: Lang.gemmix27 }))
    this.oz_evter(this.refine_b, 'touchTap', () => this.refine())
    this.oz_evter(this.strengthen_b, 'touchTap', () => this.change_mode(gem_show.yjqh))
    this.oz_evter(this.reborn_b, 'touchTap', () => this.change_mode(gem_show.reborn))
    this.oz_evter(this.fenjie_b, 'touchTap', () => this.change_mode(gem_show.fenjie))
    this.oz_evter(this.cancel_b, 'touchTap', () => this.change_mode(gem_show.look))
    this.oz_evter(this.ok_b, 'touchTap', () =>
      this.mode === gem_show.fenjie ? this.take_apart() : this.give_rebirth(),
    )
    // Must come before the ids are put back, because it replaces the choice with an empty one of
    // the right size for the mode.
    this.change_mode(show_mode)
    // toggle() would take out an id that is already in, so a gem that the one-key mode chose by
    // itself is left alone.
    for (const id of chosen) if (!this.choice.has(id)) this.choice.toggle(id)
    this.fresh_cview()
  }

  override way_back(): GemsParam {
    // Has the shape that init_view() reads, so coming back restores the slot, the mode and the
    // chosen gems.
    return { type: Number(this.tab_ui.type), show_mode: this.mode, chosen: this.choice.ids }
  }

  /** What was chosen to go has gone; or a gem was looked at meanwhile, and others spent for its star. */
  override fresh_cview({ type = '' }: { type?: string } = {}): void {
    if (type === 'fenjie') this.choice.clear()
    // An id whose gem no longer exists is taken out here too, before anything is drawn or
    // requested for it.
    for (const id of this.choice.ids) if (!this.may_choose(retrv('HeroProxy').gem_info[id])) this.choice.toggle(id)
    this.draw()
  }

  private may_choose(gem: GemRecord | undefined): boolean {
    // In every mode the gem must still exist; only taking apart sets a further condition.
    return !!gem && (this.mode !== gem_show.fenjie || Tools.check_gem_fjie(gem, false))
  }

  private change_mode(mode: gem_show): void {
    // The mode is set first, since change_slot() below reads it both for the list and for whether
    // to clear the choice.
    this.mode = mode
    this.choice = new Choice(mode === gem_show.fenjie ? AT_ONCE : 1)
    this.currentState = gem_show[mode] ?? ''
    this.back_ui.btitle = Lang.gem023[mode - 1]
    this.back_ui.change_sm_show(mode === gem_show.reborn)
    this.change_slot()
  }

  private change_slot(): void {
    // Gems to take apart can be gathered from several slots. In the other modes the choice is
    // dropped, so that the panel does not go on showing a gem from a slot that is no longer
    // listed.
    if (this.mode !== gem_show.fenjie) this.choice.clear()
    this.unseen = retrv('HeroProxy').look_at_gems(this.listed)
    // The new slot may have fewer pages than the one before, so it starts from the first.
    this.paged.turn_to(1)
    this.draw()
  }

  private get listed(): GemRecord[] {
    const { order, offers } = MODES[this.mode]
    const all = retrv('HeroProxy').get_gem_by_info({ type: Number(this.tab_ui.type) })
    // A mode without an offers filter lists the whole slot.
    return (offers ? all.filter(offers) : all).sort(order)
  }

  /**
   * Looks the ids up among all gems and not in the listed slot, so a choice made across slots is
   * seen whole, for the returns as well as for the question before taking apart.
   */
  private get chosen(): GemRecord[] {
    return retrv('HeroProxy').get_gem_byid(this.choice.ids)
  }

  private draw(): void {
    const { mode, listed, choice } = this
    const [first] = listed
    // The plan needs a gem to show, so the first one listed is chosen if there is none. This has
    // to precede the cells, which read the choice for their marks.
    if (mode === gem_show.yjqh && !choice.size && first) choice.toggle(first.id)
    this.paged.set_data(listed.map((gem) => this.cell(gem)))
    // Counts the gems of all slots, as the limit holds for them together; the number turns red
    // once it is reached.
    const count = Object.keys(retrv('HeroProxy').gem_info).length
    this.count_t.textFlow = [
      { text: Lang.gem056 },
      { text: String(count), style: { textColor: count >= OZ_COMMON.GEM_NUM ? colors.red : colors.ink } },
      { text: `/${OZ_COMMON.GEM_NUM}` },
    ]
    if (mode === gem_show.yjqh) this.draw_plan(listed)
    else if (mode !== gem_show.look) this.draw_returns()
  }

  private draw_plan(listed: readonly GemRecord[]): void {
    const [gem] = this.chosen
    // Gives -1 if nothing is chosen, as with an empty slot; the plan then gets undefined and shows
    // no lines.
    const place = listed.findIndex(({ id }) => id === gem?.id)
    this.plan.set_data(gem)
    this.follower.follow(this.paged.list, gem?.id, place)
  }

  private cell(gem: GemRecord): GemCell {
    const { mode } = this
    return {
      gem,
      seats: true,
      attributes: this.attr_b.selected,
      chosen: this.choice.has(gem.id),
      grey: mode === gem_show.fenjie && !Tools.check_gem_fjie(gem, false),
      dot: this.unseen.has(gem.id),
      tapped: () => this.tapped(gem),
      held: () => this.look_at(gem, 'GemXQ2Screen'),
      ...(mode === gem_show.look && { seats_tapped: () => open_inlays(gem) }),
    }
  }

  private look_at(gem_info: GemRecord, name: 'GemXQScreen' | 'GemXQ2Screen'): void {
    const equip = name === 'GemXQ2Screen'
    Tools.pop_view(name, { gem_info, info: { type: gem_info.type }, sort: MODES[this.mode].order, equip })
  }

  /**
   * Looking opens the gem; the other modes change the choice, each after its own refusals. A gem
   * that a hero wears cannot be chosen for rebirth, and the message names that hero.
   */
  private tapped(gem: GemRecord): void {
    const { mode, choice } = this
    if (mode === gem_show.look) {
      this.look_at(gem, 'GemXQScreen')
      return
    }
    if (mode === gem_show.fenjie && !Tools.check_gem_fjie(gem)) return
    if (mode === gem_show.reborn && gem.mid) {
      Tools.float(Tools.format(Lang.gem093, hero_name(gem.mid)))
      return
    }
    // A second tap would take the gem out again, and draw() would then jump to the first one in
    // the list.
    if (mode === gem_show.yjqh && choice.has(gem.id)) return
    if (choice.toggle(gem.id) === 'full') Tools.float(Lang.gem063)
    this.draw()
  }

  private choose_all(quality: number): void {
    const { choice, listed } = this
    // Clears the mark on the button, which acts once and is not a lasting selection.
    this.quick_list.selectedIndex = -1
    if (choice.size >= AT_ONCE) {
      Tools.float(Lang.gem068)
      return
    }
    const more = listed.filter(
      (gem) => gem.quality === quality && !choice.has(gem.id) && Tools.check_gem_fjie(gem, false),
    )
    // Fills only the places that are left: with three free and ten gems that fit, the first three
    // in the listed order are added.
    for (const { id } of more.slice(0, AT_ONCE - choice.size)) choice.toggle(id)
    this.draw()
  }

  private draw_returns(): void {
    const hproxy = retrv('HeroProxy')
    const { mode, choice, chosen } = this
    const apart = mode === gem_show.fenjie
    const [gem] = chosen
    // Rebirth returns the items for the gem's experience and those that the proxy names for it;
    // without a gem the list is empty.
    const reborn: Cost = gem ? [...GemTools.exp2item(gem.exp), ...hproxy.get_gem_born_item(gem.id)] : []
    this.returns.set_data(apart ? hproxy.get_gem_fjie_item(choice.ids) : reborn)
    this.returns_t.text = apart ? Lang.gem101 : Lang.gem100
    this.ok_b.label = apart ? Lang.gem021 : Lang.gem088
    const price = gem ? reborn_price(gem) : 0
    const owned = Tools.get_item_num(0, itemtype.ZIJIN)
    // Taking apart shows how many are chosen out of the limit. Rebirth shows the amount owned
    // against the price, in red if it falls short; with no gem chosen the price is 0.
    this.chosen_t.textFlow = apart
      ? `${Lang.gem024}${choice.size}/${AT_ONCE}`
      : [
          { text: `${Lang.gem094}${Lang.hs0034}：` },
          { text: amount_text(owned), style: { textColor: owned < price ? colors.red : colors.ivory } },
          { text: `/${amount_text(price)}` },
        ]
  }

  private take_apart(): void {
    // All ids go in one request, joined by a bar. It is built first because both ways of sending
    // below share it, but an empty choice sends nothing.
    const request = { t: OZ_NETS.CS_GEM_FJ, id: this.choice.ids.join('|') }
    if (!this.choice.size) Tools.float(Lang.gem026)
    else if (this.chosen.some(({ quality }) => quality >= PRECIOUS))
      Tools.ask_first(Lang.gem025, request, { danger: true })
    else Tools.cs_data(request)
  }

  private give_rebirth(): void {
    const [gem] = this.chosen
    if (!gem) return
    // The amount is checked before the question, so she is not asked to confirm something that she
    // cannot pay for.
    if (Tools.get_item_num(0, itemtype.ZIJIN) < reborn_price(gem)) {
      Tools.float(Lang.gem092)
      Tools.open_till()
      return
    }
    // Heirlooms are reborn through a request of their own, though both take the same gem_id.
    const t = is_cs(gem) ? OZ_NETS.CS_GEMCS_BORN : OZ_NETS.CS_GEM_BORN
    Tools.ask_first(Tools.format(Lang.gem091, `【${Tools.get_gem_name(gem.equip_gem)}】`), { t, gem_id: gem.id })
  }

  private refine(): void {
    // Looks through the gems of all slots, whatever tab is open; a single one of sufficient
    // quality opens the screen.
    const can = Object.values(retrv('HeroProxy').gem_info).some(({ quality }) => quality >= FIRST_REFINED)
    if (can) Tools.scene_change('GemJLScreen')
    else Tools.float(Lang.gemxq030)
  }

  private leave(): void {
    // Back leads out of a mode to plain looking first, and only from there to the hero's gems.
    if (this.mode === gem_show.look) Tools.scene_change('HeroGemScreen')
    else this.change_mode(gem_show.look)
  }
}
