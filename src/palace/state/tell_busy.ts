import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** Says why somebody cannot be chosen now. */
export const tell_busy = (reason: string): void => fronts.float(`${reason}，${Lang.yhy008}`)
