import { Lang } from '#core/tables/Lang'

/** A temple rank in words: two steps make a grade. */
export const get_xianlevel_str = (rank: number): string =>
  rank > 0 ? `${Lang.fzxp0[rank % 2]}${Lang.fzxp1[Math.ceil(rank / 2) - 1] ?? ''}${Lang.fzxp2}` : ''
