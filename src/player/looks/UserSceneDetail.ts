/*
 * Shows one place with its pictures, bonuses and price, and carries out both steps of getting it:
 * unlocking, then moving in. Each tap on the main button sends at most one request, chosen by
 * lock, select and whether the place is at home or in space. The entry is fixed when the pop-up
 * opens, so a successful unlock reaches it through fresh_cview(true).
 */
import { getatt2 } from '#core/battle/attr/strings'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { LOOKS, SPACE } from '../state/looks'
import type { SceneEntry } from './entries'
import skin from './UserSceneDetail.skin.xml'

/** A place to live in: what it adds, what it costs, and the button that moves her in. */
export class UserSceneDetail extends popup(skin)<SceneEntry> {
  /**
   * A copy that may change while the entry stays as it was. It is read during construction, so
   * adata must be set by then.
   */
  private lock = this.adata.lock

  private get in_space(): boolean {
    return this.adata.type === SPACE
  }

  override init_view_by_type(): void {
    const { id, name, txt, talent, quality } = this.adata
    const layers = AppConfig.get_main_scene(id)
    // Missing layers get an empty source, so a place with one picture leaves the two in front
    // blank.
    for (const [depth, picture] of [this.scene_p, this.front_p, this.front2_p].entries())
      picture.source = layers[depth] ?? ''
    this.frame_p.source = `cell-${quality || 4}_png`
    this.alert_title_t.text = name
    this.talent_t.text = `${Lang.zizhi}\n${talent}`
    this.txt_t.text = txt
    // SceneAlert gets the id alone: without `t` it shows its back bar instead of the celebration
    // of a move.
    this.oz_evter(this.look_b, 'touchTap', () =>
      this.in_space ? Tools.pop_view('SceneAlert2', this.adata) : Tools.pop_view('SceneAlert', { id }),
    )
    this.fresh_cview()
  }

  /** `unlocked`: it has just become hers. */
  override fresh_cview(unlocked = false): void {
    const { add, select, unlock_cost } = this.adata
    if (unlocked) this.lock = false
    const lines = getatt2(add, { sm: 1 }).map(({ show_attr, show_val }) => `${Lang.jq36}${show_attr}：${show_val}`)
    // Without bonuses the whole group goes, so the heading never stands alone.
    this.add_g.present = lines.length > 0
    this.add_t.text = [Lang[this.lock ? 'scene01' : 'scene02'], ...lines].join('\n')
    this.cost_ui.present = this.lock
    this.cost_ui.set_data(this.lock ? unlock_cost : '')
    this.look_b.present = !select
    // Locked comes before selected: 2 offers to unlock, 0 marks the place she lives in, 1 offers
    // to move in.
    this.ok_b.label = Lang.usertxsel_btns[this.lock ? 2 : select ? 0 : 1]
    this.ok_b.dimmed = select
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) this.move_in()
    else super.btn_click(event)
  }

  private move_in(): void {
    const { id, select, unlock_cost } = this.adata
    // The price is checked only while locked, and before sending; moving into a place she owns
    // costs nothing here.
    if (this.lock && !Tools.checkCostHas(Tools.get_award(unlock_cost))) Tools.float(Lang.znq00043)
    else if (this.lock) Tools.cs_data({ t: this.in_space ? OZ_NETS.CS_DH_SKBG : OZ_NETS.CS_DH_BG, id })
    else if (select) Tools.float(`${Lang.tx021}${Lang.znq00003[LOOKS.length]}`)
    else Tools.cs_data({ t: this.in_space ? OZ_NETS.CS_CHANGE_SKBG : OZ_NETS.CS_CHANGE_BG, id })
  }
}
