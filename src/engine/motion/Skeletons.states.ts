/*
 * Lays out sheets of skeleton figures for comparison by eye. Two of them share one grid, a row for
 * each clip and a column for each held frame, shown either by the people named in the table or by
 * creatures. Another sets still pictures above resting figures, and the last lets the faces play.
 */
import { Group } from '../display/Group'
import { Picture } from '../pictures/Picture'
import type { States } from '../skin/States'
import { Label } from '../text/Label'
import { Animation } from './Animation'

const SHEET = { width: 720, height: 1280 }

/** Moments of each clip, and who shows them. */
const CLIPS: [clip: string, name: string, frames: number[]][] = [
  ['idle', 'role1', [0, 12, 24, 36, 48, 60, 72, 84]],
  ['attack', 'role101', [0, 4, 7, 9, 10, 14, 18, 21]],
  ['cast', 'role102', [0, 5, 8, 12, 16, 26, 31, 34]],
  ['hit', 'role103', [0, 1, 2, 4, 8, 10, 12, 14]],
  ['fall', 'role104', [0, 3, 5, 7, 9, 12, 14, 16]],
  ['cheer', 'role105', [0, 5, 10, 15, 20, 25, 30, 35]],
  ['enter', 'role106', [1, 2, 3, 4, 6, 8, 11, 16]],
]

const CREATURES = ['role1155', 'role1106', 'role1103', 'role60004', 'role1157', 'guard3', 'role9249']

/**
 * `others` replaces the names by row, so its order must follow that of the clips; a row without an
 * entry keeps its own name.
 */
function moments(others: string[] = []): Group {
  const sheet = Object.assign(new Group(), SHEET)
  CLIPS.forEach(([clip, name, frames], row) => {
    sheet.addChild(Object.assign(new Label(), { text: clip, size: 18, x: 8, y: row * 180 + 6 }))
    frames.forEach((frame, column) => {
      // A figure hangs on the joint between its feet, so y lies near the lower edge of its row:
      // the last one stands at 6 * 180 + 176 = 1256 of 1280.
      const place = { x: 46 + column * 90, y: row * 180 + 176, scaleX: 0.36, scaleY: 0.36 }
      sheet.addChild(Object.assign(new Animation(others[row] ?? name), place)).hold(clip, frame)
    })
  })
  return sheet
}

/** Still pictures above, the same people at rest below: nobody may look different. */
function rest(): Group {
  const sheet = Object.assign(new Group(), SHEET)
  ;[101, 102, 103, 104, 105].forEach((id, i) => {
    sheet.addChild(Object.assign(new Picture(`role${id}_png`), { x: -80 + i * 145, y: 20 }))
    sheet.addChild(Object.assign(new Animation(`role${id}`), { x: 72 + i * 145, y: 934 }))
  })
  return sheet
}

/** What chats show between words. */
function faces(): Group {
  const sheet = Object.assign(new Group(), SHEET)
  for (let i = 0; i < 20; i++) {
    // Five in a row: i = 7 is face_8, at x 90 + 2 * 135 = 360 and y 100 + 150 = 250.
    const place = { x: 90 + (i % 5) * 135, y: 100 + Math.floor(i / 5) * 150 }
    sheet.addChild(Object.assign(new Animation(`face_${i + 1}`), place)).play()
  }
  return sheet
}

/**
 * `moments` is wrapped so that no argument from a caller can end up as `others`.
 */
export const states: States = { moments: () => moments(), creatures: () => moments(CREATURES), rest, faces }
