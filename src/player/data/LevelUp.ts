/** Levels gained and functions opened that the player has not seen yet. */
export class LevelUp {
  /** Rows of OPEN whose opening the home screen still has to show, oldest first. */
  kaiqi: number[] = []
}
