import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'

/** What another player is to her, as the server's `relation_flag` has it: 1 her master, 2 her apprentice. */
export const relation_tag = (flag?: Id): string => Lang.school_roles[Number(flag) - 1] ?? ''
