/** The player's guild: what the home screen knows of it. Its topics join the same proxy. */
export class UnionProxy {
  /** 0 without a guild, undefined where the login does not tell: then the home screen asks. */
  union_id: number | undefined = 0
  union_name = ''
  user_jiazubi = 0
  /** What the login calls her to in the guild's trial, by `trial_call`, and how often. */
  utl_notice: readonly number[] = []
}
