/*
 * Shows the star map and its practice on two tabs that share the same labels, comparison, cost and
 * buttons. A tap on one_b goes to raise or practise according to the open tab; both check the
 * level and the items before they send a request. News passed to fresh_cview redraws the screen
 * and then opens the tip alert.
 */
import { FIRST_PRACTICE, get_starmap_attr, practice_add } from '#core/battle/power/sources/star_map'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { attr_lines } from '#ui/growth/CompareUI'
import { PRACTICE, STAR_TEACHER, TOWER_DOTS } from '../state/tower_rules'
import skin from './PickStarMapScreen.skin.xml'

/** Practice has been unlocked, or has risen. */
type MapNews = 'jihuo' | 'qianghua'

/**
 * These three go out as the type of CS_TOWER_LIANXING.
 */
const UNLOCK = -1
const ONCE = 0
const ALL = 1

export class PickStarMapScreen extends popup(skin) {
  static override readonly music = 'music2'

  override init_view_by_type(): void {
    this.keeper_p.source = Tools.get_mn_res(STAR_TEACHER, 'role')
    this.word_t.text = Lang.starmap01
    // The tab is looked up at the tap, since one listener serves both tabs.
    this.oz_evter(this.one_b, 'touchTap', () => (this.practises ? this.practise(ONCE) : this.raise()))
    this.oz_evter(this.all_b, 'touchTap', () => this.practise(ALL))
    this.oz_evter(this.xj_b, 'touchTap', () =>
      Tools.pop_view('PickStarXuanJiAlert', { type: 'pickstar', lv: retrv('PickStarProxy').practice_level }),
    )
    this.fresh_cview()
  }

  override fresh_cview(news?: MapNews): void {
    // Without news the title stays undefined and no alert opens; jihuo takes text 0, qianghua text
    // 1.
    const title = news && Lang.pickstar079[news === 'jihuo' ? 0 : 1]
    const dots = [TOWER_DOTS.map, TOWER_DOTS.practice]
    const data = Lang.pickstar072.map((txt: string, type: number) => ({
      txt,
      type,
      ts: Tools.get_tishi(dots[type] ?? ''),
    }))
    this.tab_ui.set_list({ data }, this.fresh_tab, this)
    // Called directly as well, so the open tab is redrawn when levels have changed but the
    // selection has not.
    this.fresh_tab()
    // An unlocking plays fasj first and opens the alert afterwards; a rise in practice opens it at
    // once.
    if (title && news === 'jihuo') play_then(this, 'fasj', () => Tools.pop_view('PickStarMapTipAlert', { title }))
    else if (title) Tools.pop_view('PickStarMapTipAlert', { title })
  }

  private get practises(): boolean {
    return this.tab_ui.selectedIndex === 1
  }

  private fresh_tab(): void {
    if (this.practises) this.fresh_lxing()
    else this.fresh_xxiu()
    set_tishi(this.one_b, Tools.get_tishi(this.practises ? TOWER_DOTS.practice : TOWER_DOTS.map))
  }

  private fresh_xxiu(): void {
    const tower = retrv('PickStarProxy')
    const { star_map_level: level, practice_level } = tower
    const at_top = level >= OZ_COMMON.STAR_MAP_LV
    // The attributes depend on both levels. practice_level is held fixed here, so the comparison
    // shows what one more star adds.
    const attr = (at: number) => get_starmap_attr(at, practice_level)
    this.level_t.text = Lang.starmap05 + tower.getStarMapInfo(level).text
    // At the top there is no next level, so undefined is passed in its place.
    this.compare.set_data({ lines: attr_lines(attr(level), at_top ? undefined : attr(level + 1)), of: 'map' })
    this.lock_t.text = at_top ? Lang.starmap06 : ''
    this.cost.set_data(at_top ? [] : [item(OZ_ITEM.xshuo)])
    this.all_b.present = false
    this.one_b.present = !at_top
    this.one_b.label = Lang.tyviewbtn19
  }

  /**
   * Below FIRST_PRACTICE the practice has to be unlocked, which needs STAR_TEACHER among the
   * heroes; from there up to lianx_max it can be raised; at lianx_max the buttons and the cost
   * disappear.
   */
  private fresh_lxing(): void {
    const { practice_level: level, lianx_max } = retrv('PickStarProxy')
    const active = level >= FIRST_PRACTICE
    const at_top = level >= lianx_max
    const taught = !!retrv('HeroProxy').get_hero_by_mid(STAR_TEACHER)
    // The step from the locked state leads to FIRST_PRACTICE itself, not to level + 1.
    const next = active ? level + 1 : FIRST_PRACTICE
    const [, add = ''] = Lang.pickstar076
    this.level_t.text = `${Lang.pickstar076[0]}${level}`
    const line = { name: add.replace('：', ''), now: practice_add(level), unit: '%' }
    this.compare.set_data({ lines: [at_top ? line : { ...line, next: practice_add(next) }], of: 'practice' })
    this.lock_t.text = at_top ? Lang.pickstar078[3] : taught ? '' : Lang.starmap_locked
    // Unlocking shows no cost, in line with practise, which sends UNLOCK without counting items.
    this.cost.set_data(active && !at_top ? [item(OZ_ITEM.lxs, PRACTICE.price)] : [])
    this.all_b.present = active && !at_top
    this.one_b.present = taught && !at_top
    this.one_b.label = active ? Lang.fz037 : Lang.starmap_unlock
  }

  /**
   * The top level is checked before the item, so at the top she reads starmap06 even with no xshuo
   * left.
   */
  private raise(): void {
    const { star_map_level } = retrv('PickStarProxy')
    if (star_map_level >= OZ_COMMON.STAR_MAP_LV) Tools.float(Lang.starmap06)
    else if (!Tools.get_item_num(OZ_ITEM.xshuo)) Tools.float(Lang.starmap07)
    else Tools.cs_data({ t: OZ_NETS.CS_TOWER_MAP })
  }

  /**
   * The unlocking comes before the check of the price, so it goes through without any lxs, and
   * UNLOCK replaces the type passed in. For ALL, too, holding the price of one practice is enough
   * to send the request.
   */
  private practise(type: number): void {
    const { practice_level, lianx_max } = retrv('PickStarProxy')
    if (practice_level >= lianx_max) Tools.float(Lang.pickstar078[3])
    else if (practice_level < FIRST_PRACTICE) Tools.cs_data({ t: OZ_NETS.CS_TOWER_LIANXING, type: UNLOCK })
    else if (Tools.get_item_num(OZ_ITEM.lxs) < PRACTICE.price) Tools.float(Lang.nine05)
    else Tools.cs_data({ t: OZ_NETS.CS_TOWER_LIANXING, type })
  }
}
