/*
 * Draws one stage of the choice and asks before the guild opens it. Whether a stage is open is
 * worked out by UnionMJSelectAlert and comes with the data; here it sets the lock, the button and
 * the answer to a tap.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { check_special_mj, type RealmStage } from '../state/realm/rules'
import skin from './UnionMJSelectRender.skin.xml'

export class UnionMJSelectRender extends row(skin)<{ stage: RealmStage; open: boolean }> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.ask)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { stage, open } = this.data
    this.head_p.source = Tools.get_mn_res(stage.hero_id, 'tx')
    this.name_t.text = stage.boss_name
    // Divided by 60 and rounded to a whole number, so 5400 is shown as 90.
    this.time_t.text = `${Lang.mijing007} ${Math.round(stage.count_down / 60)}`
    this.lock_p.visible = !open
    this.open_b.visible = open
    for (const part of [this.head_p, this.text_g]) part.alpha = open ? 1 : 0.6
  }

  private ask(): void {
    if (!this.data) return
    const { stage, open } = this.data
    const stage_id = stage.id
    const question = check_special_mj(stage_id) ? Lang.mjsf20 : Lang.mijing016
    // The tap is bound to the whole row, so a locked stage can be tapped too; it gets a short
    // notice and sends nothing.
    if (!open) Tools.float(Lang.mijing019)
    else Tools.ask_first(Tools.format(question, stage.boss_name), { t: OZ_NETS.CS_UNIONMJ_KAIQI, stage_id })
  }
}
