/** The player's rank in the temple. */
export class TempleProxy {
  /** The highest that she has reached: closing her palace lowers the one she has. */
  user_xlv_max = 0
}
