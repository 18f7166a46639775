/*
 * Lists the milestone floors of the tower and starts a trial fight on the one selected. Tapping a
 * floor beyond her reach so far selects it; tzhan_b then opens JJCQueAlert with the fight as its
 * challenge. The selection lives in selected_ceng, where 0 means none, and is copied to the
 * proxy's sz_ceng.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team_type } from '#core/names/hero'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { get_tower_id } from '../state/battle_setup/tower'
import { MILESTONE, milestone } from '../state/tower_rules'
import skin from './PickStarSZAlert.skin.xml'
import { PickStarSZRender, type Trial } from './PickStarSZRender'

/**
 * An index into what get_tower_id returns, counted from 0.
 */
const GUARDIAN = 3

/** Each thousandth floor can be tried; whoever has won there may climb up to it in one go. */
export class PickStarSZAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.TOWERSTAGE']

  private selected_ceng = 0

  override init_view_by_type(): void {
    // sz_flag is 1 while this alert is open; on_remove sets it back to 0.
    retrv('PickStarProxy').sz_flag = 1
    this.sz_list.renderer = PickStarSZRender
    this.oz_evter(this.sz_list, 'itemTap', ({ item }: ListEvent<Trial>) => item && this.sz_list_click(item))
    this.oz_evter(this.tzhan_b, 'touchTap', this.tap_click)
    this.oz_evter(this.sming_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: sm_type.tower_trial }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { max_tower, sz_stage } = retrv('PickStarProxy')
    const reached = milestone(max_tower, sz_stage)
    // A floor that she has reached meanwhile loses its selection: with reached at 2000, a selected
    // 2000 becomes 0 and 3000 stays.
    if (this.selected_ceng <= reached) this.selected_ceng = 0
    this.sz_list.data = ApiTool.getAPI('TOWERSTAGE')
      .filter(({ id }) => id % MILESTONE === 0)
      .map(({ id: ceng }): Trial => {
        // 1 for floors beyond reached, 0 for reached and those below it.
        const state = Number(ceng > reached)
        const boss = get_tower_id(ceng)[GUARDIAN] ?? 1
        return { ceng, state, boss, is_selected: ceng === this.selected_ceng }
      })
  }

  override on_remove(): void {
    retrv('PickStarProxy').sz_flag = 0
  }

  private sz_list_click({ ceng, state }: Trial): void {
    if (!state) {
      Tools.float(Lang.pickstar091)
      return
    }
    this.selected_ceng = retrv('PickStarProxy').sz_ceng = ceng
    // Redraws the list because is_selected is worked out for each row there.
    this.fresh_cview()
  }

  private tap_click(): void {
    // Taken at the tap, so the fight goes to this floor even if selected_ceng changes while
    // JJCQueAlert is open.
    const stage_id = this.selected_ceng
    const challenge = (): void =>
      retrv('FubenProxy').start_pve_fight({ mode: battle_mode.tower, stage_id, testf: true })
    if (stage_id) Tools.pop_view('JJCQueAlert', { team_type: lingyao_team_type.zxl, challenge })
    else Tools.float(Lang.pickstar092)
  }
}
