import { gather } from '#core/tools/gather'
import { monitors } from './monitors'
import { router } from './router'
import { timers } from './timers'

/** Timers at server times, the way into each scene, and the red dots of items and silver. */
export const SystemTool = gather({} as typeof timers & typeof router & typeof monitors, timers, router, monitors)
