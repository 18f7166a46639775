/*
 * Builds a cup of sticks out of plain shapes, asks how to shake it, and swings it until it fades.
 * The chosen button only sets the rhythm of the swings; either way the same tween chain ends in
 * the stick with its verse, which waits for the closing tap.
 */
import { Lang } from '#core/tables/Lang'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { Interlude, X } from './Interlude'

/**
 * Each number serves twice, as the lean in degrees and as the shift of the foot from x 108: the
 * stick of -14 stands at 94 and leans left.
 */
const STICKS = [-14, -7, 0, 7, 14]
/** Of the two ways to shake: how often, and how long each swing takes. */
const HARD = { swings: 8, ms: 70 }
const SOFT = { swings: 4, ms: 140 }

/** A fortune stick is shaken out. */
export class AVGQQianUI extends Interlude {
  protected readonly scene = 'scene-ferry_jpg?time:night'

  protected play(): void {
    const cup = this.put(new Group(), { x: X, y: 780, width: 240, height: 520, anchorX: 120, anchorY: 520 })
    for (const rotation of STICKS) {
      const stick = { x: 108 + rotation, y: 440, width: 24, height: 420, anchorY: 420, rotation }
      cup.addChild(Object.assign(new Rect(), stick, { color: rotation % 2 ? colors.straw : colors.ivory }))
    }
    // Added after the sticks, so that it covers their feet, which stand at y 440 while the cup
    // begins at 210.
    cup.addChild(Object.assign(new Picture('button-primary_png'), { x: 10, y: 210, width: 220, height: 310 }))
    cup.addChild(Object.assign(new Picture('thing-knot_png'), { x: 50, y: 290, width: 140, height: 140 }))
    this.appear(cup)
    this.choose(Lang.interlude_lots, (chosen) => {
      // The first button gives 0 and so the hard way. Both ways last 1120 ms: 8 × 2 × 70 or 4 × 2
      // × 140.
      const { swings, ms } = chosen ? SOFT : HARD
      const shaking = this.oz_tween(cup)
      for (let swing = 0; swing < swings; swing++) shaking.to({ rotation: 10 }, ms).to({ rotation: -10 }, ms)
      shaking.to({ rotation: 0, alpha: 0 }, 300).call(this.show_stick, this)
    })
  }

  private show_stick(): void {
    this.appear(this.put(new Picture('panel_png'), { x: X - 70, y: 100, width: 140, height: 660 }))
    const verse = { x: X - 28, y: 100, width: 56, height: 660, text: Lang.interlude_lot, textColor: colors.red }
    this.put(styled(new Label(), 'display'), { ...verse, verticalAlign: 'middle' })
    this.end_on_tap()
  }
}
