/*
 * Checks the list of pictures that `pose` works out for small hand-made armatures: where each slot
 * lands, what it shows and in which colour. `pose` keeps nothing between calls, so a test just
 * names a frame. Places are compared as whole numbers, because turning leaves tiny fractions.
 */
import { expect, test } from 'vitest'
import type { Armature, Clip } from './armature'
import { pose } from './pose'

const PLAIN = { joints: {}, own: {} }

/** An arm of two bones, mirrored on the other side. */
const arms: Armature = {
  name: 'arms',
  bones: [
    { name: 'right', x: 10, y: 0 },
    { name: 'rightHand', parent: 'right', x: 30, y: 0 },
    { name: 'left', x: -10, y: 0, mirror: true },
    { name: 'leftHand', parent: 'left', x: -30, y: 0 },
  ],
  slots: [{ name: 'rightHand', pictures: ['open', 'fist'] }, { name: 'leftHand' }],
  clips: [],
}

const clip = (more: Partial<Clip>): Clip => ({ name: 'clip', frames: 10, times: 1, ...more })

/** Where the joint of each slot is. */
const places = (armature: Armature, clip: Clip | null, frame: number) =>
  pose(armature, clip, frame, PLAIN).map(({ matrix }) => matrix.slice(4).map((part) => Math.round(part)))

test('a bone carries what hangs on it, and a mirrored one carries it the other way', () => {
  // Joints are not relative to the parent: leftHand lies -30 + 10 = -20 from left, which becomes
  // 20 within the mirrored bone and is flipped back to end at -30.
  expect(places(arms, null, 0)).toEqual([
    [30, 0],
    [-30, 0],
  ])
  const raise = clip({
    bones: {
      right: {
        turn: [
          [0, 0],
          [10, 90],
        ],
      },
      left: {
        turn: [
          [0, 0],
          [10, 90],
        ],
      },
    },
  })
  // The same turn of 90 swings both hands to y 20, since the mirror is applied outside the turn.
  expect(places(arms, raise, 10)).toEqual([
    [10, 20],
    [-10, 20],
  ])
})

test('copies come later, and wrap in a clip without end', () => {
  const sparks: Armature = {
    name: 'sparks',
    bones: [{ name: 'spark', copies: [[], [100, 0, 0, 4]] }],
    slots: [{ name: 'spark' }],
    clips: [],
  }
  const bones = {
    spark: {
      y: [
        [0, 0],
        [10, 10],
      ] as const,
    },
  }
  // The second copy begins 4 frames late, so it is at frame 2 - 4 = -2 and holds the first key, y
  // 0.
  expect(places(sparks, clip({ bones }), 2)).toEqual([
    [0, 2],
    [100, 0],
  ])
  // With `times` 0 the frame wraps instead: -2 + 10 = 8, so y is 8.
  expect(places(sparks, clip({ bones, times: 0 }), 2)).toEqual([
    [0, 2],
    [100, 8],
  ])
})

test('slots show what the clip says, then what is their own, then their first picture', () => {
  const slots = {
    rightHand: {
      show: [
        [0, null],
        [5, 'fist'],
        [8, ''],
      ] as const,
    },
  }
  const shown = (frame: number, own = {}) => pose(arms, clip({ slots }), frame, { joints: {}, own })[0]?.picture
  // Null falls through to the first picture, while an empty string counts as an answer and is
  // kept.
  expect([0, 5, 8].map((frame) => shown(frame))).toEqual(['open', 'fist', ''])
  expect(shown(0, { rightHand: 'fist' })).toBe('fist')
})

test('colours glide', () => {
  const slots = {
    '*': {
      colour: [
        [0, '#ff0000'],
        [10, '#0000ff'],
      ] as const,
    },
  }
  // Each channel glides by itself: red and blue both reach 127.5, rounded to 128, which is hex 80.
  expect(pose(arms, clip({ slots }), 5, PLAIN)[0]?.colour.toString(16)).toBe('800080')
})
