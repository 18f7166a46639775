/*
 * Shows a battle on the road, what is left of the enemy and what clearing it costs in tribute.
 * init_view sets names and pictures once; fresh_cview works out the cost through clear_way and can
 * be run again after each payment. Whether the battle is won follows from the progress in HYProxy,
 * and it turns the one button from paying into going back.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colour_bearer, grade_row } from '../state/wilds/army_lines'
import { battle_name, battle_row, clear_way, last_won, strength_of } from '../state/wilds/route_rules'
import skin from './HYStageView.skin.xml'

/** Where its road runs, by the palace that owns the district from which it sets out. */
const LANDS = ['pass', 'river', 'woods', 'dunes', 'frost']
/**
 * Districts are numbered through, three to a palace: from_city 7 gives floor((7 - 1) / 3) = 2, the
 * woods.
 */
const A_PALACE = 3

/** How hard it will be, by the part that it takes of what stands in the way. */
function verdict(percent: number): string {
  // Takes the first row that reaches the percentage, so the table has to be in rising order. With
  // rows for 20, 50 and 100, a value of 35 falls to the row of 50, and 130 to the last one. An
  // empty table leaves the bare percentage.
  const rows = ApiTool.getAPI('HYBTPOINT')
  return (rows.find(({ gy_ratio }) => gy_ratio >= percent) ?? rows.at(-1))?.text ?? `${percent}%`
}

/** Her army clears the road with tribute. What it cannot pay at once it goes on with later. */
export class HYStageView extends view(skin)<{ stage_id: number }> {
  static override readonly oz_support = () => ['api.HY_DISTRICT', 'api.HY_BATTLE', 'api.HYBTPOINT', 'api.TRAINOFFICERS']

  override init_view(): void {
    const { title_ui, ok_b, adata } = this
    const row = battle_row(adata.stage_id)
    title_ui.btitle = battle_name(adata.stage_id)
    this.scene_p.source = `scene-${LANDS[Math.floor(((row?.from_city ?? 1) - 1) / A_PALACE)]}_jpg`
    this.foe_p.source = `role${row?.monster_id1}_png`
    this.own_p.source = `role${colour_bearer(grade_row(retrv('HYProxy').gj_level)?.figure)}_png`
    this.award_ui.set_data(row?.award)
    this.oz_evter(title_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(ok_b, 'touchTap', this.advance)
    this.fresh_cview()
  }

  private get won(): boolean {
    // Progress passes through the battles in order of their ids, so each one up to the last won
    // counts as won.
    return last_won(retrv('HYProxy').progress) >= this.adata.stage_id
  }

  override fresh_cview(): void {
    const row = battle_row(this.adata.stage_id)
    if (!row) return
    const { gy_num, next, gj_level } = retrv('HYProxy')
    const own = retrv('HeroProxy').get_fightPower()
    const left = this.won ? 0 : (next?.left ?? 0)
    // Where the table gives no power for the enemy, her own is put in, as if both were equally
    // strong.
    const { needed, spent } = clear_way(left, row.zl ?? own, own, gy_num)
    this.foe_ui.set_data({
      name: hero_name(row.monster_id1),
      zl: row.zl,
      text: Lang.hystage02 + amount_text(left),
      left: { now: left, max: strength_of(row) },
    })
    this.own_ui.set_data({
      name: grade_row(gj_level)?.name ?? '',
      zl: own,
      text: this.won ? Lang.wild_won : `${Lang.hystage04}${amount_text(needed)} ${verdict((100 * needed) / left)}`,
    })
    if (this.won) this.ok_b.set_price(Lang.wild_back)
    else this.ok_b.set_price({ type: itemtype.GY, id: 0, num: Math.max(spent, Math.min(1, needed)) })
  }

  private leave(): void {
    Tools.scene_change('HYMainScreen')
  }

  private advance(): void {
    if (this.won) this.leave()
    else Tools.cs_data({ t: OZ_NETS.CS_HY_FIGHT, stage: this.adata.stage_id, type: 0 })
  }
}
