/*
 * Runs one sheet for weapons, forge and hallows as a set of modes. The mode decides what fills the
 * list, which taps are refused and what the four buttons do, through LISTS, REFUSALS and acts.
 * Tabs go through open_tab and other changes through change_mode; both end in fresh_cview, which
 * fills the list before it draws, because drawing reads the selection. The choice is kept as an
 * id, not a position, so it outlives a list that is sorted anew.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { ALL_LINEUPS, lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { spaceweapon_mode as mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { Follower } from '#ui/controls/Follower'
import { colors } from '#ui/theme/colors'
import { SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import { SpaceWeaponRender, type WeaponEntry } from '../common/SpaceWeaponRender'
import { SuitFigure } from '../common/SuitFigure'
import { SpaceShengQiUI } from '../hallows/SpaceShengQiUI'
import { FORGE_DOT } from '../state/dots'
import {
  CARRIED,
  type Forge,
  FREE,
  LISTED,
  MOST_DECOMPOSED,
  MOST_LISTED,
  type SpaceWeapon,
  weapon_look,
} from '../state/weapon_rules'
import { LISTS, REFUSALS, refused, UNLINKED, UNSOLD } from './lists'
import skin from './SpaceWeaponScreen.skin.xml'

/**
 * Positions of the tabs, which are also the indices into the modes that open_tab picks from.
 */
const WEAPONS = 0
const FORGE = 1
const HALLOWS = 2
/**
 * The two values of type in the request that carry sends.
 */
const PUT_ON = 1
const TAKE_OFF = 2
const MARKET = 'MiBaoSellScreen'
/** ms in which the list of another mode comes in. Until then no tap counts: a second one would hit a button of that mode. */
const COMING = 300
/** The figure's height on the sheet, and how much of it stands behind the card. */
const FIGURE = 1000
const BEHIND = 120

/** Stages lower than this show fewer weapons at once, and so more of her. */
const LOW = 1180

/**
 * What fresh_cview takes to change the mode. gm_id is the main weapon for resonance; left out, it
 * becomes 0.
 */
interface Change {
  type: 'cmode'
  mode: mode
  gm_id?: number
}

interface Act {
  label: string
  act(): void
}

const wardrobe = () => retrv('ClothesProxy')
/**
 * The key star makes the difference, not its value: a weapon with star 0 is still a weapon. A
 * forge must therefore have no such key.
 */
const is_weapon = (entry?: WeaponEntry): entry is SpaceWeapon => !!entry && 'star' in entry

/** Where weapons are taken apart, to choose one means to give it up. */
function may_stay_chosen({ status, star }: SpaceWeapon, next: mode): boolean {
  // To enchant, a carried weapon with stars stays chosen, but one with star 0 does not. The other
  // modes keep a free weapon at most, and taking apart keeps none.
  if (next === mode.fmo) return !!star && (status === FREE || status === CARRIED)
  return next !== mode.fjie && status === FREE
}

/** Where she forges weapons, looks after them, and chooses the one that she carries. */
export class SpaceWeaponScreen extends view(skin)<{ mode?: mode } | undefined> {
  static override readonly oz_support = () => [...SpaceWeaponInfoUI.NEEDS, ...SuitFigure.NEEDS, ...SpaceShengQiUI.NEEDS]

  /**
   * The field has the same name as the imported modes: this.mode is the present one, mode.zlan a
   * value to compare it with. last_mode is set from this field, so it has to come after it.
   */
  private mode = this.adata?.mode ?? mode.zlan
  /** Of the first tab, for when she comes back to it. */
  private last_mode: mode = this.mode === mode.dzao ? mode.zlan : this.mode
  /**
   * The main weapon of resonance, into which others are linked.
   */
  private gm_id = 0
  /** What the list has selected: a weapon, or a kind in the forge. */
  private chosen = 0
  private readonly follower = new Follower()
  /** What she takes apart. */
  private readonly pile = new Set<number>()
  /**
   * True while the attributes stand in the figure's place.
   */
  private attributes = false
  private readonly figure = new SuitFigure()

  override init_view(): void {
    if (this.height < LOW) this.currentState = 'low'
    const trading = this.mode === mode.jyi
    this.tab_ui.visible = !trading
    if (trading) this.back_ui.btitle = Lang.wqjy12
    else this.back_ui.add_sm_btn(sm_type.space_weapon)
    this.list.renderer = SpaceWeaponRender
    this.look_g.addChild(this.figure)
    this.forge.done = () => this.fresh_cview()
    const names = [Lang.sx_02, ...Lang.wq_type]
    const data = names.map((txt, type) => ({ txt, type }))
    this.type_ui.set_list({ data, width: 84, turns: [this.list] }, () => this.fresh_cview())
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<WeaponEntry>) => item && this.tap(item))
    // With no weapon to describe, she is told so and the flag falls back to false, so the figure
    // shows.
    this.oz_evter(this.look_b, 'touchTap', () => {
      if (!this.weapon) Tools.float(Lang.spaceweapon31)
      this.attributes = !this.attributes && !!this.weapon
      this.draw_weapon()
    })
    // The act is looked up at the tap, not here, so these four listeners serve every mode.
    for (const [place, button] of this.buttons.entries())
      this.oz_evter(button, 'touchTap', () => this.acts[place]?.act())
    const first = this.mode === mode.dzao ? FORGE : WEAPONS
    this.open_tab(first)
    // Comes after open_tab, whose drawing gives the tabs their list.
    this.tab_ui.selectedIndex = first
    Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS, skip: true })
  }

  override fresh_cview(change?: Change | 'decompose_success'): void {
    if (typeof change === 'object') this.change_mode(change.mode, change.gm_id)
    else {
      // The pile is emptied before the list is filled, since the entries take their marks from it.
      if (change === 'decompose_success') this.pile.clear()
      this.fresh_list()
      this.draw()
    }
  }

  /**
   * In the order of acts: the place of a button here is the place of its act there.
   */
  private get buttons() {
    return [this.one_b, this.two_b, this.three_b, this.ok_b]
  }

  private get entries(): readonly WeaponEntry[] {
    return this.list.data as readonly WeaponEntry[]
  }

  /**
   * Looked up by id each time, so that it shows the proxy's present data and not a copy from when
   * resonance began.
   */
  private get main(): SpaceWeapon | undefined {
    return wardrobe().get_weapon(this.gm_id)
  }

  private get selected(): WeaponEntry | undefined {
    return this.entries[this.list.selectedIndex]
  }

  /** In resonance the main one, else the one that she has tapped, or that she carries. */
  private get weapon(): SpaceWeapon | undefined {
    // Trading has no fallback to the carried weapon, so what is offered for sale is a weapon that
    // was chosen from the list.
    if (this.mode === mode.gm) return this.main
    return (
      wardrobe().get_weapon(this.chosen) ?? (this.mode === mode.jyi ? undefined : wardrobe().get_equiped_spaceweapon())
    )
  }

  /**
   * The first tab goes back to last_mode, so she returns to enchanting if she left the sheet there
   * for the forge. A sheet opened for trading stays in that mode for the same reason. The choice
   * is dropped, because an id from one tab means something else in another: a forge is chosen by
   * its kind, a weapon by its own id.
   */
  private open_tab(tab: number): void {
    this.hallow_g.removeChildren()
    if (tab === HALLOWS) this.hallow_g.addChild(new SpaceShengQiUI())
    this.weapon_g.visible = tab !== HALLOWS
    this.bg_p.source = tab === FORGE ? 'scene-forge_jpg' : 'scene-heavens_jpg'
    this.mode = [this.last_mode, mode.dzao, mode.shengqi][tab] ?? mode.zlan
    this.chosen = 0
    this.fresh_cview()
  }

  /** The weapon that she sees stays the one that is meant, where it may; else the one that she carries, which she sees then. */
  private change_mode(next: mode, gm_id = 0): void {
    // Has to be read before the mode changes, since the weapon getter depends on it. The weapon in
    // view is tried first, then the carried one; if neither may stay, chosen is 0.
    const seen = [this.weapon, wardrobe().get_equiped_spaceweapon()]
    this.chosen = seen.find((weapon) => weapon && may_stay_chosen(weapon, next))?.id ?? 0
    this.mode = next
    this.last_mode = next
    this.gm_id = gm_id
    this.pile.clear()
    this.fresh_cview()
    this.panel_g.touchChildren = false
    this.list.alpha = 0
    this.oz_tween(this.list)
      .to({ alpha: 1 }, COMING)
      .call(() => {
        this.panel_g.touchChildren = true
      }, this)
  }

  /**
   * Fills the list for the mode and type, then finds the chosen entry again. If it is gone, the
   * forge, resonance and trading select their first entry, and the other modes select nothing.
   * With an empty list the smaller of 0 and -1 is taken, so the selection is -1 there too.
   */
  private fresh_list(): void {
    const type = Number(this.type_ui.type)
    const found = LISTS[this.mode](type, this.main)
    // The mark for the pile is put on a copy of the weapon.
    const entries = found.map((entry) => (is_weapon(entry) ? { ...entry, xz: this.pile.has(entry.id) } : entry))
    const place = entries.findIndex((entry) => this.id_of(entry) === this.chosen)
    const first = [mode.dzao, mode.gm, mode.jyi].includes(this.mode) ? 0 : -1
    this.list.data = entries
    this.list.selectedIndex = place < 0 ? Math.min(first, entries.length - 1) : place
    // Reads the new data and selection, so it must follow both. A weapon that the type filter
    // hides is no longer chosen afterwards.
    this.chosen = this.selected ? this.id_of(this.selected) : 0
    this.follower.follow(this.list, this.chosen, this.list.selectedIndex)
    this.empty_ui.visible = !entries.length
    this.empty_ui.set_data({ lang: type || this.mode === mode.gm ? Lang.spaceweapon22 : Lang.spaceweapon06 })
  }

  /** A forge is known by its kind. */
  private id_of(entry: WeaponEntry): number {
    return is_weapon(entry) ? entry.id : entry.weapon_id
  }

  private tap(entry: WeaponEntry): void {
    // The refusal has told her the reason itself. The selection is put back on what was chosen
    // before; with nothing chosen no entry matches, and -1 clears it.
    if (is_weapon(entry) && refused(REFUSALS[this.mode], entry)) {
      this.list.selectedIndex = this.entries.findIndex((each) => this.id_of(each) === this.chosen)
      return
    }
    this.chosen = this.id_of(entry)
    if (this.mode === mode.fjie) this.toggle(this.chosen)
    this.draw()
  }

  /**
   * Puts a weapon on the pile or takes it off, and replaces its entry so that the list shows the
   * new mark.
   */
  private toggle(id: number): void {
    const place = this.entries.findIndex((each) => this.id_of(each) === id)
    const entry = this.entries[place]
    if (!entry) return
    // delete gives true for a weapon that was on the pile, which ends the condition there. So one
    // can be taken off a full pile, but a further one is not added and stays unmarked.
    if (!this.pile.delete(id) && this.pile.size < MOST_DECOMPOSED) this.pile.add(id)
    this.list.replace(place, { ...entry, xz: this.pile.has(id) })
  }

  private draw(): void {
    const forging = this.mode === mode.dzao
    const { acts, type_ui, tab_ui, pile } = this
    type_ui.visible = this.mode !== mode.gm
    // The tabs are set again at each draw, which also reads the dot on the forge afresh.
    tab_ui.set_list(
      {
        data: Lang.spaceweapon02.map((txt: string, type: number) => ({
          txt,
          type,
          width: 130,
          ts: type === FORGE && Tools.get_tishi(FORGE_DOT),
        })),
        turns: [this.list],
      },
      (tab) => this.open_tab(tab),
    )
    // A place without an act takes its button away, whether it holds undefined or lies past the
    // end.
    for (const [place, button] of this.buttons.entries()) {
      button.present = !!acts[place]
      button.label = acts[place]?.label ?? ''
    }
    this.count_t.text = this.mode === mode.fjie ? Tools.format(Lang.spaceweapon28, pile.size, MOST_DECOMPOSED) : ''
    this.count_t.textColor = pile.size < MOST_DECOMPOSED ? colors.softInk : colors.red
    this.forge.visible = forging
    // The cast holds because in this mode the list has forges and no weapons.
    if (forging) this.forge.set_data(this.selected as Forge | undefined)
    this.draw_weapon()
  }

  /**
   * Shows either the figure or the attributes, with the card of the weapon, or a notice in its
   * place when there is none. In the forge all of these are hidden.
   */
  private draw_weapon(): void {
    const weapon = this.weapon
    const forging = this.mode === mode.dzao
    const { figure, look_g } = this
    this.look_g.visible = !forging && !this.attributes
    this.info_g.visible = !forging && this.attributes && !!weapon
    this.look_b.visible = !forging
    this.look_b.label = this.attributes ? Lang.spaceweapon10 : Lang.spaceweapon09
    this.card_g.visible = !forging && !!weapon
    this.has_g.visible = !forging && !weapon
    if (weapon) this.card.set_data({ weapon, show_kong: this.mode === mode.gm ? 2 : 1 })
    this.info.set_data(weapon)
    // A hidden figure is neither placed nor loaded with a new look; that waits for the next draw
    // in which it is visible.
    if (!this.look_g.visible) return
    // The figure fits into what is left above the strip behind the card. With look_g 720 high,
    // that is 720 - 120 = 600, so the scale is 0.6 and y is 600.
    const scale = (look_g.height - BEHIND) / FIGURE
    figure.x = look_g.width / 2
    figure.y = look_g.height - BEHIND
    figure.scaleX = scale
    figure.scaleY = scale
    figure.show(weapon && { weapon: weapon_look(weapon) })
  }

  /** The buttons of a mode. The last one is red. */
  private get acts(): readonly (Act | undefined)[] {
    // Leads back to the overview, where a free weapon stays chosen and a carried one is seen
    // without being chosen.
    const back = { label: Lang.spaceweapon17, act: () => this.change_mode(mode.zlan) }
    // Acts on the entry selected in the list, not on the weapon in view: the carried one may be
    // shown while nothing is selected, and then she is asked to choose.
    const second = (label: string, act: (weapon: SpaceWeapon) => void): Act => ({
      label,
      act: () => (is_weapon(this.selected) ? act(this.selected) : Tools.float(Lang.spaceweapon81)),
    })
    // Goes into a mode only if it would list something. It asks for type 0, whatever the filter is
    // set to, so a filter that stays on can still leave the new list empty.
    const enter = (place: number, next: mode, empty: string): Act => ({
      label: Lang.spaceweapon05[place],
      act: () => (LISTS[next](0).length ? this.change_mode(next) : Tools.float(empty)),
    })
    switch (this.mode) {
      case mode.fjie:
        // The second button only empties the pile: it takes the same path as a finished
        // decomposition and sends nothing.
        return [
          back,
          { label: Lang.spaceweapon18, act: () => this.fresh_cview('decompose_success') },
          undefined,
          { label: Lang.spaceweapon19, act: () => this.decompose() },
        ]
      case mode.jding:
        return [
          ...[back, undefined, undefined],
          second(Lang.spaceweapon21, (weapon) => Tools.pop_view('SpaceWeaponIdentifyAlert', weapon)),
        ]
      case mode.fmo:
        return [
          ...[back, undefined, undefined],
          second(Lang.spaceweapon91, (weapon) => Tools.pop_view('SpaceWeaponFumoAlert', weapon)),
        ]
      case mode.gm: {
        // The same comparison as in link, so the label tells whether a tap will link the weapon or
        // release it.
        const linked = is_weapon(this.selected) && this.selected.main_weapon_id === this.gm_id
        const label = linked ? Lang.spaceweapon115 : Lang.spaceweapon110
        return [back, undefined, undefined, second(label, (weapon) => this.link(weapon))]
      }
      case mode.dzao:
        return [
          { label: Lang.weapon_preview, act: () => Tools.pop_view('SpaceWeaponYLView') },
          { label: Lang.spaceweapon16, act: () => this.speed_up() },
          undefined,
          { label: Lang.weapon_forge_acts[this.forge_state], act: () => this.work() },
        ]
      case mode.jyi:
        return [undefined, undefined, undefined, { label: Lang.wqjy13, act: () => this.sell() }]
      // The overview, and the hallows too, whose own view covers the place of the list.
      default:
        return [
          enter(0, mode.fjie, Lang.spaceweapon23),
          enter(1, mode.jding, Lang.spaceweapon24),
          enter(2, mode.fmo, Lang.spaceweapon89),
          { label: this.carries ? Lang.spaceweapon07 : Lang.spaceweapon08, act: () => this.carry() },
        ]
    }
  }

  /**
   * Also true when nothing is chosen but a weapon is carried, as that is the one in view; the
   * button then takes it off.
   */
  private get carries(): boolean {
    return !!this.weapon && this.weapon.id === wardrobe().equip_weapon_id
  }

  private carry(): void {
    const { weapon, carries } = this
    const type = carries ? TAKE_OFF : PUT_ON
    const team_id = lingyao_team.default
    if (weapon) Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id: weapon.id, type, team_id })
    else Tools.float(Lang.spaceweapon71)
  }

  private decompose(): void {
    // Ids that the proxy no longer finds are dropped, so the next view gets existing weapons only.
    const weapons = [...this.pile].flatMap((id) => wardrobe().get_weapon(id) ?? [])
    if (weapons.length) Tools.pop_view('SpaceWeaponFJTipView', weapons)
    else Tools.float(Lang.spaceweapon81)
  }

  /**
   * The order matters. Release comes first, so it works when the holes are full: with hole_num 3
   * and three linked, one of them can go, but a fourth is turned away. Only a weapon that passes
   * the refusals is linked, and one that is linked into another main weapon only after she has
   * agreed.
   */
  private link(weapon: SpaceWeapon): void {
    const { main } = this
    if (!main) return
    const ids = { main_id: main.id, fu_id: weapon.id }
    const request = { t: OZ_NETS.CS_SPACEWEAPON_GM, ...ids }
    const full = wardrobe().get_weapon_gm(main.id).length >= main.hole_num
    if (weapon.main_weapon_id === main.id) Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_GMX, ...ids })
    else if (full) Tools.float(Lang.spaceweapon119)
    else if (refused(UNLINKED, weapon)) return
    else if (!weapon.main_weapon_id) Tools.cs_data(request)
    else {
      const names = [weapon, main].map(({ weapon_id }) => Tools.get_item_name(itemtype.SW, weapon_id))
      const param = Tools.format(Lang.spaceweapon114, ...names)
      Tools.ask_first(param, request, { framed: true })
    }
  }

  /** 0 it could be begun, 1 it is at work, 2 it is finished. */
  private get forge_state(): number {
    // Without an end_time the state is 0. With end_time 500 it is 1 at a clock of 499 and 2 from
    // 500 on. The number also picks the label of the forge's last button.
    const forge = this.selected as Forge | undefined
    return forge?.end_time ? 1 + Number(forge.end_time <= Tools.s_time) : 0
  }

  /**
   * Follows forge_state: an idle forge opens the alert to begin, a finished one is collected by
   * its own id, not by its kind, and one at work gets a message.
   */
  private work(): void {
    const forge = this.selected as Forge | undefined
    if (!forge) return
    if (!forge.end_time) Tools.pop_view('SpaceWeaponDZaoAlert', forge)
    else if (this.forge_state === 2 && forge.id) Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_GET, id: forge.id })
    else Tools.float(Lang.spaceweapon46)
  }

  /**
   * Only a forge at work can be sped up; a finished one and one not yet begun get different
   * messages.
   */
  private speed_up(): void {
    const forge = this.selected as Forge | undefined
    if (forge && this.forge_state === 1) Tools.pop_view('SpaceWeaponAccelerateAlert', forge)
    else if (forge) Tools.float(this.forge_state ? Lang.spaceweapon61 : Lang.spaceweapon47)
  }

  private sell(): void {
    const { weapon } = this
    // The number of weapons on offer is checked before the weapon itself, so at the limit she
    // hears of that first. A refusal needs no message here, since refused gives it.
    if (wardrobe().get_spaceweapons_by_('status', LISTED).length >= MOST_LISTED) Tools.float(Lang.wqjy01)
    else if (!weapon) Tools.float(Lang.wqjy25)
    else if (!refused(UNSOLD, weapon)) Tools.pop_view('WQSellPrice', weapon)
  }

  /** The market comes back with the answer to what she offers. */
  private leave(): void {
    // The scene she came from decides the way back: to the market by a request, to
    // NHZhuangBanScreen with its sindex set to 1, to others by the common notice.
    const { PREV_SCENE_ID } = AppConfig
    if (PREV_SCENE_ID === MARKET) Tools.cs_data({ t: OZ_NETS.CS_WQJY_WD })
    else if (PREV_SCENE_ID === 'NHZhuangBanScreen') Tools.scene_change(PREV_SCENE_ID, { sindex: 1 })
    else Tools.notice(OZ_NOTICE.SCENE_BACK)
  }
}
