/*
 * Shows how the palace cat fares and turns taps into requests to feed it, play with it or take it
 * home. fresh_cview draws everything from the cat's data in ActyProxy and the run in Acty2Proxy;
 * the window keeps no copy of its own. The handlers read the same state again at the tap and
 * either tell why nothing happens, ask before gold is spent, or send the request. The countdown of
 * the event and that of the cat's rest both lead back to fresh_cview.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { act_mmwy_get_mm, act_mmwy_id } from '#core/names/lists'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Animation } from '#engine/motion/Animation'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { why_closed } from '../common/times'
import {
  CAT,
  care,
  diary_page,
  FEED,
  FREE,
  game_of,
  may_come_home,
  meal_of,
  PAID,
  sign_of,
  TEASE,
} from '../state/cat/rules'
import { countdown_of, title_of } from '../state/entry'
import skin from './ActyMmwyAlert.skin.xml'

/** How large the cat is drawn. */
const SIZE = 1.05

const cat = () => retrv('ActyProxy')
const lit = (what: string) => Tools.get_tishi(event_dot(act_mmwy_id, what))

/** What is left today of what is free at first. */
function left_text(count: number): string {
  // The free turns are used up first, then the paid ones. If FREE were 2 and PAID 3, a count of 1
  // would leave 1 free, a count of 4 would leave 1 paid, and a count of 6 would show 0 instead of
  // -1.
  if (count < FREE) return Tools.format(Lang.mmwy_free, FREE - count)
  return Tools.format(Lang.mmwy_paid, Math.max(0, FREE + PAID - count))
}

/** Asks before gold is spent. */
function spend(cost: number, question: string, request: Request): void {
  // Having exactly the cost is enough. With less she is offered gold at once and never sees a
  // question she could not say yes to.
  if (in_stock({ type: itemtype.YBAO, id: 0 }) < cost) Tools.offer_gold()
  else Tools.ask_first(question, request)
}

/** The palace cat. */
export class ActyMmwyAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.cat_sig', 'api.CATMAIN', `data.${OZ_NETS.CS_MMWY_MAIN}`]

  override init_view_by_type(): void {
    const figure = new Animation('cathd')
    figure.scaleX = SIZE
    figure.scaleY = SIZE
    this.stand_g.addChild(figure.play('sit'))
    this.saying.set_data([Lang.mmwy026])
    this.oz_evter(figure, 'touchTap', () => this.saying.say())
    this.oz_evter(this.diary_b, 'touchTap', this.read)
    this.oz_evter(this.pet_b, 'touchTap', () => Tools.pop_view('MmwyXQAlert', CAT))
    this.oz_evter(this.story_b, 'touchTap', () => Tools.pop_view('AVGView', { type: OZ_AVG.MMWY, id: act_mmwy_id }))
    this.oz_evter(this.help_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'mmwy' }))
    this.oz_evter(this.award_b, 'touchTap', () => Tools.pop_view('MmwyQMDAwardAlert'))
    this.oz_evter(this.feed_b, 'touchTap', this.feed)
    this.oz_evter(this.play_b, 'touchTap', this.play)
    this.oz_evter(this.home_b, 'touchTap', this.take_home)
    // The diary sends this notice when it closes after being opened for a new page, and the page
    // then flies from here, with the button still in place.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.FRESH_MMWY_RJGB_ANI],
      handleNotification: () => this.keep_page(),
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { cat_data: data, cat_home } = cat()
    const { run } = this
    const ladder = ApiTool.getAPI('CATAWARD')
    // The goal is the first award that needs more trust than she has. With needs of 100 and 200
    // and a trust of 100 it is already 200. Past the last award the last one stays the goal, and
    // an empty table gives 0.
    const need = (ladder.find(({ need_value }) => need_value > data.qinmi) ?? ladder.at(-1))?.need_value ?? 0
    const game = game_of(data, Tools.s_time)
    const to_come = act_mmwy_get_mm - data.feed_num
    this.alert_title_t.text = title_of(run)
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.fed_t.text = Tools.format(Lang.mmwy006, data.feed_num)
    // Pages are written by feeding: the first row that needs more meals than she has given is the
    // next page, and none means the diary is full.
    const next = ApiTool.getAPI('CATRECORD').find(({ times }) => times > data.feed_num)
    this.page_t.text = next ? Tools.format(Lang.mmwy_diary_next, data.feed_num, next.times) : Lang.mmwy_diary_all
    this.diary_b.dimmed = !diary_page(data)
    this.trust_t.text = Tools.format(Lang.mmwy014, data.qinmi, need)
    this.bar.max = need
    // Trust can grow past the last award, so the bar is held at its end.
    this.bar.value = Math.min(data.qinmi, need)
    this.feed_gain_t.text = Tools.format(Lang.mmwy011, sign_of(FEED)?.add_value)
    this.feed_left_t.text = left_text(data.feed)
    this.play_gain_t.text = Tools.format(Lang.mmwy011, sign_of(TEASE)?.add_value)
    // The time counts only while the cat is resting; in any other state 0 is passed, whatever
    // play_cd still holds. `done` redraws the window when the rest is over.
    this.rest_t.set_data({
      until: game === care.resting ? data.play_cd : 0,
      text: Lang.mmwy013,
      over: left_text(data.play_num),
      done: () => this.rested(),
    })
    // The same conditions that feed, play and take_home check at the tap, so the look of the
    // buttons and their answers agree.
    this.feed_b.dimmed = !!this.closed || meal_of(data) === care.none_left
    this.play_b.dimmed = !!this.closed || game === care.none_left || game === care.resting
    // A cat already at home comes first, then the meals still missing, then the word that it is
    // ready. If 30 meals were needed and 27 given, the text would name 3.
    this.home_t.text = cat_home ? Lang.mmwy009 : to_come > 0 ? Tools.format(Lang.mmwy_desc, to_come) : Lang.mmwy_ready
    this.home_b.dimmed = !!this.closed || cat_home || !may_come_home(data)
    set_tishi(this.feed_b, lit('toushi'))
    set_tishi(this.play_b, lit('dounon'))
    set_tishi(this.home_b, lit('mm'))
    set_tishi(this.award_b, lit('qmdjl'))
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(act_mmwy_id)
  }

  private get closed(): string | undefined {
    return why_closed(this.run)
  }

  private rested(): void {
    // The check comes before the redraw, so that the dots are read after it has run.
    cat().check_acty_mm_hdian()
    this.fresh_cview()
  }

  /** A new page flies to the diary. */
  private keep_page(): void {
    const { diary_b } = this
    // The middle of the button in coordinates of the stage, because NewModular is a view of its
    // own and knows nothing of places inside this window.
    const pos = diary_b.toStage(diary_b.width / 2, diary_b.height / 2)
    Tools.pop_view('NewModular', { icon: 'thing-letter_png', pos, fun: 'play_ani' })
  }

  private read(): void {
    // Page 0 means that nothing has been written yet, so there is no diary to open.
    if (diary_page(cat().cat_data)) Tools.pop_view('ActyMmwyDayTxtAlert')
    else Tools.float(Lang.mmwy010)
  }

  private feed(): void {
    const way = meal_of(cat().cat_data)
    const cost = sign_of(FEED)?.cost ?? 0
    const request = { t: OZ_NETS.CS_ACTY_MMWY_TOUSHI }
    // A closed event is named before a used-up day, and only then does the price matter. What
    // falls through all the checks is a free meal, which is sent without a question.
    if (this.closed) Tools.float(this.closed)
    else if (way === care.none_left) Tools.float(Lang.mmwy001)
    else if (way === care.paid) spend(cost, Tools.format(Lang.mmwy002, cost), request)
    else Tools.cs_data(request)
  }

  private play(): void {
    const { cat_data: data } = cat()
    const way = game_of(data, Tools.s_time)
    // Without a row for playing both costs are 0. `cost` is for a paid game, `cd_cost` for ending
    // the rest early.
    const { cost = 0, cd_cost = 0 } = sign_of(TEASE) ?? {}
    if (this.closed) Tools.float(this.closed)
    else if (way === care.none_left) Tools.float(Lang.mmwy004)
    else if (way === care.resting) {
      // Gold ends the rest here but does not start a game: the request is a different one, and she
      // has to tap again to play. With play_cd 90 seconds ahead, the question names those 90
      // seconds.
      const rest = Tools.format_second(data.play_cd - Tools.s_time)
      spend(cd_cost, Tools.format(Lang.mmwy003, rest, cd_cost), { t: OZ_NETS.CS_ACTY_MMWY_CLEAR_DNCD })
    } else if (way === care.paid) spend(cost, Tools.format(Lang.mmwy005, cost), { t: OZ_NETS.CS_ACTY_MMWY_DOUNON })
    else Tools.cs_data({ t: OZ_NETS.CS_ACTY_MMWY_DOUNON })
  }

  private take_home(): void {
    // The cat needs a place to stand from the start, so its default position goes along with the
    // request as x, y and scale, joined in that order.
    const { x, y, scale } = retrv('ClothesProxy').get_pet_dft_pos(CAT)
    // Being at home already is told first, then missing meals, and the end of the event last. A
    // cat that has come home is thus still reported as such after the event has closed.
    if (cat().cat_home) Tools.float(Lang.mmwy009)
    else if (!may_come_home(cat().cat_data)) Tools.float(Lang.mmwy008)
    else if (this.closed) Tools.float(this.closed)
    else Tools.cs_data({ t: OZ_NETS.CS_ACTY_MMWY_GET_CAT, position: [x, y, scale].join('|') })
  }
}
