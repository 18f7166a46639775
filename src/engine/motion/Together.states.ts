/*
 * Composes one still picture of a fight, with people, effects and a number over a night arena, to
 * show how they look on top of each other. The backdrop is added first, then the entries of the
 * table in their order, and the number last. Each animation is held at a frame, so the scene does
 * not move.
 */
import { Group } from '../display/Group'
import { Picture } from '../pictures/Picture'
import type { States } from '../skin/States'
import { Label } from '../text/Label'
import { Animation } from './Animation'

/** A figure or an effect at a moment of a clip. */
type Moment = [name: string, x: number, y: number, size: number, clip: string, frame: number]

/**
 * The order is the order of drawing: at x 300 'levelup_down' comes before role104 and lies behind
 * it, 'levelup' comes after and lies in front. 'petals' is last and covers everybody.
 */
const FIGHT: Moment[] = [
  ['role110', 120, 560, 0.55, 'cast', 18],
  ['levelup_down', 300, 590, 0.6, 'rise', 20],
  ['role104', 300, 600, 0.55, 'cheer', 10],
  ['levelup', 300, 560, 0.6, 'rise', 20],
  ['role105', 470, 600, 0.55, 'hit', 5],
  ['thunder', 470, 600, 0.65, 'strike', 11],
  ['role112', 620, 560, 0.55, 'idle', 20],
  ['seal', 620, 440, 0.55, 'hold', 10],
  ['role101', 110, 860, 0.55, 'idle', 50],
  ['guard', 130, 860, 0.5, 'hold', 10],
  ['role102', 300, 880, 0.55, 'attack', 11],
  ['role107', 470, 880, 0.55, 'hit', 3],
  ['slash', 480, 790, 0.5, 'cut', 5],
  ['role113', 640, 850, 0.55, 'idle', 10],
  ['flame', 620, 860, 0.6, 'burn', 10],
  ['role106', 140, 1160, 0.55, 'cheer', 20],
  ['heal', 140, 1160, 0.65, 'bloom', 24],
  ['role108', 300, 1150, 0.55, 'idle', 40],
  ['role109', 430, 1160, 0.55, 'fall', 16],
  ['petals', 360, 300, 1.1, 'fall', 70],
]

/** People and effects as they meet in a fight. */
function fight(): Group {
  const scene = Object.assign(new Group(), { width: 720, height: 1280 })
  scene.addChild(Object.assign(new Picture('scene-arena_jpg?time:night'), { bottom: 0 }))
  for (const [name, x, y, scale, clip, frame] of FIGHT)
    scene.addChild(Object.assign(new Animation(name), { x, y, scaleX: scale, scaleY: scale })).hold(clip, frame)
  // It shares x 470 with role105, who is shown being hit under the thunder.
  const number = Object.assign(new Animation('number'), { x: 470, y: 640 })
  const look = { fontFamily: 'title', bold: true, size: 72, stroke: 5, textColor: 0xf7cf7e, strokeColor: 0xa32416 }
  number.fill('label', Object.assign(new Label(), look, { text: '−8,420', horizontalCenter: 0, verticalCenter: 0 }))
  scene.addChild(number).hold('crit', 10)
  return scene
}

export const states: States = { fight }
