/*
 * Supplies sample runs and totals, and concrete versions of three abstract-style dialogs that take
 * their content straight from the data they are opened with. A test or picture can so fill a
 * dialog without any game state behind it.
 */
import { OZ_NETS } from '#core/names/nets'
import { FightLogAlert, type FightLogTab } from './FightLogAlert'
import type { Run } from './RunRender'
import { type Runs, RunsAlert } from './RunsAlert'
import { type Summary, SummaryAlert } from './SummaryAlert'

// What pictures and tests of these views show.

const DROPS = ['1#0#1200|4#1001#2', '1#0#1200|4#1002#1|4#1003#3|4#1059#1', '']

/**
 * The drops repeat in turn: `sweep(4)` is titled 1 to 4, and its fourth run gets the first one's
 * awards again.
 */
export const sweep = (count: number): Run[] =>
  Array.from({ length: count }, (_, index) => ({
    title: `第${index + 1}次`,
    groups: [{ awards: DROPS[index % DROPS.length] }],
  }))

export const TOTAL: Run = {
  title: '扫荡完成',
  total: true,
  lines: ['消耗体力 60', '女皇经验 +600'],
  groups: [
    { caption: '获得奖励', awards: '1#0#8400|2#0#20|4#1001#8|4#1002#3|4#1003#9|4#1004#1|4#1059#3' },
    { caption: '额外奖励', awards: '4#1005#2' },
  ],
}

export const AGAIN = { label: '再扫十次', ask: { t: OZ_NETS.CS_BUY_INFO } }

/**
 * `title` is left out of the parameter's type, so the spread behind it cannot replace the fixed
 * one.
 */
export class SpecimenRunsAlert extends RunsAlert<Omit<Runs, 'title'>> {
  protected result = (param: Omit<Runs, 'title'>): Runs => ({ title: '扫荡结果', ...param })
}

export class SpecimenLog extends FightLogAlert<FightLogTab[]> {
  protected readonly title = '战报'
  protected tabs = () => this.adata
}

export class SpecimenSummary extends SummaryAlert<Omit<Summary, 'title'>> {
  protected summary = (param: Omit<Summary, 'title'>): Summary => ({ title: '快速挑战结果', ...param })
}
