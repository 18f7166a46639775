/*
 * Opens the log window in two states, with paged lines and with none, after the game content has
 * loaded.
 */
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import type { Line } from './LineRender'
import { type LinePages, LinesAlert } from './LinesAlert'

class Specimen extends LinesAlert<Line[] | LinePages> {
  protected readonly title = '祈愿记录'
  protected lines = () => this.adata
}

const window = (lines: Line[] | LinePages) => async () => {
  await open_content()
  return new Specimen(lines)
}

/**
 * Every third line, from the first on, has a longer text.
 */
const lines = Array.from({ length: 12 }, (_, at) => ({
  time: `${at + 1}小时前`,
  text: [
    { text: at % 3 ? '顾晚棠' : '今日不早朝', style: { textColor: colors.green } },
    { text: at % 3 ? '祈愿得到' : '在花灯会上连放十盏天灯，诚心感动上苍，得到' },
    { text: '南海明珠×2', style: { textColor: colors.red } },
  ],
}))

/**
 * `rows` ignores the page number, so all three pages show the same twelve lines.
 */
export const states: States = { pages: window({ count: 3, rows: () => lines }), empty: window([]) }
