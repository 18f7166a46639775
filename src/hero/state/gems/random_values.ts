import { oz_log } from '#core/log'
import { is_cs } from './gem_lines'
import type { GemRecord } from './record'

const share = (level: number): number => 1 + (level - 1) / 100

/** The random attributes as they are at another level: each level of a common gem adds a hundredth of the first one's. */
export function at_level(gem: Pick<GemRecord, 'id' | 'quality' | 'suiji' | 'level'>, level: number): string {
  if (is_cs(gem)) return gem.suiji
  try {
    const pairs = JSON.parse(gem.suiji) as [number, number][]
    return JSON.stringify(pairs.map(([attr, value]) => [attr, (value / share(gem.level)) * share(level)]))
  } catch {
    oz_log(`gem_suiji${gem.id}`)
    return gem.suiji
  }
}

/** The washed attributes that wait, as she would keep them now; empty when none do. */
export const waiting_wash = (gem: GemRecord): string =>
  gem.washed ? at_level({ ...gem, level: 1, suiji: gem.washed }, gem.level) : ''
