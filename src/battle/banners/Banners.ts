import { skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { BasicUI } from '#ui/base/BasicUI'
import type { Banner } from '../sim/orders'
import { BANNER } from '../state/heralds'
import { FightSkill } from './FightSkill'
import { kind_of } from './kinds'

/** With a shorter tick than this many ms a banner cannot be read. */
const LEGIBLE = 30
/** Banners that wait on one side; older ones tell of what is long over. */
const MOST = 12

/** A banner's tick in ms while so many wait: a lone one takes its time at any speed, a crowd hurries. */
const check_aura_time = (waiting: number): number =>
  waiting > 1 ? pace.FLASH_DESC * Math.min(1, 4 / waiting) : Math.max(pace.FLASH_DESC, LEGIBLE)

/** The banners of both sides, each side's one after the other. */
export class Banners extends BasicUI {
  static override readonly S_NAME: string = 'Banners'

  private readonly queues: Record<Camp, Banner[]> = { 1: [], 2: [] }
  /** 0 while a side's next banner need not wait for another. */
  private readonly skill_timers: Record<Camp, number> = { 1: 0, 2: 0 }

  add_skill(banner: Banner): void {
    if (banner.skill_type === skill_type.zdcm) return
    const camp = banner.hero_id > 0 ? 1 : 2
    if (this.queues[camp].push(banner) > MOST) this.queues[camp].shift()
    this.skill_timers[camp] ||= this.oz_time(() => this.show_skill(camp), this, pace.ms(1))
  }

  clear(): void {
    for (const camp of [1, 2] as const) {
      this.oz_remove_time(this.skill_timers[camp])
      this.skill_timers[camp] = 0
      this.queues[camp] = []
    }
    this.removeChildren()
  }

  /** Fruits come after all others. */
  private show_skill(camp: Camp): void {
    const queue = this.queues[camp]
    const flash = check_aura_time(queue.length)
    const first = queue.findIndex((banner) => kind_of(banner) !== 'FightFruitSkill')
    const [banner] = queue.splice(Math.max(first, 0), 1)
    this.skill_timers[camp] = banner ? this.oz_time(() => this.show_skill(camp), this, BANNER.next * flash) : 0
    if (banner) this.addChild(new FightSkill({ ...banner, flash }))
  }
}
