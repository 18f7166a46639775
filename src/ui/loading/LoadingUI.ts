import type { DisplayNode } from '#engine/display/DisplayNode'

/** What shows that something is loading. It tells 'over' when it has played its end. */
export interface LoadingUI extends DisplayNode {
  /** 3: it has nothing to play and can go. 2: its end begins. 1: it is still playing. */
  hide_self(): 1 | 2 | 3
  setProgress(done: number, total: number): void
}
