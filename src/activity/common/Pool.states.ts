/*
 * Sample of a prize pool with a rare, a common and an empty section, built on PoolAlert.
 */
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { PoolAlert, type PoolPrize, type PoolSection } from './PoolAlert'

const prize = (id: number, num: number, rate: number, won = false): PoolPrize => ({
  thing: { type: 4, id, num },
  rate,
  won,
})

/**
 * The first prize is already won, so its row shows a word instead of its odds.
 */
const RARE = [prize(41136, 60, 50, true), prize(41137, 60, 50), prize(43004, 30, 100)]
const COMMON = [prize(974, 1, 800), prize(977, 10, 2000), prize(1048, 5, 3000), prize(903, 5, 4000)]

class SpecimenPool extends PoolAlert {
  protected readonly title = '奖池一览'

  /**
   * The last section has no prizes and is therefore left out.
   */
  protected sections = (): PoolSection[] => [
    { title: '珍稀奖励', text: '每百次必得其一', prizes: RARE },
    { title: '普通奖励', prizes: COMMON },
    { title: '宝箱奖励', prizes: [] },
  ]

  /**
   * These weights add up to 10,000, so a rate of 50 is a share of 0.5%.
   */
  protected pool = (): PoolPrize[] => [...RARE, ...COMMON]
}

export const states: States = {
  async all() {
    await open_content()
    return new SpecimenPool()
  },
}
