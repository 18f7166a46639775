import { Lang } from '#core/tables/Lang'
import type { school_role } from '#social/state/schools'

/** Marks the player's master and her apprentices. */
export const relation_tag = (role?: school_role): string => (role ? (Lang.school_roles[role - 1] ?? '') : '')
