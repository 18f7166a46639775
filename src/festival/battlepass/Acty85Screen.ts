/*
 * Shows the running pass: its level, experience, and suit or prizes, with one of three pages
 * chosen by tab. init_view() sets the taps once, fresh_cview() redraws everything from the proxies
 * and refills the tabs, and draw() redraws the chosen page alone, as the track of levels or as a
 * list of tasks. The class keeps no fields of its own for the state of the pass, so after a change
 * it is enough to run fresh_cview() again.
 */
import { why_act_closed } from '#activity/common/times'
import { countdown_of, title_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { out_of } from '#ui/cells/amounts'
import { type ShowcaseEntry, ShowcaseEntryRender } from '../common/ShowcaseEntryRender'
import { exp_in, LEVEL_EXP, other_things, PASS, TOP_LEVEL, tier_row } from '../state/battlepass/pass'
import { task_list, week_limit } from '../state/battlepass/tasks'
import skin from './Acty85Screen.skin.xml'
import { Acty85TaskRender } from './Acty85TaskRender'

/** Its pages. */
enum page {
  awards,
  week,
  challenges,
}
/**
 * The awards have no entry here, so draw() has to deal with that page before it looks up a list.
 */
const LIST = { [page.week]: task_list.week, [page.challenges]: task_list.challenges }
/** She stands behind the paper, her face above it. */
const HEIGHT = 680
/** So many things stand there when the pass has no suit. */
const PRIZES = 3
/** Every so many levels give something greater. */
const GREAT = 10

const pass = () => retrv('Acty85Proxy')

/** The pass of a season: what its levels give, and the tasks that bring experience. */
export class Acty85Screen extends view(skin)<object | undefined> {
  static override readonly S_NAME = 'Acty85Screen'
  static override readonly oz_support = () =>
    ['POLICYAWARD', 'POLICYADVANCE', 'POLICYTASK', 'POLICYEXP', 'POLICYTASKREFRESH', 'CLOTH_SUIT_CONFIG'].map(
      (table) => `api.${table}`,
    )

  override screen_all = true

  override init_view(): void {
    this.suit.tall = HEIGHT
    this.entries.renderer = ShowcaseEntryRender
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'policy' }))
    this.oz_evter(this.add_b, 'touchTap', () => Tools.pop_view('Acty85BLAlert'))
    // One button sells the tiers until one is owned, and levels from then on; fresh_cview()
    // changes its label to match.
    this.oz_evter(this.buy_b, 'touchTap', () =>
      pass().is_jinjie ? Tools.pop_view('Acty85BLAlert') : Tools.scene_change('Acty85JinJieScreen'),
    )
    this.oz_evter(this.gift_b, 'touchTap', () => this.take_gift())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run, lvl, shzl_info, is_jinjie } = pass()
    const time = retrv('Acty2Proxy').get_acty(PASS)
    // Row 0 speaks for the pass as a whole. A missing row or a suit of 0 both mean that there is
    // no suit, which hides the figure and fills the prizes instead.
    const suit_id = tier_row(run, 0)?.cloth_suit ?? 0
    this.title_t.text = title_of(time)
    // The countdown gets the whole redraw as its callback, not just the clock.
    this.time_t.set_data(time && countdown_of(time, () => this.fresh_cview()))
    this.suit.visible = !!suit_id
    this.suit.set_data({ suits: [suit_id], index: 0, moved: () => {} })
    // With a suit the list is emptied on purpose, so that a redraw leaves no earlier prizes
    // standing beside her.
    this.prizes.set_data(suit_id ? [] : other_things(run).slice(0, PRIZES))
    this.level_t.text = `${lvl}${Lang.ji}`
    this.exp_bar.max = LEVEL_EXP
    this.exp_bar.value = exp_in(shzl_info.exp)
    this.exp_t.text = out_of(exp_in(shzl_info.exp), LEVEL_EXP)
    this.entries.data = this.ways()
    this.buy_b.label = is_jinjie ? Lang.pass_levels : Lang.pass_tiers
    // Dimmed only where the button sells levels: at the top level without a tier, a tier can still
    // be bought.
    this.buy_b.dimmed = is_jinjie && lvl >= TOP_LEVEL
    this.draw_next()
    // The place of a name in pass_pages is taken as its page number, so the order there must
    // follow the enum.
    const data = Lang.pass_pages.map((txt: string, type: page) => ({ txt, type, ts: this.dot(type) }))
    this.tab_ui.set_list({ data, turns: [this.claims] }, this.draw, this)
    // Comes last, since draw() reads the chosen tab from the list set just before.
    this.draw()
  }

  private dot(type: page): boolean {
    const rp = (key: 'zljl' | 'zlb' | 'task' | 'tz') => pass().get_shzl_rp(key)
    // The week has two reasons for a dot, its tasks and its gift; either is enough.
    return type === page.awards ? rp('zljl') : type === page.week ? rp('task') || rp('zlb') : rp('tz')
  }

  private ways(): ShowcaseEntry[] {
    const { suit, awards, shop, rank } = Lang.pass_entries
    // Without a suit the mirror is left out, and the other three ways stay.
    const has_suit = !!tier_row(pass().run, 0)?.cloth_suit
    return [
      ...(has_suit ? [{ label: suit, thing: 'mirror', enter: () => Tools.pop_view('Acty85SuitAlert') }] : []),
      { label: awards, thing: 'crown', enter: () => Tools.pop_view('Acty85DJYLAlert') },
      { label: shop, thing: 'pouch', enter: () => Tools.scene_change('Acty85ShopScreen') },
      { label: rank, thing: 'medal', enter: () => Tools.pop_view('Acty85PHAlert') },
    ]
  }

  /** The next level that gives something greater. */
  private draw_next(): void {
    const { steps, lvl } = pass()
    // At level 7 this finds level 10, and at level 10 it finds 20, if there are such steps. Past
    // the last of them it falls back on the final step, and with no steps at all the text and the
    // things are empty.
    const next = steps.find(({ lv }) => lv > lvl && lv % GREAT === 0) ?? steps.at(-1)
    this.next_t.text = next ? `${next.lv}${Lang.ji}` : ''
    // The free and the paid award are joined by a bar. An empty side is dropped first, so that no
    // bar stands at the edge.
    this.next_ui.set_data([next?.free.award, next?.paid.award].filter(Boolean).join('|'))
  }

  private draw(): void {
    const type: page = Number(this.tab_ui.type)
    const { lvl } = pass()
    this.track.visible = type === page.awards
    // Track and tasks take turns: exactly one of them is visible.
    this.tasks_g.visible = !this.track.visible
    if (type === page.awards) this.draw_track()
    else this.draw_tasks(LIST[type], lvl >= TOP_LEVEL)
  }

  private draw_track(): void {
    const claim_all = { t: OZ_NETS.CS_SHZL_YJLQ, act_id: pass().run }
    // Each step gets a claim of its own, while claim_all is the same for all of them, as that
    // request names only the pass and no level.
    const steps = pass().steps.map((step) => ({ ...step, mark: step.lv, claim: pass().claim_of(step), claim_all }))
    // Handed to the track as a callback: she is asked first, and only then taken to the tiers.
    this.track.set_data(steps, () =>
      Tools.ask_first(Lang.acty85_unlock_ts, () => Tools.scene_change('Acty85JinJieScreen')),
    )
  }

  /** At the last level there is nothing left to do. */
  private draw_tasks(list: task_list, top: boolean): void {
    // policy_time is 0 until the gift of the week is taken. After that the label changes, and
    // take_gift() answers with a hint instead of a request.
    const { week_exp, week_num, policy_time } = pass().shzl_task_info.week_info
    const weekly = list === task_list.week
    this.gift_b.visible = weekly
    this.gift_b.label = policy_time ? Lang.tylistbtn1[2] : Lang.pass_gift
    oz_grayfy(this.gift_b, !policy_time)
    set_tishi(this.gift_b, pass().get_shzl_rp('zlb'))
    // The top level comes before the page: its text replaces both others, and the list of tasks
    // below is emptied. The gift button stays on the page of the week all the same.
    this.week_t.text = top
      ? Lang.acty85_max_lvl_tips
      : weekly
        ? Tools.format(Lang.acty85_jyz, week_exp, week_limit(week_num))
        : Lang.pass_once
    // The week gives no end to count towards, only a fixed text. Challenges count to one past the
    // season's endTime; without a season that comes to 1.
    this.week_time_t.set_data(
      weekly
        ? { until: 0, over: Lang.pass_new_tasks }
        : { until: (pass().season?.endTime ?? 0) + 1, text: Lang.home_rest },
    )
    this.claims.set_data(top ? [] : pass().tasks_of(list), Acty85TaskRender)
  }

  /**
   * The checks run from a closed pass to a gift already taken, and only then to the tier. With a
   * tier the request goes out at once; without one Acty85ClothTipsAlert asks first, and sends it
   * if she still wants the plain gift.
   */
  private take_gift(): void {
    const { shzl_task_info, is_jinjie, run: act_id } = pass()
    if (!pass().is_open) Tools.float(why_act_closed(PASS))
    else if (shzl_task_info.week_info.policy_time) Tools.float(Lang.acty85_libao_lq[2])
    else if (is_jinjie) Tools.cs_data({ t: OZ_NETS.CS_SHZL_TASK_LIBAO, act_id })
    else Tools.pop_view('Acty85ClothTipsAlert')
  }
}
