/*
 * Shows one ladder widget with two sets of contents: the ranked ladder, and the contest for
 * points. The selected tab decides which look is built, and each look brings its own cards and
 * tools. A tap on a tab goes first through before_turn, which may stop it, then through turn,
 * which asks for the contest's data and redraws. Later replies reach fresh_cview and redraw the
 * same tab.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Tool } from '#hero/common/ToolRender'
import type { LadderLook } from '#pvp/common/ArenaLadderUI'
import { contest_bonus, contest_look } from '#pvp/common/contest_look'
import { duel_look } from '#pvp/common/duel_look'
import { arena_act } from '#pvp/state/arena_acts'
import { PATROL_CONTEST, patrol_contest_refusal } from '#pvp/state/contest_rules'
import { PATROL_SUPPORT } from '#pvp/state/duel_rules'
import { season } from '#pvp/state/seasons'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { ON_SMALL, set_count } from '#ui/buttons/count'
import { season_tools } from './season_tools'
import skin from './XBSKFKHUI.skin.xml'

const act_id = arena_act.patrols
/** The tabs of the patrol stand above the ladder. */
const LOWER = 64
/** Beside the ladder, as in its rankings and its log. */
const CONTEST_TAB = 1
const arena = () => retrv('JingJiProxy')

/** While the season of the assessment runs: its ladder, and opponents who bring their points several times. */
export class XBSKFKHUI extends widget(skin) {
  static override readonly S_NAME = 'XBSKFKHUI'

  /** Whoever is listed has come. */
  private known = false

  override pre_init(): void {
    const { tab_ui } = this
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.support_b, 'touchTap', () => Tools.pop_view('XBSKuaFuJJAlert'))
    tab_ui.on('changing', this.before_turn, this)
    tab_ui.set_list({ data: Lang.xbssm01.map((txt: string, type: number) => ({ txt, type })) }, this.turn, this)
    this.draw(true)
    // She reads it here if the season has ended.
    Tools.enter_by({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id })
    retrv('UnionProxy').ask_for_gifts(act_id)
    // Undefined while the activity is unknown, hence the fallback in the key below. The start time
    // is part of the key, so another season counts as not yet seen.
    const run = retrv('Acty2Proxy').get_acty(act_id)
    if (Tools.check_user_locals(`xbskh_${run?.startTime ?? ''}`)) Tools.pop_view('XBSMRTZQAlert')
  }

  fresh_cview(): void {
    this.draw()
  }

  /** She looks at the opponents who bring their points several times, not at the ladder. */
  private get in_contest(): boolean {
    return this.tab_ui.selectedIndex === CONTEST_TAB
  }

  /**
   * The ladder's tab, index 0, always passes. The contest passes only if the activity is known and
   * nothing refuses it; without a known activity the tap is stopped silently, as there is no
   * reason to tell.
   */
  private before_turn(event: ListEvent): void {
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const refusal = run && patrol_contest_refusal(run.startTime, arena().patrols.best, Tools.s_time)
    if (!event.itemIndex || (run && !refusal)) return
    event.prevent()
    if (refusal) Tools.float(refusal === 'early' ? Lang.xbssm02 : Lang.xbssm03)
  }

  /**
   * The contest is asked for at each visit, but drawn at once from what is already here; the reply
   * draws it again.
   */
  private turn(page: number): void {
    if (page) Tools.cs_data({ t: OZ_NETS.CS_XBS_SMKH_MAIN, act_id })
    this.draw(true)
  }

  /**
   * Whether the cards count as new opponents is settled before known changes. If the first draw
   * finds no cards, known stays false, so the redraw that brings them still passes true; the one
   * after that passes false.
   */
  private draw(others = !this.known): void {
    const look = this.in_contest ? this.contest : this.ladder
    this.known = !!look.cards.length
    set_count(this.support_b, support_count(season(act_id).awakenings, PATROL_SUPPORT), ON_SMALL)
    // The cards are copied to carry the offset, so those of the look itself stay as they were.
    this.ladder_ui.show({ ...look, cards: look.cards.map((card) => ({ ...card, lower: LOWER })) }, others)
  }

  private get ladder(): LadderLook {
    return { ...duel_look(arena().patrols), tools: season_tools() }
  }

  private get contest(): LadderLook {
    // The contest is fought with the ladder's defence team; being spread first, contest_look gives
    // way to the fields named after it.
    const { defence } = arena().patrols.rules
    return { ...contest_look(act_id), teams: [defence], words: Lang.jjc01, tools: this.contest_tools }
  }

  private get contest_tools(): Tool[] {
    // Names are picked by their place in the table: 0 for the log, 1 for the ranking, 6 for the
    // bonus. A change of order there would mislabel the tools.
    const [logs, ranking, , , , , bonus] = Lang.arena_tools
    const [, , zone] = Lang.boss_contest_tools
    return [
      { ...scene('XBSKHPHShowScreen', { tab: CONTEST_TAB }), art: 'thing-crown_png', name: ranking },
      { ...popup('XBSKHLogAlert', { type: CONTEST_TAB }), art: 'thing-scroll_png', name: logs },
      {
        to: '',
        enter: (button) => Tools.show_tip(button, { type: 'textscro', flow: contest_bonus(PATROL_CONTEST) }),
        art: 'thing-soul_png',
        name: bonus,
      },
      { ...popup('XBSMRTZQAlert'), art: 'thing-banner_png', name: zone },
    ]
  }
}
