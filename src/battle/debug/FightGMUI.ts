/*
 * Builds a grid of buttons from a table and turns a tap on one into a change of the running
 * performance: an effect given to its battle, a pause hold, a speed, or a line in the log. The
 * performance is read from adata anew at each tap, so the panel may open before there is one;
 * until then the entries do nothing.
 */
import { get_hero } from '#core/battle/lookup'
import { oz_log } from '#core/log'
import { Tools } from '#core/tools/Tools'
import { Button } from '#engine/kit/Button'
import { widget } from '#ui/base/view'
import { styled } from '#ui/theme/styled'
import { give } from '../sim/road'
import type { Performance } from '../state/Performance'
import skin from './FightGMUI.skin.xml'

interface Scene {
  readonly performance: Performance | undefined
  set_speed(speed: number): void
  close_self(): void
}

const ENTRIES: [caption: string, action: string, effect?: string][] = [
  ['暂停', 'stop'],
  ['开始', 'start'],
  ['退出', 'exit'],
  ['10倍速', 'speed'],
  ['打印buff', 'buff'],
  ['全体锁血', 'lock', 'lockhp#state#5|0|0|10|0|999|0'],
  ['斩杀敌方', 'zhansha', 'zhansha#state#4#type:1|0|0|0|0|0|0'],
]

/** Steers a battle on a device, while the debug word "result" is on. */
export class FightGMUI extends widget(skin)<Scene> {
  private hero_id = 1

  override pre_init(): void {
    ENTRIES.forEach(([label, action, effect], place) => {
      // Four to a row: the sixth entry, place 5, stands at x = 1 * 174 and y = 1 * 76.
      const where = { x: (place % 4) * 174, y: Math.floor(place / 4) * 76, width: 166 }
      const button = this.entries_g.addChild(Object.assign(styled(new Button(), 'smallSecondary'), { label, ...where }))
      this.oz_evter(button, 'touchTap', () => this.run(action, effect))
    })
    this.report_b.battle = () => this.adata.performance?.battle
    this.hero_t.text = String(this.hero_id)
    // Any bottom but 0 counts as hidden, so a tap halfway brings the panel back up.
    this.oz_evter(this.toggle_b, 'touchTap', () =>
      this.oz_tween(this).to({ bottom: this.bottom ? 0 : -this.height }, 500),
    )
    this.oz_evter(this.hero_t, 'focusIn', () => Object.assign(this.hero_t, { text: '' }))
    this.oz_evter(this.hero_t, 'focusOut', this.choose)
  }

  private choose(): void {
    this.hero_id = Number(this.hero_t.text)
    this.hero_t.text = get_hero(this.adata.performance?.cast[this.hero_id]?.mid ?? 0)?.hero_name ?? '?'
  }

  private run(action: string, effect?: string): void {
    const { performance } = this.adata
    if (!performance) return
    // Given before the branches below; 'lock' and 'zhansha' have none, so this is all that they
    // change in the battle.
    if (effect) give(performance.battle, 'debug', { effect })
    Tools.float(action)
    if (action === 'stop') performance.holds.add('pause')
    else if (action === 'start') performance.holds.delete('pause')
    else if (action === 'exit') this.adata.close_self()
    else if (action === 'speed') this.adata.set_speed(10)
    else if (action === 'buff') oz_log(performance.cast[this.hero_id]?.buffs)
  }
}
