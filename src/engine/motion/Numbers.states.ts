/*
 * Lays out a still sheet of numbers rising from fighters: one row for each clip, one column for
 * each moment. Every cell is an animation of its own, given a label in its 'label' slot and then
 * held at a frame, so nothing on the sheet plays.
 */
import { Group } from '../display/Group'
import type { States } from '../skin/States'
import { Label } from '../text/Label'
import { Animation } from './Animation'

const LOOK = { fontFamily: 'title', bold: true, stroke: 5, horizontalCenter: 0, verticalCenter: 0 }

/** How numbers rise from fighters: the clip, its frames, the number and its look. */
const HITS: [clip: string, frames: number, look: Partial<Label>][] = [
  ['damage', 27, { text: '−2,115', size: 52, textColor: 0xf7ead2, strokeColor: 0x8e1f1b }],
  ['crit', 36, { text: '−8,420', size: 72, textColor: 0xf7cf7e, strokeColor: 0xa32416 }],
  ['heal', 36, { text: '+960', size: 52, textColor: 0xf7ead2, strokeColor: 0x2f7f74 }],
]
/**
 * Shares of a clip's length, so rows of unequal length show the same stage: 0.4 is frame 10.8 of
 * 27 and 14.4 of 36.
 */
const MOMENTS = [0.06, 0.15, 0.4, 0.8, 0.95]

function sheet(): Group {
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  HITS.forEach(([clip, frames, look], row) => {
    MOMENTS.forEach((moment, i) => {
      const place = { x: 90 + i * 136, y: 200 + row * 260, scaleX: 0.6, scaleY: 0.6 }
      const animation = Object.assign(new Animation('number'), place)
      animation.fill('label', Object.assign(new Label(), LOOK, look))
      group.addChild(animation).hold(clip, moment * frames)
    })
  })
  return group
}

export const states: States = { sheet }
