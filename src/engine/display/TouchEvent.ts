import { NodeEvent } from './NodeEvent'

export type TouchType = 'touchBegin' | 'touchMove' | 'touchEnd' | 'touchReleaseOutside' | 'touchTap'

/** A finger's, or one made up by code: listeners cannot tell them apart. */
export class TouchEvent extends NodeEvent {
  constructor(
    override readonly type: TouchType,
    readonly stageX = 0,
    readonly stageY = 0,
    readonly touchId = 0,
    /** Of a tap: how long the finger was down, in ms of its own clock. The game's runs on in a late frame, before it hears that the finger has left. */
    readonly held = 0,
  ) {
    super(type)
  }
}
