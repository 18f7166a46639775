/*
 * Draws still pictures of the horses for looking at clips, frames and coats side by side. sheet
 * returns a function, so nothing is built until a state is opened.
 */
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { Animation } from '#engine/motion/Animation'
import type { States } from '#engine/skin/States'
import { Label } from '#engine/text/Label'

type Moment = [horse: string, clip: string, frame: number, text: string]

/** Eight moments on plain sand. */
const sheet = (moments: Moment[]) => () => {
  const all = Object.assign(new Group(), { width: 720, height: 1280 })
  all.addChild(Object.assign(new Rect(), { color: 0xe6c698, width: 720, height: 1280 }))
  // Two columns, filled row by row: for i = 3, x is 176 + 360 = 536 and y is 282 + 318 = 600.
  moments.forEach(([horse, clip, frame, text], i) => {
    const x = 176 + (i % 2) * 360
    const y = 282 + Math.floor(i / 2) * 318
    // One darker strip per row, added with its left horse and before it, so that both horses stand
    // on top of it.
    if (i % 2 === 0) all.addChild(Object.assign(new Rect(), { color: 0xd6b184, y: y - 8, width: 720, height: 42 }))
    // The negative scaleX mirrors the figure.
    all
      .addChild(Object.assign(new Animation(`horse_r_${horse}`), { x, y, scaleX: -0.7, scaleY: 0.7 }))
      .hold(clip, frame)
    all.addChild(Object.assign(new Label(), { text, size: 22, bold: true, textColor: 0x7a4e16, x: x - 166, y: y + 2 }))
  })
  return all
}

/**
 * gallop shows the even frames 0 to 14, labelled 1 to 8.
 */
export const states: States = {
  gallop: sheet(Array.from({ length: 8 }, (_, i) => ['1?rider:child9', 'gallop', i * 2, `${i + 1}`])),
  coats: sheet([
    ['1?rider:child9', 'stand', 70, 'stand'],
    ['2?rider:child5', 'walk', 6, 'walk'],
    ['3?rider:child21', 'gallop', 4, 'gallop'],
    ['4?rider:heir12', 'gallop', 14, 'gallop'],
    ['5?rider:child7', 'spurt', 6, 'spurt'],
    ['6?rider:101', 'spurt', 0, 'spurt'],
    ['7?rider:child16', 'rear', 10, 'rear'],
    ['8?rider:195', 'stand', 10, 'stand'],
  ]),
}
