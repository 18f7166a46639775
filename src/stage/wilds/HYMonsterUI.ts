/*
 * Draws the monster of the next battle and opens that battle at a tap. set_stage keeps the battle
 * that the tap handler from pre_init reads, so a tap before the first set_stage does nothing.
 */
import { tween_type } from '#core/names/views'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { BOSS, type RouteBattle } from '../state/wilds/route_rules'
import skin from './HYMonsterUI.skin.xml'

const SIZES = { usual: 170, boss: 210 }

/** Opens the battle that she can fight next. */
export const open_battle = ({ id: stage_id, type }: RouteBattle): void =>
  Tools.scene_change(type === BOSS ? 'HYBossSScreen' : 'HYStageView', { stage_id })

/** Who stands in her way through the wild domain. */
export class HYMonsterUI extends widget(skin) {
  private battle: RouteBattle | undefined

  override pre_init(): void {
    this.oz_tween(this.monster_img, { type: tween_type.breath })
    this.oz_evter(this, 'touchTap', () => this.battle && open_battle(this.battle))
  }

  set_stage(battle: RouteBattle): void {
    this.battle = battle
    // The battle is kept at once, but picture and size wait until the widget is ready to take
    // them.
    this.when_ready(() => {
      const size = battle.type === BOSS ? SIZES.boss : SIZES.usual
      this.monster_img.source = `role${battle.monster_id1}_png`
      this.monster_img.width = size
      this.monster_img.height = size
    })
  }
}
