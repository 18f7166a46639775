/*
 * Feeds the running game answers that lack most of their fields and checks that its state survives
 * them. `known` gives that state as JSON text by field, and each test compares the snapshot left
 * by the last one with a fresh one. The tests of a group therefore share one game and build on
 * each other in order. `test_feature` adds to these a check that the page takes the feature in,
 * and the tests of its messages.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest'
import type { Command } from '#core/facade/commands'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { is_record } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { cs_data } from '#core/net/NetLoader'
import { shape_answer } from '#core/net/shape'
import { clock } from '#engine/clock'
import { test_messages } from './forgeries'
import { known, NO_NUMBER } from './known'
import { open_page, play } from './playing'
import { incomplete_answers } from './samples'

const LOADED = ['CS_PACK_TYPE_ITEM', 'CS_HERO_INFO', 'CS_TOUXIANG_INFO', 'CS_DAYTASK_INFO', 'CS_CLOTH_DRESSED'] as const

/** A request for the first of everything. */
const FIRST: Asked = { request: new Proxy({}, { get: () => '1' }), scene: '' }

const is_none = (value: unknown): boolean => value === null || value === NO_NUMBER

/** Is there nothing in the place of a number, or in a list? */
function is_spoilt(before: unknown, after: unknown): boolean {
  // What was empty already is not spoilt again, so null to null passes while 5 to null does not.
  if (is_none(after)) return !is_none(before)
  if (typeof before === 'number') return typeof after !== 'number'
  if (!is_record(before) || !is_record(after)) return false
  // Places don't match once the length has changed, so only empty entries count: [1, 2] to [1] is
  // fine, [1] to [1, null] is not.
  if (Array.isArray(after) && after.length !== before.length) return after.some(is_none)
  return Object.keys(before).some((key) => is_spoilt(before[key], after[key]))
}

const read = (text?: string): unknown => text && JSON.parse(text)

/** Tests for each answer that the command hears, but for the `complete` ones, which say something without any field. */
export function test_answers(command: Command, complete: readonly (keyof Replies)[] = []): void {
  const answers = Object.entries(OZ_NETS).filter(([name, t]) => t in command && !complete.some((one) => one === name))
  // Vitest fails a suite that has no tests, and a feature without a command comes here with no
  // answers.
  if (!answers.length) return

  describe('without its fields', () => {
    /** What is known by now. To write it down takes longest, so each test goes on from what the last one has left. */
    let latest: Record<string, string> = {}

    beforeAll(() => {
      play()
      for (const name of LOADED) cs_data({ t: OZ_NETS[name] })
      cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
      // What the loaded answers set off in this time belongs to the first snapshot, not to the
      // first test.
      clock.step(1000)
      latest = known()
    })

    const changed = (send: () => void, is_wrong: (before?: string, after?: string) => boolean): string[] => {
      const before = latest
      send()
      latest = known()
      // A field that appears only now is compared with undefined.
      return Object.keys(latest).filter((field) => is_wrong(before[field], latest[field]))
    }

    test.each(answers)('%s changes nothing', (_name, t) => {
      const send = () => facade.sendNotification(t, { t })
      expect(changed(send, (before, after) => before !== after)).toEqual([])
    })

    test.each(answers)('%s spoils nothing with its state alone', (_name, t) => {
      const send = () => {
        for (let state = -1; state <= 40; state++) facade.sendNotification(t, { t, state }, FIRST)
      }
      // Equal texts are sorted out first, which spares parsing them.
      expect(changed(send, (before, after) => before !== after && is_spoilt(read(before), read(after)))).toEqual([])
    })

    test.each(answers)('%s may leave out any list or number', (name, t) => {
      const faults = vi.spyOn(console, 'error').mockImplementation(() => {})
      const incomplete = incomplete_answers(name)
      const send = () => {
        for (let state = 0; state <= 8; state++)
          for (const fields of incomplete) {
            // A fresh copy for each state, since shaping and hearing may change it and the samples
            // serve all nine states.
            const item = structuredClone({ t: t.replace(/_1$/, ''), ...fields, state })
            shape_answer({ data: item })
            facade.sendNotification(t, item, FIRST)
          }
      }
      const spoilt = (text?: string) => !!text?.includes(NO_NUMBER)
      // The calls are read after `changed` has sent everything, so logged errors count as findings
      // too.
      const found = [...changed(send, (before, after) => spoilt(after) && !spoilt(before)), ...faults.mock.calls]
      // Restored before the expectation, which may throw.
      faults.mockRestore()
      expect(found).toEqual([])
    })
  })
}

interface FeatureFile {
  feature: Feature
  complete?: readonly (keyof Replies)[]
}

export function test_feature(path: string, { feature, complete }: FeatureFile): void {
  test('is not left out of the game', () => {
    const warn = vi.spyOn(console, 'warn')
    open_page()
    // Only warnings that name this file count against it.
    const own = warn.mock.calls.flat().filter((line) => String(line).includes(path))
    warn.mockRestore()
    expect(own).toEqual([])
  })
  test_answers(feature.command ?? {}, complete)
  test_messages(feature)
}
