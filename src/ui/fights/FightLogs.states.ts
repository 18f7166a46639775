/*
 * Shows SpecimenLog with two tabs, the second of them empty, with a single list of two battles,
 * and with no battles at all.
 */
import { Tools } from '#core/tools/Tools'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import type { FightLogTab } from './FightLogAlert'
import type { FightLog } from './FightLogRender'
import { SpecimenLog } from './specimens'

/**
 * Takes a function, so that battles reads the server time only once the content is open.
 */
const window = (tabs: () => FightLogTab[]) => async () => {
  await open_content()
  return new SpecimenLog(tabs())
}

/**
 * Ages grow by sevens: 1, 7, 49, 343 minutes and on. The fourth battle has no playback, but is
 * older than 300 seconds, so its result shows without a replay button.
 */
const battles = (): FightLog[] =>
  '晚晴 朔风将军 青衣不渡 破阵子 临渊 一朵不想上朝的大红花'.split(' ').map((name, at) => ({
    won: at % 3 !== 1,
    other: { name, avatar: at + 1, level: 40 + at },
    defended: at % 2 > 0,
    change: [5, 3, 0][at % 3],
    time: Tools.s_time - 60 * 7 ** at,
    late: at === 4,
    playback: at === 3 ? 0 : 5,
    detail: () => {},
    replay: () => {},
    note: at ? '' : '凤栖台',
  }))

export const states: States = {
  tabs: window(() => [
    { txt: '我的', list: battles() },
    { txt: '家族', list: [] },
  ]),
  alone: window(() => [{ list: battles().slice(0, 2) }]),
  empty: window(() => [{ list: [] }]),
}
