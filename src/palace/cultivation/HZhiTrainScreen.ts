/*
 * Runs the training screen for a list of people, one of them shown at a time, with a panel for
 * each tab and buttons for charm, secret, lending and treasure. `init_view` settles the list and
 * the place in it, binds taps and notices, and then calls `fresh_cview`, which redraws the screen.
 * The list keeps the records it was opened with, while `who` looks up the present one at each use.
 * Changes made through requests and popups therefore show when a notice causes the next redraw.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { Panels } from '#ui/growth/Panels'
import { write_upright } from '#ui/text/upright'
import { person_of } from '../common/kept'
import { attendants_of, hero_of } from '../common/links'
import { address_of } from '../state/address'
import { check_hz_jieyuan, treasure_of } from '../state/busy'
import { CHARMING, gains_charm, SECRET_FROM } from '../state/cultivation'
import { palace_dots } from '../state/dots'
import { format_qianli_lv, format_stren_lv, grade_text } from '../state/grades'
import { full_name, is_child, type Person, same_person } from '../state/records'
import skin from './HZhiTrainScreen.skin.xml'
import { TABS, type Tab } from './tabs'

interface TrainSceneParam {
  c_mn: Person
  /** Those who attend the same hero. */
  xmgl_arr?: readonly (Person & { flag?: number })[] | null
  /** She came from the palace, and for this one alone. */
  is_hougong?: boolean
}

const BUNDLES =
  'BAOJU BAOJUADD BAOJUSTAR LIHUIRES UPGRADE_ATTR_COST ZINVSKILL JNXX FUNCTIONDESC travel_cig SIDE_ATTR_ADD'
const STARS = 'LIHUISHINESTAR LIHUISHINETSTAR LIHUISHINESTR LIHUISHINETSTR ZINV_MIBAO ZINV_MIBAO_ADVANCE BLOOD_CHARM'

const PALACE_SCREENS: readonly string[] = ['HzHudongScreen', 'YXDQueen', 'ActyZhenXingScreen']

/** Raises one grown-up of the palace, or those who attend a hero, one after the other. */
export class HZhiTrainScreen extends view(skin)<TrainSceneParam> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => `${BUNDLES} ${STARS}`.split(' ').map((table) => `api.${table}`)

  private panels: Panels<string, Person> | undefined
  protected people: readonly Person[] = []
  private place = 0

  /**
   * Undefined when the proxy no longer knows her, although `people` still holds her old record.
   * Every user of this getter has to allow for that.
   */
  private get who(): Person | undefined {
    const chosen = this.people[this.place]
    return chosen && person_of(chosen)
  }

  override init_view(): void {
    // The names are given by players.
    this.name_t.fontFamily = 'body'
    const { c_mn, xmgl_arr, is_hougong } = this.adata
    // With `is_hougong` the list is dropped even if one was given, so she stands alone, without
    // arrows or lend button. Otherwise it is copied, because the sort below works in place and
    // would reorder the caller's array.
    const linked = is_hougong || !xmgl_arr?.length ? [] : [...xmgl_arr]
    linked.sort((a, b) => Number(a.flag) - Number(b.flag))
    // If she is not among those linked, she is shown alone, so that the search for her place has
    // somebody to find.
    this.people = linked.some((each) => same_person(each, c_mn)) ? linked : [c_mn]
    this.place = this.people.findIndex((each) => same_person(each, c_mn))
    const makers: Record<string, Tab['make']> = Object.fromEntries(
      Object.entries(TABS).map(([tab, { make }]) => [tab, make]),
    )
    this.panels = new Panels(this.panel_g, makers)
    this.back_ui.add_sm_btn('hzhitrain')
    this.lend_b.present = linked.length > 0

    const taps = [
      [this.charm_b, (who) => this.raise_charm(who)],
      [this.secret_b, (who) => open_secret(who)],
      [this.lend_b, (who) => lend_skill(who)],
      [this.treasure_b, (who) => open_treasure(who)],
    ] satisfies [unknown, (who: Person) => void][]
    // `who` is read at the tap, so the handler acts on the person shown at that moment and not on
    // the one present when it was bound.
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', () => this.who && tap(this.who))
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.leave())
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    const { FZ_UPDATE, HZ_UPDATE, BAOJU_SC, XIAOHONGDIAN } = OZ_NOTICE
    const fresh = () => this.fresh_cview()
    this.oz_mediator(
      on_notices({
        ...Object.fromEntries([FZ_UPDATE, HZ_UPDATE, BAOJU_SC, XIAOHONGDIAN].map((name) => [name, fresh])),
        [OZ_NOTICE.UPDATE_HZS]: () => {
          // The notice closes the screen only if the person shown is the one who is gone. Passing
          // `true` keeps `leave` from returning to her own screen.
          if (this.who) return
          Tools.tell(Lang.hs0020)
          this.leave(true)
        },
      }),
    )
    this.fresh_cview()
  }

  /**
   * `change` matters only when she can no longer be found: any value brings a message, and
   * "lueduo" also leaves the screen. While she is here, every call is the same full redraw.
   */
  override fresh_cview(change?: 'jngl' | 'baoju' | 'hxzhu' | 'lueduo'): void {
    const { who, place } = this
    if (!who) {
      if (change) Tools.float(Lang.peiyang011)
      if (change === 'lueduo') this.leave(true)
      return
    }
    // An arrow is shown only if a step that way lands on another place. With three people at place
    // 0, -1 is held at 0 and hides the left arrow, while 1 shows the right one. Where `beside`
    // wraps round, both show from two people on.
    this.left_b.visible = this.beside(place, -1) !== place
    this.right_b.visible = this.beside(place, 1) !== place
    this.mn_p.change_data(who, { breath: true })
    write_upright(this.name_t, full_name(who))
    this.kind_t.text = Lang[is_child(who) ? 'yxd26' : 'yxdbt0'][who.palace_id]
    this.meili_t.text = who.meili
    this.strength_t.text = grade_text(format_stren_lv(who.strengthen_level))
    this.potential_t.text = format_qianli_lv(who.blood_potential)[1]
    const is_guest = is_child(who) || !Tools.check_hero(who)
    this.secret_b.present = is_guest
    // This is the same bound that `open_secret` checks; if one changes without the other, the look
    // of the button and its answer to a tap disagree.
    oz_grayfy(this.secret_b, who.meili >= SECRET_FROM)
    oz_grayfy(this.lend_b, !is_lender(who))
    this.fresh_treasure(who)
    this.fresh_tabs(who)
  }

  private fresh_treasure(who: Person): void {
    const treasure = retrv('PalaceProxy').bj_info[treasure_of(who)]
    const stars = treasure?.star ? `★${treasure.star}` : ''
    // Without a treasure the spread of undefined adds nothing, and the button gets no item, only
    // its word.
    this.treasure_b.data = {
      ...(treasure && { type: itemtype.ITEM, id: treasure.noble, str: stars }),
      word: Lang.cultivate_treasure,
      // Left empty because the listener bound in `init_view` already handles the tap.
      act: () => undefined,
    }
    set_tishi(this.treasure_b, Tools.get_tishi(palace_dots.treasures))
  }

  private fresh_tabs(who: Person): void {
    // A tab with no `shown` test is there for everybody; `??` lets an answer of `false` stand.
    const tabs = Object.entries(TABS).filter(([, { shown }]) => shown?.(who) ?? true)
    const data = tabs.map(([type, { label, dot }]) => ({
      type,
      txt: Lang.peiyang005[label],
      ts: !!dot && !!Tools.get_tishi(dot),
    }))
    this.tab_ui.set_list({ data, width: 118 }, () => this.show_panel())
    // The callback above serves a change of tab; this call brings the open panel up to date on a
    // redraw.
    this.show_panel()
  }

  private show_panel(): void {
    if (this.who) this.panels?.show(String(this.tab_ui.type), this.who)
  }

  private turn(by: number): void {
    this.place = this.beside(this.place, by)
    this.fresh_cview()
  }

  /** The next place in the list, which ends at its ends. */
  protected beside(place: number, by: number): number {
    // Held between 0 and the last place, so a step past either end stays where it is.
    return Math.min(this.people.length - 1, Math.max(0, place + by))
  }

  private raise_charm(fz: Person): void {
    const hxz_num = Tools.get_item_num(OZ_ITEM.hxzhu)
    const blhz_num = Tools.get_item_num(OZ_ITEM.blhz)
    const [full, no_second, no_first] = Lang.peiyang006
    // The first obstacle found decides the message, so the order counts. Below `CHARMING` only
    // `blhz` is required, and from there on only `hxzhu`; lacking the other one does not stop her.
    if (!gains_charm(fz)) Tools.float(Lang.hxz019)
    else if (check_hz_jieyuan(fz)) Tools.float(Lang.yxd49)
    else if (fz.meili >= OZ_COMMON.MAX_MEILI) Tools.float(full)
    else if (fz.meili < CHARMING && !blhz_num) Tools.float(no_first)
    else if (fz.meili >= CHARMING && !hxz_num) Tools.float(no_second)
    else Tools.pop_view('AddMeiliView', { fz, hxz_num, blhz_num })
  }

  /**
   * Returns to the scene before this one. `HeroFunScreen` needs a hero and gives way to the team
   * when there is none; screens outside the palace go through `return_to`. For the palace the
   * current child or consort is set first, and `gone` picks `HZSuoScreen` or `YXDianScreen`
   * instead of the screen of that one person.
   */
  protected leave(gone = false): void {
    // Taken from the list and not from `who`, which is undefined in the very case where she is
    // gone.
    const who = this.people[this.place] ?? this.adata.c_mn
    const from = AppConfig.PREV_SCENE_ID
    const hero = hero_of(who)
    if (from === 'HeroFunScreen') {
      if (hero) Tools.scene_change('HeroFunScreen', { id: hero.id })
      else Tools.scene_change('TeamScreen')
    } else if (!PALACE_SCREENS.includes(from)) LayerManager.return_to(from || 'PalaceScreen')
    else if (is_child(who)) {
      retrv('HeroProxy').cur_hz_id = Number(who.id)
      if (gone) Tools.scene_change('HZSuoScreen')
      else Tools.scene_change('HzHudongScreen', who)
    } else {
      retrv('PalaceProxy').set_curr_mn(who.id)
      Tools.scene_change(gone ? 'YXDianScreen' : 'YXDQueen')
    }
  }
}

/**
 * Her own entry among the attendants must carry `skill_relation`. Without a hero there are no
 * attendants, and the answer is false.
 */
const is_lender = (who: Person): boolean =>
  !!attendants_of(who)?.some((each) => each.skill_relation && same_person(each, who))

function lend_skill(who: Person): void {
  const hero_id = who.is_associated[0]
  // Three outcomes: a lender gets a message, somebody linked to a hero sends the request, and with
  // no hero the tap does nothing.
  if (is_lender(who)) Tools.float(Lang.jnglian002[1])
  else if (hero_id) Tools.cs_data({ t: OZ_NETS.CS_SHICONG_JNGL, zinv_id: address_of(who, 'growth').id, hero_id })
}

function open_secret(who: Person): void {
  if (who.meili < SECRET_FROM) Tools.float(Lang.mibao2)
  else Tools.pop_view('MiBaoAlert', { mb_inc_charm: who.mb_inc_charm, ...address_of(who, 'growth') })
}

function open_treasure(who: Person): void {
  const treasure = treasure_of(who)
  // Set before the popup opens, and also when she has no treasure, so that an earlier choice does
  // not linger.
  retrv('PalaceProxy').tar_bjid = treasure
  if (treasure) Tools.pop_view('BaoJuQHAlert')
  else go({ to: 'BaoJuMainAlert', enter: () => Tools.pop_view('BaoJuMainAlert', who) })
}
