/*
 * Builds sample sheets of labels for looking at text: sizes and slopes, outlines, wrapped prose
 * and mixed runs in one label. Each entry is a function that makes a fresh group when called, with
 * its labels stacked from top to bottom on a paper-coloured ground.
 */
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import type { States } from '../skin/States'
import { Label } from './Label'

const INK = 0x2a1526
const PAPER = 0xf7ead2

const PROSE =
  '　　暮春时节，御花园里的海棠开得正盛。太后命人在水榭设宴，邀各宫姐妹赏花品茶（每人限带2名侍女）。“今日不论位分，只论诗词！”众人相视而笑，谁也不肯先开口……'

function sheet(...labels: Partial<Label>[]): Group {
  // The ground is added before the labels, so that they are drawn over it.
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  group.addChild(Object.assign(new Rect(), { color: PAPER, left: 0, right: 0, top: 0, bottom: 0 }))
  let y = 24
  for (const look of labels) {
    // `look` is spread last, so a sample may replace the ink colour, as the outlined ones do.
    const label = group.addChild(Object.assign(new Label(), { x: 24, y, textColor: INK, ...look }))
    // The height is read after the look is set, since text, size and width decide it. A first
    // label 30 high puts the second at 74.
    y += label.height + 20
  }
  return group
}

export const states: States = {
  sizes: () =>
    sheet(
      ...[18, 20, 22, 24, 28, 32, 38, 56].map((size) => ({ text: `${size} 凤仪天下 Lv.36 1,234万`, size })),
      ...[24, 38].map((size) => ({ text: '凤仪天下·永恭喜', size, bold: true })),
      ...[24, 38].map((size) => ({ text: '凤仪天下·永恭喜', size, italic: true })),
    ),
  outlines: () =>
    sheet(
      ...[1, 2, 3, 5].map((stroke) => ({
        text: `恭喜获得 ×88 stroke ${stroke}`,
        size: 30,
        stroke,
        textColor: PAPER,
        strokeColor: INK,
      })),
      {
        text: '+128,456',
        size: 56,
        bold: true,
        stroke: 5,
        textColor: 0xe3b45c,
        strokeColor: 0x8e1f1b,
        letterSpacing: -3,
      },
    ),
  // 672 is the sheet's width less a margin of 24 on both sides; the narrower widths make the same
  // text break more often.
  prose: () =>
    sheet(
      { text: PROSE, width: 672, lineSpacing: 10 },
      { text: PROSE, width: 400, lineSpacing: 10, textAlign: 'center' },
      { text: PROSE, width: 400, textAlign: 'right', size: 20 },
      { text: '贵妃赵氏（三品）', width: 24 },
    ),
  runs: () =>
    sheet({
      width: 500,
      textFlow: [
        { text: '恭喜' },
        { text: '「花好月圆」', style: { textColor: '#A32416', bold: true } },
        { text: '获得' },
        { text: '2.5亿', style: { underline: true, textColor: 0x1c6256, href: 'event:0' } },
        { text: '两银子，\n赶快去' },
        { text: '御膳房', style: { size: 36, underline: true } },
        { text: '看看吧！😀👨‍👩‍👧 gypq' },
      ],
    }),
}
