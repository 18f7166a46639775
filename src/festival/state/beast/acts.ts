/** The beast's editions: the texts name both heroes of each act. */
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'

export const is_beast = (act_id: Id): boolean => !!Lang.dns29?.[act_id]

export const striker_of = (act_id: Id): number => Number(Lang.dns29?.[act_id]) || 0
export const healer_of = (act_id: Id): number => Number(Lang.dns30?.[act_id]) || 0
