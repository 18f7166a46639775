/*
 * Shows the painting with its name and level, and one of three panels under it. The tab picks a
 * key from TABS, and Panels shows the panel for that key with the current level, dqlv. Everything
 * that changes is filled in by fresh_pop, which runs on a change of tab and is also called by
 * CangJingGeScreen.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_fw_add } from '#core/battle/power/sources/hall'
import { retrv } from '#core/facade/proxies'
import { gem_ui_name } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { Panels } from '#ui/growth/Panels'
import { colors } from '#ui/theme/colors'
import { relic_row } from '../state/hall/painting'
import skin from './CangJingGeLGWQUI.skin.xml'
import { LGWQEFUI } from './LGWQEFUI'
import { LGWQJXUI } from './LGWQJXUI'
import { LGWQSJUI } from './LGWQSJUI'

/**
 * The order must match that of the labels in Lang.nation03, because the selected index of the tabs
 * is used as the index here.
 */
const TABS = [gem_ui_name.sj, gem_ui_name.ef, gem_ui_name.jx] as const

/** The painting of all nations. */
export class CangJingGeLGWQUI extends widget(skin) {
  private panels: Panels<(typeof TABS)[number], number> | undefined

  override pre_init(): void {
    // Set up before the tabs, whose callback fresh_pop shows a panel through it. It takes
    // functions that make the panels, not the panels themselves.
    this.panels = new Panels(this.panel_g, {
      sj: () => new LGWQSJUI(),
      ef: () => new LGWQEFUI(),
      jx: () => new LGWQJXUI(),
    })
    this.tab_ui.set_list(
      { data: Lang.nation03.map((txt: string, type: number) => ({ txt, type })) },
      this.fresh_pop,
      this,
    )
    this.oz_evter(this.adds_b, 'touchTap', explain_customs)
  }

  fresh_pop(): void {
    // The screen can call this from outside at any refresh, so the work is handed to when_ready
    // and does not touch the skin directly.
    this.when_ready(() => {
      const { dqlv } = retrv('CangJingGeProxy')
      this.name_t.text = relic_row()?.name ?? ''
      this.level_t.text = `${dqlv}${Lang.ji}`
      // The hint is for level 0 only, the same level at which both pictures are shown as not yet
      // owned.
      this.tip_t.visible = !dqlv
      for (const picture of [this.view_p, this.item_p]) oz_grayfy(picture, dqlv > 0)
      // An index without a key, such as -1, falls back to the first panel.
      this.panels?.show(TABS[this.tab_ui.selectedIndex] ?? gem_ui_name.sj, dqlv)
    })
  }
}

/** What all customs that she knows add together. */
function explain_customs(): void {
  // Each attribute gives two pieces of text, its name and then its value in green, and the line
  // break sits at the end of the value.
  const adds = Object.entries(get_fw_add(retrv('CangJingGeProxy').nation_tujian))
  const flow = adds.flatMap(([key, value]) => [
    { text: `${Lang.attr15}${AttrTools.getAttrName(key)}：` },
    { text: `${AttrTools.attrshow(key, value)}\n`, style: { textColor: colors.green } },
  ])
  Tools.pop_view('ZhanLiXiangQingAlet2', { title: Lang.nation06, tishi: Lang.nation04, flow })
}
