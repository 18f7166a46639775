/** The player's guild. */
export class UnionProxy {
  /** 0 without a guild. */
  union_id = 0
  user_jiazubi = 0
  /** News of the guild's trial at the login. */
  utl_notice: unknown[] = []
}
