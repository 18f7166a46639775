/*
 * Sets the rare events of one member to 'soon', enters each listed run that has not begun, and
 * looks for red dots on the views it opens. Faults are collected and compared once at the end, so
 * one run of the test names all events concerned.
 */
import { expect, test } from 'vitest'
import { has_begun } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { rare_acts, set_phase } from '../server/calendar'
import { enter } from './enter'
import { around, shown, within, words } from './screen'

/** It leads to a place that is open all year. */
const PLACE = '199'

test('an event that has not begun shows no red dot, in its row or on its screen', async () => {
  const game = await enter('old1', {
    prepare({ player, now }) {
      for (const act of rare_acts()) set_phase(player, act, 'soon', now)
    },
  })
  const activities = retrv('Acty2Proxy')
  const faults: unknown[] = []
  for (const run of activities.listed_runs()) {
    if (has_begun(run) || run.act_id === PLACE || !activities.find_row(run.id)) continue
    activities.enter_acty(run)
    await game.settle()
    const views = shown().filter(({ name }) => name !== 'MainScreen')
    const dots = views.flatMap(within).filter(({ name }) => name === 'red_dot')
    // The first words found among the three containers around the dot tell which control carries
    // it.
    const where = dots.map((dot) => around(dot).slice(1, 4).map(words).find(Boolean))
    if (activities.is_lit(run) || dots.length) faults.push([run.act_id, game.shown, where])
    await game.go_home()
  }
  expect(faults).toEqual([])
})
