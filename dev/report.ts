import { writeFileSync } from 'node:fs'
import type { Reporter, TestCase, TestModule, TestProject, TestSuite, Vitest } from 'vitest/node'
import { screens } from './screens'

type Failing = TestCase | TestSuite | TestModule
type Fault = NonNullable<ReturnType<TestCase['result']>['errors']>[number]

/** The same error has the same words at the same place, but for numbers such as a seed. */
const kind_of = ({ message, diff, stack = '' }: Fault): string =>
  JSON.stringify([message.replace(/\d+/g, '#'), diff, /(?:src|dev|content)\/[^\s)]+/.exec(stack)?.[0]])

const name_of = (failing: Failing): string =>
  failing.type === 'module' ? failing.relativeModuleId : `${failing.module.relativeModuleId} > ${failing.fullName}`

function* failures(module: TestModule): Iterable<readonly [Failing, readonly Fault[]]> {
  yield [module, module.errors()]
  for (const suite of module.children.allSuites()) yield [suite, suite.errors()]
  for (const test of module.children.allTests('failed')) yield [test, test.result().errors ?? []]
}

/**
 * Scenes that no state leads to: nobody looks whether they are drawn well and found again as she left them. Only a run of all
 * states knows.
 */
function unseen(modules: readonly TestModule[]): string[] {
  const states = modules.filter(({ moduleId }) => moduleId.endsWith('.states.ts'))
  if (process.env.NARROWED || !states.length) return []
  const seen = new Set(states.flatMap((module) => [...module.children.allTests()].map((test) => test.meta().scene)))
  return screens().filter((name) => !seen.has(name))
}

/**
 * What is told of a run: each error once, however many tests it fails, and at last the names of these. Their numbers go
 * to the file named by COUNTS; a test file that does not load counts as a failure.
 */
export default class Report implements Reporter {
  private vitest!: Vitest

  onInit(vitest: Vitest): void {
    this.vitest = vitest
  }

  onUserConsoleLog({ content }: { content: string }): void {
    process.stdout.write(content)
  }

  onTestRunEnd(modules: readonly TestModule[], errors: readonly unknown[]): void {
    const sum = { passed: 0, failed: errors.length, skipped: 0, pending: 0 }
    for (const module of modules) {
      const states = [...module.children.allTests()].map((test) => test.result().state)
      for (const state of states) sum[state]++
      if (module.state() === 'failed' && !states.includes('failed')) sum.failed++
    }
    const missing = unseen(modules)
    sum.failed += missing.length
    if (process.env.COUNTS) writeFileSync(process.env.COUNTS, JSON.stringify(sum))
    this.tell(modules, errors)
    if (!missing.length) return
    this.vitest.logger.error(['No state shows these scenes:', ...missing].join('\n  '))
    process.exitCode = 1
  }

  private tell(modules: readonly TestModule[], errors: readonly unknown[]): void {
    const { logger } = this.vitest
    const told = new Map<string, { fault: Fault; project: TestProject; names: string[] }>()
    for (const [failing, faults] of modules.flatMap((module) => [...failures(module)]))
      for (const fault of faults) {
        const known = told.get(kind_of(fault)) ?? { fault, project: failing.project, names: [] }
        known.names.push(name_of(failing))
        told.set(kind_of(fault), known)
      }
    for (const error of errors) logger.printError(error)
    for (const { fault, project, names } of told.values()) {
      logger.error(names.length > 1 ? `${names[0]}, and likewise in ${names.length - 1} more` : names[0])
      logger.printError(fault, { project })
    }
    const failed = new Set([...told.values()].flatMap(({ names }) => names))
    if (failed.size) logger.error(['Failed:', ...failed].join('\n  '))
  }
}
