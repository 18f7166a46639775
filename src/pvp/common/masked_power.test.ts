/*
 * Checks the mask at several sizes of power, among them both thresholds, after putting the words
 * it needs into the shared `Lang` table.
 */
import { expect, test } from 'vitest'
import { Lang } from '#core/tables/Lang'
import { masked_power } from './masked_power'

test.for([
  [9400, '？千'],
  [45_000, '？万'],
  [186_399, '？十万'],
  [99_999_999, '？千万'],
  [100_000_000, '？百亿'],
  [1_000_000_000_000, '？千万百亿'],
] as const)('of a power of %i the mask tells %s', ([power, told]) => {
  Object.assign(Lang, { unitword: ['', '十', '百', '千', '万', '亿'], p0054: '千万', p00540: '百亿' })
  expect(masked_power(power)).toBe(told)
})
