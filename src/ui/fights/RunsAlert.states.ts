/*
 * Shows the sweep window with one run, with three runs, a total, a note and a second button, and
 * with thirty runs, more than the twelve by which RunsAlert measures its height.
 */
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import type { Runs } from './RunsAlert'
import { AGAIN, SpecimenRunsAlert, sweep, TOTAL } from './specimens'

const showing = (runs: Omit<Runs, 'title'>) => async () => {
  await open_content()
  return new SpecimenRunsAlert(runs)
}

export const states: States = {
  one: showing({ runs: sweep(1) }),
  total: showing({ runs: [...sweep(3), TOTAL], note: '体力不足，扫荡已停止', again: AGAIN }),
  many: showing({ runs: sweep(30), again: AGAIN }),
}
