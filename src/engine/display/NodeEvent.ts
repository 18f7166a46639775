import type { DisplayNode } from './DisplayNode'

/** What a listener gets. Events that tell more have a class of their own. */
export class NodeEvent {
  /** The node it happened to. */
  target!: DisplayNode
  /** The node whose listener runs. */
  currentTarget!: DisplayNode
  stopped = false
  stoppedNow = false
  /** A listener refused what was about to happen. */
  prevented = false

  constructor(readonly type: string) {}

  /** It goes no further than the current node. */
  stop(): void {
    this.stopped = true
  }

  /** Not even the other listeners of the current node hear of it. */
  stopNow(): void {
    this.stopped = true
    this.stoppedNow = true
  }

  prevent(): void {
    this.prevented = true
  }
}
