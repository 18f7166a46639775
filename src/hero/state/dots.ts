/**
 * Dot keys: two are fixed, while fame('ldxr') gives 'ldxren_ldxr'.
 */
export const hero_dots = {
  assistants: 'bbu_support',
  koi: 'yhy_xyc_jinli',
  fame: (hall: string): string => `ldxren_${hall}`,
} as const
