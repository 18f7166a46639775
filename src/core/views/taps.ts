import { facade, notice } from '#core/facade/facade'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { resumed_music } from '#core/sound/music'
import { clock } from '#engine/clock'
import type { Stage } from '#engine/display/Stage'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Button } from '#engine/kit/Button'

/** A tap that comes sooner after another one does nothing, in ms, unless it is a step. */
const APART = 300

const is_step = ({ target }: TouchEvent): boolean => target instanceof Button && target.steps

/** Browsers are silent until the first tap: it starts the music. */
function start_music(): void {
  if (OZ_MARK.MUSIC_STATE > 1) return
  if (OZ_MARK.MUSIC_STATE) OZ_MARK.MUSIC_STATE = 2
  // Sounds come with the game pack: then the next scene has its music without another tap.
  else if (!facade.hasCommand(OZ_NOTICE.PLAY_MUSIC)) OZ_MARK.MUSIC_STATE = 1
  notice(OZ_NOTICE.PLAY_MUSIC, { name: resumed_music(), type: SOUND_TYPE.music })
}

/** Sees every tap before anybody else. Taps made by code pass: no finger came down for them. */
export function watch_taps(stage: Stage): void {
  /** Each finger by itself, or the second of two would count as a tap made by code. */
  const pressed = new Set<number>()
  let last = Number.NEGATIVE_INFINITY
  const press = ({ touchId }: TouchEvent) => void pressed.add(touchId)
  const leave = ({ touchId }: TouchEvent) => void pressed.delete(touchId)
  const tap = (event: TouchEvent) => {
    if (!pressed.delete(event.touchId)) return
    start_music()
    notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'mc', mc: 'djgxiao', pos: { x: event.stageX, y: event.stageY } })
    if (clock.now() - last < APART && !is_step(event)) event.stopNow()
    else last = clock.now()
  }
  stage.on('touchBegin', press, null, true)
  stage.on('touchReleaseOutside', leave, null, true)
  stage.on('touchTap', tap, null, true)
}
