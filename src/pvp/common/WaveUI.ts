import type { BossStanding } from '#battle/common/BossUI'
import { hero_name } from '#core/battle/lookup'
import { type WaveMode, type WaveRecord, wave_left, wave_of } from '#pvp/state/waves'
import { widget } from '#ui/base/view'
import skin from './WaveUI.skin.xml'

interface WaveStanding extends Omit<BossStanding, 'total' | 'life'> {
  mode: WaveMode
  wave: WaveRecord
  /** Which one it is, in words. */
  place: string
  sayings: readonly string[]
}

const FADE = 400

/** Monsters who come in waves and keep their wounds, and after them a boss. */
export class WaveUI extends widget(skin) {
  /** What its host has between the title and the wave's name. */
  above = 0

  override pre_init(): void {
    this.foes.top = Number(this.foes.top) + this.above
  }

  set_data({ mode, wave, place, sayings, ...standing }: WaveStanding): void {
    const { monsters, life } = wave_of(mode, wave)
    const [first = 0] = monsters
    const alone = monsters.length === 1
    this.when_ready(() => {
      this.foes.visible = !alone
      this.foes.set_data(alone ? [] : monsters.map((mid, slot) => ({ mid, share: (wave.boss_hp[slot] ?? 0) / life })))
      this.boss.set_boss({
        figure: alone ? { mid: first } : undefined,
        name: alone ? hero_name(first) : place,
        sayings,
      })
      this.boss.set_data({ ...standing, total: place, life: { now: wave_left(mode, wave), max: 100 } })
    })
  }

  /** The next wave comes. */
  advance(): void {
    for (const part of [this.foes, this.boss.figure]) {
      part.alpha = 0
      this.oz_tween(part).to({ alpha: 1 }, FADE)
    }
  }
}
