import { Lang } from '#core/tables/Lang'

/** "The materials do not suffice", for an action. */
export const too_few_for = (action: string): string => `${action}${Lang.gemstar03}，${Lang.fzxt11}${action}`
