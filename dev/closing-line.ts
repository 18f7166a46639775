import { writeFileSync } from 'node:fs'
import type { Reporter, TestModule } from 'vitest/node'

/** Writes the numbers of a run to the file named by COUNTS; a test file that does not load counts as a failure. */
export default class ClosingLine implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], errors: readonly unknown[]) {
    const sum = { passed: 0, failed: errors.length, skipped: 0, pending: 0 }
    for (const module of modules) {
      const states = [...module.children.allTests()].map((test) => test.result().state)
      for (const state of states) sum[state]++
      if (module.state() === 'failed' && !states.includes('failed')) sum.failed++
    }
    if (process.env.COUNTS) writeFileSync(process.env.COUNTS, JSON.stringify(sum))
  }
}
