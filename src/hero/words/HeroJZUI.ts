/*
 * Switches between a hero's nine words and the lamps, and redraws the open side when the hero
 * changes. Notices and tab changes both end in fresh_pop, which decides whether to draw at all and
 * for which side. flag_t and shown_id carry the timing from one call to the next, so that a plain
 * redraw does not cut short the effect of a lamp that has just risen.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import type { ListEvent } from '#engine/kit/ListEvent'
import { on_notices } from '#hero/common/on_notices'
import { DengRender } from '#hero/lamps/DengRender'
import type { LampRowData } from '#hero/lamps/lamp'
import { lamps_open } from '#hero/state/awakening/lamp_rules'
import { all_mastered } from '#hero/state/awakening/word_rules'
import type { HeroRecord } from '#hero/state/record'
import { widget } from '#ui/base/view'
import skin from './HeroJZUI.skin.xml'
import { tapped_word } from './NineWordsUI'

/** What has just changed: a word, or a lamp. */
interface Change {
  type?: string
  rapt_id?: number
  flag?: number
  info?: object
}

const WORDS = 0
const LAMPS = 1
/** ms for which a redraw without news leaves a lamp that has risen to its effect. */
const QUIET = 500

/** The last tab of the training: nine words and lamps. */
export class HeroJZUI extends widget(skin) {
  static readonly NEEDS = ['api.HERORAPT', 'api.HERORAPTLEVEL']

  /**
   * When a lamp last rose, by the engine's clock; 0 when no effect needs time.
   */
  private flag_t = 0
  private shown_id = 0

  override pre_init(): void {
    this.deng_list.renderer = DengRender
    const tabs = Lang.scfy044.map((txt: string, type: number) => ({ txt, type }))
    this.tab.set_list({ data: tabs, width: 145, size: 24 }, () => this.choose_tab())
    const { herojz } = this
    herojz.when_ready(() => {
      this.oz_evter(herojz.tab_list, 'itemTap', (event: ListEvent<{ id: number }>) => {
        Tools.pop_view('TeamZhenYanAlert', { id: tapped_word(event) })
        // Clears the selection, so that no word stays marked after its popup opens.
        herojz.tab_list.selectedIndex = -1
      })
      this.oz_evter(herojz.jiuzi_g, 'touchTap', () => Tools.pop_view('TeamZhenYanTPAlert'))
    })
    this.oz_evter(this.px_b, 'touchTap', () => Tools.pop_view('JZSpeedView'))
    this.oz_evter(this.ty_b, 'touchTap', () => Tools.pop_view('JZTYSelView'))
    this.oz_mediator(on_notices({ [OZ_NOTICE.FRESH_CHERO]: ({ body }) => this.fresh_pop(body as Change) }))
  }

  fresh_pop(change?: Change): void {
    const hero = retrv('HeroProxy').get_chero_info()
    // A lamp that rose at 1000 keeps plain redraws of the same hero out until 1500. News or
    // another hero is drawn at once.
    const is_same = hero?.id === this.shown_id && !change
    if (!hero || (is_same && clock.now() - this.flag_t < QUIET)) return
    this.shown_id = hero.id
    const lamps = this.tab.selectedIndex === LAMPS
    this.jz_g.visible = !lamps
    this.deng_g.visible = lamps
    if (lamps) this.draw_lamps(hero, change)
    else this.herojz.fresh_pop({ ...hero, tpshine: all_mastered(hero), fresh: change })
  }

  private choose_tab(): void {
    const open = lamps_open(retrv('GameProxy').user_lv, (line) => retrv('HeroProxy').check_scxt_has(line))
    // While the lamps are closed the tab springs back to the words, with a message, before
    // anything is drawn.
    if (this.tab.selectedIndex === LAMPS && !open) {
      Tools.float(Lang.scfy045)
      this.tab.selectedIndex = WORDS
    }
    // Without this, a change of tab within the quiet time would show nothing new.
    this.flag_t = 0
    this.fresh_pop()
  }

  /** The greatest lamps first. One that has risen is left alone until its effect has played. */
  private draw_lamps({ rapt }: HeroRecord, { type, rapt_id = 0, flag = 0 }: Change = {}): void {
    const risen = type === 'deng' && rapt_id > 0
    // Lamps the hero lacks stay in the list with info undefined. Talent weighs 1000 in the sort,
    // so it outranks id while ids differ by less than that: talent 5 with id 30 against talent 4
    // with id 2 gives 28 - 1000, and talent 5 comes first.
    this.deng_list.data = ApiTool.getAPI('HERORAPT')
      .map(
        (row): LampRowData => ({
          ...row,
          flag: risen && row.id === rapt_id ? flag : 0,
          info: rapt.find((lamp) => lamp.rapt_id === row.id),
        }),
      )
      .sort((a, b) => a.id - b.id + 1000 * (b.talent - a.talent))
    // Set after drawing, so that the quiet time protects the effect this draw has begun; any other
    // draw ends it.
    this.flag_t = risen ? clock.now() : 0
  }
}
