/** What waits in the palatial garden. */
export const RETREAT_DOTS = {
  wine: 'palace_palatialgarden_hx',
  level: 'palace_palatialgarden_jy_1',
  star: 'palace_palatialgarden_jy_2',
} as const
