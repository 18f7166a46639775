import type { DisplayNode } from '#engine/display/DisplayNode'

/** A small scene that interrupts a dialogue and waits for the player's taps. It ends by sending AVG_HUDONG. */
export interface HuDongInterface extends DisplayNode {
  /** Starts it, or its next half. */
  fresh_pop(): void
}
