import { Lang } from '#core/tables/Lang'

/** All treasures, then a colour group each. */
export const colour_tabs = (): { type: number; txt: string }[] =>
  Lang.gem081.map((txt: string, type: number) => ({ type, txt }))
