import type { Replies } from '#core/names/messages'

/** The player's rank in the temple, beside the one that she has now. */
export class Ranks {
  /** The highest that she has reached: closing her palace lowers the one she has. */
  user_xlv_max = 0

  init_ranks({ real_xian_level }: Replies['SC_TEMPLE_MAIN']): void {
    if (real_xian_level) this.user_xlv_max = real_xian_level
  }
}
