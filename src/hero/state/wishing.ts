import { by_exp, type Curve } from '#core/growth/curve'
import { ApiTool } from '#core/tables/ApiTool'

/** The energy that a wish takes. */
export const WISH_ENERGY = 10

export const pool_curve = (): Curve => by_exp(ApiTool.getAPI('XUYUANLEVEL'), ({ id, exp }) => [id, exp])

/** What the pool holds at that level. */
export const energy_at = (id: number): number => ApiTool.getAPINode('XUYUANLEVEL', { id })?.energy ?? 0

/** The rarer the hero, the fewer of its fragments a wish brings. */
export const fragments_for = (talent: number): number => Math.min(3, Math.max(1, 5 - talent))
