/*
 * Checks how runs of text become lines and where these stand in a box. Each test lays text out
 * through `lay`, at size 10 unless a run or look says otherwise, and compares the characters,
 * widths or places found in the layout. The expected numbers rest on the estimated widths that
 * hold without a page: 10 for a Chinese character, 5 for a letter, figure or blank.
 */
import { expect, test } from 'vitest'
import { alignText, layoutText, type TextLayout } from './layout'
import { type LabelLook, PLAIN, type TextRun } from './look'

/** Without a page, Chinese characters are as wide as their size and others half as wide. */
const lay = (text: string | TextRun[], width = Number.POSITIVE_INFINITY, look: Partial<LabelLook> = {}) =>
  layoutText(typeof text === 'string' ? [{ text }] : text, { ...PLAIN, size: 10, ...look }, width)

/**
 * Blanks that hang over the edge stay in the line's characters, so the expected lines must include
 * them.
 */
const lines = (layout: TextLayout) =>
  layout.lines.map(({ pieces }) => pieces.flatMap(({ characters }) => characters).join(''))

test.each([
  ['Chinese anywhere', '花好月圆', 20, ['花好', '月圆']],
  ['no line begins with a full stop', '花好月圆。', 40, ['花好月', '圆。']],
  ['no line ends with an opening bracket', '花好（月圆）', 30, ['花好', '（月', '圆）']],
  ['numbers and words stay whole', '共12345两 of gold', 40, ['共12345', '两 of ', 'gold']],
  ['a word longer than the line is cut', 'abcdefgh', 20, ['abcd', 'efgh']],
  ['one character wide: upright', '贵妃，赵', 10, ['贵', '妃', '，', '赵']],
  ['narrower than a character', '贵妃', 4, ['贵', '妃']],
  ['breaks of all kinds', 'a\nb\r\nc\rd\n', 99, ['a', 'b', 'c', 'd', '']],
  ['leading blanks stay', '　　花 好', 99, ['　　花 好']],
  ['blanks hang over the edge', '花好  月', 20, ['花好  ', '月']],
  ['emoji stay whole', '👨‍👩‍👧👍🏽', 10, ['👨‍👩‍👧', '👍🏽']],
  ['nothing', '', 99, []],
])('breaks lines: %s', (_, text, width, expected) => {
  expect(lines(lay(text, width))).toEqual(expected)
})

test('runs may end inside a word, which breaks as a whole', () => {
  const layout = lay([{ text: '花好 go' }, { text: 'ld 月', style: { bold: true } }], 40)
  expect(lines(layout)).toEqual(['花好 ', 'gold 月'])
  // "go" takes 2 × 5 = 10, so the second run begins at 10 and is 5 + 5 + 5 + 10 = 25 wide.
  expect(layout.lines[1]?.pieces.map(({ run, x, width }) => [run, x, width])).toEqual([
    [0, 0, 10],
    [1, 10, 25],
  ])
})

test('the largest size on a line gives it height and base line; what a run leaves open is as in the label', () => {
  const layout = lay(
    [{ text: '花' }, { text: '好', style: { size: 20, textColor: undefined } }, { text: '\n月' }],
    99,
    {
      lineSpacing: 6,
      textColor: '#C4321F',
    },
  )
  // 20 × 1.2 = 24 and 20 × 0.98 = 19.6; the second line has only size 10.
  expect(layout.lines.map(({ height, baseline }) => [height, baseline])).toEqual([
    [24, 19.6],
    [12, 9.8],
  ])
  expect(layout.height).toBe(24 + 6 + 12)
  expect(layout.lines[0]?.pieces[1]?.look.color).toBe(0xc4321f)
})

test.each([
  ['as it is where there is room', 40, 10, 40],
  ['smaller, by whole sizes', 35, 8, 32],
  ['no less than half as large', 8, 5, 20],
])('what shrinks keeps its line and that line its height: %s', (_, room, size, width) => {
  // Room 35 gives floor(10 × 35 / 40) = 8, hence width 32. Room 8 would give 2, but half the size
  // is the least, so the text stays 20 wide and sticks out.
  const layout = lay('花好月圆', room, { shrink: true })
  const [{ look, positions } = { look: { size: 0 }, positions: [] }] = layout.lines[0]?.pieces ?? []
  expect([lines(layout), look.size, layout.width, layout.height]).toEqual([['花好月圆'], size, width, 12])
  expect(positions[3]).toBe(3 * size)
})

test('letter spacing stands between characters only, also where a line must fit', () => {
  // Both advances are 15; the space after the last character is taken off again: 30 - 5 = 25.
  expect(lay('花好', 25, { letterSpacing: 5 }).width).toBe(25)
  expect(lines(lay('花好', 25, { letterSpacing: 5 }))).toEqual(['花好'])
})

test.each([
  ['left', 'top', 0, 0],
  ['center', 'middle', 40, 19],
  ['right', 'bottom', 80, 38],
] as const)('stands %s and %s in its box', (textAlign, verticalAlign, x, y) => {
  // The text is 20 by 12, which leaves 80 and 38 free in a box of 100 by 50; the middle takes half
  // of each.
  const layout = lay('花好')
  alignText(layout, 100, 50, { ...PLAIN, textAlign, verticalAlign })
  expect(layout.lines[0]).toMatchObject({ x, y })
})
