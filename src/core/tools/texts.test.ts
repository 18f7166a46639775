import { beforeAll, describe, expect, test, vi } from 'vitest'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { all_texts } from '#dev/content/texts'
import { clock } from '#engine/clock'
import { format } from './format'
import { numbers } from './numbers'
import { date_text } from './periods'
import { texts } from './texts'
import { times } from './times'

beforeAll(() => void Object.assign(Lang, all_texts()))

/**
 * Seconds of a local date; the month counts from 0, so 4 is May.
 */
const at = (...parts: [number, number, number, number?, number?, number?]): number => +new Date(...parts) / 1000

test.each([
  [at(2024, 4, 6, 8, 9, 10), undefined, {}, '2024-05-06 08:09:10'],
  [at(2024, 4, 6, 8, 9, 10), 'yrsf', { ch: true }, '05月06日08:09'],
  [at(2024, 4, 6), 'nyr', { ch: true, bqy: 1 }, '2024年5月06日'],
  [at(2024, 4, 6), 'nyr', {}, '2024-05-06'],
])('date %d by %s %o is %s', (seconds, pattern, style, text) => {
  expect(format.format_time(seconds, pattern, style)).toBe(text)
})

test('the plain date ends with a space, and no time is now', () => {
  expect(format.format_time2(at(2024, 4, 6, 8, 9, 10))).toBe('2024-05-06 08:09:10 ')
  expect(format.format_time(0, 'n')).toBe(format.format_time(clock.epoch() / 1000, 'n'))
})

// 16:30 UTC is 00:30 of the next day at GMT+8, so the 9th must read as the 10th whatever the
// device's zone, with or without summer time.
test.each(['Asia/Shanghai', 'Pacific/Auckland', 'America/New_York'])("the server's dates are its own in %s", (zone) => {
  stand_in('GameProxy', { gmt: 8 })
  vi.stubEnv('TZ', zone)
  // In winter and in summer.
  const dates = [0, 6]
    .map((month) => Date.UTC(2026, month, 9, 16, 30) / 1000)
    .map((seconds) => [date_text(seconds), times.date_of(seconds)])
  // Undone before the assertion, so that a failure does not leave the zone to later tests.
  vi.unstubAllEnvs()
  expect(dates).toEqual([
    ['01月10日00:30', '2026-01-10'],
    ['07月10日00:30', '2026-07-10'],
  ])
})

// Negative and NaN count as 0, which shows all three fields, while 59 drops the hours unless
// `full` is set. With 2 the day goes into the hours: 24 + 1 is 25.
test.each([
  [0, {}, '00:00:00'],
  [-5, { ch: true }, '00时00分00秒'],
  [Number.NaN, {}, '00:00:00'],
  [59, {}, '00:59'],
  [59, { full: 1 }, '00:00:59'],
  [3661, {}, '01:01:01'],
  [90_061, {}, '1天01:01:01'],
  [86_461, {}, '1天00:01:01'],
  [90_061, { full: 2 }, '25:01:01'],
])('countdown of %d s %o is %s', (seconds, style, text) => {
  expect(format.format_second(seconds, style)).toBe(text)
})

test.each([
  [3725, 'rsfm', '1小时2分钟5秒'],
  [125, 'sfm', '2分钟5秒'],
  [0, 'm', ''],
  [36_000, 'S', '10小时'],
  [9 * 3600, 'S', '09小时'],
  [60, 'R', '0天'],
])('duration of %d s by %s is %s', (seconds, pattern, text) => {
  expect(format.format_second1(seconds, pattern)).toBe(text)
})

// A leading 一十 is shortened to 十, but inside a number it stays, as in 10010. An empty group of
// four gives no 万, so 100000000 is just 一亿.
test.each([
  [0, ''],
  [1, '一'],
  [10, '十'],
  [12, '十二'],
  [101, '一百零一'],
  [1001, '一千零一'],
  [10_010, '一万一十'],
  [120_000, '十二万'],
  [100_000_000, '一亿'],
  [Number.NaN, ''],
])('%d in words is %s', (value, text) => {
  expect(texts.num2chinese(value)).toBe(text)
})

// Decimals are cut, not rounded: 1239999 would otherwise become 124万.
test.each([
  [999_999, undefined, '999999'],
  [1_239_999, undefined, '123.99万'],
  [12_345, 10_000, '1.23万'],
  [164_000, 100_000, '16.4万'],
  [201_000_000, undefined, '2.01亿'],
  [250_000_000, undefined, '2.5亿'],
  [Number.NaN, undefined, '0'],
])('%d with threshold %s is %s', (value, style, text) => {
  expect(numbers.num2str(value, style)).toBe(text)
})

describe('slots', () => {
  test('are filled once, in order; a name that looks like a slot stays a name', () => {
    // The first value looks like slot 1 yet is not filled again; 0 is a value, while slot 2 has
    // none and stays.
    expect(texts.format('{0}赠送{1}×{2}', '{1}', 0)).toBe('{1}赠送0×{2}')
    expect(texts.format('{1}{0}', ['a', 'b'])).toBe('ba')
    expect(texts.format(undefined, 1)).toBe('')
    // Only the amount gets a comma: 级 after the slot marks a level, and the year is a string.
    expect(texts.format('{0}银两，{1}级，{2}年', 12_800, 1200, '2024')).toBe('12,800银两，1200级，2024年')
    // The colour marks around a slot are looked past to find 第 or 级, and remain in the text for
    // the colouring step.
    expect(texts.format('第{0{0}0}层，{1{1}1}级', 1200, 1300)).toBe('第{012000}层，{113001}级')
  })

  test('take colours: the first one where there are fewer', () => {
    // The second value borrows the first colour but not the first size.
    expect(texts.setStrColor('{0}级{1}{2}', ['{1}', 5], [1], [30])).toEqual([
      { text: '{1}', style: { textColor: 1, size: 30 } },
      { text: '级' },
      { text: '5', style: { textColor: 1 } },
      { text: '{2}' },
    ])
    // Without a "{0}" the sentence is returned whole, even though slot 1 has a value.
    expect(texts.setStrColor('只有{1}', ['a', 'b'])).toEqual([{ text: '只有{1}' }])
  })

  test('keywords take the colour of their mark', () => {
    // Only the digit next to each brace is the mark, so the keyword keeps its own 100.
    expect(texts.setKeywordColor2('共{0100金0}和{1银1}', [7, 8])).toEqual([
      { text: '共' },
      { text: '100金', style: { textColor: 7 } },
      { text: '和' },
      { text: '银', style: { textColor: 8 } },
    ])
    expect(texts.setKeywordColor2('', [7])).toEqual([])
  })
})
