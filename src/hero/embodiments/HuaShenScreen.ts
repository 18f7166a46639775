/*
 * Lets one hero, `adata.mid`, look through the embodiments, compose, raise, wash and bind them.
 * The chosen id and the open tab decide what is drawn: `shown` joins the kind with her record, and
 * `draw` hands that to the figure, the buttons and the panel of the tab. A tap on the list or a
 * tab draws again and then offers a roll that waits. Changes come in through `fresh_cview`, which
 * draws first and then plays the matching animation. Panels and first choice must be set before
 * the first `draw`, or it has nothing to show.
 */
import { hero_name } from '#core/battle/lookup'
import { hseng_tling_attr } from '#core/battle/power/sources/formations'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { HsfzState } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { on_notices } from '#hero/common/on_notices'
import { hand_over } from '#hero/common/one_wearer'
import { kind_of, ranked, side, state_for } from '#hero/state/awakening/embodiment_rules'
import type { EmbodimentChange } from '#hero/state/awakening/HuaShenProxy'
import { master_level } from '#hero/state/awakening/master_level'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { Panels } from '#ui/growth/Panels'
import { type EmbodimentCell, HuaShenFzRender } from './HuaShenFzRender'
import { HuaShenLevelUI } from './HuaShenLevelUI'
import skin from './HuaShenScreen.skin.xml'
import { HuaShenSkillUI } from './HuaShenSkillUI'
import { convert, HuaShenWashUI, offer_wash } from './HuaShenWashUI'
import type { ShownEmbodiment } from './shown_embodiment'

/**
 * The values are places in `Lang.hsPList`, which `init_view` passes on as `type`, so the order
 * here must match that list.
 */
enum tab {
  level,
  skill,
  good,
  evil,
}
const PANELS = {
  [tab.level]: () => new HuaShenLevelUI(),
  [tab.skill]: () => new HuaShenSkillUI(),
  [tab.good]: () => new HuaShenWashUI(side.good),
  [tab.evil]: () => new HuaShenWashUI(side.evil),
}
/**
 * Tabs without a side are left out, so a lookup also tells whether the open tab is one for
 * washing.
 */
const SIDES: Partial<Record<tab, side>> = { [tab.good]: side.good, [tab.evil]: side.evil }

const COMPOSED = 'hscgong'
const RISEN = 'sdsji'
const STRONGER = 'fasj'
const ACTIVATED = { [side.good]: 'sejh-shan', [side.evil]: 'sejh-e' }
/** The middle of the attributes, which grow with the level. */
const ATTRIBUTES_Y = 88
/** The guide of this feature, and those whom it shows first: the second only when she is in the palace. */
const GUIDE = 20
const GUIDED = [301, 302]

const records = () => retrv('HuaShenProxy').hsfzInfo

/** The embodiments of all consorts, for one hero. */
export class HuaShenScreen extends view(skin)<{ mid: number }> {
  static override readonly music = 'fight'
  static override readonly oz_support = () =>
    ['HUASHENFZ', 'HUASHENFZXL', 'HUASHENTL', 'SKILLNEW', 'SKILLNEWGROUP', 'SYSFZINFO'].map((table) => `api.${table}`)
  static override readonly oz_dragon = () => [COMPOSED, RISEN, STRONGER, ...Object.values(ACTIVATED)]

  private panels: Panels<tab, ShownEmbodiment> | undefined
  private _cur_fz_mid = 0
  private redraw = 0

  override init_view(): void {
    this.panels = new Panels<tab, ShownEmbodiment>(this.ui_g, PANELS)
    this.back_ui.add_sm_btn(sm_type.embodiment)
    this.fz_list.renderer = HuaShenFzRender
    // `first` reads `cells` while the chosen id is still 0; the later `draw` builds them again
    // with the right one marked.
    this._cur_fz_mid = this.first
    const data = Lang.hsPList.map((txt: string, type: number) => ({ txt, type, width: 128 }))
    this.tab_ui.set_list({ data }, () => {
      this.draw()
      this.offer()
    })
    this.listen()
    this.draw()
  }

  /**
   * The key `hcAniEnd` comes from `HsfzAniView` when it is removed. It matches no branch below, so
   * it leads to a plain redraw.
   */
  override fresh_cview({ key, fresh_data }: { key?: EmbodimentChange | 'hcAniEnd'; fresh_data?: number } = {}): void {
    const of = SIDES[this.tab]
    this.draw()
    // `fresh_data` is the id of the new embodiment. Its presentation opens after the animation.
    if (key === 'fzHc' && fresh_data)
      play_then(this, { name: COMPOSED, on: this.figure_g }, () => Tools.pop_view('HsfzAniView', { mid: fresh_data }))
    else if (key === 'upLvl') {
      play_then(this, { name: RISEN, on: this.figure_g }, () => {})
      play_then(this, { name: STRONGER, on: this.ui_g, y: ATTRIBUTES_Y }, () => {})
    } else if (key === 'activated' && of) play_then(this, { name: ACTIVATED[of], on: this.ui_g }, () => {})
    else if (key === 'fresh_se') this.offer()
  }

  private listen(): void {
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.fz_list, 'itemTap', ({ item }: ListEvent<EmbodimentCell>) => {
      if (!item) return
      this._cur_fz_mid = item.id
      this.draw()
      this.offer()
    })
    this.oz_evter(this.bind_b, 'touchTap', this.bind)
    this.oz_evter(this.change_b, 'touchTap', () => convert(this._cur_fz_mid))
    this.oz_evter(this.master_b, 'touchTap', () => {
      const { prop, num, info } = this.achievements
      Tools.pop_view('MasterAlert', { type: 'huashen', prop, num, ...info, ...master_level(num) })
    })
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.ITEM_NUM_CHANGED]: () => {
          // Several changes of items in a row end in one draw: the timer that still waits is
          // removed before a new one is set.
          this.oz_remove_time(this.redraw)
          this.redraw = this.oz_time(this.draw, this, 0)
        },
      }),
    )
  }

  private get achievements() {
    return hseng_tling_attr(retrv('HuaShenProxy').epi_info)
  }

  private get cells(): EmbodimentCell[] {
    // One cell for each row of the table, composed or not; a missing record gives level 1 and
    // wearer 0.
    const cells = ApiTool.getAPI('HUASHENFZ').map(({ id, name, quality }) => {
      const own = records()[id]
      return {
        id,
        name,
        quality,
        level: own?.level ?? 1,
        state: state_for(own, this.adata.mid),
        wearer: own?.heroID ?? 0,
        chosen: id === this._cur_fz_mid,
      }
    })
    return ranked(cells)
  }

  private get first(): number {
    // The search runs from the end, so 302 wins if its check passes. 301 passes without a check
    // and is what remains otherwise.
    const guided = GUIDED.findLast((id) => id === GUIDED[0] || retrv('PalaceProxy').check_scfz_has(id))
    // Outside guide 20 the choice falls on the head of the ranked list, or on 0 if the list is
    // empty, and then `draw` stops early unless 0 is a kind.
    return Number(OZ_MARK.IN_GUIDE) === GUIDE && guided ? guided : (this.cells[0]?.id ?? 0)
  }

  private get shown(): ShownEmbodiment | undefined {
    const kind = kind_of(this._cur_fz_mid)
    return kind && { kind, own: records()[kind.id] }
  }

  private get tab(): tab {
    return Number(this.tab_ui.type)
  }

  /** A roll that was left open waits on its tab. */
  private offer(): void {
    const of = SIDES[this.tab]
    if (of && this.shown) offer_wash(this.shown, of)
  }

  private bind(): void {
    const { shown } = this
    // Binding needs a record; `draw` also hides the button without one.
    if (!shown?.own) return
    const { mid } = this.adata
    const { kind, own } = shown
    // What this hero has already, if anything. It decides `has_other` and fills the text for a
    // replacement.
    const other = retrv('HuaShenProxy').of_hero(mid)
    const other_kind = other && kind_of(other.epitome_id)
    // The first two texts of the list are skipped; the third is for a replacement, the fourth for
    // taking it from another hero.
    const [, , replace, take] = Lang.hsReplaceTips
    hand_over({
      mid,
      wearer: own.heroID,
      has_other: !!other,
      worn: Lang.hsReplaceTip,
      // Names the old embodiment with its level first, then the one that takes its place.
      replace: () => Tools.format(replace, other?.epitome_level, other_kind?.name, own.level, kind.name),
      take: () => Tools.format(take, hero_name(own.heroID), hero_name(mid)),
      request: { t: OZ_NETS.CS_HUASHEN_BIND, epi_id: kind.id, mid },
    })
  }

  private draw(): void {
    const { shown } = this
    if (!shown) return
    const { kind, own } = shown
    const state = state_for(own, this.adata.mid)
    this.fz_list.data = this.cells
    this.figure_p.source = Tools.get_mn_res(kind.id, 'lh')
    oz_grayfy(this.figure_p, !!own)
    this.name_t.text = kind.name
    this.level_t.text = own ? `${own.level}${Lang.ji}` : ''
    // If another hero has it, his name stands in place of the state.
    this.state_t.text = state === HsfzState.hsOther ? hero_name(own?.heroID ?? 0) : Lang.hsStatuList[state]
    this.master_b.label = Tools.format(Lang.formation_master, master_level(this.achievements.num).level)
    this.bind_b.present = !!own
    // While there is no record the button shows on every tab. Afterwards it leaves the two washing
    // tabs, where the panel has its own button for `convert`.
    this.change_b.present = !own || !SIDES[this.tab]
    this.panels?.show(this.tab, shown)
  }
}
