/*
 * Shows the summary window with a name and many awards, with a second button that has a cost, and
 * with one line alone, where SummaryAlert leaves out the awards and the button.
 */
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import type { Summary } from './SummaryAlert'
import { AGAIN, SpecimenSummary } from './specimens'

const showing = (summary: Omit<Summary, 'title'>) => async () => {
  await open_content()
  return new SpecimenSummary(summary)
}

const LINES = ['挑战次数：10', '首领损失生命：38.42%', '消耗国运：12000', '剩余次数：2']

export const states: States = {
  won: showing({
    name: '红石峡·赤甲蝎',
    lines: LINES,
    awards: '1#0#84000|4#1001#8|4#1002#3|4#1003#9|4#1004#1|4#1059#3',
  }),
  again: showing({ lines: LINES, awards: '1#0#84000', again: { ...AGAIN, cost: '4#1001#10' } }),
  bare: showing({ lines: LINES.slice(0, 1) }),
}
