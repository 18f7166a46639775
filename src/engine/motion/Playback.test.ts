/*
 * Checks what a playback tells, in which order, and at which frame it stands afterwards, also when
 * a listener starts something from within the callback. Before each test a new playback is made
 * that records what it hears in `heard` and then passes it to `listen`, which a test may replace.
 * The recording comes first, so a listener can already count the event it is reacting to.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Clip } from './armature'
import { Playback } from './Playback'

const strike: Clip = {
  name: 'strike',
  frames: 10,
  times: 1,
  events: [
    [0, 'begin'],
    [4, 'hit'],
    [10, 'end'],
  ],
}

let heard: string[]
let playback: Playback
let listen: (type: string) => void

beforeEach(() => {
  heard = []
  listen = () => {}
  playback = new Playback((type) => {
    heard.push(type)
    listen(type)
  })
})

// What is left of a step after the last round is dropped: 3 + 1 reaches 'hit' at frame 4, 6 more
// reach the end, and the 5 find nothing playing. Of 21 endless frames two rounds use 20, and the
// third has passed only 'begin'.
test.each([
  ['once', 1, [3, 1, 6, 5], 'begin hit end loop complete'],
  ['twice in one long frame', 2, [25], 'begin hit end loop begin hit end loop complete'],
  ['without end', Number.POSITIVE_INFINITY, [21], 'begin hit end loop begin hit end loop begin'],
])('%s', (_, times, steps, expected) => {
  playback.start(strike, times)
  for (const step of steps) playback.advance(step)
  expect(heard.join(' ')).toBe(expected)
})

test('a part of a clip tells only what lies in it', () => {
  playback.start(strike, 2, 0, [3, 6])
  playback.advance(20)
  expect(heard).toEqual(['hit', 'loop', 'hit', 'loop', 'complete'])
  expect(playback.frame).toBe(6)
})

test('what begins in its middle plays whole from the second round on', () => {
  playback.start(strike, 2, 6)
  playback.advance(20)
  expect(heard.join(' ')).toBe('end loop begin hit end loop complete')
})

// 'hit' comes after 4 of the 7 frames, so the new clip gets the other 3; the old clip's 'end' is
// never heard.
test('what a listener starts begins at that moment and replaces the rest', () => {
  listen = (type) => type === 'hit' && playback.start({ ...strike, events: [] }, 1)
  playback.start(strike, 1)
  playback.advance(7)
  expect(playback.frame).toBe(3)
  playback.advance(7)
  expect(heard).toEqual(['begin', 'hit', 'loop', 'complete'])
})

// Starting anew during 'loop' changes the turn that `endRound` remembered, which keeps 'complete'
// from being told.
test('whoever plays again at the last end hears of no completion', () => {
  listen = (type) => type === 'loop' && heard.length < 6 && playback.start(strike, 1)
  playback.start(strike, 1)
  playback.advance(12)
  expect(heard).toEqual(['begin', 'hit', 'end', 'loop', 'begin'])
  expect(playback.playing).toBe(true)
})

// A start at frame 10 is moved back to 9, so each round costs one frame and 5 frames give 5
// completions; with rounds of no length `advance` would never return.
test('playing again and again from the last frame takes time', () => {
  listen = (type) => type === 'complete' && playback.start(strike, 1, 10)
  playback.start(strike, 1, 10)
  playback.advance(5)
  expect(heard.filter((type) => type === 'complete')).toHaveLength(5)
})
