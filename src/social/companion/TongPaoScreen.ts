/*
 * Shows the bond with a companion, or a panel for seeking one, and switches between shared deeds
 * and food. State is read from TongPaoProxy through bond() at each use; the screen itself keeps
 * only food_drawn and what its parts display. init_view wires the buttons and draws everything
 * once, then fresh_cview takes the kind of a notice and redraws what it touches. Taps send
 * requests or open popups and don't change the bond themselves.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { notice_type } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { TransferTagTools } from '#core/tools/transfer'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { by_freshness, MOST_FOODS, SUNDAY } from '../state/companions'
import { social_dots } from '../state/dots'
import { face_of, own_face } from '../state/face'
import { TongPaoFoodRender } from './TongPaoFoodRender'
import skin from './TongPaoScreen.skin.xml'

const DAY = 86_400
/** The two stand as tall as what is above and below them leaves them room for. */
const TALLEST = 640
/**
 * Height taken by everything but the figures; it has to follow the skin when rows are added there.
 */
const AROUND = 630
/** By so much the note that there is no food stands higher than the middle of its list. */
const HIGHER = 34
const DEEDS = 0
const FOOD = 1
const DOT = 'shouqi_hyou_tpao'

const bond = () => retrv('TongPaoProxy')
/**
 * The whole of that day, from hour 0 to 24. Both the dimmed button and feed ask this, so they
 * agree.
 */
const rests = (): boolean => Tools.check_time_zone(SUNDAY, 0, 24)

/** Her companion and what they do together: a tab of the friends, which builds it once. */
export class TongPaoScreen extends view(skin) {
  /**
   * Set by the first drawing of the food and not reset, so that tab_click asks the server for the
   * food only until then.
   */
  private food_drawn = false

  /**
   * Everything up to show_bond works without a companion, so the seeking panel is complete. What
   * follows reads tp_info and runs only with a tp_id.
   */
  override init_view(): void {
    light(social_dots.companion, false)
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.empty_b, 'touchTap', seek)
    this.foods.list.renderer = TongPaoFoodRender
    this.foods.pager.page_t.textColor = colors.ivory
    // Opposite offsets of one size lift the box by 34 and leave its height as it was.
    Object.assign(this.foods.none_g, { top: -HIGHER, bottom: HIGHER })
    // Hidden until fresh_signs has read the flags, which does not happen without a bond.
    this.letter_b.visible = this.request_b.visible = false
    this.oz_fit((height) => {
      // A screen height of 1100 leaves 470 for the figures; from 1270 upwards they stay at 640.
      const tall = Math.min(TALLEST, height - AROUND)
      for (const figure of [this.own, this.other]) {
        figure.stand(tall)
        figure.height = tall
      }
    })
    this.story_b.present = Tools.check_fun_open(MODULE_NAME.sidestory, false)
    this.wire()
    this.show_bond()
    if (!bond().tp_id) return
    this.show_own()
    this.fresh_signs()
    this.fresh_other_show()
    this.fresh_pop()
  }

  /** With `food` it shows what there is to eat. */
  fresh_pop(food = false): void {
    // The index is set before draw_tab, which reads it to choose the visible group.
    this.tab_ui.selectedIndex = food ? FOOD : DEEDS
    this.fresh_hd()
    this.draw_tab()
    if (food) this.fresh_food()
  }

  /**
   * The food dot appears twice, on the tab and on the feeding button. Both read the same key and
   * must be refreshed together.
   */
  fresh_hd(): void {
    const data = [DEEDS, FOOD].map((type) => ({
      txt: Lang.companion_tabs[type],
      type,
      ts: type === FOOD && !!Tools.get_tishi(`${DOT}_food`),
    }))
    this.tab_ui.set_list({ data }, () => this.tab_click())
    set_tishi(this.note_b, Tools.get_tishi(`${DOT}_jiyu`))
    set_tishi(this.tasks_b, Tools.get_tishi(`${DOT}_xiezuo`))
    set_tishi(this.feed_b, Tools.get_tishi(`${DOT}_food`))
  }

  /**
   * The panels are switched before the check of tp_id, because a bond that has ended must still
   * lead to the seeking panel. After that the kind picks the food work, while intimacy, signs and
   * dots are redrawn for every kind.
   */
  override fresh_cview(kind?: string): void {
    if (kind === notice_type.gepao) this.show_bond()
    if (!bond().tp_id) return
    // Also moves her to the food tab, and through fresh_food marks the food as drawn.
    if (kind === notice_type.touwei_info) this.fresh_pop(true)
    else if (kind === notice_type.touwei) this.feed_shown()
    else if (kind === notice_type.food_daoqi && this.tab_ui.selectedIndex === FOOD) this.fresh_food()
    this.qinmi_t.text = amount_text(bond().tp_info?.qinmi)
    this.fresh_signs()
    this.fresh_hd()
  }

  /**
   * Works from tp_id alone, so it can be called again at any time to bring both groups in line
   * with the proxy.
   */
  private show_bond(): void {
    const bonded = !!bond().tp_id
    this.bond_g.visible = bonded
    this.none_g.visible = !bonded
    // Only a tap on one of the two would bring the tabs and the way back.
    if (!bonded) this.set_viewing(false)
  }

  /** A wish to part hides the letter. */
  private fresh_signs(): void {
    // Missing flags become NaN, which is not above 0, so both buttons stay hidden when tp_info is
    // absent.
    const { has_leave, has_remark } = bond().tp_info ?? {}
    this.request_b.visible = Number(has_leave) > 0
    this.letter_b.visible = !this.request_b.visible && Number(has_remark) > 0
  }

  private show_own(): void {
    const face = own_face()
    // The figure is not fitted here, since init_view has already given it its height.
    this.own.set_clothes_ids(retrv('ClothesProxy').show_avatar, { fit: false })
    this.own_tx.show(face)
    this.own_title.set_data(face.title_id, face.special)
  }

  /**
   * Returns early while the other's data has not come, which leaves the old texts in place.
   */
  fresh_other_show(): void {
    const { other, marry_time, qinmi = '' } = bond().tp_info ?? {}
    if (!other) return
    const face = face_of(other)
    const { ids, dyes } = read_dress(other.dress ?? [])
    const since = Number(marry_time)
    // A day that has begun counts as whole: 90000 seconds after marry_time give 2 days, exactly
    // 86400 give 1.
    const days = Math.ceil((Tools.s_time - since) / DAY)
    this.other.set_clothes_ids(ids, { fit: false }, dyes)
    this.other_tx.show(face)
    this.other_title.set_data(face.title_id, face.special)
    this.names_t.text = `${retrv('GameProxy').user_name} · ${face.name}`
    this.qinmi_t.text = amount_text(qinmi)
    // Only the part of the formatted time before the first space is shown, which is the day
    // without the hour.
    this.since_t.text = Tools.format(Lang.tongpao004, Tools.format_time(since).split(' ')[0], days)
    this.seen_t.text = Tools.format(Lang.companion_seen, seen_ago(Tools.s_time - Number(other.last_login_time)))
  }

  // Food

  private tab_click(): void {
    // The first visit asks for the food and shows the tab at once; the list is filled when
    // fresh_cview hears touwei_info. Later visits use what is already drawn.
    if (this.tab_ui.selectedIndex === FOOD && !this.food_drawn) Tools.cs_data({ t: OZ_NETS.CS_TONGPAO_TWEI_INFO })
    this.draw_tab()
  }

  private draw_tab(): void {
    const food = this.tab_ui.selectedIndex === FOOD
    this.food_g.visible = food
    this.deeds_g.visible = !food
  }

  /**
   * food_arr is counted by its keys, so gaps in the numbering don't count as food.
   */
  get food_num(): number {
    return Object.keys(bond().food_arr).length
  }

  /**
   * Sets food_drawn as well, so any path that draws the food spares the next tap its request.
   */
  private fresh_food(): void {
    const { food_num } = this
    this.food_drawn = true
    this.full_t.text = `${Lang.tongpao001} ${bond().full_level}`
    this.count_t.text = food_num ? `${Lang.tongpao002}${food_num}/${MOST_FOODS}` : ''
    // The same two conditions as in feed, which names the reason in a toast. A change to one needs
    // the other.
    this.feed_b.dimmed = !food_num || rests()
    this.foods.set_data(by_freshness(Object.values(bond().food_arr)))
  }

  /**
   * The checks run from the general to the particular and only the first that holds is told. A
   * missing leave_time gives NaN, is not later than now, and so does not stop the feeding.
   */
  private feed(): void {
    if (rests()) Tools.float(Lang.tongpao015[3])
    else if (!this.food_num) Tools.float(Lang.tongpao015[5])
    else if (Number(bond().tp_info?.leave_time) > Tools.s_time) Tools.float(Lang.tongpao015[4])
    else Tools.cs_data({ t: OZ_NETS.CS_TONGPAO_TWEI })
  }

  /**
   * Both the free places and the remaining allowance limit the boxes. With room for 5 and
   * max_lihe_num 3, c_max is 3; with room for 2 it is 2.
   */
  private open_boxes(): void {
    const room = MOST_FOODS - this.food_num
    const { max_lihe_num } = bond()
    const item_id = OZ_ITEM.zxlh
    const has = Tools.get_item_num(item_id, itemtype.ITEM)
    if (room <= 0) Tools.float(Lang.tongpao015[1])
    else if (max_lihe_num <= 0) Tools.float(Lang.tongpao015[2])
    else if (!has) Tools.float(Lang.companion_no_box)
    else Tools.pop_view('PackUseItemView', { item_id, has, c_max: Math.min(max_lihe_num, room), style: 'uselb' })
  }

  /**
   * The list is redrawn first, so that the food beneath the popup is already the new one.
   */
  private feed_shown(): void {
    this.fresh_pop(true)
    Tools.pop_view('TongPaoTWJGuoAlert', { u_name: bond().tp_info?.other?.name ?? '' })
  }

  // What she can do

  private wire(): void {
    // A function, because the buttons are wired once while tp_id may change later.
    const id = () => bond().tp_id
    const taps = [
      [
        this.note_b,
        () => (bond().current_day_content ? Tools.pop_view('TongPaoJiYuAlert') : ask('CS_TONGPAO_JIYU_INFO')),
      ],
      [this.tasks_b, () => Tools.pop_view('TPXZAlert')],
      [this.story_b, open_story],
      [this.rank_b, () => ask('CS_TONGPAO_PH')],
      [this.gift_b, () => Tools.pop_view('FriendGiftView', { user_id: id(), ...friend_fields() })],
      [this.chat_b, () => Tools.open_pri_chat(id(), { user_id: id() })],
      [this.details_b, () => ask('CS_TONGPAO_XQING')],
      [this.part_b, () => Tools.pop_view('TongPaoGPaoAlert')],
      [this.view_b, () => this.set_viewing(true)],
      [this.request_b, () => bond().see_request()],
      [this.letter_b, () => ask('CS_TONGPAO_SHOW_JIYU')],
      [this.box_b, () => this.open_boxes()],
      [this.feed_b, () => this.feed()],
    ] as const
    // run is wrapped so that the handlers are called without the tap event.
    for (const [button, run] of taps) this.oz_evter(button, 'touchTap', () => run())
    for (const figure of [this.own_b, this.other_b])
      this.oz_evter(figure, 'touchTap', () => {
        // Adding a child that is already there moves it to the top, so a tap brings the lower
        // figure to the front. With the rest of the screen hidden, the tap ends the viewing
        // instead.
        if (this.over_g.visible) this.pair_g.addChild(this.pair_g.children[0] ?? figure)
        else this.set_viewing(false)
      })
  }

  /** Only the two of them are seen, until she taps one. */
  private set_viewing(viewing: boolean): void {
    // over_g.visible is always the opposite of viewing, so unequal values mean that nothing
    // changes. This keeps FriendScreen from being refreshed for nothing.
    if (this.over_g.visible !== viewing) return
    this.over_g.visible = !viewing
    Tools.fresh_view('guanshang', 'FriendScreen')
  }
}

const ask = (name: 'CS_TONGPAO_JIYU_INFO' | 'CS_TONGPAO_PH' | 'CS_TONGPAO_XQING' | 'CS_TONGPAO_SHOW_JIYU'): void =>
  Tools.cs_data({ t: OZ_NETS[name] })

/**
 * The empty name comes before the spread so that a real one replaces it; qinmi comes last, as a
 * number, with 0 for a missing or unreadable value.
 */
function friend_fields() {
  const { other, qinmi } = bond().tp_info ?? {}
  return { name: other?.name ?? '', ...other, qinmi: Number(qinmi) || 0 }
}

/**
 * The tab is chosen before the request goes out, so it is already set when the answer arrives.
 */
function open_story(): void {
  TransferTagTools.ss_tabid = 1
  Tools.cs_data({ t: OZ_NETS.CS_JQ_INFO })
}

function seek(): void {
  if (retrv('Acty153Proxy').isRunning) Tools.scene_change('Acty153Screen')
  else Tools.float(Lang.tongpao026)
}

/**
 * Largest first: seen_ago takes the first unit that fits, and another order would count weeks in
 * minutes.
 */
const UNITS = [
  [7 * DAY, 'ld039'],
  [DAY, 'ld040'],
  [3600, 'ld041'],
  [60, 'ld042'],
] as const

/** A week at most. */
function seen_ago(seconds: number): string {
  // 200000 seconds pass the day but not the week and give 2 days. 30 seconds fit no unit, fall
  // back to minutes and give 0; a negative span, from clocks that differ, gives 0 too.
  const [unit, key] = UNITS.find(([size]) => seconds >= size) ?? UNITS[3]
  return `${unit === 7 * DAY ? 1 : Math.max(0, Math.floor(seconds / unit))}${Lang[key]}`
}
