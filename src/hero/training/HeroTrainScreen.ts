/*
 * Shows one hero and lets her train it through tabs, with arrows to walk through the others. The
 * current hero lives in HeroProxy and the current tab in fun_list; draw reads both and refreshes
 * head, entries, gear, tabs and panel. Opening a hero or stepping goes through choose, which
 * writes the proxy, and drawing comes after. Notices from the server mostly end in draw_soon,
 * which gathers them into one draw. During an advance the flag jinjie_ef holds back taps and tab
 * changes.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { TRAINING_ENTRIES } from '#hero/common/entries'
import { JQ_FRONT, ZF_FRONT } from '#hero/common/gear_fronts'
import { on_notices } from '#hero/common/on_notices'
import { HeroZBUI } from '#hero/equipment/HeroZBUI'
import { BY_RANK_AND_POWER } from '#hero/page/order'
import type { HeroRecord } from '#hero/state/record'
import { back_to_battle } from '#stage/state/defeat'
import { view } from '#ui/base/view'
import { type Panel, Panels } from '#ui/growth/Panels'
import { HeroTrainRender } from './HeroTrainRender'
import skin from './HeroTrainScreen.skin.xml'
import { TABS } from './tabs'
import { worn_slot } from './worn_slot'

/** A hero's record, and the tab to begin with. Without one the current hero stays. */
type TrainParam = Id | { id?: Id; tab_inx?: number; type?: string } | undefined

const LEVEL_UP_EFFECTS = ['sjdh2', 'sjdh1']

/** Where a hero is raised: a panel for each tab, below its figure. */
export class HeroTrainScreen extends view(skin)<TrainParam> {
  static override readonly music = 'fight'
  /**
   * Each panel names the tables it needs; a tab without a panel adds none.
   */
  static override readonly oz_support = () => ['api.CSJX_SKILL', ...TABS.flatMap(({ panel }) => panel?.NEEDS ?? [])]

  private panels: Panels<number> | undefined
  /** The heroes that the arrows step through, as they ranked when the screen opened. */
  private sortArr: HeroRecord[] = []
  /** An advance is under way: nothing else is done until it has ended. */
  private jinjie_ef = false
  /**
   * The timer of the draw that is waiting, kept so that the next call can cancel it.
   */
  private redraw = 0

  /** The panel in front. */
  get add_ui(): Panel<never> | undefined {
    return this.panels?.front
  }

  override init_view(): void {
    const { fun_list } = this
    // Back from elsewhere, the current hero stays.
    const adata = this.comes_back ? undefined : this.adata
    // Panels are keyed by their index in TABS, and tabs without one are left out without shifting
    // the others. The index selected in fun_list therefore finds its panel directly.
    const makers = TABS.flatMap(({ panel }, index) => (panel ? [[index, () => new panel()]] : []))
    const asked = (typeof adata === 'object' && adata.tab_inx) || 0
    this.panels = new Panels(this.ui_g, Object.fromEntries(makers))
    fun_list.renderer = HeroTrainRender
    // The hero comes before the list, because the dots on the tabs depend on who is current.
    this.choose(adata)
    this.fresh_list()
    // The list has its data by now, so the index has a tab to land on. A tab that is locked or has
    // no panel gives way to the first.
    fun_list.selectedIndex = this.can_show(asked, false) ? asked : 0
    this.listen()
    this.draw()
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
  }

  override fresh_cview(param?: TrainParam): void {
    this.choose(param)
    const { tab_inx } = (typeof param === 'object' && param) || {}
    // Compared with undefined, so that a request for tab 0 counts. A tab that cannot be shown
    // leaves the present one in front.
    if (tab_inx !== undefined && this.can_show(tab_inx, false)) this.fun_list.selectedIndex = tab_inx
    this.draw_soon()
  }

  private listen(): void {
    // The flag is read at the tap, not when the listener is made, so one wrapper serves before,
    // during and after an advance.
    const unless_busy = (act: () => void) => () => this.jinjie_ef || act()
    // The second call runs just when back_to_battle returns something falsy.
    this.oz_evter(
      this.back_ui.back_b,
      'touchTap',
      unless_busy(() => back_to_battle() || retrv('HeroProxy').check_hero_xmgl_by_id()),
    )
    this.oz_evter(
      this.left_p,
      'touchTap',
      unless_busy(() => this.step(-1)),
    )
    this.oz_evter(
      this.right_p,
      'touchTap',
      unless_busy(() => this.step(1)),
    )
    // Prevented here, the old tab stays selected and no change event draws the panel. The flag is
    // tested first, so a locked tab gives its message just when no advance is running.
    this.oz_evter(this.fun_list, 'changing', (event: ListEvent) => {
      if (this.jinjie_ef || !this.can_show(event.itemIndex, true)) event.prevent()
    })
    this.oz_evter(this.fun_list, 'change', this.draw)
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.FRESH_CHERO]: ({ body }) => this.fresh_hero_info(body as { type?: string } | undefined),
        [OZ_NOTICE.NEW_XIAOHONGDIAN]: () => this.draw_soon(),
        [OZ_NOTICE.HERO_JX_EF]: () => this.draw_soon(),
        [OZ_NOTICE.ITEM_NUM_CHANGED]: () => this.draw_soon(),
        [OZ_NOTICE.CURRENCY_CHANGED]: () => this.draw_soon(),
        // A body starts the advance and an empty one ends it. Whoever sends the first must send
        // the second, or the arrows, the back button and the tabs stay dead.
        [OZ_NOTICE.HERO_JINJIE_EF]: ({ body }) => {
          this.jinjie_ef = !!body
          this.entries.touchChildren = this.jq_b.touchEnabled = this.zf_b.touchEnabled = !body
        },
        // Passed on just while the equipment panel is in front, as the others have no such method
        // to rely on.
        [OZ_NOTICE.HERO_YJJINJIE]: () => this.add_ui instanceof HeroZBUI && this.add_ui.jinjie(true),
      }),
    )
  }

  /**
   * An index outside TABS gives an empty object and so false. With toast set, the check may tell
   * her why a module is closed.
   */
  private can_show(index: number, toast: boolean): boolean {
    const { panel, module } = TABS[index] ?? {}
    return !!panel && (!module || Tools.check_fun_open(module, toast))
  }

  /** Where nobody is named and nobody was chosen before, her best hero. */
  private choose(param: TrainParam): void {
    // She may be here before her heroes have come.
    if (!this.sortArr.length) this.sortArr = retrv('HeroProxy').get_heroes_by_type('all', BY_RANK_AND_POWER)
    // An object without an id asks the proxy with undefined, as no param does. If the proxy finds
    // nobody, the first of the ranked list is taken.
    const hero = retrv('HeroProxy').get_chero_info(typeof param === 'object' ? param.id : param) ?? this.sortArr[0]
    if (hero) retrv('HeroProxy').set_chid(hero)
  }

  private step(by: number): void {
    const { sortArr } = this
    const place = sortArr.findIndex(({ id }) => id === retrv('HeroProxy').get_chero_info()?.id)
    // The steps go round: among 5 heroes, from place 4 forward 5 % 5 gives 0, and from place 0
    // back -1 makes at return the last.
    this.choose(sortArr.at((place + by) % sortArr.length)?.id)
    this.draw()
  }

  private fresh_hero_info({ type }: { type?: string } = {}): void {
    // Levels of both kinds play the effects; another type just redraws, and a notice without a
    // type does nothing.
    if (type === 'sj' || type === 'cysj')
      for (const mc of LEVEL_UP_EFFECTS) Tools.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'mc', mc })
    if (type) this.draw_soon()
  }

  /** A reply tells of each item by itself, some before it has written the hero. */
  private draw_soon(): void {
    // Dropping the waiting timer turns a burst of notices into one draw, which runs after the
    // present code has finished, when the hero has been written.
    this.oz_remove_time(this.redraw)
    this.redraw = this.oz_time(this.draw, this, 0)
  }

  private draw(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (!hero) return
    // Seeing the hero clears its mark as new, on the record itself.
    hero.new = false
    this.head.set_data(hero)
    this.entries.set_data(TRAINING_ENTRIES, hero)
    this.jq_b.data = worn_slot(JQ_FRONT, hero)
    this.zf_b.data = worn_slot(ZF_FRONT, hero)
    // The tabs are refreshed first and keep their selection, which the next line uses to pick the
    // panel.
    this.fresh_list()
    this.panels?.show(this.fun_list.selectedIndex)
  }

  private fresh_list(): void {
    const { fun_list } = this
    // Remembered before the data is replaced and set again afterwards, so that the selection does
    // not depend on what the list does with new data.
    const { selectedIndex } = fun_list
    const id = retrv('HeroProxy').get_chero_info()?.id ?? 0
    fun_list.data = TABS.map(({ panel, dot }, index) => {
      const open = this.can_show(index, false)
      // Dots are for heroes in the team and for open tabs that name one. Hero 7 with a dot named x
      // would ask for bbu_battle_7_x.
      const ts = open && dot && retrv('HeroProxy').check_in_team(id) && Tools.get_tishi(`bbu_battle_${id}_${dot}`)
      return { txt: Lang.herotrain[index], hidden: !panel, grey: !open, ts }
    })
    fun_list.selectedIndex = selectedIndex
  }
}
