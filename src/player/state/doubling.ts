import type { Row } from '#core/tables/ApiTool'

/** The highest factor of a doubling. The first condition holds without the hero's keepsake, the others at its stars. */
export function highest_factor(conditions: readonly Row<'EQUIP_DOUBLE_COND'>[], star?: number): number {
  const [plain, ...starred] = conditions
  return (starred.find(({ keepsake_star }) => keepsake_star.endsWith(`#${star}`)) ?? plain)?.max ?? 1
}
