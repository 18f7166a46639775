/*
 * Plays short effects on a stage that are named in a line's command. Each one first removes the
 * tween running on its target, so effects on the same target replace each other.
 */
import type { Group } from '#engine/display/Group'
import type { Rect } from '#engine/display/Rect'
import type { BasicUI } from '#ui/base/BasicUI'
import { colors } from '#ui/theme/colors'

interface Stage extends Pick<BasicUI, 'oz_tween' | 'oz_remove_tween'> {
  stage_g: Group
  veil_r: Rect
}

/**
 * Ends at 0, so that the stage stands in the middle again after 5 × 60 = 300 ms.
 */
const SHAKE = [14, -12, 9, -6, 0]

const unveil = (color: number, time: number) => (view: Stage) => {
  view.oz_remove_tween(view.veil_r)
  view.oz_tween(Object.assign(view.veil_r, { color, alpha: 1 })).to({ alpha: 0 }, time)
}

const EFFECTS: Record<string, (view: Stage) => void> = {
  shake(view) {
    view.oz_remove_tween(view.stage_g)
    const tween = view.oz_tween(view.stage_g)
    for (const horizontalCenter of SHAKE) tween.to({ horizontalCenter }, 60)
  },
  flash: unveil(colors.ivory, 350),
  black: unveil(colors.night, 900),
}

export const AVGTools = {
  /** Plays the effects that a line's command names; others are ignored. */
  check_texiao(view: Stage, command = ''): void {
    // Names are found anywhere in the command, so one command can play several. If it names both
    // flash and black, black comes later and takes the veil.
    for (const [name, play] of Object.entries(EFFECTS)) if (command.includes(name)) play(view)
  },
}
