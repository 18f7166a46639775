import { beforeAll, describe, expect, test, vi } from 'vitest'
import type { Command } from '#core/facade/commands'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { test_messages } from './forgeries'
import { known } from './known'
import { open_page, play } from './playing'

const LOADED = ['CS_PACK_TYPE_ITEM', 'CS_HERO_INFO', 'CS_TOUXIANG_INFO', 'CS_DAYTASK_INFO', 'CS_CLOTH_DRESSED'] as const
/** A test for each answer that the command hears, but for the `complete` ones, whose state alone says everything. */
export function test_answers(command: Command, complete: readonly (keyof Replies)[] = []): void {
  const answers = Object.entries(OZ_NETS).filter(([name, t]) => t in command && !complete.some((one) => one === name))
  if (!answers.length) return

  describe('without its fields, whatever its state', () => {
    beforeAll(() => {
      play()
      for (const name of LOADED) cs_data({ t: OZ_NETS[name] })
      cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
      clock.step(1000)
    })

    test.each(answers)('%s changes nothing', (_name, t) => {
      const before = known()
      for (let state = -1; state <= 40; state++) facade.sendNotification(t, { t, state })
      facade.sendNotification(t, { t })
      const after = known()
      expect(Object.keys(after).filter((field) => after[field] !== before[field])).toEqual([])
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
    const own = warn.mock.calls.flat().filter((line) => String(line).includes(path))
    warn.mockRestore()
    expect(own).toEqual([])
  })
  test_answers(feature.command ?? {}, complete)
  test_messages(feature)
}
