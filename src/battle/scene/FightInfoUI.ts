/*
 * Fills the head of a battle from its launch record: set_data decides once which controls and
 * counters are seen, names the battle, colours the health bars and sets the counters to their
 * start. The other methods then bring single texts up to date as the battle goes on.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_fight_info } from '#core/battle/modes'
import { pace } from '#core/battle/pace'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import type { Result } from '../sim/state'
import { controls_of } from '../state/controls'
import { own_camp } from '../state/outlook'
import skin from './FightInfoUI.skin.xml'

function title_of({ mode, stage_data, huifang }: LaunchRecord): string {
  const { title, isPVP } = get_fight_info(mode)
  const stage = stage_data?.stage_info
  const duel = mode === battle_mode.lueduo ? Lang.ld102 : Lang.battle_title_pvp
  const plain = huifang ? Lang.nhjjc026 : isPVP ? duel : Lang.battle_title
  // The title of the mode wins, then the name of the stage, then a general one, where a replay
  // comes before a duel.
  return title || String(stage?.StageName ?? stage?.name ?? '') || plain
}

/** The counters and controls of a battle. Its taps are the scene's. */
export class FightInfoUI extends widget(skin) {
  set_data(record: LaunchRecord): void {
    const { speed, pause, skip, round } = controls_of(record, retrv('GameProxy').user_vip)
    this.speed_b.visible = speed
    this.zanting_b.visible = pause && !is_guided()
    this.skip_b.visible = skip
    this.round_t.visible = round
    if (!round) this.title_t.verticalCenter = 0
    this.title_t.text = title_of(record)
    const sides = [this.atk, this.def]
    // Places count from 0 and camps from 1: for camp 2 the defender's bar is jade.
    for (const [place, { hp_bar }] of sides.entries()) hp_bar.tone = place + 1 === own_camp(record) ? 'jade' : 'red'
    this.series_t.visible = Boolean(retrv('FubenProxy').auto_tz_info)
    this.set_round(1, get_fight_info(record.mode).step)
    this.set_wave(1, 1)
    this.show_speed()
  }

  set_round(round: number, most: number): void {
    this.round_t.text = `${Lang.fight004}${round} / ${most}`
  }

  /** With how the fights before have ended, where each counts. */
  set_wave(wave: number, most: number, results: readonly Result[] = []): void {
    // Any result but 1 takes the mark at index 0.
    const marks = results.map((result) => Lang.battle_fights[result === 1 ? 1 : 0])
    this.wave_t.text = most > 1 ? [Tools.format(Lang.battle_waves, [wave, most]), ...marks].join('  ') : ''
  }

  show_speed(): void {
    // A speed of 2.5 is rounded down to 2 and takes the label at index 1.
    this.speed_b.label = Lang.battle_speeds[Math.min(Math.floor(pace.speed), pace.fastest) - 1] ?? ''
  }
}
