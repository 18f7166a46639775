/**
 * Names the temple's dots; a guardian's is built from its id.
 */
export const temple_dots = {
  worship: 'risk_tm_jibai',
  rank: 'risk_tm_khe',
  guardian: (id: number | string): string => `risk_tm_guard_${id}_py`,
} as const
