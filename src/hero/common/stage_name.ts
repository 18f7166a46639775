import { Lang } from '#core/tables/Lang'

const STEPS = 5

/** A stage of the nine words, counted from 0, in words. */
export const stage_name = (stage: number): string =>
  `${Lang.jiuzi11[Math.floor(stage / STEPS)]}·${Lang.jiuzi12[stage % STEPS]}`
