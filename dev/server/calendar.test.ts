/*
 * Holds the calendar to two promises: a rise in level sends the schedule only when it opens an
 * event, and the texts have a name for the acts that handlers run or that features let her enter.
 * The first plays a visit that notes the names of added messages; the second gathers runs and
 * features from the source files.
 */
import { expect, test } from 'vitest'
import type { Feature } from '#core/facade/feature'
import { itemtype } from '#core/names/items'
import { read_texts } from '#dev/content/source'
import type { Run } from './calendar'
import { gives } from './handlers/experience'
import { profile } from './profile'
import { two_roles } from './two_roles'

test('a level that opens events brings the schedule with it, any other does not', () => {
  const { her, as } = two_roles('m1')
  const told: string[] = []
  const visit = { ...as(her), say() {}, add: (name: string) => void told.push(name) }
  // The list is emptied in place because `visit` writes into it, and returned as a copy because
  // the next call empties it again.
  const rise_from = (level: number): string[] => {
    profile(her).user_lv = level
    told.length = 0
    while (profile(her).user_lv === level) gives[itemtype.NWJY]?.(visit, { type: itemtype.NWJY, id: 0, shuliang: 1000 })
    return [...told]
  }
  expect([rise_from(9), rise_from(90)]).toEqual([['SC_ACTY_INFO'], []])
})

test('the texts name each event, since not every server does', () => {
  const files = import.meta.glob<{ runs?: readonly Run[] }>(['./handlers/*.ts', '!./handlers/*.test.ts'], {
    eager: true,
  })
  const features = import.meta.glob<{ feature: Feature }>('/src/**/*.feature.ts', { eager: true })
  const named = Object.values(files).flatMap(({ runs = [] }) => runs.filter(({ name }) => name))
  // Of equal keys the last one wins, so the reversed order leaves each act the name of its first
  // run.
  const first_names = Object.fromEntries(named.toReversed().map(({ act_id, name }) => [act_id, name]))
  const { acty_name } = read_texts('core')
  expect(acty_name).toMatchObject(first_names)
  const entered = Object.values(features).flatMap(({ feature }) =>
    (feature.events ?? []).flatMap(({ acts, enter }) => (enter && typeof acts === 'object' ? acts : [])),
  )
  expect(entered.filter((act) => !(act in (acty_name as object)))).toEqual([])
})
